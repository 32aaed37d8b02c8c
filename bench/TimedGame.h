#pragma once
#include <map>
#include <optional>
#include <string>

#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"
#include "engine/gfx/Batch.h"
#include "engine/gfx/SceneWalk.h"

/// The game with the stand-in behind it, and a stopwatch on each frame. README.md says what is counted.
class TimedGame {
public:
    enum class Kind { press, sceneChange, laterFrame };
    /// The most milliseconds that each name has cost.
    using Costs = std::map<std::string, double>;

    /// The real mixer decodes sounds, but plays them by the wall's clock, so that far too many overlap.
    explicit TimedGame(bool hasMixer);

    /// Touches the place, and lets the game run until that has had its effect.
    void Press(const std::string& name, Vec2 place);
    /// Times what no finger does: the caller has just asked for a scene, or closed screens.
    void Await(const std::string& name);
    void Pass(float seconds);

    /// Returns the bytes that the process has allocated, without the logs that only this class keeps.
    size_t HeapInUse();

    std::map<Kind, Costs> costs;
    int presses = 0, sceneChanges = 0;

private:
    /// The frames that belong to one press or scene change.
    struct Span {
        Kind kind;
        double end;  ///< when it ended, in game time
        double milliseconds = 0;
    };

    void Begin(const std::string& name);
    void Finish();
    void Step();
    /// Returns the client's milliseconds.
    double RunFrame();
    void DrawAllButPixels();
    void Note(Kind kind, double milliseconds);

    Log::Capture m_log;
    App m_app;
    Batch m_batch;
    SceneWalk m_walk;
    Ref<SceneObject> m_sceneMark;  ///< is destroyed with the scene
    std::string m_name;
    std::optional<Span> m_span;
    double m_serverMilliseconds = 0;
};

#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/SceneObject.h"

struct World;

/// A scene that takes the running one's place when the frame ends.
struct SceneLoad {
    std::string name;
    bool complete = false;
};

/// The tree of scene objects, and the frame that runs through it. One exists at a time.
class Scene {
public:
    /// Replaces the scene by the template "Scene/NAME" when the frame ends. Objects that were kept stay. The
    /// result reports when the new scene is ready.
    static std::shared_ptr<SceneLoad> Load(const std::string& name);
    static const std::string& Name();

    static SceneObject* Root();
    static SceneObject* FindByTag(const std::string& tag);
    /// Finds an object by a path like "{root}/Popup/{target}".
    static SceneObject* FindPath(const std::string& path);
    /// Finds a control below the child "Popup" of the object tagged "Scene", as tutorials name it:
    /// "UIPauseDlg(Clone)/btnExit". Each step is the nearest object of that name, a shown one before a hidden
    /// one, so the path leaves out the frames in between. Returns null if there is none.
    static SceneObject* FindControl(std::string_view path);

    /// Runs the action after the current frame, when no game code is on the stack.
    static void AtFrameEnd(std::function<void()> action);

    /// Returns the number of the running application, or 0. Tests start many in one process.
    static int Run() { return s_world ? s_run : 0; }

    // The application calls these.
    static void Begin();
    static void End();
    static void RunPhase(Phase phase);
    static void RunStarts();
    static void Resume();
    static void EndFrame();

private:
    friend class Component;
    friend class SceneObject;
    static void RunRoutines(bool frameEnd);
    static World* s_world;
    static int s_run;
};

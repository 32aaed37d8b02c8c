#pragma once
#include <string>
#include <vector>

#include "engine/core/SceneObject.h"

class Button;
class Text;

/// Looks at the running interface as a player would, and lists what they would stumble over.
class Inspector {
public:
    struct Fault {
        std::string what;    ///< The object's path and the kind of fault; the same in every language.
        std::string detail;  ///< The text and the measures that help to mend it.
    };

    /// `isWired` is false for parts and gallery pages, whose buttons have nobody to listen to them.
    explicit Inspector(bool isWired) : m_isWired(isWired) {}
    std::vector<Fault> Look();

    /// Returns true if the object or one below it draws something that can be seen.
    static bool ShowsSomething(const SceneObject& object);

private:
    /// What an object inherits from those above it.
    struct Around {
        Area clip;
        const SceneObject* window = nullptr;  ///< The nearest list or mask.
        bool roams = false;                   ///< It lies on a map that moves under the controls.
        bool mayOverlap = false;
    };
    /// A visible thing, in units of the canvas. They are kept in drawing order.
    struct Seen {
        const SceneObject* object;
        Area area;
        Around around;
        const Text* text = nullptr;
        bool isButton = false;
    };

    void Look(const SceneObject& object, Around around);
    void CheckText(const Text& text, const Around& around);
    void CheckButton(const Button& button);
    void CheckPlace(const SceneObject& object, const Area& place, const Around& around);
    void CheckHandlers(const SceneObject& object);
    void CheckCover(size_t textIndex);
    Area OnCanvas(const SceneObject& object, const Area& local) const;
    void Report(const SceneObject& object, const std::string& fault, const std::string& detail = {});

    const bool m_isWired;
    float m_unit = 1;
    Area m_screen;
    std::vector<Seen> m_seen;
    std::vector<Fault> m_faults;
};

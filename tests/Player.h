#pragma once
#include <functional>
#include <source_location>
#include <string>
#include <vector>

#include "engine/core/ErrorWatch.h"
#include "engine/core/SceneObject.h"

/// Plays the running game with a finger, for a fixture to derive from after the base that holds the App.
/// README.md tells how paths like "UIPostDlg/#2/btnGet" are read. A step that cannot be done ends the test.
class Player {
public:
    using Where = std::source_location;
    static constexpr float kPatience = 10;  ///< seconds of game time that a step waits

    /// Waits until the control stands still and takes a press, presses it, and waits for its request.
    void Press(const std::string& path, Where where = Where::current());
    void Press(const Component* control, Where where = Where::current());
    /// Presses the button or cell that shows this text.
    void PressText(int32_t textId, Where where = Where::current());
    /// Touches the place of the control at once, whatever lies there, and waits for nothing.
    void Tap(const std::string& path, Where where = Where::current());
    void Hold(const std::string& path, float seconds, Where where = Where::current());
    /// Drags from the middle of the control by so many pixels; y points up.
    void Swipe(const std::string& path, Vec2 way, Where where = Where::current());
    /// Presses the input field and replaces what stands in it.
    void Type(const std::string& path, const std::string& text, Where where = Where::current());
    void Back();

    /// Waits until a shown text holds these words.
    void See(const std::string& words, Where where = Where::current());
    void See(int32_t textId, Where where = Where::current());
    /// Waits for a message box with that text, and presses its OK.
    void Confirm(int32_t textId, Where where = Where::current());
    /// Waits until a T is shown.
    template <class T>
    T* WaitFor(Where where = Where::current()) {
        WaitUntil(
            TypeName<T>(), [] { return Shown<T>() != nullptr; }, kPatience, where);
        return Shown<T>();
    }
    template <class T>
    void WaitForClosed(Where where = Where::current()) {
        WaitUntil(
            "no " + TypeName<T>(), [] { return !Shown<T>(); }, kPatience, where);
    }
    void WaitForScene(const std::string& name, Where where = Where::current());
    void WaitUntil(const std::string& what, const std::function<bool()>& done, float seconds = kPatience,
                   Where where = Where::current());
    /// Lets game time pass, in coarse frames.
    static void Pass(float seconds);

    // These answer at once.
    template <class T>
    static T* Shown() {
        return Root()->GetInTree<T>(false);
    }
    static bool IsShown(const std::string& path) { return !FindAll(path).empty(); }
    static bool Sees(const std::string& words);
    static bool Sees(int32_t textId);
    /// The first text at or below the path; empty when none is shown.
    static std::string TextOf(const std::string& path);
    /// Returns whether the text at the path has the colour of a price that cannot be paid.
    static bool IsRed(const std::string& path);
    static std::vector<SceneObject*> FindAll(const std::string& path);
    /// Returns whether a press would reach the control, once what moves has come to rest.
    bool CanPress(const std::string& path);

    /// Errors with these words are allowed in this test, and at least one must come.
    void ExpectError(const std::string& words) { m_expectedErrors.push_back(words); }
    /// Keeps a picture under `./run journeys`. The steps above do it by themselves.
    void Picture(const std::string& name);

protected:
    Player() = default;
    ~Player();

private:
    using Finder = std::function<std::vector<SceneObject*>()>;

    static SceneObject* Root();
    /// Returns the screen point where a finger reaches the control.
    Vec2 Reach(const std::string& name, const Finder& find, Where where);
    void Touch(Vec2 at, float seconds);
    void AwaitAnswer();
    [[noreturn]] void Fail(const std::string& message, Where where);

    ErrorWatch m_errorWatch;
    std::vector<std::string> m_expectedErrors;
    int m_pictures = 0;
};

/*
 * Small queue steps that call a function, hold a place, fade the screen or select an image. The
 * fade is the only one that can keep a queue waiting: it reports unfinished from Execute until its
 * callback arrives.
 */
#pragma once
#include <functional>
#include <memory>

#include "base/Command.h"
#include "engine/core/Ref.h"

class UIFade;
class UIImgSelect;

class Command_Callback : public Command {
public:
    explicit Command_Callback(std::function<void()> action) : m_action(std::move(action)) {}
    void Execute() override;
    bool IsFinished() override { return true; }

private:
    std::function<void()> m_action;
};

/// Holds a place in a queue, and does nothing.
class Command_Patch : public Command {
public:
    void Execute() override {}
    bool IsFinished() override { return true; }
};

/// Covers or uncovers the scene.
class Command_Fade : public Command, public std::enable_shared_from_this<Command_Fade> {
public:
    Command_Fade(UIFade* fade, bool isFadeIn, float time, bool isCloseFade = false);
    void Execute() override;
    // Without a fade no callback would come, so a missing one counts as finished.
    bool IsFinished() override { return m_isFinished || !m_fade; }

private:
    void OnFinished();

    Ref<UIFade> m_fade;
    bool m_isFadeIn;
    float m_time;
    bool m_isCloseFade;  ///< the layer closes at the end
    // Starts as true, so the command counts as finished until Execute begins a fade.
    bool m_isFinished = true;
};

class Command_UIImgSelect : public Command {
public:
    Command_UIImgSelect(UIImgSelect* select, int index);
    void Execute() override;
    bool IsFinished() override { return true; }

private:
    Ref<UIImgSelect> m_select;
    int m_index;
};

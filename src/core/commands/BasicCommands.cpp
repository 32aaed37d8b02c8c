/*
 * Runs a stored callback, a fade or an image selection, and does nothing when the callback or
 * widget is missing.
 */
#include "core/commands/BasicCommands.h"

#include "ui/base/UIFade.h"
#include "ui/widgets/UIImgSelect.h"

void Command_Callback::Execute() {
    if (m_action) m_action();
}

Command_Fade::Command_Fade(UIFade* fade, bool isFadeIn, float time, bool isCloseFade)
    : m_fade(fade), m_isFadeIn(isFadeIn), m_time(time), m_isCloseFade(isCloseFade) {}

void Command_Fade::Execute() {
    if (!m_fade) return;
    // Cleared before the fade starts, so that a callback that comes at once is not overwritten.
    m_isFinished = false;
    // The shared pointer keeps the command alive until the fade reports back, which requires that
    // a shared_ptr owns the command.
    auto finished = [self = shared_from_this()] { self->OnFinished(); };
    if (m_isFadeIn)
        m_fade->FadeIn(finished, m_time);
    else
        m_fade->FadeOut(finished, m_time);
}

void Command_Fade::OnFinished() {
    m_isFinished = true;
    if (m_isCloseFade && m_fade) m_fade->Close();
}

Command_UIImgSelect::Command_UIImgSelect(UIImgSelect* select, int index) : m_select(select), m_index(index) {}

void Command_UIImgSelect::Execute() {
    if (m_select) m_select->SetIndex(m_index);
}

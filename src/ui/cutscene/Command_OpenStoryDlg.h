#pragma once
#include <cstdint>

#include "core/commands/DialogCommands.h"

/// Plays a story. It is finished at once if the table has no such story.
class Command_OpenStoryDlg : public Command_Dialog {
public:
    explicit Command_OpenStoryDlg(int32_t storyIdx) : m_storyIdx(storyIdx) {}

protected:
    UIDialog* Open(UIPopup& popup) override;

private:
    int32_t m_storyIdx;
};

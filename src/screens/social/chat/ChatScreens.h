#pragma once
#include <memory>

#include "base/SaveList.h"

struct ChatData;

/// What the chat's messages have to tell the lobby. Those for the chat window do nothing while it is closed.
class ChatScreens {
public:
    static void AddChat(const std::shared_ptr<ChatData>& line);
    /// Redraws the window, replaces its guild rows with these lines and scrolls to the last one.
    static void ShowGuildHistory(const SaveList<ChatData>& lines);
    /// Closes the window. In the lobby it then tells the player that the guild is gone, and goes home.
    static void NotifyGuildGone();
};

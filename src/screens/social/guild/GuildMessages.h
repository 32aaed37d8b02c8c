#pragma once
#include <cstdint>
#include <functional>
#include <string>

/// The message boxes that the guild's screens share.
namespace GuildMessages {
using Action = std::function<void()>;

void Tell(int32_t textId);
/// Closing the box leads to the home tab.
void TellAndGoHome(int32_t textId);
/// Says that a request has failed, unless its sender has just said why.
void TellFailure(int32_t textId);
/// Asks a question whose text has a place for the name of a guild or a player.
void Ask(int32_t textId, const std::string& name, Action ok);
/// Returns true if the text may be a guild's name or notice. Otherwise a box says why not, and closing it
/// runs `dismissed`.
bool CheckWords(const std::string& text, bool forbidsSpaces, const Action& dismissed = {});
void GoHome();
}  // namespace GuildMessages

/// The request, made to call back after a refusal too: the guild's screens have a text for each failure.
template <class Request>
Request Reported(Request request) {
    request.isReportRefusal = true;
    return request;
}

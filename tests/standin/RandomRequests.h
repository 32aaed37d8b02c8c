#pragma once
#include <functional>
#include <string>
#include <vector>

namespace standin {
class StandIn;
}

/// Sends plausible requests of every subject through the running game's real senders, while one in ten is
/// lost, late, doubled or refused. The game must be logged in to that stand-in.
///
/// `choose(n)` returns a number below n. Returns what went wrong first: a request without its outcome, one
/// that was handled twice, a complaint, or a client that is out of step. Empty if nothing did.
/// `step` replaces the plain frames that pass while an answer is awaited.
std::string SendRandomRequests(standin::StandIn& standIn, int count,
                               const std::function<size_t(size_t)>& choose,
                               const std::function<void()>& step = {});

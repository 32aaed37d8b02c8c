#pragma once
#include <string>
#include <vector>

namespace standin {
class StandIn;
}

/// Compares the client's state with the stand-in's account, and returns a line for each difference.
/// The client may lack mails, and the wallet's souls before its first update, as it does with real servers.
/// What it only learns on request (time boxes, shops, draw counters, tower, guild) counts once it has asked.
std::vector<std::string> FindDifferences(standin::StandIn& standIn);

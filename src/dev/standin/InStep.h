#pragma once
#include <string>
#include <vector>

namespace standin {
class StandIn;
}

/// Compares the client's state with the stand-in's account, and returns a line for each difference.
/// The client may lack mails, and the wallet's souls before its first update, as it does with real servers.
/// What it only learns on request (time boxes, shops, draw counters, tower, guild) counts once it has asked.
/// What a new day or the end of the island's season has reset since the login is left out, because the client
/// only learns that at its next one.
std::vector<std::string> FindDifferences(standin::StandIn& standIn);

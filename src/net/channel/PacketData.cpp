/*
 * Sorts the request kinds by fixed tables, which decide at construction whether a refusal calls
 * back and, when the channel is busy, whether the request may wait. The free function at the end
 * passes a request on to the server object.
 */
#include "net/channel/PacketData.h"

#include <algorithm>
#include <array>

#include "net/channel/Server.h"

namespace {
using enum ePACKET_TYPE;

constexpr std::array kLoginChain{first,     login,       enterWorld,  char_crate,
                                 char_info, char_info_2, char_info_3, char_info_4};
constexpr std::array kBattleStarts{stage_start, startStageTime,  pvp_start,
                                   tower_start, guild_raidstart, cragmereStart};
constexpr std::array kBattleEnds{stage_end, pvp_end, tower_end, guild_raidend, cragmereEnd};
/// Their screens show an effect, block their buttons or queue the next step until the outcome is known.
constexpr std::array kOthersWaitedFor{
    tuto,         user_delete, quest_reward,    use_ClearTicket, entity_skillUp, entity_evolution,
    timebox_open, gachaRepeat, gachaRepeatApply};

bool Has(const auto& kinds, ePACKET_TYPE kind) {
    return std::ranges::find(kinds, kind) != kinds.end();
}
}  // namespace

PacketData::PacketData(ePACKET_TYPE packet)
    : isReportRefusal(Has(kLoginChain, packet) || Has(kBattleStarts, packet) || Has(kBattleEnds, packet) ||
                      Has(kOthersWaitedFor, packet)),
      m_packet(packet) {}

// The action is moved out before it runs, so a nested or later call finds none and does nothing.
void PacketData::ResultAction(eRESULT result) {
    if (const Action action = TakeResultAction()) action(result, *this);
}

// Server::MayHold asks this: such a request is held unless one that it repeats is already current
// or held.
bool PacketData::IsNeverDropped() const {
    return Has(kBattleEnds, m_packet) || m_packet == tuto || m_packet == startStageTime ||
           m_packet == user_delete;
}

// Without a server object the request is dropped, too.
bool SendRequest(std::shared_ptr<PacketData> data) {
    Server* server = Server::Instance();
    return server && server->Send(std::move(data));
}

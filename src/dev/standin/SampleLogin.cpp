#include "dev/standin/SampleLogin.h"

#include "core/Manager.h"
#include "dev/Gallery.h"
#include "dev/standin/StandInLink.h"
#include "engine/core/Log.h"
#include "engine/core/Scene.h"
#include "engine/res/Resources.h"
#include "net/channel/PacketData.h"
#include "net/channel/Server.h"
#include "state/device/SaveData_Deck.h"
#include "state/device/SaveData_Local.h"

namespace {
// Set before main starts, so the gallery can log in without knowing this class.
const bool prepares = (
    Gallery::Preparer() = [] { SampleLogin::RunSample(); }, true);

/// Sends the request and hands over all that follows from it.
eRESULT Ask(StandInLink& link, ePACKET_TYPE kind) {
    constexpr int kLongestChain = 8;
    // Shared with the callback, which may outlive this call if the pumps run out before an answer.
    const auto outcome = std::make_shared<eRESULT>(eRESULT::none);
    PacketData request(kind);
    request.isShowLoading = false;
    SendRequest(std::move(request), [outcome](eRESULT result) { *outcome = result; });
    // Stops at the first answer or after eight pumps. Without an answer the result stays none,
    // which Run treats as a failure.
    for (int i = 0; i < kLongestChain && *outcome == eRESULT::none; ++i) link.Pump();
    return *outcome;
}

void FillTeams(const standin::Account& account) {
    for (eSTAGE_TYPE type : {eSTAGE_TYPE::easy, eSTAGE_TYPE::defence, eSTAGE_TYPE::cragmere}) {
        const auto team = SaveData_Deck::Instance()->GetSelectLocalGroup(type);
        // A team that already has a creature is kept as it is.
        if (team->GetEntityCount() > 0) continue;
        // The lane's board has eight places and no formation, so it is filled from its first place.
        int32_t next = 1;
        // An arena team at places 2, 5 and 9 keeps them in the other two types, but takes 1, 2 and
        // 3 in defence.
        for (const standin::Place& place : account.arenaTeam)
            team->GetDeckData(type == eSTAGE_TYPE::defence ? next++ : place.position)->entitySlot =
                place.serial;
    }
}
}  // namespace

bool SampleLogin::Run() {
    StandInLink* link = StandInLink::Instance();
    if (!link) return false;
    Manager::Instance();
    Scene::RunStarts();  // loads the client's tables
    const Log::Capture unheard;
    Server::Instance()->InitSaveData();
    if (Ask(*link, ePACKET_TYPE::first) != eRESULT::succ ||
        Ask(*link, ePACKET_TYPE::enterWorld) != eRESULT::succ)
        return false;
    link->Pump();  // the chat connects
    FillTeams(link->Get().account);
    return true;
}

bool SampleLogin::RunSample() {
    if (!Resources::Exists("Table/EtcTable", FileAsset::kEndings)) return false;  // a test without the game
    StandInLink* link = StandInLink::Instance();
    if (!link) return false;
    link->SetClock(clock.value_or(StandInLink::SampleTime()));
    // The clock and the account must be set before Run, whose requests are answered from them.
    if (!link->Get().Play(account)) return false;
    if (Run()) {
        SaveData_Local::Instance()->loginKind = eLOGIN_KIND::guest;  // no provider was asked
        return true;
    }
    // An account without a character fails quietly, and only one that has a character logs an
    // error.
    if (link->Get().account.HasCharacter()) Log::Error("no login to the sample account " + account);
    return false;
}

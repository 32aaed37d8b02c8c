/*
 * Leads the player back to a suitable lobby screen after a battle and queues or shows waiting
 * rewards. OpenStageDlg consumes the remembered stage, or lobbyState when there is none;
 * ReturnToStage then chooses the screens by stage type and ReturnToScreen by state. Both work on
 * the lobby that OpenStageDlg has looked up. OpenFirstAccess and OpenPvpReward stand apart from
 * this path and go through UIPopup.
 */
#include "core/SettingData.h"

#include "core/GameText.h"
#include "engine/data/Format.h"
#include "net/requests/IslandRequests.h"
#include "screens/lobby/UILobbyScene.h"
#include "screens/social/island/UICragmereMainDlg.h"
#include "state/account/SaveData_Attendance.h"
#include "state/social/SaveData_Guild.h"
#include "state/social/SaveData_Pvp.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/TableMgr.h"
#include "tables/shop/ShopTabTable.h"
#include "tables/social/EventPvpTable.h"
#include "tables/stage/StageTable.h"
#include "ui/base/UIPopup.h"

namespace {
constexpr int32_t kTextSeasonReward = 412;
constexpr int32_t kTextSeasonRank = 413;
constexpr int32_t kTextTowerReward = 450;
constexpr int32_t kTextTowerRewardDest = 451;
constexpr int32_t kTextGuildRaidReward = 1342;

// Closes the dialogs first, then asks for the island map and opens the island only from onMap,
// once the map data has come. A result other than succ leads to the home tab instead.
void ReturnToIsland(UILobbyScene& lobby) {
    lobby.CloseAllDlg();
    auto onMap = [&lobby](eRESULT result) {
        if (result != eRESULT::succ) return lobby.OpenTabDlg(UILobbyScene::kTabHome, true);
        lobby.OpenDlg<UICragmereMainDlg>(/*isEffect=*/false);  // the map has just come
        lobby.PushReopen(DlgPath::kPvpSelect);
    };
    PacketData_BattleMapInfo request;
    request.isReportRefusal = true;
    // A request that could not be sent is handled like a refused one, so the lobby is not left
    // with its dialogs closed and nothing opened.
    if (!SendRequest(std::move(request), &lobby, onMap)) onMap(eRESULT::failed);
}

/// These stages are picked from a map or a ladder, which is all that opens again.
bool ReturnsToList(eSTAGE_TYPE type) {
    // The range test relies on the enum keeping the adventure difficulties next to each other,
    // from easy to veryhard.
    bool isAdventure = type >= eSTAGE_TYPE::easy && type <= eSTAGE_TYPE::veryhard;
    return isAdventure || type == eSTAGE_TYPE::defence || SaveData_Stage::IsPvpType(type);
}
}  // namespace

void SettingData::OpenStageDlg() {
    UILobbyScene* lobby = UILobbyScene::Instance();
    if (!lobby) return;
    // The lobby check comes first, so without a lobby the stage stays remembered. The exchange
    // clears it before the screens open, so a later call does not open it again.
    if (const StageRecord* stage = std::exchange(m_openStage, nullptr))
        ReturnToStage(*lobby, *stage);
    else
        ReturnToScreen(*lobby, std::exchange(lobbyState, eLOBBY_STATE::none));
}

void SettingData::ReturnToStage(UILobbyScene& lobby, const StageRecord& stage) {
    switch (stage.stageType) {
        case eSTAGE_TYPE::event_Pvp:
            lobby.OpenTabDlg(UILobbyScene::kTabHome, true);
            if (const EventPvpRecord* event = TableMgr::Instance()->eventPvpTable->GetStartEventPvp())
                lobby.OpenEventArena(event);
            break;
        case eSTAGE_TYPE::guild_raid:
            SaveData_Guild::Instance()->m_EndRaid = SaveData_Guild::Instance()->isJoinGuild();
            lobby.OpenTabDlg(UILobbyScene::kTabGuild, true);
            break;
        case eSTAGE_TYPE::tower:
            lobby.OpenTowerPvpDlg();
            break;
        case eSTAGE_TYPE::cragmere:
            ReturnToIsland(lobby);
            break;
        case eSTAGE_TYPE::nest:
            lobby.OpenNestStageDlg();
            break;
        default:
            lobby.OpenTabDlg(UILobbyScene::kTabHome, true);
            lobby.PushReopen(DlgPath::kBattleSelect);
            lobby.AddStageDlgCommand(&stage);
            // An easy or a defence stage stops at its list; a type outside ReturnsToList goes on
            // to the ready dialog of the stage itself.
            if (!ReturnsToList(stage.stageType)) lobby.OpenStageReadyDlg(&stage);
            // Without this the next OpenStageDlg, with no stage left, would open the screen of an
            // older lobbyState.
            lobbyState = eLOBBY_STATE::none;
    }
}

void SettingData::ReturnToScreen(UILobbyScene& lobby, eLOBBY_STATE state) {
    switch (state) {
        case eLOBBY_STATE::none:
            break;
        case eLOBBY_STATE::gacha:
            lobby.OpenGacha();
            break;
        case eLOBBY_STATE::zibbet:
            lobby.OpenDlg(DlgPath::kZibbet);
            break;
        case eLOBBY_STATE::equip:
        case eLOBBY_STATE::inven:
            lobby.OpenTabDlg(UILobbyScene::kTabInven, true);
            break;
        case eLOBBY_STATE::timeBox:
            lobby.OpenOldItemShop(eSHOP_TAB::event1, eSHOP_TAB_SUB::timeBox);
            break;
    }
}

void SettingData::OpenFirstAccess() {
    UIPopup* popup = UIPopup::Instance();
    if (!popup) return;
    QueueCommand& queue = popup->getCommand();
    const SaveData_Attendance* attendance = SaveData_Attendance::Instance();
    // The web view is queued only together with the attendance board and behind it; the stamps are
    // checked separately.
    if (!attendance->IsAllReceive_Normal()) {
        queue.Add(std::make_shared<Command_OpenDlg>(DlgPath::kAttendance));
        queue.Add(std::make_shared<Command_OpenWebView>());
    }
    if (!attendance->IsAllReceive_Stamp()) queue.Add(std::make_shared<Command_OpenStampDlg>());
}

void SettingData::OpenPvpReward(const std::vector<RewardData>* rewardList, ePVP_TYPE pvpType) {
    SaveData_Pvp* ladders = SaveData_Pvp::Instance();
    // A null list returns with IsRecive still set, so the reward can be shown on a later call.
    if (!rewardList || !ladders->GetDataInfo(pvpType).IsRecive) return;
    std::string title, subTitle;
    if (pvpType == ePVP_TYPE::tower) {
        title = GetText(kTextTowerReward);
        subTitle = GetText(kTextTowerRewardDest);
    } else if (pvpType == ePVP_TYPE::guild_raid) {
        title = GetText(kTextGuildRaidReward);
    } else {
        title = GetText(kTextSeasonReward);
        subTitle = Format(GetText(kTextSeasonRank), ladders->GetBeforeRank(pvpType));
    }
    UIPopup::Instance()->OpenRewardListDlg(*rewardList, title, {}, "", subTitle);
    ladders->GetDataInfo(pvpType).IsRecive = false;
}

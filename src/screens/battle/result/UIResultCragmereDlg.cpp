/*
 * Shows what an attack on a territory has brought, and leads the player back to the island. Open
 * stores the report and the packet before ResetData draws the coins, both tamers and the teams.
 * FindReason is shared by the coin text and the enter button, so both agree on whether a victory
 * took no land for a known reason.
 */
#include "screens/battle/result/UIResultCragmereDlg.h"

#include "net/requests/IslandRequests.h"
#include "screens/battle/result/ResultSample.h"
#include "screens/battle/result/ResultViews.h"
#include "screens/social/island/Island.h"
#include "screens/social/island/UICragmereDefendersDlg.h"
#include "state/account/SaveData_User.h"
#include "state/creature/SaveData_Tamer.h"
#include "state/social/PvpCharInfo.h"
#include "state/social/SaveData_Cragmere.h"
#include "tables/creature/TamerTable.h"
#include "tables/stage/StageTable.h"
#include "ui/OtherPlayers.h"
#include "ui/Screen.h"
#include "ui/widgets/UIImgSelect.h"
#include "ui/widgets/UITweenText.h"

namespace {
const Registered<UIResultCragmereDlg> registered;

constexpr int32_t kTextClosed = 41038;
constexpr int32_t kTextOnlyRewards = 5000039;
constexpr int32_t kTextNoFreeSlot = 5000069;
constexpr int32_t kTextLandTaken = 5000070;
constexpr int32_t kTextLandClosed = 5000107;

/// Returns the text that tells why the victory has taken no land, or 0.
int32_t FindReason(const PacketData_CragmereEnd& battle) {
    const SaveData_Cragmere& island = *SaveData_Cragmere::Instance();
    // Only a victory without conquest needs explaining. A defeat and a conquest both give 0.
    if (!battle.m_isClear || battle.m_isConquest) return 0;
    if (!island.IsEnterBattle()) return Island::kTextResting;
    // The resting state is tested first and hides a closed territory. A result of 0 here means
    // that the victory took no land, yet neither known reason applies.
    return island.CheckUnplugMap(battle.m_mapId) ? kTextLandClosed : 0;
}
}  // namespace

void UIResultCragmereDlg::Widgets(Binder& bind) {
    UIDuelResultDlg::Widgets(bind);
    bind("imgUserTamer", imgUserTamer)("textUser", textUser)("userSelect", userSelect);
    bind("imgEnermyTamer", imgEnermyTamer)("textEnemy", textEnemy)("enemySelect", enemySelect);
    bind("textRewardCnt", textRewardCnt)("noHolder", noHolder);
}

void UIResultCragmereDlg::Open(std::shared_ptr<PacketData_CragmereEnd> packet) {
    Open();
    m_report = BattleReport::Current();
    m_packet = std::move(packet);
    ResetData();
}

void UIResultCragmereDlg::OpenSample() {
    Open();
    m_report = ResultSample::Report(eSTAGE_TYPE::cragmere);
    m_packet = std::make_shared<PacketData_CragmereEnd>(0, true, std::vector<ServerZibbetBasic>{}, 0);
    m_packet->m_rewardCoin = ResultSample::kCoins;
    // With a conquest FindReason gives 0, so the sample shows the coins together with a text about
    // the land.
    m_packet->m_isConquest = true;
    ResetData();
}

void UIResultCragmereDlg::ResetData() {
    if (!m_packet) return;
    const SaveData_Cragmere& island = *SaveData_Cragmere::Instance();
    const int32_t souls = m_packet->m_rewardCoin;
    const bool isClosed = FindReason(*m_packet) > 0;
    // A closed case wins over a full island, and a full island over a plain conquest.
    const int32_t land = isClosed ? kTextClosed : island.isMaxSlot() ? kTextNoFreeSlot : kTextLandTaken;
    // With 120 coins, a conquest and a free slot, this reads "120 (...)" with the text of
    // kTextLandTaken in the brackets. After a defeat it is just "120".
    SetText(textRewardCnt, isClosed || m_packet->m_isConquest ? Format("{0} ({1})", souls, GetText(land))
                                                              : Format("{0}", souls));

    if (const TamerRecord* tamer = SaveData_Tamer::Instance()->GetSelectRecord())
        SetIcon(imgUserTamer, tamer->GetTamerIcon(eICON_TYPE::pvp));
    SetText(textUser, SaveData_User::Instance()->nickName);
    // The two marks get opposite values, so exactly one side is given true.
    SetMark(*userSelect, m_report.isClear);
    ShowHolder();
    SetMark(*enemySelect, !m_report.isClear);

    // A territory is held only if its details are loaded and m_CSN is above 0. Otherwise noHolder
    // appears, and the null opponent makes ShowTeams close the right list.
    const bool isHeld = island.detailMap && island.detailMap->m_CSN > 0;
    SetImgActive(noHolder, !isHeld);
    ShowTeams(m_report.GetTeam(), isHeld ? island._userData.get() : nullptr);
}

void UIResultCragmereDlg::ShowHolder() {
    const SaveData_Cragmere& island = *SaveData_Cragmere::Instance();
    // Resets both the icon and the name, so nothing of an earlier holder stays visible.
    if (!island.detailMap || island.detailMap->m_CSN == 0) {
        SetIcon(imgEnermyTamer, "Icon/Tamer/img_default");
        return SetText(textEnemy, "");
    }
    const auto map = island.getFileMapInfo(island.detailMap->m_MapId);
    // If no tamer is found, the icon keeps its present picture, but the name is still set below.
    if (const TamerRecord* tamer = map ? map->getTamer() : nullptr)
        SetIcon(imgEnermyTamer, tamer->GetTamerIcon(eICON_TYPE::pvp));
    SetText(textEnemy, OtherPlayers::Name(island.detailMap->m_Name));
}

// Result is what finally leaves this screen. It runs at once or is handed on as a callback, so
// that the player first reads a message or deals with the defenders.
void UIResultCragmereDlg::OnClick_Enter() {
    if (const int32_t reason = FindReason(*m_packet)) {
        UIPopup::Instance()->OpenMsg_Ok(GetText(reason), Guard([this] { Result(); }));
    } else if (!m_packet->m_isConquest) {
        // Covers a defeat as well as a victory without a known reason.
        Result();
    } else if (SaveData_Cragmere::Instance()->isMaxSlot()) {
        // The conquest has no free slot to go to, so the player gets a message in place of the
        // defenders' dialog.
        UIPopup::Instance()->OpenMsg_Ok(GetText(kTextOnlyRewards), Guard([this] { Result(); }));
    } else if (auto* defenders =
                   UIPopup::Instance()->GetDlg<UICragmereResultPosDlg>(UICragmereResultPosDlg::kPath)) {
        defenders->Open(Guard([this] { Result(); }));
    }
}

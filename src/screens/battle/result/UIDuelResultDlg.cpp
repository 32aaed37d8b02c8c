#include "screens/battle/result/UIDuelResultDlg.h"

#include "net/requests/IslandRequests.h"
#include "net/requests/LadderRequests.h"
#include "screens/battle/result/ResultSample.h"
#include "screens/social/OtherPlayers.h"
#include "screens/social/island/IslandNotices.h"
#include "state/account/SaveData_User.h"
#include "state/creature/SaveData_Tamer.h"
#include "state/social/PvpCharInfo.h"
#include "state/social/SaveData_Cragmere.h"
#include "state/social/SaveData_Pvp.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/TamerTable.h"
#include "tables/event/EventContentTable.h"
#include "tables/social/PVPRankTable.h"
#include "ui/Screen.h"
#include "ui/widgets/UIImgSelect.h"
#include "ui/widgets/UITweenText.h"

namespace {
const Registered<UIShowTamer_Pvp> registeredTamer;
const Registered<UIPvpResultDlg> registeredPvp;
const Registered<UIResultCragmereDlg> registeredIsland;

constexpr int32_t kTextOnlyRewards = 5000039;
constexpr int32_t kTextNoFreeSlot = 5000069;
constexpr int32_t kTextLandTaken = 5000070;
constexpr float kCountSeconds = 1;
constexpr int32_t kSampleCoins = 20;
constexpr Color kEventColor{0.9294118f, 0.2039216f, 0.2235294f, 1};

const TamerRecord* SelectedTamer() {
    const auto tamer = SaveData_Tamer::Instance()->GetSelectTamerData();
    return tamer ? tamer->getRecord() : nullptr;
}

/// The first picture of a mark stands for a victory, the second for a defeat.
void SetMark(UIImgSelect& mark, bool hasWon) {
    mark.SetIndex(hasWon ? 0 : 1);
}
}  // namespace

void UIDuelResultDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("attach_L", attach_L)("attach_R", attach_R)("btnEnter", btnEnter);
}

void UIDuelResultDlg::OnCreate() {
    UIDialog::OnCreate();
    m_slotList_L = {nullptr, attach_L, "UI/Slot/UIEntitySlot_PvpDam_L"};
    m_slotList_R = {nullptr, attach_R, "UI/Slot/UIEntitySlot_PvpDam_R"};
    SetBtn(btnEnter, [this] { OnClick_Enter(); });
}

void UIDuelResultDlg::ShowTeams(const SaveList<EntitySaveData>& team, const PvpCharInfo* opponent) {
    const BattleDmgInfo* mvp = m_report.GetMvpInfo_Pvp();
    const auto open = [mvp](UIEntitySlot_Result& cell, const auto& creature, const BattleDmgInfoGroup& side,
                            int64_t key) {
        cell.Open(creature, side.GetDmg(key), side.GetTotalDmg());
        cell.SetMpv(mvp && side.GetDmgInfo(key) == mvp);
    };
    m_slotList_L.Fill(team, [&](UIEntitySlot_Result& cell, const auto& creature) {
        open(cell, creature, m_report.player, creature->slotIdx);
    });
    if (!opponent) return m_slotList_R.CloseSlotList();
    m_slotList_R.Fill(opponent->zibbetInfoList,
                      [&](UIEntitySlot_Result& cell, const PvpZibbetInfo& creature) {
                          open(cell, creature, m_report.enemy, creature.pos);
                          if (const EntityRecord* record = creature.getRecord())
                              SetText(cell.textName, record->getName());
                      });
}

// The ladders

void UIShowTamer_Pvp::Widgets(Binder& bind) {
    bind("imgTamer", imgTamer)("result", result)("textNickName", textNickName)("textPoint", textPoint);
    bind.Maybe("imgTier", imgTier);
}

void UIShowTamer_Pvp::Open() {
    const PvpDataInfo& standing = SaveData_Pvp::Instance()->GetDataInfo(m_pvpType);
    Show(SelectedTamer(), SaveData_User::Instance()->nickName, standing.point, standing.rank);
    SetWinner(BattleReport::Current().isClear);
}

void UIShowTamer_Pvp::Open(ePVP_TYPE type) {
    m_pvpType = type;
    Open();
}

void UIShowTamer_Pvp::Open(ePVP_TYPE type, const PvpCharInfo& opponent, int32_t rank) {
    m_pvpType = type;
    Show(opponent.getTamerRecord(), OtherPlayers::Name(opponent.charName), opponent.pvpPoint, rank);
    SetWinner(!BattleReport::Current().isClear);
}

void UIShowTamer_Pvp::SetTier(bool show) {
    SetImgActive(imgTier, show);
}

void UIShowTamer_Pvp::SetWinner(bool hasWon) {
    SetMark(*result, hasWon);
}

void UIShowTamer_Pvp::Show(const TamerRecord* tamer, const std::string& name, int32_t points, int32_t rank) {
    UIBase::Open();
    if (tamer) SetIcon(imgTamer, tamer->GetTamerIcon(eICON_TYPE::pvp));
    if (const auto* tier = TableMgr::Instance()->pvpRankTable->GetRecord(ePVPRANK_TYPE::normal, points, rank))
        SetIcon(imgTier, tier->icon);
    SetText(textNickName, name);
    textPoint->Open(0, static_cast<float>(points), kCountSeconds);
}

void UIPvpResultDlg::Widgets(Binder& bind) {
    UIDuelResultDlg::Widgets(bind);
    bind("showTamer", showTamer)("showTamer_Enmemy", showTamer_Enmemy);
    bind("textPvpWealth", textPvpWealth)("objEvent", objEvent);
}

void UIPvpResultDlg::Open(std::shared_ptr<PacketData_PvpEnd> packet) {
    Open();
    m_report = BattleReport::Current();
    m_packet = std::move(packet);
    ResetData();
}

void UIPvpResultDlg::OpenSample() {
    Open();
    m_report = ResultSample::Report(eSTAGE_TYPE::pvp);
    m_packet = std::make_shared<PacketData_PvpEnd>(0, true, ePVP_TYPE::pvp);
    m_packet->pvpWealth = kSampleCoins;
    const PvpCharInfo opponent = ResultSample::Opponent(m_report);
    Show(&opponent);
    showTamer->SetWinner(true);
    showTamer_Enmemy->SetWinner(false);
}

void UIPvpResultDlg::ResetData() {
    if (m_packet) Show(Manager::Instance()->getPvpCharInfo().get());
}

void UIPvpResultDlg::Show(const PvpCharInfo* opponent) {
    showTamer->Open(m_packet->pvpType);
    if (opponent) showTamer_Enmemy->Open(m_packet->pvpType, *opponent, m_packet->enemyRank);
    if (m_packet->pvpType == ePVP_TYPE::event_pvp) {
        showTamer->SetTier(false);
        showTamer_Enmemy->SetTier(false);
    }

    SetText(textPvpWealth, Format("{0}", m_packet->pvpWealth));
    const auto* event = TableMgr::Instance()->eventContentTable->getRecord(eSTAGE_TYPE::pvp, eITEM_TYPE::pvp);
    const bool hasBonus = event && event->m_systemTime.IsEnableSystemTime();
    SetImgActive(objEvent, hasBonus);
    if (hasBonus) SetTextColor(textPvpWealth, kEventColor);

    ShowTeams(SaveData_Pvp::Instance()->GetDeckGroup()->GetEntitySaveData(), opponent);
}

// The island

void UIResultCragmereDlg::Widgets(Binder& bind) {
    UIDuelResultDlg::Widgets(bind);
    bind("imgUserTamer", imgUserTamer)("textUser", textUser)("userSelect", userSelect);
    bind("imgEnermyTamer", imgEnermyTamer)("textEnemy", textEnemy)("enemySelect", enemySelect);
    bind("textRewardCnt", textRewardCnt);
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
    m_packet->m_rewardCoin = kSampleCoins;
    ResetData();
}

void UIResultCragmereDlg::ResetData() {
    if (!m_packet) return;
    const SaveData_Cragmere& island = *SaveData_Cragmere::Instance();
    const int32_t souls = m_packet->m_rewardCoin;
    const std::string land = GetText(island.isMaxSlot() ? kTextNoFreeSlot : kTextLandTaken);
    SetText(textRewardCnt, m_report.isClear ? Format("{0} ({1})", souls, land) : Format("{0}", souls));

    if (const TamerRecord* tamer = SelectedTamer())
        SetIcon(imgUserTamer, tamer->GetTamerIcon(eICON_TYPE::pvp));
    SetText(textUser, SaveData_User::Instance()->nickName);
    SetMark(*userSelect, m_report.isClear);
    ShowHolder();
    SetMark(*enemySelect, !m_report.isClear);

    const bool isHeld = island.detailMap && island.detailMap->m_CSN > 0;
    ShowTeams(m_report.GetTeam(), isHeld ? island._userData.get() : nullptr);
}

void UIResultCragmereDlg::ShowHolder() {
    const SaveData_Cragmere& island = *SaveData_Cragmere::Instance();
    if (!island.detailMap || island.detailMap->m_CSN == 0) {
        SetIcon(imgEnermyTamer, "Icon/Tamer/img_default");
        return SetText(textEnemy, "");
    }
    const auto map = island.getFileMapInfo(island.detailMap->m_MapId);
    if (const TamerRecord* tamer = map ? map->getTamer() : nullptr)
        SetIcon(imgEnermyTamer, tamer->GetTamerIcon(eICON_TYPE::pvp));
    SetText(textEnemy, island.detailMap->m_Name);
}

void UIResultCragmereDlg::OnClick_Enter() {
    if (!m_report.isClear) {
        Result();
    } else if (SaveData_Cragmere::Instance()->isMaxSlot()) {
        UIPopup::Instance()->OpenMsg_Ok(GetText(kTextOnlyRewards), Guard([this] { Result(); }));
    } else if (auto* defenders =
                   UIPopup::Instance()->GetDlg<UICragmereResultPosDlg>(UICragmereResultPosDlg::kPath)) {
        defenders->Open(Guard([this] { Result(); }));
    }
}

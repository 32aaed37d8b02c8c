/*
 * Fills the cells of the tower screen, which show either a floor or a legend. Both floor overloads
 * of Open end in ShowFloor, one with the server's data for the floor and one without. A
 * UITowerPvpSlot keeps at most one of m_stageRecord and m_legendRank, since each drawing path sets
 * its own and clears the other. Callers can therefore tell from the getters what a cell shows.
 */
#include "screens/social/ladder/UITowerPvpSlot.h"

#include "net/requests/TowerRequests.h"
#include "state/social/SaveData_Pvp.h"
#include "tables/creature/TamerTable.h"
#include "tables/stage/StageTable.h"
#include "ui/OtherPlayers.h"
#include "ui/Screen.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
constexpr int32_t kTextNoRecord = 431;
constexpr int32_t kTextClearTime = 435;
constexpr int32_t kTextSetOn = 436;
constexpr int32_t kTextBestRecord = 438;
constexpr int32_t kTextMyRecord = 448;
constexpr int32_t kTextFloor = 640;

const Registered<UITowerPvpSlot> registered;
const Registered<UITowerLegendSlot> registeredLegend;

std::string GetHolderIcon(const PvpRank& holder) {
    // An id of 0 or less is logged and then drawn as tamer 1, so the floor still gets an icon.
    if (holder.tamerId <= 0) Log::Warning(Format("m_towerData.pvpRank.tamerId == {0}", holder.tamerId));
    return OtherPlayers::TamerIcon(std::max(holder.tamerId, 1));
}

/// The tamers take turns at guarding the floors that nobody holds.
std::string GetGuardIcon(const StageRecord& floor) {
    // With 5 tamers, floor 5 gives 5 % 5 + 1 = 1 and floor 7 gives 3, so ids run from 1 to 5 and
    // start over. An empty table would mean a division by zero, hence the second branch.
    const auto tamers = static_cast<int32_t>(TableMgr::Instance()->tamerTable->getRecordList().size());
    return OtherPlayers::TamerIcon((tamers > 0 ? floor.stage % tamers : floor.stage) + 1);
}

std::string GetLegendIcon(const TowerLegendRank& legend) {
    return legend.tamerID > 0 ? OtherPlayers::TamerIcon(legend.tamerID) : "";
}
}  // namespace

// UITowerPvpSlot

void UITowerPvpSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textFloor", textFloor)("textBestName", textBestName)("state", state);
    bind("textTime", textTime)("textTimeTitle", textTimeTitle);
}

// Null data leaves the cell as it was; it is not even opened.
void UITowerPvpSlot::Open(const std::shared_ptr<TowerStageData>& data) {
    if (data) ShowFloor(data->getStageRecord(), data.get());
}

void UITowerPvpSlot::Open(const StageRecord* floor) {
    ShowFloor(floor, nullptr);
}

void UITowerPvpSlot::ShowFloor(const StageRecord* floor, const TowerStageData* data) {
    UISlot::Open();
    m_legendRank.reset();
    // Stored before the null check, so a cell opened without a floor drops its earlier record,
    // though its texts stay.
    m_stageRecord = floor;
    if (!floor) return;
    // The clear time and the holder are independent: a floor can name a holder and still show no
    // time.
    const bool hasTime = data && data->isClear();
    // Points into data, so it is valid only during this call.
    const PvpRank* holder = data && data->pvpRank ? &*data->pvpRank : nullptr;
    SetText(textFloor, Format(GetText(kTextFloor), floor->stage));
    SetText(textBestName, holder ? OtherPlayers::Name(holder->charName) : GetText(kTextNoRecord));
    SetIcon(icon, holder ? GetHolderIcon(*holder) : GetGuardIcon(*floor));
    SetText(textTimeTitle, hasTime ? GetText(kTextMyRecord) : "");
    SetText(textTime, hasTime ? data->GetClearTimeStr() : "");
    // The state's enum value is the image index, so the images must stay in the order of eSTATE.
    state->SetIndex(static_cast<int>(TowerDataGroup::GetState(*floor)));
}

void UITowerPvpSlot::Open(const TowerLegendRank& legend) {
    UISlot::Open();
    // With no stage record, IsState answers false for every state while a legend is shown.
    m_stageRecord = nullptr;
    // Keeps a copy, so getLegendRank does not depend on the list the legend came from.
    m_legendRank = legend;
    SetText(textFloor, legend.GetRecordTime_Str());
    SetText(textBestName, OtherPlayers::Name(legend.charName));
    SetIcon(icon, GetLegendIcon(legend));
    SetText(textTimeTitle, GetText(kTextBestRecord));
    SetText(textTime, legend.GetClearTime_Str());
    SetImgActive(state, false);
}

void UITowerPvpSlot::OpenSample() {
    Open(TableMgr::Instance()->stageTable->GetRecord(eSTAGE_TYPE::tower, 1, 1));
}

bool UITowerPvpSlot::IsState(TowerDataGroup::eSTATE wanted) const {
    return m_stageRecord && TowerDataGroup::GetState(*m_stageRecord) == wanted;
}

// UITowerLegendSlot

void UITowerLegendSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textName", textName)("textRecordTime", textRecordTime)("textClearTime", textClearTime);
}

void UITowerLegendSlot::Open(const TowerLegendRank& legend) {
    UISlot::Open();
    m_legendRank = legend;
    SetText(textName, OtherPlayers::Name(legend.charName));
    SetText(textRecordTime, Format("{0} {1}", GetText(kTextSetOn), legend.GetRecordTime_Str()));
    SetText(textClearTime, Format("{0} {1}", GetText(kTextClearTime), legend.GetClearTime_Str()));
    SetIcon(icon, GetLegendIcon(legend));
}

void UITowerLegendSlot::OpenSample() {
    // The row is drawn from the callback, with the first legend of the list held by then. An empty
    // list leaves it unchanged.
    Send(PacketData_TowerLegend{0}, [this](eRESULT) {
        if (const auto& all = SaveData_Pvp::Instance()->towerLegendGroup.dataList; !all.empty()) Open(all[0]);
    });
}

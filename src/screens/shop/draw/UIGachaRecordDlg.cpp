/*
 * Lists past draws from the history that SaveData_Gacha holds. The dialog sends no request itself,
 * so its caller has to see to the data first, as UIGachaInfoDlg does. ResetData fills the list
 * from the held rows, and a slot turns the reward type into an asset kind to look up the name.
 */
#include "screens/shop/draw/UIGachaRecordDlg.h"

#include "core/TimeUtil.h"
#include "state/shop/SaveData_Gacha.h"
#include "ui/CostColor.h"
#include "ui/Screen.h"

namespace {
const Registered<UIGachaRecordSlot> registeredSlot;
const Registered<UIGachaRecordDlg> registered;

// Pieces count as items, so their names are looked up as item names. An unlisted value falls out
// of the switch, is logged and gives none, which Open tests for.
eASSET_KIND getHistoryKind(GachaHistoryData::eREWARD_TYPE type) {
    switch (type) {
        case GachaHistoryData::eREWARD_TYPE::item:
        case GachaHistoryData::eREWARD_TYPE::zibbet_piece:
            return eASSET_KIND::item;
        case GachaHistoryData::eREWARD_TYPE::zibbet:
            return eASSET_KIND::zibbet;
    }
    Log::Error(Format("no Code:{0}", static_cast<int>(type)));
    return eASSET_KIND::none;
}

// Pads month, day, hour and minute to two digits, so 5 March at 9:07 ends in "03/05 09:07".
std::string DateText(int64_t unixSeconds) {
    const DateTime time = TimeUtil::GetTime_Unix(unixSeconds);
    return Format("{0}/{1:00}/{2:00} {3:00}:{4:00}", time.Year(), time.Month(), time.Day(), time.Hour(),
                  time.Minute());
}
}  // namespace

// UIGachaRecordSlot

void UIGachaRecordSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textDate", textDate)("textRewardName", textRewardName)("textRewardCount", textRewardCount);
}

void UIGachaRecordSlot::Open(const GachaHistoryData& row) {
    UISlot::Open();
    SetText(textDate, DateText(row.gachaTime));
    const eASSET_KIND kind = getHistoryKind(row.rewardType);
    if (kind == eASSET_KIND::none) return;
    SetText(textRewardName, AssetDefine::GetName(kind, row.rewardIdx));
    SetText(textRewardCount, Util::GetGoldText_T1(row.rewardCnt));
    // The ticket dialog uses GetCostColor to mark a price that the player cannot pay; here a rare
    // value above 0 gets that colour.
    SetColor({textDate, textRewardName, textRewardCount}, GetCostColor(row.rewardRare > 0));
}

void UIGachaRecordSlot::OpenSample() {
    UISlot::Open();
    SetText(textDate, DateText(0));
    SetText(textRewardName, AssetDefine::GetName(eASSET_KIND::gold, 0));
    SetText(textRewardCount, Util::GetGoldText_T1(1200));
}

// UIGachaRecordDlg

void UIGachaRecordDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("list", list);
}

void UIGachaRecordDlg::OnCreate() {
    UIDialog::OnCreate();
    m_slotList = {list, "UI/Slot/UIGachaRecordSlot"};
}

void UIGachaRecordDlg::Open() {
    UIDialog::Open();
    ResetData();
    list->SetVerticalPosition(1);
    SoundMgr::Instance()->Play("Sound/fx/pop_up");
}

void UIGachaRecordDlg::ResetData() {
    m_slotList.Fill(SaveData_Gacha::Instance()->historyDataList);
}

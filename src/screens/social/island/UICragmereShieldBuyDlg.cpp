/*
 * Lists the shield records of the upgrade table in columns and passes the chosen one on to the
 * confirmation dialog. Open stores the territory and fills the columns. ResetData rebuilds m_list,
 * and Buy uses the same column number to index it, so the two must stay in step.
 */
#include "screens/social/island/UICragmereShieldBuyDlg.h"

#include "screens/lobby/UILobbyScene.h"
#include "screens/social/island/Island.h"
#include "screens/social/island/UICragmereSBPoPDlg.h"
#include "state/account/SaveData_Wealth.h"
#include "tables/item/ItemTable.h"
#include "tables/social/CragmereSoulUpgradeTable.h"
#include "ui/CostColor.h"
#include "ui/Screen.h"

namespace {
constexpr Color kAffordable{0.3f, 0.4f, 0.5f, 1};

const Registered<UICragmereShieldBuyDlg> registered;
}  // namespace

void UICragmereShieldBuyDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("btnItem", m_btnItem)("icon", icon)("titletext", titletext);
    bind("costImg", costImg)("costtext", costtext);
}

void UICragmereShieldBuyDlg::OnCreate() {
    UIDialog::OnCreate();
    // The colours of the prices depend on what the player owns.
    Watch<SaveData_Wealth>();
    // The column is captured by value, since the loop's variable is gone when the button is
    // pressed.
    for (size_t i = 0; i < m_btnItem.size(); ++i) SetBtn(m_btnItem[i], [this, i] { Buy(i); });
}

void UICragmereShieldBuyDlg::Open(int32_t mapId) {
    Open();
    m_mapId = mapId;
    ResetData();
}

void UICragmereShieldBuyDlg::ResetData() {
    m_list = TableMgr::Instance()->cragmereSoulUpgradeTable->GetRecordList(F_UpgradeType::shield);
    // The template may bind lists of different lengths. With four buttons but three icons only
    // three columns are filled, so no index runs past a list.
    const size_t columns =
        std::min({m_btnItem.size(), icon.size(), titletext.size(), costImg.size(), costtext.size()});
    for (size_t i = 0; i < columns; ++i) {
        // Columns beyond the table's shields are hidden: with four columns and three shields, the
        // last one disappears.
        SetImgActive(m_btnItem[i], i < m_list.size());
        if (i >= m_list.size()) continue;
        const CragmereSoulUpgradeRecord& shield = *m_list[i];
        SetIcon(icon[i], shield.icon);
        SetText(titletext[i], Format(GetText(shield.m_nameIdx), shield.zibsoulValue));
        SetIcon(costImg[i], Island::GetCostIcon(shield));
        SetText(costtext[i], Util::GetGoldText_T1(shield.upgradeValue));
        SetTextColor(costtext[i], Island::IsShort(shield) ? GetCostColor(true) : kAffordable);
    }
}

void UICragmereShieldBuyDlg::Buy(size_t column) {
    // Buttons get their handler before the list is known, so a column may have no shield.
    if (column >= m_list.size()) return;
    UILobbyScene::Instance()->OpenDlg<UICragmereSBPoPDlg>(m_list[column], m_mapId);
    Close();
}

/*
 * Shows the banner of the offer that is marked with kRepeatForDiamonds and lists the rewards of a
 * draw. Each opening searches the shop table again and hands the offer to the banner slot, while
 * ShowResult fills a separate list of reward slots.
 */
#include "screens/shop/draw/UIInfinityGachaDlg.h"

#include "screens/shop/draw/GachaDraw.h"
#include "screens/shop/draw/UIGachaRewardDlg.h"
#include "screens/shop/draw/UIRenewGachaSlot.h"
#include "tables/shop/GachaShopTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIInfinityGachaDlg> registered;
}  // namespace

void UIInfinityGachaDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("slot", m_slot)("attachSlot", attachSlot)("slotPath", slotPath);
}

void UIInfinityGachaDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    // Reads attachSlot and slotPath, so Widgets must have bound them before.
    m_slotList = {nullptr, attachSlot, slotPath};
}

void UIInfinityGachaDlg::Open() {
    UILobbyDlg::Open();
    ResetData();
}

void UIInfinityGachaDlg::ResetData() {
    const auto& offers = TableMgr::Instance()->gachaShopTable->getRecordList();
    const auto offer =
        std::ranges::find(offers, GachaDraw::kRepeatForDiamonds, &GachaShopRecord::tutorialPick);
    // The first offer with the mark wins. If there is none, the banner gets null and closes
    // itself.
    m_slot->Open(offer != offers.end() ? *offer : nullptr);
}

void UIInfinityGachaDlg::ShowResult(const GachaRecord* record, const std::vector<GachaRewardData>& rewards) {
    m_slotList.Fill(rewards, [record](UIRewardSlot& slot, const GachaRewardData& reward) {
        slot.Open(UIGachaRewardDlg::ShownLine(record, reward), reward.rare, true);
    });
}

/*
 * Builds the tabs of the draw screen and switches between its two banners. ResetData fills the tab
 * list with the groups on sale, lets ChooseTab pick one and then calls OnClick_Slot, which is also
 * what a press on a tab does. That method closes both banners before it opens one of them with the
 * first offer of the group.
 */
#include "screens/shop/draw/UIRenewGachaDlg.h"

#include "screens/shop/draw/GachaDraw.h"
#include "screens/shop/draw/UIRenewGachaSlot.h"
#include "tables/shop/GachaShopTable.h"
#include "ui/Screen.h"

namespace {
constexpr Vec2 kPickSize{200, 138}, kOriSize{200, 56};
constexpr float kTabGap = 8;  // the gap counts as part of a tab, so a press in it is not lost

const Registered<UIGachaTabRenewSlot> registeredTab;
const Registered<UIRenewGachaDlg> registered;

/// The event draw and the infinity draw have screens of their own.
std::vector<const GachaShopGroup*> GroupsOnSale() {
    using enum eGACHA_TYPE;
    // The groups are collected in the order of the kinds below, so pick-ups come first. The first
    // offer decides for its whole group whether the group is left out as repeatable.
    std::vector<const GachaShopGroup*> groups;
    for (eGACHA_TYPE kind : {pickup, zibbet, piece, essence, equip, tamer_equip})
        for (const GachaShopGroup& group : TableMgr::Instance()->gachaShopTable->GetGachaShopGroupRenew(kind))
            if (group.IsEnable() && group.GetRecord(0)->tutorialPick != GachaDraw::kRepeatForDiamonds)
                groups.push_back(&group);
    return groups;
}
}  // namespace

// UIGachaTabRenewSlot

void UIGachaTabRenewSlot::Open(const GachaShopGroup* group) {
    UISlot::Open();
    m_groupRecord = group;
    m_shopRecord = group ? group->GetRecord(0) : nullptr;
    // A tab without a first offer closes, so ChooseTab and OnClick_Slot can read the record of an
    // open tab without testing it.
    if (!m_shopRecord) return Close();
    SetIcon_Language(icon, m_shopRecord->tabIcon);
    // With the gap added, the tab of a pick-up becomes 200 by 146 and that of another kind 200 by
    // 64.
    const Vec2 size = m_shopRecord->gacha == eGACHA_TYPE::pickup ? kPickSize : kOriSize;
    getRectTr()->SetSize({size.x, size.y + kTabGap});
}

void UIGachaTabRenewSlot::OpenSample() {
    if (const auto groups = GroupsOnSale(); !groups.empty()) Open(groups.front());
}

// UIRenewGachaDlg

void UIRenewGachaDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("tabSlotScroll", tabSlotScroll)("typeA", typeA)("typeB", typeB)("objEmpty", objEmpty);
}

void UIRenewGachaDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    m_tabSlotList = {tabSlotScroll, "UI/Slot/UIGachaTabRenewSlot",
                     [this](UIGachaTabRenewSlot* slot) { OnClick_Slot(slot); }};
}

void UIRenewGachaDlg::Open(int selectGachaType) {
    UILobbyDlg::Open();
    m_selectGachaType = selectGachaType;
    ResetData();
}

void UIRenewGachaDlg::Close() {
    UILobbyDlg::Close();
    // Takes back the ticket counter that a banner may have switched on in ResetCosts.
    UILobbyScene::Instance()->SetCustomWealth(false, 0);
}

void UIRenewGachaDlg::ResetData() {
    m_tabSlotList.Fill(GroupsOnSale());
    SetImgActive(objEmpty, m_tabSlotList.GetOpenSlotCount() == 0);
    UIGachaTabRenewSlot* tab = ChooseTab();
    // ChooseTab reads m_selectslot, so this must come after the choice. If no tab was found the
    // member stays as it is, and a first choice can still follow the asked pool at the next reset.
    if (tab) m_selectslot = tab;
    m_tabSlotList.CentorOnSlot(tab);
    OnClick_Slot(tab);
}

UIGachaTabRenewSlot* UIRenewGachaDlg::ChooseTab() const {
    // With 7 asked for and no earlier choice, the first open tab whose offer has gachaType 7 is
    // taken. With 0, or once a tab has been chosen, the first open tab is taken. Closed slots in
    // the list are passed over.
    const bool isAsked = m_selectGachaType > 0 && !m_selectslot;
    for (UIGachaTabRenewSlot* tab : m_tabSlotList.getSlotList())
        if (tab->isOpen() && (!isAsked || tab->getShopRecord()->gachaType == m_selectGachaType)) return tab;
    return nullptr;
}

void UIRenewGachaDlg::OnClick_Slot(UIGachaTabRenewSlot* slot) {
    m_tabSlotList.SetSelect(slot);
    typeA->Close();
    typeB->Close();
    if (!slot) return;
    const GachaShopRecord* offer = slot->getShopRecord();
    // A group with one offer uses typeA and a larger one typeB. A zibbet group uses typeB even
    // with a single offer.
    const bool isSingle = slot->getGroup()->dataList.size() == 1 && offer->gacha != eGACHA_TYPE::zibbet;
    (isSingle ? typeA : typeB)->Open(offer);
}

void UIRenewGachaDlg::OnClick_Close() {
    Close();
    UILobbyScene::Instance()->OpenTabDlg(UILobbyScene::kTabHome, true);
}

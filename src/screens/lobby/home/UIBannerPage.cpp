/*
 * Splits the banner table into one fixed top banner and a list that goes round below it. Opening
 * it for a dialog restarts the waiting time and fills both parts. The timer in UpdateLogic and the
 * end of a drag both turn the list through UpdateList, which keeps the scene order and
 * m_scrollSlotList in step. A click goes to the lobby with a callback that closes the dialog.
 */
#include "screens/lobby/home/UIBannerPage.h"

#include "screens/lobby/UILobbyScene.h"
#include "tables/base/Etc.h"
#include "tables/event/BannerTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTopSlot = 1;
constexpr float kSlideSeconds = 0.2f;

const Registered<UIBannerPage> registered;
}  // namespace

void UIBannerPage::Widgets(Binder& bind) {
    bind.Maybe("topSlot", topSlot)("attach", attach)("slotTweenY", slotTweenY)("showSlotCount",
                                                                               showSlotCount);
}

void UIBannerPage::OnCreate() {
    auto click = [this](UISlot* slot) { OnClick_Banner(slot); };
    m_bannerList = {nullptr, attach, "UI/Slot/UIBannerSlot", click};
    if (topSlot) topSlot->clickSlotAction = click;
}

void UIBannerPage::Open(UIDialog* baseDlg) {
    Open();
    m_baseDlg = baseDlg;
    m_isDragging = false;
    m_waitTime = EtcFloat(kEtcBannerSeconds);
    ResetData();
}

void UIBannerPage::ResetData() {
    auto banners = TableMgr::Instance()->bannerTable->GetRecordList();
    auto isTop = [](const BannerRecord* banner) { return banner->slot == kTopSlot; };
    auto top = std::find_if(banners.begin(), banners.end(), isTop);
    if (topSlot) topSlot->Open(top == banners.end() ? nullptr : *top, true);
    std::erase_if(banners, isTop);
    if (banners.empty()) return;

    m_scrollSlotList.clear();
    m_bannerList.Fill(banners, [this](UIBannerSlot& slot, const BannerRecord* banner) {
        slot.Open(banner, true);
        // The size before the push is the new slot's index: the first gets 0, the second 1.
        // Sibling order and list order therefore start out equal.
        slot.Object()->SetSiblingIndex(static_cast<int>(m_scrollSlotList.size()));
        m_scrollSlotList.push_back(&slot);
    });
}

void UIBannerPage::UpdateLogic() {
    if (!isOpen() || m_isDragging) return;
    if (m_tick > m_waitTime) {
        m_tick = 0;
        UpdateList(1);
    } else {
        m_tick += Time::Delta();
    }
}

void UIBannerPage::UpdateList(float offset) {
    // With showSlotCount at 2, two banners stay put and three go round.
    if (m_scrollSlotList.empty() || static_cast<int>(m_scrollSlotList.size()) <= showSlotCount) return;
    auto first = m_scrollSlotList.begin(), end = m_scrollSlotList.end();
    if (offset > 0) {
        (*first)->Object()->MoveToLast();
        // The list must turn the same way as the siblings: A B C becomes B C A here, and C A B in
        // the backward case.
        std::rotate(first, first + 1, end);
    } else if (offset < 0) {
        (*(end - 1))->Object()->MoveToFirst();
        std::rotate(first, end - 1, end);
    }
    for (UIBannerSlot* slot : m_scrollSlotList) slot->ShowMoveTweener(offset < 0, slotTweenY, kSlideSeconds);
}

void UIBannerPage::OnDrag(const PointerEvent& event) {
    m_isDragging = true;
    // Each event overwrites the last one, so the final movement decides the direction, not the
    // whole distance dragged.
    m_delta = event.delta;
}

void UIBannerPage::OnDragEnd(const PointerEvent&) {
    if (m_delta.y == 0) return;  // the list rests until a drag moves it
    UpdateList(m_delta.y);
    m_isDragging = false;
    m_tick = 0;
}

void UIBannerPage::OnClick_Banner(UISlot* slot) {
    auto* banner = dynamic_cast<UIBannerSlot*>(slot);
    const BannerRecord* record = banner ? banner->getRecord() : nullptr;
    UILobbyScene* lobby = UILobbyScene::Instance();
    if (!record || !m_baseDlg || !lobby) return;
    // The callback holds its own reference to the dialog and not to this page, and tests it again
    // when it runs.
    lobby->ClickBanner(record->quickMenu, record->urlAddress, record->menuValue, [dialog = m_baseDlg] {
        if (dialog) dialog->Close();
    });
}

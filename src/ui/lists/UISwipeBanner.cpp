/*
 * Shows the records of bannerTable as a ring of banners that turns one step at a time. ResetData
 * fills m_scrollSlotList, whose first entry is the banner at the centre. The timer in UpdateLogic
 * and the end of a drag both go through UpdateList, which rotates that list, has Arrange place the
 * banners, then starts their slide. The sign of the offset carries the direction all the way
 * through.
 */
#include "ui/lists/UISwipeBanner.h"

#include "engine/core/Time.h"
#include "engine/res/Template.h"
#include "engine/ui/Rect.h"
#include "tables/TableMgr.h"
#include "tables/base/Etc.h"
#include "tables/event/BannerTable.h"

namespace {
const Registered<UISwipeBanner> registered;
}  // namespace

void UISwipeBanner::Widgets(Binder& bind) {
    bind("attach_Slot", attach_Slot).Maybe("attach_Progress", attach_Progress);
    bind("directType", directType)("tweenPos", tweenPos);
}

void UISwipeBanner::OnCreate() {
    m_bannerList = {nullptr, attach_Slot, "UI/Slot/UIBannerSlot_Renew", [this](UIBannerSlot* banner) {
                        // The action is looked up at the press, so slots made earlier use the
                        // latest one; the copy lets it replace m_slotClickAction while it runs.
                        auto action = m_slotClickAction;
                        if (action) action(banner);
                    }};
    if (attach_Progress) m_progressList = {nullptr, attach_Progress, "UI/Slot/UIProgressSlot_Banner"};
}

void UISwipeBanner::Open(std::function<void(UIBannerSlot*)> action) {
    Open();
    m_slotClickAction = std::move(action);
    m_isDragging = false;
    m_waitTime = EtcFloat(kEtcBannerSeconds);
    ResetData();
}

void UISwipeBanner::ResetData() {
    auto banners = TableMgr::Instance()->bannerTable->GetRecordList();
    // An empty table leaves the banners already on show, and keeps Arrange from reading the first
    // entry of an empty list.
    if (banners.empty()) return;
    m_scrollSlotList.clear();
    m_bannerList.CloseSlotList();
    m_progressList.CloseSlotList();
    for (size_t i = 0; i < banners.size(); ++i) {
        int index = static_cast<int>(i);
        UIBannerSlot* banner = m_bannerList.GetSlot(index);
        if (!banner) return;
        banner->Open(banners[i], true);
        m_scrollSlotList.push_back(banner);
        if (UIProgressSlot* dot = attach_Progress ? m_progressList.GetSlot(index) : nullptr) dot->Open();
    }
    Arrange(-1);
}

void UISwipeBanner::UpdateLogic() {
    // A wait of zero or less turns the automatic change off, and a drag pauses the count.
    if (!isOpen() || m_isDragging || m_waitTime <= 0) return;
    if (m_tick > m_waitTime) {
        m_tick = 0;
        UpdateList(-1);
    } else {
        m_tick += Time::Delta();
    }
}

bool UISwipeBanner::MovesAlong(Vec2 way) const {
    return std::abs(Along(way, Axis())) > std::abs(Along(way, 1 - Axis()));
}

void UISwipeBanner::OnDrag(const PointerEvent& event) {
    m_isDragging = true;
    m_delta = event.delta;
}

void UISwipeBanner::OnDragEnd(const PointerEvent&) {
    m_isDragging = false;
    float way = Along(m_delta, Axis());
    // If the last movement had no part along the axis, the order and the timer stay as they are.
    if (way == 0) return;
    UpdateList(way);
    m_tick = 0;
}

void UISwipeBanner::UpdateList(float offset) {
    if (m_scrollSlotList.size() < 2) return;  // a lone banner has nowhere to go
    auto first = m_scrollSlotList.begin(), end = m_scrollSlotList.end();
    if (offset > 0) {
        (*first)->Object()->MoveToLast();
        std::rotate(first, first + 1, end);
    } else {
        (*(end - 1))->Object()->MoveToFirst();
        std::rotate(first, end - 1, end);
    }
    Arrange(offset);
    Vec2 from;
    // This is the old place minus the new one: after a positive offset the new first banner comes
    // from -tweenPos to 0.
    Along(from, Axis()) = offset < 0 ? tweenPos : -tweenPos;
    for (UIBannerSlot* banner : m_scrollSlotList) banner->ShowMoveTweener(from, 0.2f);
}

void UISwipeBanner::Arrange(float offset) {
    int count = static_cast<int>(m_scrollSlotList.size());
    // With four banners 125 apart, a positive offset gives 0, -125, 250, 125 and a negative one 0,
    // -125, -250, 125. With two, the other banner stands at 125 or -125, the side it left to.
    int behind = (offset > 0 ? count - 1 : count) / 2;  // the others stand before the first one
    for (int i = 0; i < count; ++i) {
        Vec2 place;
        Along(place, Axis()) = -tweenPos * static_cast<float>(i <= behind ? i : i - count);
        m_scrollSlotList[i]->getRectTr()->SetAnchoredPosition(place);
    }
    // The dots do not rotate, so the banner's own IndexSlot picks the dot, not its place in the
    // order.
    int seen = m_scrollSlotList[0]->IndexSlot;
    if (seen < static_cast<int>(m_progressList.getSlotList().size()))
        m_progressList.SetSelect(m_progressList.GetSlot(seen));
}

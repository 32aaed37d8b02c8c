/*
 * Pages through cells by dragging, with a row of dots that follows. OnCreate builds both lists
 * from the bound fields, the owner sets the page count and selects a page, and the end of a drag
 * moves the selection one step. The page list and the dot list each keep their own selection,
 * which Swipe advances together.
 */
#include "ui/lists/UISwipe.h"

#include "engine/res/Template.h"

namespace {
const Registered<UISwipe> registered;
}  // namespace

void UISwipe::Widgets(Binder& bind) {
    bind("Attach", Attach).Maybe("Attach_Progress", Attach_Progress);
    bind("IsRotation", IsRotation)("SlotPath", SlotPath)("ProgressSlotPath", ProgressSlotPath);
}

void UISwipe::OnCreate() {
    slotList = {nullptr, Attach, SlotPath, [this](UISlot* page) { OnClick_Slot(page); }};
    slotList_Progress = {nullptr, Attach_Progress,
                         ProgressSlotPath.empty() ? "UI/Slot/UIProgressSlot" : ProgressSlotPath};
}

void UISwipe::Open(std::function<void(UISlot*)> action) {
    Open();
    slotClickAction = std::move(action);
}

void UISwipe::OpenSample() {
    Open(nullptr);
    if (SlotPath.empty()) return;  // the bare kit template names no page
    SetProgressSlot(4);
    for (int i = 0; i < 4; ++i)
        if (UISlot* page = slotList.GetSlot(i)) {
            page->OpenSample();
            if (i > 0) page->Close();
        }
    SetSelectSlot(slotList.GetSlot(0));
}

void UISwipe::SetProgressSlot(int count) {
    // Kept even when there is no holder for dots, since Swipe needs it as its limit.
    m_pageCount = count;
    // Dots are kept for reuse, so going from five pages to three must close the last two.
    slotList_Progress.CloseSlotList();
    if (!Attach_Progress) return;
    for (int i = 0; i < count; ++i)
        if (UIProgressSlot* dot = slotList_Progress.GetSlot(i)) dot->Open();
    slotList_Progress.SetSelect(count > 0 ? slotList_Progress.GetSlot(0) : nullptr);
}

void UISwipe::OnClick_Slot(UISlot* page) {
    auto action = slotClickAction;
    if (action) action(page);
}

void UISwipe::OnDragEnd(const PointerEvent&) {
    // A last movement with no sideways part leaves the page as it is.
    if (m_delta.x != 0) Swipe(m_delta.x);
}

void UISwipe::Swipe(float offset) {
    UISlot* page = slotList.getSelect();
    // Moving right goes back, moving left goes on: on page 1, an offset of -12 leads to page 2.
    int target = slotList.getSelectIdx() + (offset > 0 ? -1 : 1);
    // The list may still hold cells from a longer use: with 3 pages and 5 cells, a step from page
    // 2 to 3 is refused.
    int count = std::min(m_pageCount, static_cast<int>(slotList.getSlotList().size()));
    if (!page || target < 0 || target >= count) return;
    UISlot* next = slotList.GetSlot(target);
    slotList.SetSelect(next);
    // GetSlot would create a missing dot, so pages without one are passed over.
    if (target < static_cast<int>(slotList_Progress.getSlotList().size()))
        slotList_Progress.SetSelect(slotList_Progress.GetSlot(target));
    next->Open();
    page->Close();
}

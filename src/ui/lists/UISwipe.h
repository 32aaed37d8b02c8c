#pragma once
#include "engine/ui/EventSystem.h"
#include "ui/lists/UIProgressSlot.h"
#include "ui/lists/UISlotList.h"

/// Shows one page of a few; the player swipes to the next one or back. Its owner closes the pages, tells how
/// many there are (SetProgressSlot), fills each (GetSlot), closes all but the first and selects that one.
class UISwipe : public UIBase, public PointerTarget {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OpenSample() override;
    using UIBase::Open;
    /// `action` is called when a page is pressed.
    virtual void Open(std::function<void(UISlot*)> action);

    /// Returns null unless the pages' class is exactly T.
    template <class T>
    T* GetSlot(int index) {
        UISlot* slot = slotList.GetSlot(index);
        if (slot && typeid(*slot) == typeid(T)) return static_cast<T*>(slot);
        if (slot) Log::Error("Different Slot Type : " + TypeName<T>() + " - " + TypeName(typeid(*slot)));
        return nullptr;
    }
    /// Sets the number of pages; each gets a dot.
    void SetProgressSlot(int count);
    /// Sets the visible page.
    void SetSelectSlot(UISlot* page) { slotList.SetSelect(page); }
    void CloseSlotList() { slotList.CloseSlotList(); }

    bool TakesPress() const override { return false; }
    bool TakesDrag() const override { return true; }
    bool MovesAlong(Vec2 way) const override { return std::abs(way.x) > std::abs(way.y); }
    void OnDragBegin(const PointerEvent&) override { m_delta = {}; }
    void OnDrag(const PointerEvent& event) override { m_delta = event.delta; }
    void OnDragEnd(const PointerEvent& event) override;

    bool IsRotation = false;  ///< has no effect: the pages don't go round
    /// The templates of a page and of a dot. An empty `ProgressSlotPath` gives the usual dots.
    std::string SlotPath, ProgressSlotPath;
    Ref<SceneObject> Attach, Attach_Progress;
    UISlotList<UISlot> slotList;
    UISlotList<UIProgressSlot> slotList_Progress;
    std::function<void(UISlot*)> slotClickAction;

private:
    void OnClick_Slot(UISlot* page);
    void Swipe(float offset);

    Vec2 m_delta;  ///< the finger's last movement, which decides
    int m_pageCount = 0;
};

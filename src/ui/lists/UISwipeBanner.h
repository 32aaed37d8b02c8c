#pragma once
#include "engine/ui/EventSystem.h"
#include "ui/lists/UIBannerSlot.h"
#include "ui/lists/UIProgressSlot.h"
#include "ui/lists/UISlotList.h"

enum class eDirectionType { vertical, horizon };

/// The banners of the day, one after another. They go round by themselves and under the player's finger. The
/// first of the order is seen; the next one and the last one stand on both sides of it.
class UISwipeBanner : public UIBase, public PointerTarget {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OpenSample() override { Open(nullptr); }
    void OnHide() override { m_isDragging = false; }
    using UIBase::Open;
    /// `action` is called when a banner is pressed.
    virtual void Open(std::function<void(UIBannerSlot*)> action);
    void ResetData() override;
    void UpdateLogic() override;

    bool TakesPress() const override { return false; }
    bool TakesDrag() const override { return true; }
    bool MovesAlong(Vec2 way) const override;
    void OnDrag(const PointerEvent& event) override;
    void OnDragEnd(const PointerEvent& event) override;

    eDirectionType directType = eDirectionType::vertical;
    Ref<SceneObject> attach_Slot, attach_Progress;
    float tweenPos = 125;  ///< the distance from one banner to the next

private:
    int Axis() const { return directType == eDirectionType::horizon ? 0 : 1; }
    void UpdateList(float offset);
    /// Places the banners side by side. The one that has just left is placed at its destination.
    void Arrange(float offset);

    UISlotList<UIBannerSlot> m_bannerList;
    UISlotList<UIProgressSlot> m_progressList;
    std::vector<Ref<UIBannerSlot>> m_scrollSlotList;  ///< in the order in which they go round
    Vec2 m_delta;                                     ///< the finger's last movement, which decides
    float m_tick = 0, m_waitTime = 0;
    bool m_isDragging = false;
    std::function<void(UIBannerSlot*)> m_slotClickAction;
};

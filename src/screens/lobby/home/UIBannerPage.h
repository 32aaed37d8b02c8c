#pragma once
#include "engine/ui/EventSystem.h"
#include "ui/lists/UIBannerSlot.h"
#include "ui/lists/UISlotList.h"

class UIDialog;

/// A column of banners for a dialog: one that stays on top, and the others going round below it.
class UIBannerPage : public UIBase, public PointerTarget {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIBase::Open;
    /// `baseDlg` is closed when a banner has led somewhere.
    void Open(UIDialog* baseDlg);
    void OpenSample() override { Open(nullptr); }
    void ResetData() override;
    void UpdateLogic() override;
    /// Moves the list one banner forwards (above 0) or backwards.
    void UpdateList(float offset);
    void OnClick_Banner(UISlot* slot);

    bool TakesPress() const override { return false; }
    bool TakesDrag() const override { return true; }
    void OnDrag(const PointerEvent& event) override;
    void OnDragEnd(const PointerEvent& event) override;

    Ref<UIBannerSlot> topSlot;
    Ref<SceneObject> attach;
    float slotTweenY = 125;  ///< the distance from one banner to the next
    int showSlotCount = 2;   ///< as many banners fit without going round

private:
    Ref<UIDialog> m_baseDlg;
    UISlotList<UIBannerSlot> m_bannerList;
    std::vector<Ref<UIBannerSlot>> m_scrollSlotList;  ///< from top to bottom
    Vec2 m_delta;
    float m_tick = 0, m_waitTime = 0;
    bool m_isDragging = false;
};

#pragma once
#include "ui/base/UIBase.h"

class UIOptionSlot;
class UISlot;

/// The switches for sound and push notifications. Nothing is kept until the player saves.
class UIOptionTab_Setting : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override { Open(nullptr); }
    /// `closeAction` runs after saving.
    virtual void Open(std::function<void()> closeAction);
    void ResetData() override;
    /// Night advertisements need advertisements, which need notifications: locks what lacks its consent.
    void ResetData_PushEnable();

    void OnClick_Slot(UISlot* slot);
    void OnClick_Push(UISlot* slot);
    void OnClick_Init();
    void OnClick_Storage();
    void OnClick_Coupon();

    Ref<UIOptionSlot> slotBgm, slotFxSound, slot_push, slot_push_ad, slot_push_adNight;
    Ref<Button> btnCoupon, btnInit, btnStorage;
    bool isEnablePush = true;  ///< the push switches depend on each other

private:
    void ResetData_Sound();

    std::function<void()> m_closeAction;
};

/*
 * Shows the sound and push switches and saves them only on request. A click changes just the slot,
 * so the slots hold the unsaved choices, and ResetData replaces them with the saved options.
 * Storing reads the slots back, applies the sound, registers the push choices and then runs the
 * close action given to Open. The reset button skips this and acts on the sound options at once.
 */
#include "screens/lobby/options/UIOptionTab_Setting.h"

#include "screens/lobby/options/UICouponDlg.h"
#include "startup/platform/PlatformManager.h"
#include "state/device/SaveData_Option.h"
#include "ui/Screen.h"
#include "ui/cells/UIOptionSlot.h"

namespace {
const Registered<UIOptionTab_Setting> registered;

// A template may lack the push slots. A missing one counts as off here and is passed over by Show.
bool IsOn(const UIOptionSlot* slot) {
    return slot && slot->isSelect();
}

void Show(UIOptionSlot* slot, bool isOn) {
    if (slot) slot->ResetData(isOn);
}
}  // namespace

void UIOptionTab_Setting::Widgets(Binder& bind) {
    bind("slotBgm", slotBgm)("slotFxSound", slotFxSound)("isEnablePush", isEnablePush);
    bind.Maybe("slot_push", slot_push)
        .Maybe("slot_push_ad", slot_push_ad)
        .Maybe("slot_push_adNight", slot_push_adNight);
    bind("btnCoupon", btnCoupon)("btnInit", btnInit)("btnStorage", btnStorage);
}

void UIOptionTab_Setting::OnCreate() {
    SetBtn(btnInit, [this] { OnClick_Init(); });
    SetBtn(btnStorage, [this] { OnClick_Storage(); });
    SetBtn(btnCoupon, [this] { OnClick_Coupon(); });
    for (UIOptionSlot* slot : {slotBgm, slotFxSound})
        slot->clickSlotAction = [this](UISlot* clicked) { OnClick_Slot(clicked); };
    for (UIOptionSlot* slot : {slot_push, slot_push_ad, slot_push_adNight})
        if (slot) slot->clickSlotAction = [this](UISlot* clicked) { OnClick_Push(clicked); };
}

void UIOptionTab_Setting::Open(std::function<void()> closeAction) {
    UIBase::Open();
    m_closeAction = std::move(closeAction);
    ResetData();
}

void UIOptionTab_Setting::ResetData() {
    const SaveData_Option* option = SaveData_Option::Instance();
    ResetData_Sound();
    SetImgActive(btnCoupon, false);
    Show(slot_push, option->isEnablePush);
    Show(slot_push_ad, option->isEnablePush_Ad);
    Show(slot_push_adNight, option->isEnablePush_AdNight);
    // This has to follow the Show calls, since it derives the locks from what the slots now
    // display.
    ResetData_PushEnable();
}

void UIOptionTab_Setting::ResetData_Sound() {
    // A volume is reduced to a switch: any value above 0 shows as on, and storing it writes 1.
    Show(slotBgm, SaveData_Option::Instance()->bgmVolume > 0);
    Show(slotFxSound, SaveData_Option::Instance()->fxVolume > 0);
}

void UIOptionTab_Setting::ResetData_PushEnable() {
    if (!isEnablePush) return;
    // Each push switch depends on the one before it. With slot_push off, the ad slot is locked and
    // turned off, which does the same to the night slot. With push on and ad off, only the night
    // slot is locked. A missing slot passes on the state before it.
    bool isAllowed = true;
    for (UIOptionSlot* slot : {slot_push, slot_push_ad, slot_push_adNight}) {
        if (!slot) continue;
        slot->SetLock(!isAllowed);
        if (!isAllowed) slot->ResetData(false);
        // Read after the forced reset, so that a slot just turned off blocks the next one too.
        isAllowed = slot->isSelect();
    }
}

void UIOptionTab_Setting::OnClick_Slot(UISlot* slot) {
    if (auto* option = dynamic_cast<UIOptionSlot*>(slot)) option->ResetData(!option->isSelect());
}

void UIOptionTab_Setting::OnClick_Push(UISlot* slot) {
    OnClick_Slot(slot);
    // Turning a switch back on unlocks the next one but leaves it off, because the forced reset
    // did not keep its earlier choice.
    ResetData_PushEnable();
}

void UIOptionTab_Setting::OnClick_Init() {
    // The options change first, so that the sound manager and the two slots are refreshed from the
    // new values.
    SaveData_Option::Instance()->SoundInit();
    SoundMgr::Instance()->ResetSound();
    ResetData_Sound();  // the other switches keep what the player has not saved yet
}

void UIOptionTab_Setting::OnClick_Storage() {
    SaveData_Option* option = SaveData_Option::Instance();
    option->bgmVolume = IsOn(slotBgm) ? 1 : 0;
    option->fxVolume = IsOn(slotFxSound) ? 1 : 0;
    PlatformManager::Instance()->RegisterPush(IsOn(slot_push), IsOn(slot_push_ad), IsOn(slot_push_adNight));
    option->SetChange(true);
    SoundMgr::Instance()->ResetSound();
    // The copy keeps the function alive while it runs, even if closing the dialog destroys or
    // replaces m_closeAction.
    if (auto action = m_closeAction) action();
}

void UIOptionTab_Setting::OnClick_Coupon() {
    UIPopup::Instance()->OpenDlg(UICouponDlg::kPath);
}

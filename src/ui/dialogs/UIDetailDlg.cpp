/*
 * Shows one reward, given as plain data, a saved item or a saved creature. Each overload chooses
 * the text, lets OpenWithTexts open the dialog, fill the labels and play the sound, and then fills
 * the slot.
 */
#include "ui/dialogs/UIDetailDlg.h"

#include "state/creature/EntitySaveData.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/cells/UIRewardSlot.h"

namespace {
const Registered<UIDetailDlg> registered;
}  // namespace

void UIDetailDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("rewardSlot", rewardSlot)("textTitle", textName)("textDest", textDest)("popupFxPath", m_popupFxPath);
}

void UIDetailDlg::Open(const RewardData& reward, const Label& title, const Label& dest) {
    // Only nullopt falls back to the name; an empty string counts as given and leaves the label
    // blank.
    OpenWithTexts(title, dest ? *dest : AssetDefine::GetName(&reward));
    rewardSlot->Open(reward);
}

void UIDetailDlg::Open(const std::shared_ptr<ItemSaveData>& item, const Label& title, const Label& dest) {
    OpenWithTexts(title, dest ? *dest : AssetDefine::GetName(*item));
    rewardSlot->Open(item);
}

void UIDetailDlg::Open(const std::shared_ptr<EntitySaveData>& creature, const Label& title,
                       const Label& dest) {
    // The creature is read for its name here, so the pointer must not be null.
    OpenWithTexts(title, dest ? *dest : AssetDefine::GetName(eASSET_KIND::entity, creature->tableIdx));
    rewardSlot->Open(creature);
}

void UIDetailDlg::OpenSample() {
    Open(Sample::Rewards().front(), {}, {});
}

void UIDetailDlg::OpenWithTexts(const Label& title, const std::string& dest) {
    UIDialog::Open();
    SetText(textName, title ? *title : GetText(kTextReceived));
    SetText(textDest, dest);
    // The path is bound in Widgets, so a template can replace the default sound.
    if (SoundMgr* sound = SoundMgr::Instance()) sound->Play(m_popupFxPath);
}

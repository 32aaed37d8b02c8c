// The popup manager's openers of reward pop-ups.
#include "core/sound/SoundMgr.h"
#include "ui/base/UIPopup.h"
#include "ui/dialogs/UIDetailDlg.h"
#include "ui/dialogs/UIRewardListDlg.h"

namespace {
// Shared by the three OpenDetailDlg overloads, so a reward, an item and a creature all use the
// same dialog template.
constexpr const char* kDetailPath = "UI/Popup/UIDetailDlg";

// Does nothing when there is no sound manager, so a pop-up can open without one.
void Play(const char* path) {
    if (SoundMgr* sound = SoundMgr::Instance()) sound->Play(path);
}
}  // namespace

UIRewardListDlg* UIPopup::OpenRewardListDlg(const std::vector<RewardData>& rewards, const std::string& title,
                                            Action ok, const std::string& dest, const std::string& subTitle,
                                            const std::string& path) {
    // An empty path selects `detailList`, which a scene may have set to a list template of its
    // own.
    auto* dialog = GetDlg<UIRewardListDlg>(path.empty() ? detailList : path);
    if (!dialog) return nullptr;
    // `true` asks for the form with one button, which has no cancel action.
    dialog->Open(rewards, true, title, subTitle, dest, {}, {}, {}, std::move(ok), nullptr);
    // Played only after the dialog was found and opened, so a missing template makes no sound.
    Play("Sound/fx/pop_up2");
    return dialog;
}

// The cancel action as fourth argument tells this overload from the one above, which takes a text
// there.
UIRewardListDlg* UIPopup::OpenRewardListDlg(const std::vector<RewardData>& rewards, const std::string& title,
                                            Action ok, Action cancel, const std::string& dest,
                                            const std::string& subTitle, const std::string& path) {
    auto* dialog = GetDlg<UIRewardListDlg>(path.empty() ? detailList : path);
    if (!dialog) return nullptr;
    // `false` asks for the form with two buttons, so here both actions are handed over.
    dialog->Open(rewards, false, title, subTitle, dest, {}, {}, {}, std::move(ok), std::move(cancel));
    Play("Sound/fx/pop_up");
    return dialog;
}

// Opens the one-button form for a single reward and plays no sound of its own.
UIRewardListDlg* UIPopup::OpenRewardListDlg(const RewardData& reward, const std::string& title, Action ok,
                                            const std::string& dest, const std::string& subTitle,
                                            const std::string& path) {
    auto* dialog = GetDlg<UIRewardListDlg>(path.empty() ? detailList : path);
    if (dialog) dialog->Open(reward, true, title, subTitle, dest, {}, {}, {}, std::move(ok), nullptr);
    return dialog;
}

// Three rewards open the list, one opens the detail pop-up and none gives null. The list gets an
// empty title if none was set, and `dest` reaches only the detail pop-up.
UIDialog* UIPopup::OpenDlg(const std::vector<RewardData>& rewards, const Label& title, const Label& dest) {
    if (rewards.size() > 1) return OpenRewardListDlg(rewards, title.value_or(""));
    return rewards.empty() ? nullptr : OpenDetailDlg(rewards.front(), title, dest);
}

UIDialog* UIPopup::OpenDlg(const RewardData& reward, const Label& title, const Label& dest) {
    return OpenDetailDlg(reward, title, dest);
}

UIDialog* UIPopup::OpenDlg(eASSET_KIND kind, int value, int count, const Label& title, const Label& dest) {
    // Packs the three values into a reward, so that this call takes the same path as the overload
    // above.
    return OpenDetailDlg(RewardData(kind, value, count), title, dest);
}

UIDialog* UIPopup::OpenDetailDlg(const RewardData& reward, const Label& title, const Label& dest) {
    auto* dialog = GetDlg<UIDetailDlg>(kDetailPath);
    if (dialog) dialog->Open(reward, title, dest);
    return dialog;
}

// Tests the item first, so a null one returns null without taking a dialog from the pool.
UIDialog* UIPopup::OpenDetailDlg(const std::shared_ptr<ItemSaveData>& item, const Label& title,
                                 const Label& dest) {
    auto* dialog = item ? GetDlg<UIDetailDlg>(kDetailPath) : nullptr;
    if (dialog) dialog->Open(item, title, dest);
    return dialog;
}

// As with items, a null creature opens nothing and returns null.
UIDialog* UIPopup::OpenDetailDlg(const std::shared_ptr<EntitySaveData>& creature, const Label& title,
                                 const Label& dest) {
    auto* dialog = creature ? GetDlg<UIDetailDlg>(kDetailPath) : nullptr;
    if (dialog) dialog->Open(creature, title, dest);
    return dialog;
}

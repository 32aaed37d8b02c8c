/*
 * Extends the message box with a list of reward cells and a centre button. The overload for a
 * single reward wraps it in a vector, the vector one sets up texts and buttons through the
 * `isCenter` one and then fills the cells, and that one rests on UIMsgBoxDlg::Open. FitToRewards
 * comes last, because it measures which texts and buttons are active.
 */
#include "ui/dialogs/UIRewardListDlg.h"

#include "tables/item/ItemTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextRewards = 40350;
constexpr size_t kCellsInRow = 5, kCellsInNarrowRow = 3;
constexpr float kRowHeight = 188, kNarrowPanel = 600;

const Registered<UIRewardListDlg> registered;

// An item is nothing if its record is missing or of the empty type. Other kinds have no record to
// check and are dropped just for the kind `none`.
bool IsNothing(const RewardData& reward) {
    if (reward.rewardKind != eASSET_KIND::item) return reward.rewardKind == eASSET_KIND::none;
    const ItemRecord* item = reward.getItemRecord();
    return !item || item->itemType == eITEM_TYPE::empty;
}
}  // namespace

void UIRewardListDlg::Widgets(Binder& bind) {
    UIMsgBoxDlg::Widgets(bind);
    bind("slotPath", slotPath)("content", attachSlot)("btnCenter", btnCenter);
    textCenterBtn = LabelOf(btnCenter);
}

void UIRewardListDlg::OnCreate() {
    UIMsgBoxDlg::OnCreate();
    // Needs attachSlot and slotPath, which Widgets binds.
    m_slotList = {nullptr, attachSlot, slotPath};
    SetBtn(btnCenter, [this] { OnClick_Center(); });
}

void UIRewardListDlg::Open(bool isCenter, const std::string& title, const std::string& subTitle,
                           const std::string& dest, const Label& ok, const Label& cancel, const Label& center,
                           Action okAction, Action cancelAction) {
    // The window always has a title bar here, because its cells alone would not say what they are.
    UIMsgBoxDlg::Open(title.empty() ? GetText(kTextRewards) : title, dest, "", "", ok, cancel,
                      std::move(okAction), std::move(cancelAction));
    for (Button* button : btnClose) SetImgActive(button, !isCenter);
    SetImgActive(btnOk, !isCenter);
    SetImgActive(btnCenter, isCenter);
    SetText(textCenterBtn, center && !center->empty() ? *center : GetText(kTextOk));
    SetSubTitle(subTitle);
    // Drops the action of an earlier opening, so that the centre button merely closes the dialog.
    m_centerBtnAction = nullptr;
}

void UIRewardListDlg::Open(const std::string& title, const std::string& subTitle, const std::string& dest,
                           const Label& ok, const Label& cancel, const Label& center, Action okAction,
                           Action cancelAction, Action centerAction) {
    Open(false, title, subTitle, dest, ok, cancel, center, std::move(okAction), std::move(cancelAction));
    // Both lines must follow the call above, which hides the centre button and clears its action.
    SetImgActive(btnCenter, true);
    m_centerBtnAction = std::move(centerAction);
}

void UIRewardListDlg::Open(const std::vector<RewardData>& rewards, bool isCenter, const std::string& title,
                           const std::string& subTitle, const std::string& dest, const Label& ok,
                           const Label& cancel, const Label& center, Action okAction, Action cancelAction) {
    Open(isCenter, title, subTitle, dest, ok, cancel, center, std::move(okAction), std::move(cancelAction));
    std::vector<RewardData> shown = rewards;
    // Works on a copy, and the window is fitted to what is left: six rewards with one empty item
    // make five cells, which is still one row.
    std::erase_if(shown, IsNothing);
    m_slotList.Fill(shown);
    FitToRewards(shown.size());
}

void UIRewardListDlg::Open(const RewardData& reward, bool isCenter, const std::string& title,
                           const std::string& subTitle, const std::string& dest, const Label& ok,
                           const Label& cancel, const Label& center, Action okAction, Action cancelAction) {
    Open(std::vector{reward}, isCenter, title, subTitle, dest, ok, cancel, center, std::move(okAction),
         std::move(cancelAction));
}

void UIRewardListDlg::OpenSample() {
    Open(Sample::Rewards(), true, "", "", "", {}, {}, {}, nullptr, nullptr);
}

/// The window grows for its texts and for a second row. More rows scroll. It is narrow for a few rewards
/// above a single button.
void UIRewardListDlg::FitToRewards(size_t count) {
    auto* scroll = attachSlot->GetInParents<ScrollView>();
    if (!m_panel || !scroll) return;
    // One extra row is added at most. Five rewards leave the height as it is, while six and
    // sixteen both add 188; the active subtitle and description then add their own heights, up to
    // kHighestPanel.
    float height = m_panelSize.y + (count > kCellsInRow ? kRowHeight : 0);
    for (Text* text : {textSubTitle, textDest})
        if (text && text->Object()->IsActive()) height += text->Object()->GetRect()->Height();
    // Three rewards above the centre button alone give a width of 600. A fourth reward, or a
    // visible OK button, keeps the panel's usual width.
    const bool isNarrow = count <= kCellsInNarrowRow && !btnOk->Object()->IsActive();
    m_panel->SetSize({isNarrow ? kNarrowPanel : m_panelSize.x, std::min(height, kHighestPanel)});
    scroll->SetVerticalPosition(1);
}

void UIRewardListDlg::OnClick_Center() {
    // The action runs while the dialog is still open, unlike in UIPurchaseDlg. It is taken out of
    // the member first, so a second click cannot run it again.
    if (Action action = std::exchange(m_centerBtnAction, nullptr)) action();
    Close();
}

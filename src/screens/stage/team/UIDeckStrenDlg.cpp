/*
 * Adds camp buff training to the older team dialog. The index of the selected tab picks both the
 * camp buff in the user data and the line highlighted on the board. The buttons act on that buff
 * through CampBuffTraining and pass Redraw along as the callback, which fills the texts and
 * buttons again.
 */
#include "screens/stage/team/UIDeckStrenDlg.h"

#include "screens/stage/team/CampBuffTraining.h"
#include "screens/stage/team/UIDeck.h"
#include "state/account/SaveData_User.h"
#include "state/account/SaveData_Wealth.h"
#include "ui/Screen.h"
#include "ui/team/UIDeckSlotGroup.h"

namespace {
const Registered<UIDeckStrenDlg> registered;
}  // namespace

void UIDeckStrenDlg::Widgets(Binder& bind) {
    UIDeckDlg::Widgets(bind);
    bind("tabGroup", tabGroup)("textStatDest", textStatDest);
    bind("btnReset", btnReset)("btnStren", btnStrenUp)("btnPremiumStren", btnPremiumStrenUp);
    bind("textFront", textLine[0])("textMiddle", textLine[1])("textBack", textLine[2]);
}

void UIDeckStrenDlg::OnCreate() {
    UIDeckDlg::OnCreate();
    if (!deck) return;
    SetBtn(btnReset, [this] { OnClick_Reset(); });
    SetBtn(btnStrenUp, [this] { OnClick_StrenUp(); });
    SetBtn(btnPremiumStrenUp, [this] { OnClick_PremiumStrenUp(); });
    deck->isUseClickEntity = false;
    tabGroup->clickTab = [this](UITabBtn*) { OnClickTab(); };
    Watch<SaveData_Wealth>();
}

void UIDeckStrenDlg::Open(eSTAGE_TYPE type, const std::shared_ptr<DeckSaveDataGroup>& team) {
    UIDeckDlg::Open(type, team);
    tabGroup->SetSelect(0, false);
    // Called directly so that the first line and its buff are shown without a click. The base Open
    // comes earlier because this reads the team from the board.
    OnClickTab();
    deck->ShowDeckBuffInfo(false);
}

void UIDeckStrenDlg::ResetData() {
    CampBuffTraining::ShowCosts(*btnReset, *btnStrenUp, *btnPremiumStrenUp);
    // The loop indexes textLine, which has three entries, so kCount must not exceed 3.
    for (int i = 0; i < CampBuffTraining::kCount; ++i)
        SetText(textLine[i], CampBuffTraining::GetTitle(*SaveData_User::Instance()->GetCampBuffData(i)));
    const CampBuffData& buff = GetSelectBuff();
    SetText(textStatDest, CampBuffTraining::GetDest(buff));
    // At the highest level both ways of raising the buff are disabled, while the reset button is
    // left alone.
    SetBtnEnable(btnStrenUp, !CampBuffTraining::IsMaxLevel(buff));
    SetBtnEnable(btnPremiumStrenUp, !CampBuffTraining::IsMaxLevel(buff));
}

const CampBuffData& UIDeckStrenDlg::GetSelectBuff() const {
    // A negative selection falls back to the first buff: -1 becomes 0. The user data owns the
    // buff, so fetch it anew for each use instead of keeping the reference.
    return *SaveData_User::Instance()->GetCampBuffData(std::max(tabGroup->getSelect(), 0));
}

std::function<void()> UIDeckStrenDlg::Redraw() {
    return Guard([this] { ResetData(); });
}

void UIDeckStrenDlg::OnClickTab() {
    deck->deckGroup->SelectLineSlot(tabGroup->getSelect());
    ResetData();
}

void UIDeckStrenDlg::OnClick_Reset() {
    const CampBuffData& buff = GetSelectBuff();
    if (CampBuffTraining::CheckReset(buff)) CampBuffTraining::SendReset(buff.idx, Redraw());
}

void UIDeckStrenDlg::OnClick_StrenUp() {
    // Differs from the premium button only in the cost type, gold here and cash there.
    CampBuffTraining::LevelUp(GetSelectBuff(), CampBuffTraining::eCOST_TYPE::gold, Redraw());
}

void UIDeckStrenDlg::OnClick_PremiumStrenUp() {
    CampBuffTraining::LevelUp(GetSelectBuff(), CampBuffTraining::eCOST_TYPE::cash, Redraw());
}

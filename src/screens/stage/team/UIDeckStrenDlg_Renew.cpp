/*
 * Lists the camp buffs as slots and raises or resets the selected one. Opening refills the list
 * with nothing selected; a click on a slot sets the selection, which the three buttons read
 * through RequireSelection. Requests go out through CampBuffTraining with Redraw as the callback,
 * and that refreshes the costs, the slots and the buttons together.
 */
#include "screens/stage/team/UIDeckStrenDlg_Renew.h"

#include "screens/stage/team/CampBuffTraining.h"
#include "state/account/SaveData_User.h"
#include "state/account/SaveData_Wealth.h"
#include "tables/base/Etc.h"
#include "ui/Screen.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
constexpr int32_t kTextSelectFirst = 751;
constexpr int32_t kTextAskReset = 10011;

const Registered<UIStrenSlot> registeredSlot;
const Registered<UIDeckStrenDlg_Renew> registered;
}  // namespace

void UIStrenSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("TextName", TextName)("TextLv", TextLv)("TextStatDest", TextStatDest)("CampSelect", CampSelect);
}

void UIStrenSlot::Open(const std::shared_ptr<CampBuffData>& buff) {
    Open();
    // Shares the buff instead of copying its values, so a later ResetData shows the level it has
    // by then.
    campBuffData = buff;
    ResetData();
}

void UIStrenSlot::OpenSample() {
    Open(SaveData_User::Instance()->GetCampBuffData(0));
}

void UIStrenSlot::ResetData() {
    if (!campBuffData) return;
    SetText(TextName, CampBuffTraining::GetTitle(*campBuffData));
    // A buff of level 3 reads "3 / 10" if the table's maximum is 10.
    SetText(TextLv, Format("{0} / {1}", campBuffData->level, EtcInt(kEtcCampBuffMaxLevel)));
    SetText(TextStatDest, CampBuffTraining::GetDest(*campBuffData));
    CampSelect->SetIndex(campBuffData->idx);
}

// UIDeckStrenDlg_Renew

void UIDeckStrenDlg_Renew::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("Attach", Attach)("btnReset", BtnReset)("btnStren", BtnStren)("btnPremiumStren", BtnPremiumStren);
}

void UIDeckStrenDlg_Renew::OnCreate() {
    UILobbyDlg::OnCreate();
    // Built here and not in the constructor because it needs Attach, which Widgets binds.
    slotList = {nullptr, Attach, "UI/Slot/UIStrenSlot", [this](UIStrenSlot* slot) { OnClick_Slot(slot); }};
    SetBtn(BtnReset, [this] { OnClick_Reset(); });
    SetBtn(BtnStren, [this] { OnClick_Stren(); });
    SetBtn(BtnPremiumStren, [this] { OnClick_PremiumStren(); });
    Watch<SaveData_Wealth>();
}

void UIDeckStrenDlg_Renew::Open() {
    UILobbyDlg::Open();
    ResetStrenSlot();
    ResetData();
}

void UIDeckStrenDlg_Renew::ResetData() {
    CampBuffTraining::ShowCosts(*BtnReset, *BtnStren, *BtnPremiumStren);
    slotList.ResetData();
    const UIStrenSlot* slot = slotList.getSelect();
    // With no selection the buttons stay enabled, so that a click reaches RequireSelection and the
    // player is told to select a buff. Only a selected buff at its highest level disables them.
    const bool canRise = !slot || !CampBuffTraining::IsMaxLevel(*slot->getCampBuffData());
    SetBtnEnable(BtnStren, canRise);
    SetBtnEnable(BtnPremiumStren, canRise);
}

void UIDeckStrenDlg_Renew::ResetStrenSlot() {
    // The selection is a pointer to a slot, so it is dropped before the slots are filled anew.
    slotList.SetSelect(nullptr);
    SaveList<CampBuffData> buffs = SaveData_User::Instance()->campBuffDataList;
    // Sorts the local list, which leaves the order in the user data as it is.
    std::ranges::sort(buffs, {}, [](const auto& buff) { return buff->idx; });
    slotList.Fill(buffs);
}

// The pointer is borrowed from the slot, which shares ownership of the buff. Use it at once, and
// check it for null first.
const CampBuffData* UIDeckStrenDlg_Renew::RequireSelection() const {
    if (const UIStrenSlot* slot = slotList.getSelect()) return slot->getCampBuffData().get();
    UIPopup::Instance()->OpenMsg_Ok(GetText(kTextSelectFirst));
    return nullptr;
}

std::function<void()> UIDeckStrenDlg_Renew::Redraw() {
    return Guard([this] { ResetData(); });
}

void UIDeckStrenDlg_Renew::OnClick_Slot(UIStrenSlot* slot) {
    slotList.SetSelect(slot);
    // Whether the buttons are enabled depends on the selected buff, so a new selection needs a
    // redraw.
    ResetData();
}

void UIDeckStrenDlg_Renew::OnClick_Reset() {
    const CampBuffData* buff = RequireSelection();
    if (!buff || !CampBuffTraining::CheckReset(*buff)) return;
    // The answer comes later, so the lambda keeps the index by value and not the borrowed pointer.
    // The check has already passed before the player is asked.
    UIPopup::Instance()->OpenMsg_OkCancel(GetText(kTextAskReset), [idx = buff->idx, redraw = Redraw()] {
        CampBuffTraining::SendReset(idx, redraw);
    });
}

void UIDeckStrenDlg_Renew::OnClick_Stren() {
    if (const CampBuffData* buff = RequireSelection())
        CampBuffTraining::LevelUp(*buff, CampBuffTraining::eCOST_TYPE::gold, Redraw());
}

void UIDeckStrenDlg_Renew::OnClick_PremiumStren() {
    if (const CampBuffData* buff = RequireSelection())
        CampBuffTraining::LevelUp(*buff, CampBuffTraining::eCOST_TYPE::cash, Redraw());
}

/*
 * Runs two pop-ups around a shared join switch: one founds a guild for gold, the other changes how
 * players join an existing one. Each click builds a request from the widgets and sends it through
 * Reported, so that refusals also reach the callback and can be shown with a text of their own.
 * The price is read from the same table value for the label, its colour and the check on click,
 * which keeps them in agreement.
 */
#include "screens/social/guild/UIGuildCreateDlg.h"

#include "net/requests/GuildRequests.h"
#include "screens/lobby/UILobbyScene.h"
#include "screens/social/guild/GuildMessages.h"
#include "state/account/SaveData_Wealth.h"
#include "state/social/SaveData_Guild.h"
#include "tables/base/Etc.h"
#include "ui/CostColor.h"
#include "ui/Screen.h"
#include "ui/cells/UIOptionSlot.h"

namespace {
constexpr int32_t kTextGold = 35;
constexpr int32_t kTextCreateFailed = 1288;
constexpr int32_t kTextJoinTypeChanged = 1320;
constexpr int32_t kTextJoinTypeFailed = 1321;

const Registered<UIGuildCreateDlg> registered;
const Registered<UIGuildOptionDlg> registeredOption;

// Shared by the colour of the price and the click, so a price coloured as affordable isn't refused
// for the same wallet.
bool IsShortOfGold() {
    return SaveData_Wealth::Instance()->IsShort(eASSET_KIND::gold, EtcInt(kEtcGuildCreateGold));
}
}  // namespace

// UIGuildJoinTypeDlg

void UIGuildJoinTypeDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("joinTypeSlot", joinTypeSlot);
}

void UIGuildJoinTypeDlg::OnCreate() {
    UIDialog::OnCreate();
    // The click turns the switch over by writing back the opposite of its present state. That
    // selection is the only place where the choice is held.
    joinTypeSlot->clickSlotAction = [this](UISlot* slot) { joinTypeSlot->ResetData(!slot->isSelect()); };
}

// Selected means that players must apply, and unselected that they join at once. SetJoinType is
// the exact reverse and has to change together with this.
GuildJoinType UIGuildJoinTypeDlg::getJoinType() const {
    return joinTypeSlot->isSelect() ? GuildJoinType::CONFIRM : GuildJoinType::AUTO;
}

void UIGuildJoinTypeDlg::SetJoinType(GuildJoinType type) {
    joinTypeSlot->ResetData(type == GuildJoinType::CONFIRM);
}

// UIGuildCreateDlg

void UIGuildCreateDlg::Widgets(Binder& bind) {
    UIGuildJoinTypeDlg::Widgets(bind);
    bind("inputName", inputName)("btnCreate", btnCreate)("textCost", textCost);
}

void UIGuildCreateDlg::OnCreate() {
    UIGuildJoinTypeDlg::OnCreate();
    // A change of the wallet calls ResetData, so the colour of the price follows the gold while
    // the pop-up is open.
    Watch<SaveData_Wealth>();
    SetBtn(btnCreate, [this] { OnClickCreate(); });
}

void UIGuildCreateDlg::Open() {
    UIDialog::Open();
    // The name and the switch are cleared here and not in ResetData, so each opening starts with
    // an empty name and free joining.
    inputName->SetText("");
    ResetData();
    SetJoinType(GuildJoinType::AUTO);
}

/// It leaves the name alone: stamina that comes back changes the wallet while the player types.
void UIGuildCreateDlg::ResetData() {
    SetText(textCost, Util::GetGoldText_T1(EtcInt(kEtcGuildCreateGold)));
    SetTextColor(textCost, GetCostColor(IsShortOfGold()));
}

// The checks run in order: level, then name, then gold. The player is thus offered a way to get
// gold only once nothing else stands in the way, and the request goes out only if all three pass.
void UIGuildCreateDlg::OnClickCreate() {
    UILobbyScene* lobby = UILobbyScene::Instance();
    const std::string& name = inputName->GetText();
    if (!lobby->IsCheckLevel(EtcInt(kEtcGuildOpenExp))) return;
    if (!GuildMessages::CheckWords(name, /*forbidsSpaces=*/true)) return;
    if (IsShortOfGold())
        lobby->popup->OpenMsg_Charge(GetText(kTextGold), lobby->GetChargeEvent(eASSET_KIND::gold));
    else
        Send(Reported(PacketData_GuildCreate{name, getJoinType() == GuildJoinType::CONFIRM}),
             &UIGuildCreateDlg::OnCallBack);
}

void UIGuildCreateDlg::OnCallBack(eRESULT result) {
    // After a failure the pop-up stays open with its input, so the player can try again.
    if (result != eRESULT::succ) return GuildMessages::TellFailure(kTextCreateFailed);
    Close();
    // The pop-up closes first, then the lobby's own guild button handler leads on to the guild.
    UILobbyScene::Instance()->OnClickGuild();
}

// UIGuildOptionDlg

void UIGuildOptionDlg::Widgets(Binder& bind) {
    UIGuildJoinTypeDlg::Widgets(bind);
    bind("btnSave", btnSave);
}

void UIGuildOptionDlg::OnCreate() {
    UIGuildJoinTypeDlg::OnCreate();
    SetBtn(btnSave, [this] { OnClickSave(); });
}

void UIGuildOptionDlg::Open() {
    UIDialog::Open();
    ResetData();
}

void UIGuildOptionDlg::ResetData() {
    const auto& guild = SaveData_Guild::Instance()->m_GuildInfo;
    // The switch starts from the guild's stored join type. With no guild data it falls back to
    // free joining.
    SetJoinType(guild ? guild->joinType : GuildJoinType::AUTO);
}

void UIGuildOptionDlg::OnClickSave() {
    // Only the join type is set on this update; the notice has its own request on the guild's main
    // screen.
    Send(Reported(PacketData_Guildupdate{}.SetType(getJoinType())), &UIGuildOptionDlg::OnResult);
}

void UIGuildOptionDlg::OnResult(eRESULT result) {
    if (result != eRESULT::succ) return GuildMessages::TellFailure(kTextJoinTypeFailed);
    GuildMessages::Tell(kTextJoinTypeChanged);
    // The local guild data is brought in line here, so the next opening shows the new type without
    // another request. The guild is looked up again because it may be gone by the time the answer
    // comes.
    if (const auto& guild = SaveData_Guild::Instance()->m_GuildInfo) guild->joinType = getJoinType();
    Close();
}

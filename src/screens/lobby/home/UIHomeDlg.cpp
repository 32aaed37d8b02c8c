/*
 * Fills the lobby's main page from save data and tables and turns its buttons into ways to other
 * screens. OnCreate wires the clicks and the watches; each Open then restores the lobby's bars,
 * sets which offers are visible and fills the page through ResetData. While the page stays open,
 * the watches refresh just the parts fed by the data that changed. A click may leave the page,
 * have the lobby close it through a callback, or put a pop-up over it.
 */
#include "screens/lobby/home/UIHomeDlg.h"

#include "battle/creature/Entity.h"
#include "battle/creature/EntityData.h"
#include "screens/collection/roster/UITypicalChangeDlg.h"
#include "screens/shop/quest/UIEventQuestDlg.h"
#include "screens/stage/team/UIDeckDlg_Renew.h"
#include "state/account/SaveData_User.h"
#include "state/creature/SaveData_Entity.h"
#include "state/device/SaveData_Deck.h"
#include "tables/base/Etc.h"
#include "tables/creature/EntityTable.h"
#include "tables/event/BannerTable.h"
#include "tables/event/CostEventTable.h"
#include "tables/shop/EventShopTabTable.h"
#include "tables/shop/GachaShopTable.h"
#include "tables/shop/ShopTabTable.h"
#include "tables/stage/StageTable.h"
#include "tables/text/TutoTable.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowEntity.h"
#include "ui/displays/UIShowEntityInfo.h"
#include "ui/displays/UIShowExp.h"
#include "ui/lists/UISwipeBanner.h"
#include "ui/team/UIDeckSlot.h"
#include "ui/widgets/UIButton.h"

namespace {
constexpr int32_t kZeroShopTab = 10;  // the older shop is offered while this tab has a time window
// Places are numbered from 1, so ResetDeck walks from 1 to 9.
constexpr int32_t kTeamPlaces = 9;

const Registered<UIHomeDlg> registered;

// Dereferences the instance without a test, so it may be called only while a lobby scene exists.
UILobbyScene& Lobby() {
    return *UILobbyScene::Instance();
}
}  // namespace

void UIHomeDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("deckSlot", deckSlotList)("btnNoTeam", m_noTeam)("bannerSwipe", bannerSwipe);
    bind("textUserName", textUserName)("showUserExp", showUserExp)("btnZibbetInfo", btnZibbetInfo);
    bind("showEntityInfo", showEntityInfo)("imgTypical", imgTypical)("btnTypicalChange", btnTypicalChange);
    bind("btnZibbet", btnZibbet)("btnGacha", btnGacha)("btnPvp", btnPvp)("btnAdventure", btnAdventure);
    bind("btnBonus", btnBonus)("btnNotice", btnNotice)("btnShop", btnShop)("btnNestStage", btnNestStage);
    bind("btnEventShop", btnEventShop)("btnEventGacha", btnEventGacha)("btnZeroShop", btnZeroShop);
    bind("btnInfinity", btnInfinity)("btnCostEvent", btnCostEvent)("eventCostRemainTime",
                                                                   eventCostRemainTime);
    // The path is bound next to its image, so a template can name another picture than the one
    // listed in m_pictures.
    for (Picture& picture : m_pictures) bind(picture.name, picture.image)(picture.pathName, picture.path);
}

void UIHomeDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    SetBtn(btnZibbet, [this] { OnClick_Zibbet(); });
    SetBtn(btnGacha, [this] { OnClick_Gacha(); });
    SetBtn(btnPvp, [this] { OnClick_Pvp(); });
    SetBtn(btnAdventure, [this] { OnClick_Adventure(); });
    SetBtn(btnBonus, [this] { OnClick_Bonus(); });
    SetBtn(btnNotice, [this] { OnClick_Notice(); });
    SetBtn(btnZibbetInfo, [this] { OnClick_ZibbetInfo(); });
    SetBtn(btnTypicalChange, [this] { OnClick_TypicalChange(); });
    SetBtn(btnInfinity, [this] { OnClick_Infinity(); });
    SetBtn(btnShop, [this] { OnClick_Shop(); });
    SetBtn(btnZeroShop, [this] { OnClick_ZeroShop(); });
    SetBtn(btnEventShop, [this] { OnClick_EventShop(); });
    SetBtn(btnEventGacha, [this] { OnClick_EventGacha(); });
    SetBtn(btnCostEvent, [this] { OnClick_CostEvent(); });
    SetBtn(btnNestStage, [this] { OnClick_NestStage(); });
    SetBtn(m_noTeam->Get<Button>(), [this] { OnClick_Deck(nullptr); });
    for (UIDeckSlot* slot : deckSlotList)
        slot->clickSlotAction = [this](UISlot* clicked) { OnClick_Deck(clicked); };
    // The representative creature comes from the deck's save data. The dialog that changes it is a
    // pop-up over this page, so no new Open would redraw it afterwards.
    Watch<SaveData_Deck>([this] { ResetTypical(); });
    Watch<SaveData_Entity>([this] { ResetEvolved(); });
    Watch<SaveData_User>([this] { ResetUser(); });
}

void UIHomeDlg::Open() {
    UILobbyDlg::Open();
    Lobby().SetHomeClosed(false);
    // The back key closes screens without their close handlers, which would have shown the bars again.
    Lobby().SetActiveNaviBar(true);
    Lobby().SetActiveTopMenu(true);
    EnableBtn();
    for (const Picture& picture : m_pictures) SetIcon_Language(picture.image, picture.path);
    ResetData();
    SetNotchScreen();
    bannerSwipe->Open([this](UIBannerSlot* banner) { OnClick_Banner(banner); });
}

void UIHomeDlg::Close() {
    UILobbyDlg::Close();
    Lobby().SetHomeClosed(true);
}

// The shop and nest stage buttons take a colour for their state, and OnClick_Shop tests its
// condition again. The two event buttons are hidden instead when nothing is on offer.
void UIHomeDlg::EnableBtn() {
    btnShop->SetColorEnable(UILobbyScene::IsEnable_Shop(), false);
    btnNestStage->SetColorEnable(IsEnable_NestStage(), false);
    SetImgActive(btnEventGacha, IsEnableGachaShop());
    SetImgActive(btnCostEvent, IsEnableCostEvent());
    if (const CostEventRecord* event = TableMgr::Instance()->costEventTable->GetRecord_Enable()) {
        const std::string lastDay = event->OnOff_SystemTime.GetStringEndTime();
        // An end time of "12/31" reads "~ 12/31", while an event without an end time clears the
        // text.
        SetText(eventCostRemainTime, lastDay.empty() ? "" : Format("~ {0}", lastDay));
    }
}

void UIHomeDlg::ResetData() {
    const TableMgr* tables = TableMgr::Instance();
    ResetTypical();
    ResetUser();
    ResetDeck();
    SetImgActive(btnEventShop, tables->eventShopTabTable->IsEnableShop());
    // Without a record for this tab the button keeps the state it already has.
    if (const ShopTabRecord* tab = tables->shopTabTable->GetRecord(kZeroShopTab))
        SetImgActive(btnZeroShop, tab->systemTime.isHaveEnableTime());
}

void UIHomeDlg::ResetTypical() {
    const EntityRecord* typical = SaveData_Deck::Instance()->GetTypicalEntity();
    // Leaving here keeps the lines below from reading a null record when no representative is set.
    if (!typical) return showEntityInfo->Close();
    showEntityInfo->Open(typical, 1);
    SetIcon(imgTypical, typical->icon);
}

void UIHomeDlg::ResetUser() {
    const SaveData_User* user = SaveData_User::Instance();
    SetText(textUserName, user->nickName);
    showUserExp->Open(user->GetLevel(), user->GetMaxLevel(), user->GetCurExp(), user->GetMaxExp(), -1, 0);
    // The button is shown only until the player has cleared the Gacha sub-tutorial. The user watch
    // runs this too, so it disappears while the page is open.
    SetImgActive(btnInfinity, !user->IsClear_SubTuto(eTUTO_OPEN_TYPE::Gacha));
}

void UIHomeDlg::ResetDeck() {
    // All cells are closed first because the loop below opens only as many as there are members. A
    // team that shrank from three to two would otherwise keep its old third cell.
    for (UIDeckSlot* slot : deckSlotList) slot->Close();
    auto deck = SaveData_Deck::Instance()->GetSelectDeckGroup(eSTAGE_TYPE::easy);
    size_t shown = 0;
    // Filled places are packed to the front: members at places 2, 5 and 9 go into cells 0, 1 and
    // 2. The walk stops when the cells run out, and a null deck skips it, which leaves shown at 0
    // and brings up m_noTeam.
    for (int32_t place = 1; deck && place <= kTeamPlaces && shown < deckSlotList.size(); ++place)
        if (deck->GetEntityData(place)) deckSlotList[shown++]->Open(deck->GetDeckData(place));
    SetImgActive(m_noTeam, shown == 0);
}

/// The page can stay open under the screen in which a creature that it shows evolves.
void UIHomeDlg::ResetEvolved() {
    ResetTypical();
    for (UIDeckSlot* slot : deckSlotList) {
        const auto creature = slot->isOpen() ? slot->saveData->GetEntityData() : nullptr;
        const Entity* shown = slot->showEntity->getEntity();
        // The records are compared by address. A cell is opened again only if the entity it draws
        // has another record than the saved creature, so other changes to the creature data do not
        // rebuild the team.
        if (creature && shown && shown->getData()->getEntityRecord() != creature->getRecord())
            slot->Open(slot->saveData);
    }
}

void UIHomeDlg::UpdateLogic() {
    UILobbyDlg::UpdateLogic();
    bannerSwipe->UpdateLogic();
}

// What is on offer

bool UIHomeDlg::IsEnablePvpEvent() {
    return EtcInt(kEtcEventPvpOn) != 0;
}

bool UIHomeDlg::IsEnableCostEvent() {
    return TableMgr::Instance()->costEventTable->IsEnableRecord();
}

bool UIHomeDlg::IsEnableGachaShop() {
    const GachaShopGroup* draws =
        TableMgr::Instance()->gachaShopTable->GetGachaShopGroup(eGACHA_TYPE::event_gacha);
    // One draw inside its time window is enough, and a missing group counts as no offer.
    return draws &&
           std::any_of(draws->dataList.begin(), draws->dataList.end(),
                       [](const GachaShopRecord* draw) { return draw->systemTime.IsEnableSystemTime(); });
}

bool UIHomeDlg::IsEnable_NestStage() {
    int32_t level = UILobbyScene::GetNestLevel();
    // A negative nest level closes the entrance to everyone. With a nest level of 20 a player of
    // level 19 is refused and one of level 20 passes, provided that the kEtcNestOn value is above
    // 0 as well.
    return level >= 0 && SaveData_User::Instance()->GetLevel() >= level && EtcInt(kEtcNestOn) > 0;
}

// Clicks

void UIHomeDlg::LeaveForDraws(const char* path) {
    // The page does not close itself here. The lobby receives Close as a callback, so the page
    // stays until the lobby runs it.
    Lobby().OpenGacha(path, Guard([this] { Close(); }));
}

void UIHomeDlg::OnClick_Infinity() {
    // No callback is passed, unlike in LeaveForDraws, so this click does not ask for the page to
    // be closed.
    Lobby().OpenGacha(DlgPath::kInfinityGacha);
}

/// The board opens as a pop-up over the home page, so that the back key closes it.
void UIHomeDlg::OnClick_Notice() {
    UIPopup::Instance()->OpenDlg(DlgPath::kNotice);
}

void UIHomeDlg::OnClick_TypicalChange() {
    UIPopup::Instance()->OpenDlg(UITypicalChangeDlg::kPath);
}

void UIHomeDlg::OnClick_Shop() {
    if (!UILobbyScene::IsEnable_Shop())
        UIPopup::Instance()->OpenMsg_Ok(GetText(kTextNotReady));
    else if (Lobby().OpenItemShop(eSHOP_TAB::normal))
        Close();
}

void UIHomeDlg::OnClick_ZeroShop() {
    if (Lobby().OpenZeroShop()) Close();
}

void UIHomeDlg::OnClick_EventShop() {
    // The button's visibility dates from the last ResetData, so the offer is tested again in case
    // it has ended since.
    if (TableMgr::Instance()->eventShopTabTable->IsEnableShop()) LeaveFor(DlgPath::kEventShop);
}

void UIHomeDlg::OnClick_CostEvent() {
    // The list is read at the click. If the last event ended after EnableBtn showed the button,
    // the player gets a message and not a dialog without events.
    auto events = TableMgr::Instance()->costEventTable->GetRecordList_Enable();
    if (events.empty())
        UIPopup::Instance()->OpenMsg_Ok(GetText(kTextNotReady));
    else
        LeaveFor<UIEventQuestDlg>(events);
}

void UIHomeDlg::OnClick_NestStage() {
    Lobby().OpenNestStageDlg(Guard([this] { Close(); }));
}

void UIHomeDlg::OnClick_Deck(UISlot*) {
    LeaveFor<UIDeckDlg_Renew>(TableMgr::Instance()->stageTable->GetRecord(eSTAGE_TYPE::easy, 1, 1));
}

void UIHomeDlg::OnClick_Banner(UISlot* slot) {
    auto* banner = dynamic_cast<UIBannerSlot*>(slot);
    const BannerRecord* record = banner ? banner->getRecord() : nullptr;
    // The cast gives null for a null slot or one of another kind, so such clicks end here, as do
    // those on a banner without a record.
    if (!record) return;
    Lobby().ClickBanner(record->quickMenu, record->urlAddress, record->menuValue, Guard([this] { Close(); }));
}

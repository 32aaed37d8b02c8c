/*
 * Lists the ways to get an item and takes the player to the one that is tapped. UIGetTab_Default
 * turns the route ids of an item record into slots, and a tap goes to GoToStage or GoToScreen,
 * depending on the route's type. Both close what is open and may rebuild the lobby's way back
 * before they finish. UIGetTab_Equip adds pages for buffs and the set on top of the same list, so
 * its ResetData runs the base's first.
 */
#include "screens/collection/bag/UIGetTab.h"

#include "screens/collection/book/UIBookDlg.h"
#include "screens/lobby/UILobbyScene.h"
#include "screens/stage/lists/UIEventDailyDlg.h"
#include "screens/stage/start/StageStart.h"
#include "tables/item/GetTable.h"
#include "tables/item/ItemTable.h"
#include "tables/shop/ShopTabTable.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowBuff.h"
#include "ui/displays/UIShowSetBuff.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
const Registered<UIGetSlot> registeredSlot;
const Registered<UIGetTab_Default> registered;
const Registered<UIGetTab_Equip> registeredEquip;

const char* IconOf(eGETPATH_TYPE route) {
    using enum eGETPATH_TYPE;
    // Stage routes have no case of their own and get the adventure icon from the default.
    switch (route) {
        case material:
            return "Icon/Stage/day_week";
        case gangrim:
            return "Icon/Stage/event_evo";
        case shop:
            return "Icon/Etc/btn_shop";
        case gacha:
            return "Icon/Etc/btn_summons";
        case inventory:
            return "Icon/Equip/bag_1";
        case pvp:
            return "Icon/Etc/btn_duel";
        default:
            return "Icon/Etc/btn_adventure";
    }
}

/// Closes the screens and forgets the way back to them, but for its end, the home page. It is for routes that
/// bring a way back of their own, which would grow with each trip.
void LeaveForGood(UILobbyScene& lobby) {
    lobby.CloseAllDlg();
    while (lobby.getCommand().getCount() > 1) lobby.getCommand().RemovePop();
}

void GoToStage(UILobbyScene& lobby, const GetRecord& route) {
    // The route type is cast straight to a stage type, so the two enums must share their values
    // from easy to hard.
    const StageRecord* stage = TableMgr::Instance()->stageTable->GetRecord(
        static_cast<eSTAGE_TYPE>(route.getPathType), route.value_1, route.value_2);
    // This is checked before anything closes, so an unknown stage or too few hearts leaves the
    // player where they are.
    if (!stage || !StageStart::CheckHearts(stage->stamina)) return;
    UIPopup::Instance()->AllClose();
    LeaveForGood(lobby);
    lobby.OpenStageReadyDlg(stage);
    // The steps back are pushed after LeaveForGood, which would pop them again.
    lobby.PushReopen(DlgPath::kBattleSelect);
    lobby.PushReopen(DlgPath::kAdventure);
}

void GoToScreen(UILobbyScene& lobby, eGETPATH_TYPE route) {
    // This comes first, or it would also close the message of a gate that refuses.
    UIPopup::Instance()->AllClose();
    // The way back does not lead to the screen that the player comes from, so it must not stay open.
    const auto leave = [&lobby] { lobby.CloseAllDlg(); };
    using enum eGETPATH_TYPE;
    // Routes that push a step of their own go through LeaveForGood first. The shop and the draw
    // only close the open dialogs.
    switch (route) {
        case material:
            LeaveForGood(lobby);
            lobby.OpenDlg(DlgPath::kDaily);
            return lobby.PushReopen(DlgPath::kBattleSelect);
        case gangrim:
            LeaveForGood(lobby);
            lobby.OpenDlg<UIEventDailyDlg>(eSTAGE_TYPE::event5);
            return lobby.PushReopen(DlgPath::kBattleSelect);
        case shop:
            leave();
            lobby.OpenItemShop(eSHOP_TAB::normal);
            return;
        case gacha:
            // The closing is handed over as a callback and not done here, so OpenGacha decides
            // whether and when the current screens go. The duel route below works the same way.
            return lobby.OpenGacha(DlgPath::kGacha, leave);
        case inventory:
            return lobby.OpenTabDlg(UILobbyScene::kTabInven, true);
        case pvp:
            lobby.OpenPvpDlg([&lobby] { LeaveForGood(lobby); });
            return;
        default:
            Log::Info("none code " + EnumName(route));
    }
}
}  // namespace

// UIGetSlot

void UIGetSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textPath", textPath);
}

void UIGetSlot::Open(const GetRecord* record) {
    Open();
    m_record = record;
    // The name is a pattern for the two values: "{0}-{1}" with 3 and 7 would read 3-7. Without a
    // record the slot stays blank, and a tap on it does nothing.
    SetText(textPath, record ? Format(record->getName(), record->value_1, record->value_2) : "");
    SetIcon(icon, record ? IconOf(record->getPathType) : "");
}

void UIGetSlot::OpenSample() {
    Open(TableMgr::Instance()->getTable->GetRecord(1));
}

// UIGetTab_Default

void UIGetTab_Default::Widgets(Binder& bind) {
    bind("attach_get", attach_get)("textDest", textDest);
}

void UIGetTab_Default::OnCreate() {
    m_getSlotList = {nullptr, attach_get, "UI/Slot/UIGetSlot",
                     [this](UIGetSlot* slot) { OnClick_GetSlot(slot); }};
}

void UIGetTab_Default::Open(const ItemRecord* record, UIDialog* host) {
    Open();
    if (!record) return;
    m_itemRecord = record;
    m_baseDlg = host;
    // The call is virtual, so in UIGetTab_Equip it fills the further pages as well. The record
    // must be stored by now.
    ResetData();
}

void UIGetTab_Default::ResetData() {
    if (!m_itemRecord) return;
    SetText(textDest, m_itemRecord->getList.empty() ? m_itemRecord->getDest() : "");
    m_getSlotList.Fill(m_itemRecord->getList, [](UIGetSlot& slot, int32_t route) {
        slot.Open(TableMgr::Instance()->getTable->GetRecord(route));
    });
}

void UIGetTab_Default::OnClick_GetSlot(UIGetSlot* slot) {
    // The dialog around this tab can open in any scene, and without a lobby there is nowhere to
    // go, so the tap is ignored.
    UILobbyScene* lobby = UILobbyScene::Instance();
    const GetRecord* route = slot->getRecord();
    if (!lobby || !route) return;
    // The range test needs the stage types to stand together in the enum, with no other route
    // between easy and hard.
    if (route->getPathType >= eGETPATH_TYPE::easy && route->getPathType <= eGETPATH_TYPE::hard)
        GoToStage(*lobby, *route);
    else
        GoToScreen(*lobby, route->getPathType);
}

// UIGetTab_Equip

void UIGetTab_Equip::Widgets(Binder& bind) {
    UIGetTab_Default::Widgets(bind);
    bind("tabGroup", tabGroup)("tabPage", tabPage)("showBuff", showBuff)("showSetBuff", showSetBuff);
    bind("noBuff", noBuff)("btnBook", btnBook);
}

void UIGetTab_Equip::OnCreate() {
    UIGetTab_Default::OnCreate();
    tabGroup->clickTab = [this](UITabBtn*) { ResetData(); };
    SetBtn(btnBook, [this] { OnClick_Book(); });
}

void UIGetTab_Equip::Open(const ItemRecord* record, UIDialog* host) {
    // The first tab is selected before the base opens, because that ends in ResetData, which reads
    // the selection.
    tabGroup->SetSelect(0, false);
    // Hiding the button outside the lobby is what lets OnClick_Book use the lobby without a check.
    SetImgActive(btnBook, UILobbyScene::Instance() != nullptr);
    UIGetTab_Default::Open(record, host);
}

void UIGetTab_Equip::ResetData() {
    UIGetTab_Default::ResetData();
    // The tab's index is also the page's, so tabs and pages must be in the same order.
    tabPage->SetIndex(tabGroup->getSelect());
    if (!m_itemRecord) return;
    showBuff->Open(m_itemRecord, 1);
    SetImgActive(noBuff, !m_itemRecord->getBuffRecord());
    showSetBuff->Open(m_itemRecord);
}

void UIGetTab_Equip::OnClick_Book() {
    // The host may be a dialog of the lobby and not a pop-up, as when the inventory opens it, so
    // it is closed by itself.
    if (m_baseDlg) m_baseDlg->Close();
    UIPopup::Instance()->AllClose();  // a draw's results would cover the book
    UILobbyScene::Instance()->OpenDlg<UIBookDlg>(0);
}

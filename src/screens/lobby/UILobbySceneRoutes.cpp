/*
 * Carries the lobby's routes: a gate tests the account and the feature's switch, then a screen
 * opens through the dialog pool and, for some, an entry goes onto the back stack. Most gates chain
 * their checks with short-circuiting operators, so a refused player sees one message and not two.
 * Guild and draws may first ask the server, and finish in a callback that reads the state again or
 * opens the screen then. Banners reuse these same routes and pass `leave` along, so what the
 * player comes from closes only when something takes its place.
 */
#include "engine/app/App.h"
#include "engine/core/EnumName.h"
#include "net/requests/GuildRequests.h"
#include "screens/lobby/UILobbyScene.h"
#include "screens/shop/store/UIItemShopDlg.h"
#include "screens/social/chat/UIChatDlg.h"
#include "screens/social/island/Island.h"
#include "screens/social/island/UIStageReadyDlg_Cragmere.h"
#include "screens/social/ladder/UIEventPvpDlg.h"
#include "screens/stage/adventure/UIAdventureDlg.h"
#include "screens/stage/adventure/UIDefAdventureDlg.h"
#include "screens/stage/lists/EventStages.h"
#include "screens/stage/lists/UIDailyDlg.h"
#include "screens/stage/lists/UIEventDailyDlg.h"
#include "screens/stage/ready/UIStageReadyDlg_Renew.h"
#include "startup/platform/PlatformSdk.h"
#include "state/account/SaveData_User.h"
#include "state/shop/SaveData_Gacha.h"
#include "state/social/SaveData_Cragmere.h"
#include "state/social/SaveData_Guild.h"
#include "tables/base/Etc.h"
#include "tables/creature/ExpTable.h"
#include "tables/shop/ShopTabTable.h"
#include "tables/social/EventPvpTable.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"
#include "ui/base/UIFade.h"

namespace {
constexpr float kIslandFadeSeconds = 0.5f;
}  // namespace

// Gates

bool UILobbyScene::IsCheckLevel(int32_t exp) {
    if (SaveData_User::Instance()->exp >= exp) return true;
    // The test above compares raw experience. The table turns the threshold into a level only for
    // the message.
    int32_t level = TableMgr::Instance()->expTable->GetLevel(eEXP_KIND::user, exp);
    popup->OpenMsg_Ok(Format(GetText(kTextOpensAtLevel), level));
    return false;
}

// Takes a level and not experience: with 10 required, level 10 passes and level 9 gets the
// message.
bool UILobbyScene::CheckAccountLevel(int32_t level) {
    if (SaveData_User::Instance()->GetLevel() >= level) return true;
    popup->OpenMsg_Ok(Format(GetText(kTextOpensAtLevel), level));
    return false;
}

// Hands its argument back, so that callers can use the test and its message inside one condition.
bool UILobbyScene::CheckOpen(bool isOn) {
    if (!isOn) popup->OpenMsg_Ok(GetText(kTextNotReady));
    return isOn;
}

UIDialog* UILobbyScene::OpenPvpDlg(const Action& leave) {
    if (!IsCheckLevel(EtcInt(kEtcPvpOpenExp)) || !CheckOpen(EtcInt(kEtcPvpOn) > 0)) return nullptr;
    // Runs after both gates, so a refused player keeps the screen they came from.
    if (leave) leave();
    UIDialog* arena = OpenDlg(DlgPath::kPvp);
    PushReopen(DlgPath::kPvpSelect);
    return arena;
}

bool UILobbyScene::OpenTowerPvpDlg() {
    if (!IsCheckLevel(EtcInt(kEtcTowerOpenExp)) || !CheckOpen(EtcInt(kEtcTowerOn) > 0)) return false;
    PushReopen(DlgPath::kPvpSelect);
    OpenDlg(DlgPath::kTowerPvp);
    return true;
}

bool UILobbyScene::OpenEventPvpDlg() {
    // Null counts as switched off: the condition below then gives the "not ready" message, and no
    // arena is opened without a record.
    const EventPvpRecord* record = TableMgr::Instance()->eventPvpTable->GetEnableEventPvp();
    if (!IsCheckLevel(EtcInt(kEtcPvpOpenExp)) || !CheckOpen(EtcInt(kEtcEventPvpOn) > 0 && record))
        return false;
    PushReopen(DlgPath::kPvpSelect);
    OpenEventArena(record);
    return true;
}

// After the level gate there are three outcomes: the entry while the island can be entered, the
// win screen while there is win data, and otherwise a message.
void UILobbyScene::OpenCragmere(Action fadeInAction) {
    if (!CheckAccountLevel(EtcInt(kEtcIslandOpenLevel))) return;
    const SaveData_Cragmere* island = SaveData_Cragmere::Instance();
    if (island->IsEnterBattle()) {
        // Copies `fadeInAction`, because the fade calls this after the function has returned.
        auto enter = [this, fadeInAction] {
            fade->Close();
            OpenDlg(DlgPath::kCragmereEnter);
            if (fadeInAction) fadeInAction();
        };
        fade->FadeIn(Guard(enter), kIslandFadeSeconds);
    } else if (island->getWinData()) {
        OpenDlg(DlgPath::kCragmereWin);
    } else {
        popup->OpenMsg_Ok(GetText(Island::kTextResting));
    }
}

int32_t UILobbyScene::GetNestLevel() {
    const StageType* nest = TableMgr::Instance()->stageTable->GetStageType(eSTAGE_TYPE::nest);
    const StageType::StageGroup* group = nest ? nest->GetStageGroup(eSTAGE_TYPE::nest, 1) : nullptr;
    if (!group || !group->m_FirstRecord) return -1;
    // Negative table values become 0, which leaves -1 to mean "no nest stage" alone: -5 gives 0,
    // and 30 gives 30.
    return std::max(group->m_FirstRecord->GetModValue(eStageMod::level), 0);
}

void UILobbyScene::OpenNestStageDlg(Action action) {
    int32_t level = GetNestLevel();
    // The order matters. A level of -1 would let every account through CheckAccountLevel, so
    // CheckOpen has to stop it first.
    if (!CheckOpen(EtcInt(kEtcNestOn) > 0 && level >= 0) || !CheckAccountLevel(level)) return;
    if (OpenDlg(DlgPath::kNestStage) && action) action();
}

bool UILobbyScene::IsEnable_Shop() {
    return EtcInt(kEtcShopOn) > 0;
}

UIDialog* UILobbyScene::OpenZeroShop() {
    return CheckOpen(IsEnable_Shop()) ? OpenOldItemShop(eSHOP_TAB::event1) : nullptr;
}

void UILobbyScene::OnClickGuild() {
    // A refusal also selects the home tab, so the player isn't left on a guild tab without a page.
    if (!IsCheckLevel(EtcInt(kEtcGuildOpenExp))) return OpenTabDlg(kTabHome, true);
    // Members need no request, since OnResult only picks the page by membership.
    if (SaveData_Guild::Instance()->isJoinGuild()) return OnResult(eRESULT::succ);
    PacketData_GuildInfo request;
    request.isReportRefusal = true;
    Send(std::move(request), &UILobbyScene::OnResult);
}

// Ignores the result and reads the membership from the saved state, so the direct call and the
// server's reply share one path. The page becomes the current tab's.
void UILobbyScene::OnResult(eRESULT) {
    m_curDlg =
        OpenDlg(SaveData_Guild::Instance()->isJoinGuild() ? DlgPath::kGuildMain : DlgPath::kGuildSelect);
}

// Shortcuts

void UILobbyScene::OpenGacha(const std::string& path, const Action& leave) {
    // Captures copies of `path` and `leave`, since the reply can come after the caller's own are
    // gone.
    const auto open = [this, path, leave](eRESULT) {
        // Taken before anything closes: if the template is missing, the player stays where they
        // are.
        UIDialog* draws = TakeDlg(path);
        if (!draws) return;
        if (leave) {  // first, since a screen that closes puts the bars back
            leave();
            CloseAllDlg();  // what has opened by itself while the counters were on their way
        }
        draws->Open();
    };
    // The counters are already known, so the same steps run at once and without a request.
    if (SaveData_Gacha::Instance()->isRecevePickupInfo) return open(eRESULT::succ);
    PacketData request{ePACKET_TYPE::gacha_info};
    request.isReportRefusal = true;
    Send(std::move(request), open);
}

// The three numbers are unused: (2, 1, 0) opens the same screen as (0, 0, 0).
void UILobbyScene::OpenGachaDlgTab(int, int, int, const Action& leave) {
    OpenGacha(DlgPath::kGacha, leave);
}

void UILobbyScene::OnResult_Gacha(eRESULT) {
    m_curDlg = OpenDlg(DlgPath::kGacha);
}

void UILobbyScene::OpenChatDlg() {
    popup->OpenDlg(UIChatDlg::kPath);
}

// Static, so callers need no lobby at hand. Outside the lobby it does nothing.
void UILobbyScene::OpenPublicChat() {
    if (UILobbyScene* lobby = Instance()) lobby->OpenChatDlg();
}

void UILobbyScene::OpenWebView() {
    // Runs for success and failure alike. An error adds a message but doesn't skip the tab check.
    PlatformSdk::Instance()->OpenContact(Guard([this](int32_t error) {
        if (error != 0) popup->OpenMsg_Ok(Format("Error code : {0}", error));
        // The contact tab has no page of its own. A player who is elsewhere stays there.
        if (m_index == kTabContact) OpenTabDlg(kTabHome, true);
    }));
}

void UILobbyScene::ClickBanner(eQUICK_MENU quick, const std::string& url, int32_t, const Action& leave) {
    using enum eQUICK_MENU;
    // Turns a dialog pointer or a bool into one rule: null or false means nothing opened, and
    // `leave` is skipped. Capturing by reference is enough because it is called before ClickBanner
    // returns.
    const auto leaveIf = [&leave](bool hasOpened) {
        if (hasOpened && leave) leave();
    };
    switch (quick) {
        case none:
            // No screen opens on this path, so `leave` isn't called, with or without an address.
            if (!url.empty()) App::OpenUrl(url);
            return;
        case adventure:
        case gangrim_dungeon:
            return leaveIf(OpenDlg(DlgPath::kAdventure));
        case material_dungeon:
            return leaveIf(OpenDlg(DlgPath::kDaily));
        case event_dungeon:
            return leaveIf(OpenDlg(DlgPath::kEventStageSelect));
        case shop:
            return leaveIf(OpenItemShop(eSHOP_TAB::normal));
        case gacha_shop:
            // Hands `leave` over instead of using leaveIf, as the screen may open only after the
            // server has answered.
            return OpenGacha(DlgPath::kGacha, leave);
        case zero_shop:
            return leaveIf(OpenZeroShop());
        case attend:
            return leaveIf(OpenDlg(DlgPath::kAttendance));
        case battle:
            return leaveIf(OpenDlg(DlgPath::kBattleSelect));
        case attend_ration_month:
            return leaveIf(OpenItemShop(eSHOP_TAB::normal, eSHOP_TAB_SUB::stamp));
        // Has its own case so that it does nothing quietly, where the default would log an error.
        case realEvent:
            return;
        case eventPvp:
            return leaveIf(OpenEventPvpDlg());
        case gacha_zibbet:
        case gacha_zibbet_dc:
        case gacha_eqiup:
        case gacha_eqiup_dc:
            return OpenGachaDlgTab(0, 0, 0, leave);
        case gacha_event:
            return OpenGacha(DlgPath::kEventGacha, leave);
        default:
            Log::Error("none code : " + EnumName(quick));
    }
}

// `stage` must not be null. The range tests rely on the order of eSTAGE_TYPE: a value inserted
// between easy and veryhard is treated as an adventure stage. event_normal is tested by itself
// beside the range event1 to event5.
void UILobbyScene::AddStageDlgCommand(const StageRecord* stage) {
    using enum eSTAGE_TYPE;
    eSTAGE_TYPE type = stage->stageType;
    if (type >= easy && type <= veryhard)
        OpenDlg<UIAdventureDlg>(stage);
    else if (type >= mon && type <= week)
        PushReopen<UIDailyDlg>(type);
    else if ((type >= event1 && type <= event5) || type == event_normal)
        PushReopen<UIEventDailyDlg>(EventStages::OpenEventOf(*stage));
    else if (type == tuto)
        PushReopen(DlgPath::kAdventure);
    else if (type == pvp)
        OpenDlg(DlgPath::kPvp);
    else if (type == defence)
        OpenDlg<UIDefAdventureDlg>(stage);
    else if (type != raid)  // the hub leads straight to the raid, which has no list
        Log::Error("Not Stage type:" + EnumName(type));
}

// Screens that take arguments

UIDialog* UILobbyScene::OpenItemShop(eSHOP_TAB tab, eSHOP_TAB_SUB subTab) {
    return OpenDlg<UIItemShopDlg_Renew>(tab, subTab);
}

UIDialog* UILobbyScene::OpenOldItemShop(eSHOP_TAB tab, eSHOP_TAB_SUB subTab) {
    // Without a sub-tab the one-argument Open is used, so `none` is never passed on as a tab to
    // select.
    return subTab == eSHOP_TAB_SUB::none ? OpenDlg<UIItemShopDlg>(tab) : OpenDlg<UIItemShopDlg>(tab, subTab);
}

UIDialog* UILobbyScene::OpenEventArena(const EventPvpRecord* record) {
    return OpenDlg<UIEventPvpDlg>(record);
}

UIDialog* UILobbyScene::OpenStageReadyDlg(const StageRecord* stage) {
    // Null goes to the general dialog. It has to be tested first, as the second test reads the
    // stage.
    if (!stage || stage->stageType != eSTAGE_TYPE::cragmere) return OpenDlg<UIStageReadyDlg_Renew>(stage);
    return OpenDlg<UIStageReadyDlg_Cragmere>(stage);
}

// Topping up

UILobbyScene::Action UILobbyScene::GetChargeEvent(eASSET_KIND kind) {
    // Maps onto the item type, so both overloads give the same action for the same currency.
    if (kind == eASSET_KIND::gold) return GetChargeEvent(eITEM_TYPE::gold);
    if (kind == eASSET_KIND::heart) return GetChargeEvent(eITEM_TYPE::heart);
    return nullptr;
}

UILobbyScene::Action UILobbyScene::GetChargeEvent(eITEM_TYPE type) {
    if (type == eITEM_TYPE::gold) return Guard([this] { OpenChargeGold(); });
    if (type == eITEM_TYPE::heart) return Guard([this] { OpenChargeHeart(); });
    // Gives an empty function. Callers must test it before calling, since calling an empty
    // std::function throws.
    return nullptr;
}

void UILobbyScene::OpenChargeDlg(eASSET_KIND kind) {
    // Cash and points are dropped here without a message or a log entry.
    if (kind != eASSET_KIND::cash && kind != eASSET_KIND::point) popup->OpenChargeDlg(kind);
}

void UILobbyScene::OpenChargeDlg(eITEM_TYPE type) {
    using enum eITEM_TYPE;
    // Cash, package coins and points are expected and do nothing. Other types that can't be topped
    // up are logged.
    if (type == gold || type == heart)
        popup->OpenChargeDlg(type == gold ? eASSET_KIND::gold : eASSET_KIND::heart);
    else if (type != cash && type != packagecoin && type != point)
        Log::Error("none code : " + EnumName(type));
}

void UILobbyScene::OpenChargeGold() {
    OpenChargeDlg(eITEM_TYPE::gold);
}

void UILobbyScene::OpenChargeHeart() {
    OpenChargeDlg(eITEM_TYPE::heart);
}

/*
 * Turns the event of a tutorial page into a change of the game: a request, a scene change, a
 * dialog or a push to the running battle. Run picks the action, and RunsOwnClick tells the caller
 * whether the real control should be clicked as well. Actions that leave for a stage or scene, or
 * show the tutorial draw, first save the step and go on in an OnResult function once the answer is
 * there. The battle helpers do nothing when their kind of battle is not running.
 */
#include "ui/cutscene/TutorialActions.h"

#include "battle/lane/Def2D_SceneLogic.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "battle/turn/flow/Turn2D_BattleFsm.h"
#include "core/SettingData.h"
#include "engine/core/EnumName.h"
#include "net/requests/AccountRequests.h"
#include "screens/battle/UITurnPlayScene.h"
#include "screens/battle/fusion/UIEvolve.h"
#include "screens/battle/hud/UIPlay_UserMp.h"
#include "screens/battle/lane/UIDefPlayScene.h"
#include "screens/battle/lane/UIPlay_Def2DMp.h"
#include "screens/lobby/UILobbyScene.h"
#include "screens/shop/draw/UIGachaSendBaseDlg.h"
#include "screens/shop/draw/UIRenewGachaDlg.h"
#include "state/device/SaveData_Deck.h"
#include "tables/text/CutSceneTable.h"
#include "tables/text/TutoTable.h"
#include "ui/Screen.h"
#include "ui/base/UIFade.h"

using enum CutScenePageEvent::eEVENT;

namespace {
constexpr float kAllMp = 1000;
constexpr int kTutorialGachaType = 1;

/// Returns false after a failure, and leads the player back to the intro, where the step begins anew.
bool CheckSaved(eRESULT result) {
    // Only failed stops the step; any other result lets the caller go on.
    if (result != eRESULT::failed) return true;
    if (UIPopup* popup = UIPopup::Instance())
        popup->OpenMsg_Ok(GetText(kTextBackToIntro), [] { Manager::Instance()->OpenIntroScene(); });
    return false;
}

void FadeIfSaved(eRESULT result, std::function<void()> leave) {
    UIScene* scene = Manager::Instance()->getUI();
    // CheckSaved is asked first, so a failure is reported even when there is no scene to fade. The
    // move to the next place is handed to the fade instead of being run here.
    if (CheckSaved(result) && scene) scene->fade->FadeIn(std::move(leave), UIFade::kSceneChangeSeconds);
}

void OnResult_stage(eRESULT result, int32_t stage) {
    FadeIfSaved(result, [stage] { Manager::Instance()->OpenStage(stage); });
}

void OnResult_scene(eRESULT result, const std::string& scene) {
    FadeIfSaved(result, [scene] { Manager::Instance()->OpenScene(scene); });
}

void OnResult_TutoGacha(eRESULT result, const PacketData_Tuto& packet) {
    UIPopup* popup = UIPopup::Instance();
    if (!CheckSaved(result) || !popup) return;
    popup->OpenDlg<UITutorialGachaSendDlg>(packet);
}

void OnResult_Last(eRESULT result) {
    Manager* manager = Manager::Instance();
    // The first access step opens only if CheckTuto returns false for the lobby. A result other
    // than succ ends here without a message.
    if (result == eRESULT::succ && !manager->CheckTuto(eTUTO_OPEN_TYPE::LobbyScene))
        manager->settingData->OpenFirstAccess();
}

void StartFusion() {
    const Turn2D_SceneLogic* battle = Turn2D_SceneLogic::instance();
    const UITurnPlayScene* hud = UITurnPlayScene::Instance();
    if (!battle || !hud) return;
    // The state is set before the click handler is called, and the battle enters its fusion turn
    // last. RunsOwnClick holds back the real click for this event, so the handler is not run
    // twice.
    hud->evolve->SetState(UIEvolve::eEVOL_STATE::after);
    hud->evolve->OnClickEvolve();
    battle->battleFsm->SetState(eBATTLE_STATE_TURN::turnEvo);
}

/// Returns false outside a battle by turns.
bool FillTurnMp(eTEAM team) {
    const Turn2D_SceneLogic* battle = Turn2D_SceneLogic::instance();
    if (battle) battle->GetGroup(team)->AddMp(kAllMp);
    // The pointer turns into the answer: null gives false, which mp_full uses to try the lane
    // battle instead.
    return battle;
}

void FillLaneMp() {
    const Def2D_SceneLogic* battle = Def2D_SceneLogic::instance();
    if (!battle) return;
    // Adding the whole maximum is enough whatever the group holds now.
    battle->playerGroup->AddDefMp(battle->playerGroup->getMaxMp());
    if (const UIDefPlayScene* hud = UIDefPlayScene::Instance()) hud->userMp->UpdateLogic();
}

void EmptyTeam(eSTAGE_TYPE type) {
    for (const auto& place : SaveData_Deck::Instance()->GetSelectDeckGroup(type)->dataList)
        if (place->entitySlot > 0) place->entitySlot = 0;
}
}  // namespace

bool TutorialActions::RunsOwnClick(const CutScenePageEvent& event) {
    // Run does the work of these three itself, so a real click on top would do it twice.
    return event.eventType != click_gacha && event.eventType != click_evo && event.eventType != open_gacha;
}

void TutorialActions::Run(const CutScenePageEvent& event, int32_t step) {
    const PacketData_Tuto save{step};
    UILobbyScene* lobby = UILobbyScene::Instance();
    UITurnPlayScene* hud = UITurnPlayScene::Instance();
    switch (event.eventType) {
        case next:
        case reset_deckSlot:
            break;
        case open_stage:
            // The stage is copied into the callback, as the answer can arrive after the page and
            // its event are done with. The scene name below is copied for the same reason.
            SendRequest(save, [stage = event.intValue](eRESULT result) { OnResult_stage(result, stage); });
            break;
        case open_scene:
            SendRequest(save, [scene = event.strValue](eRESULT result) { OnResult_scene(result, scene); });
            break;
        case click_gacha:
            SendRequest(save, OnResult_TutoGacha);
            break;
        case click_evo:
            StartFusion();
            break;
        case save_tuto:
            // No callback is passed, so the tutorial does not wait for this answer or react to it.
            SendRequest(save);
            break;
        case save_last:
            SendRequest(save, OnResult_Last);
            break;
        case mp_full:
            // A battle by turns is tried first. If there is one, the evolve control is shown as
            // well; if not, the lane battle gets the points.
            if (!FillTurnMp(eTEAM::user))
                FillLaneMp();
            else if (hud)
                hud->evolve->Object()->SetActive(true);
            break;
        case mp_full_monster:
            FillTurnMp(eTEAM::monster);
            break;
        case init_deck:
            // The team is emptied only while the lobby is open.
            if (lobby) EmptyTeam(event.stageType);
            break;
        case check_nextTuto:
            Manager::Instance()->CheckTuto(eTUTO_OPEN_TYPE::LobbyScene);
            break;
        case mpLvUp:
            // The HUD is tested first, so without it no points are added, unlike in mp_full.
            if (hud && FillTurnMp(eTEAM::user)) hud->userMp->UpdateLogic();
            break;
        case open_gacha:
            if (lobby) lobby->OpenDlg<UIRenewGachaDlg>(kTutorialGachaType);
            break;
        default:
            // A new event type ends up here and only leaves a log line until it gets its own case.
            Log::Info("no code : " + EnumName(event.eventType));
    }
}

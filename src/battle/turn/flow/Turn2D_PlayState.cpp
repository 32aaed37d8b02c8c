/*
 * Runs a turn battle phase by phase. On entry a phase queues its dialogs, moves and pauses in its
 * own command queue, and the base update works through them. The ready phase leaves through the
 * last command of its queue, the wave phase as soon as its queue is empty, and the play phase
 * hands its frames on to the battle's own state machine. The player's team has to exist before the
 * HUD opens, because the skill slots are filled from the player group.
 */
#include "battle/turn/flow/Turn2D_PlayState.h"

#include <algorithm>

#include "battle/creature/EntityData.h"
#include "battle/creature/EntityFsm.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "battle/turn/flow/AttackSpeedLogic.h"
#include "battle/turn/flow/BattleCommands.h"
#include "battle/turn/flow/Turn2D_BattleFsm.h"
#include "core/Manager.h"
#include "core/commands/BasicCommands.h"
#include "core/commands/DialogCommands.h"
#include "core/commands/EntityCommands.h"
#include "core/rules/Define.h"
#include "net/requests/StageRequests.h"
#include "screens/battle/UITurnPlayScene.h"
#include "screens/battle/hud/UIHpBar.h"
#include "screens/battle/hud/UIQuickSlotGroup.h"
#include "screens/battle/hud/UITamerQuickSlot.h"
#include "screens/battle/hud/UITurnAtkSpdGroup.h"
#include "screens/collection/detail/UISkillInfoDlg.h"
#include "state/device/SaveData_Deck.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/base/Etc.h"
#include "tables/stage/StageTable.h"
#include "ui/base/UIPopup.h"
#include "ui/cutscene/UICutSceneDlg.h"

namespace {
constexpr float kWalkInSeconds = 1;
constexpr int32_t kLeastFamilySize = 2;
constexpr float kSecondsUntilFamilyLabel = 0.2f, kSecondsBetweenFamilies = 0.5f;

// The manager must hold a stage record before the first phase is entered.
const StageRecord& Stage() {
    return *Manager::Instance()->getStageRecord();
}

// A refused request is only logged, so the battle goes on without it.
void SendStartTime() {
    SendRequest(PacketData_StartStageTime{Stage().index}, Manager::Instance(), [](eRESULT result) {
        if (result != eRESULT::succ) Log::Warning("StageTime Error : " + EnumName(result));
    });
}

const char* ResultDialogOf(eSTAGE_TYPE type) {
    if (type == eSTAGE_TYPE::tower) return "UI/Dlg/UITowerResultDlg";
    return type == eSTAGE_TYPE::guild_raid ? "UI/Dlg/UIResultGuildRaidDlg" : "UI/Dlg/UIResultDlg";
}
}  // namespace

void Turn2D_PlayState::AddWait(float seconds, std::function<void()> then) {
    m_command.Add(std::make_shared<Command_TimeCheck>(seconds, std::move(then)));
}

// Ready

void Turn2D_PlayState_Ready::Enter(const Msg&) {
    // A stage without a selected deck is allowed: this step and the family effects drop out, and
    // the rest of the phase runs as usual.
    if (auto deck = SaveData_Deck::Instance()->GetSelectDeckGroup(Stage())) deck->SetInitApplyBuff();
    m_logic.CreatePlayer();
    OpenHud();
    m_command.Add(std::make_shared<Command_OpenDlg>("UI/Dlg/UIReadyDlg"));
    // Queued behind the ready dialog, so the creatures set off once that command is done and then
    // have one second to walk.
    m_command.Add(std::make_shared<Command_Callback>([this] { EndWaveEffect(); }));
    AddWait(kWalkInSeconds);
    if (Stage().startStory > 0) m_command.Add(std::make_shared<Command_OpenStoryDlg>(Stage().startStory));
    AddFieldEffects();
    // Must stay the last command. Nothing else takes the battle out of this phase, and whatever is
    // queued after it would come too late.
    AddWait(0, [this] { OpenWave(); });
}

void Turn2D_PlayState_Ready::OpenHud() {
    UITurnPlayScene* hud = UITurnPlayScene::Instance();
    if (!hud) return;
    hud->m_HpBar->Close();
    if (EtcInt(kEtcTamerSkillsOn) == 1)
        hud->tamerQuickSlot->Open(m_logic.playerGroup->getTamerSkill());
    else
        hud->tamerQuickSlot->Close();
    hud->quickSlotGroup->Open(m_logic.playerGroup->getEntityList());
    hud->atkSpdGroup->Close();
}

// Queues an effect and, 0.2 seconds later, a label for each family with at least two members,
// largest first. Counts of 1, 3 and 2 are sorted to 3, 2, 1, so two families are shown and the
// loop stops at the 1.
void Turn2D_PlayState_Ready::AddFieldEffects() {
    std::shared_ptr<DeckSaveDataGroup> deck = SaveData_Deck::Instance()->GetSelectDeckGroup(Stage());
    if (!deck) return;
    std::vector<FieldSetCount> families = deck->GetFieldSetCountList();
    // The stable sort keeps families of equal size in the deck's order.
    std::ranges::stable_sort(families, std::greater{}, &FieldSetCount::count);
    for (const FieldSetCount& family : families) {
        if (family.count < kLeastFamilySize) break;
        m_command.Add(std::make_shared<Command_FieldEffect>(m_logic.playerGroup->getEntityList(), family));
        AddWait(kSecondsUntilFamilyLabel);
        m_command.Add(std::make_shared<Command_FieldEffectLabel>(family.setType));
        if (&family != &families.back()) AddWait(kSecondsBetweenFamilies);
    }
}

void Turn2D_PlayState_Ready::EndWaveEffect() {
    for (Entity* entity : m_logic.playerGroup->getEntityList()) SendHome(entity, eENTITY_STATE::move);
}

void Turn2D_PlayState_Ready::OpenWave() {
    m_logic.getFsm()->SetState(ePLAY_STATE::wave);
}

void Turn2D_PlayState_Ready::End() {
    const eSTAGE_TYPE type = m_logic.getStageType();
    if (UITurnPlayScene* hud = UITurnPlayScene::Instance())
        type == eSTAGE_TYPE::guild_raid ? hud->m_HpBar->Close() : hud->m_HpBar->Open();
    // Leaving for a state other than the first wave must not report a start time.
    if (type == eSTAGE_TYPE::tower && m_logic.getFsm()->nextState == ePLAY_STATE::wave) SendStartTime();
}

// Wave

void Turn2D_PlayState_Wave::Enter(const Msg&) {
    // Shortens the pause at higher game speed but does not lengthen it at lower: a scale of 2
    // gives 0.5 seconds, a scale of 0.5 still gives 1.
    const float beat = 1 / std::max(1.0f, Define::m_timeScale);
    if (!SaveData_Stage::IsPvpType(m_logic.getStageType())) {
        // The last wave is announced by a dialog, which takes the place of the first pause. PvP
        // stages get neither.
        if (m_logic.getWave() >= m_logic.getMaxWave())
            m_command.Add(std::make_shared<Command_OpenDlg>("UI/Dlg/UIWaveDlg"));
        else
            AddWait(beat);
    }
    m_command.Add(std::make_shared<Command_EntityMove>(m_logic.enemyGroup));
    AddWait(beat);

    m_logic.atkSpd->ClearAttackedEntity();
    m_logic.CreateEnemy();
    m_logic.ShowWave();
    if (UITurnPlayScene* hud = UITurnPlayScene::Instance()) {
        hud->atkSpdGroup->Close();
        hud->m_HpBar->SetEnemyHp();
    }
}

void Turn2D_PlayState_Wave::Update() {
    Turn2D_PlayState::Update();
    // This second update makes the waits between two waves pass twice as fast.
    m_command.Update();
    // The fight waits for the whole queue, so no action starts while the enemies are still being
    // brought on.
    if (m_command.IsEmpty()) m_logic.getFsm()->SetState(ePLAY_STATE::play);
}

// Play

void Turn2D_PlayState_Play::Enter(const Msg&) {
    // Entered anew for each wave, so the battle's state machine picks its next action here instead
    // of resuming an old state.
    m_logic.battleFsm->StartNextAction(m_logic);
}

void Turn2D_PlayState_Play::Update() {
    Turn2D_PlayState::Update();
    m_logic.battleFsm->Update();
}

// Result

void Turn2D_PlayState_Result::Enter(const Msg&) {
    UISkillInfoDlg::Hide();
    // Without a popup layer no result is shown, but the tutorial below still learns that the
    // battle is over.
    if (UIPopup* popup = UIPopup::Instance()) popup->OpenDlg(ResultDialogOf(m_logic.getStageType()));
    Manager::Instance()->Event_Tuto(eTUTO_BATTLE_STATE::battleEnd);
    m_logic.ShowWave();
}

/*
 * Runs a monster's entrance as a queue of commands while the lane stands still. Open stores the
 * target, holds the lane and works out where the view will end, then QueueEntrance fills
 * m_command. UpdateLogic drives that queue, and an empty queue is what ends the dialog. Close
 * gives the lane and the monster back, so the early exit for a null target goes through it too.
 */
#include "screens/battle/lane/UIDefWaveDlg.h"

#include "battle/lane/Def2D_EntityStates.h"
#include "battle/lane/Def2D_SceneLogic.h"
#include "battle/lane/Def2D_SpawnLogic.h"
#include "core/camera/CameraControl_Turn_2D.h"
#include "core/commands/CameraCommands.h"
#include "core/commands/EntityCommands.h"
#include "core/effects/Effect.h"
#include "screens/battle/lane/UIDefPlayScene.h"
#include "tables/creature/EntityTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"

namespace {
const Registered<UIDefWaveDlg> registered;

constexpr float kKnockBack = 10;
constexpr float kSecondsBeforePose = 0.5f, kSampleSeconds = 60;
constexpr Vec3 kPoseShake{2, 0, 0};
constexpr float kViewSize = 6, kReturnSeconds = 0.15f;

// Pause and HUD change together, so the player gets no controls on a held lane. Once the battle is
// decided neither is touched, not even by Close.
void SetLaneHeld(bool isHeld) {
    Def2D_SceneLogic* lane = Def2D_SceneLogic::instance();
    if (!lane || lane->getSpawn()->isDecided()) return;  // the controls stay hidden while a tower falls
    lane->SetPause(isHeld);
    if (UIDefPlayScene* hud = UIDefPlayScene::Instance()) hud->ShowUI(!isHeld);
}

void ThrowPlayersBack() {
    if (Def2D_SceneLogic* lane = Def2D_SceneLogic::instance())
        for (Entity* creature : lane->getSpawn()->getUser()) KnockBack(creature, kKnockBack);
}

void ShakeCamera() {
    if (CameraControl* camera = Manager::Instance()->getCamera()) camera->Shake(kPoseShake);
}
}  // namespace

void UIDefWaveDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("effect", effect)("textName", m_textName);
}

void UIDefWaveDlg::Open(Entity* target) {
    UIDialog::Open();
    m_targetEntity = target;
    if (!target) return Close();
    SetLaneHeld(true);
    effect->Close();
    if (const CameraControl* camera = Manager::Instance()->getCamera()) {
        const Vec3 view = camera->Object()->Position();
        // The end point takes its x from the monster and keeps the camera's present y and z.
        // CheckMoveTarget then has the last word on it.
        m_returnPos = camera->CheckMoveTarget({target->getPos().x, view.y, view.z});
    }
    QueueEntrance();
}

void UIDefWaveDlg::OpenSample() {
    UIDialog::Open();
    ShowName(Sample::Species()->getName());
    // The timer is there to keep the queue filled, since UpdateLogic closes the dialog on an empty
    // one.
    m_command.Add(std::make_shared<Command_TimeCheck>(kSampleSeconds));
}

void UIDefWaveDlg::QueueEntrance() {
    // The name is copied into the callback, which runs later from the queue and so need not ask
    // the creature for it.
    const std::string name = m_targetEntity->getData()->getEntityRecord()->getName();
    m_command.Add(
        std::make_shared<Command_Appear>(m_targetEntity, ThrowPlayersBack, [this, name] { ShowName(name); }));
    m_command.Add(std::make_shared<Command_TimeCheck>(kSecondsBeforePose));
    m_command.Add(std::make_shared<Command_ActionAni>(m_targetEntity, "attack", ShakeCamera, nullptr));
    m_command.Add(std::make_shared<Command_CamTargetMove_Def>(m_returnPos, kViewSize, kReturnSeconds, 0, 0));
}

void UIDefWaveDlg::ShowName(const std::string& name) {
    SetText(m_textName, name);
    effect->Open();
}

void UIDefWaveDlg::UpdateLogic() {
    // The test comes before Update, so the dialog closes at the earliest one tick after the last
    // command has left the queue.
    if (m_command.IsEmpty()) Close();
    m_command.Update();
}

void UIDefWaveDlg::Close() {
    UIDialog::Close();
    m_command.Clear();
    SetLaneHeld(false);
    // The exchange empties the reference first, so a second Close finds no target. A monster that
    // is no longer alive keeps its state.
    if (Entity* target = std::exchange(m_targetEntity, nullptr); Entity::IsLife(target))
        target->getFsm()->SetState(eENTITY_STATE::idle);
}

/*
 * Plays skills as skeleton clips that stay on their owner and turns the clips' events into hits.
 * Each update closes a weapon that has stopped, or else moves it onto its owner again. Events come
 * separately, through the handler that OnCreate installs. The battle kind hands them to the
 * owner's attack, while the canvas kind uses the skill itself on "attack" and plays a sound on
 * "sound".
 */
#include "battle/skill/WeaponSpine.h"

#include "battle/creature/EntityMgr.h"
#include "battle/lane/Def2D_SceneLogic.h"
#include "core/Manager.h"
#include "core/camera/CameraControl_Turn_2D.h"
#include "core/rules/Define.h"
#include "core/sound/SoundMgr.h"
#include "engine/anim/Skeleton.h"
#include "engine/res/Template.h"
#include "tables/creature/ActionTable.h"
#include "tables/creature/SkillTable.h"

namespace {
const Registered<WeaponSpine> registered;
const Registered<WeaponSpine_UI> registeredUI;

constexpr float kFrontZ = -100;
constexpr float kCameraReturnSeconds = 0.5f;
}  // namespace

void WeaponSkeleton::OnCreate() {
    Weapon::OnCreate();
    m_spine = Object()->GetInTree<Skeleton>();
    // The skeleton has to be found before this, since SetStateEvent listens on m_spine.
    SetStateEvent([this](const SkeletonEvent& event) { OnEvent(event); });
}

void WeaponSkeleton::FollowOwner() {
    if (m_owner) {
        Object()->SetPosition(Define::GetSortZPos(m_owner->getPos(), kFrontZ));
        Object()->SetRotation(m_owner->getRot());
    }
    // Runs with each update, so a change of the time scale also reaches a clip that is already
    // playing.
    SetSpeed(Define::m_timeScale);
}

void WeaponSpine::PlayEffect() {
    const ActionAtk_weapon& weapon = m_actionAttack->weapon;
    if (weapon.isSkin) SkillRecord::SetAniSkin(m_spine, m_owner->isInverse());
    if (weapon.isAni)
        Play(SkillRecord::GetAniName("skill", m_owner->isInverse()), m_pos, {}, OwnerSize(), false);
    else
        Play(m_pos, {}, OwnerSize(), false);
}

void WeaponSpine::OnEvent(const SkeletonEvent& event) {
    if (!m_actionAttack) return;  // it was never launched, and is only looked at
    if (!m_owner) return Log::Error("null == owner");
    // Events that fall into the owner's knockback are dropped, not delayed, so their hits are
    // lost.
    if (!m_owner->getFsm()->IsState(eENTITY_STATE::nuckback))
        m_owner->getAttack()->SkillAttack_Event(Object(), event, m_skillData, m_actionAttack);
}

void WeaponSpine::UpdateLogic() {
    if (IsStop() || !Entity::IsLife(m_owner)) return Close();
    FollowOwner();
}

void WeaponSpine::Close() {
    Weapon::Close();
    auto* camera = Manager::Ask(&Manager::GetCamControl<CameraControl_Turn_2D>);
    // While a lane scene exists, the camera is left where it is.
    if (camera && !Def2D_SceneLogic::instance()) camera->ResetTargetPosition(kCameraReturnSeconds);
}

void WeaponSpine_UI::OnEvent(const SkeletonEvent& event) {
    if (event.name == "attack") {
        Log::Info("Skill Attack");
        if (m_owner)
            EntityMgr::Instance()->use.UseSkill(m_owner->getAttack()->getTargetList(), m_owner, m_skillData,
                                                m_actionAttack);
    } else if (event.name == "sound") {
        Log::Info("sound : " + event.text);
        SoundMgr::Instance()->Play("Sound/Fx/" + event.text);
    }
}

void WeaponSpine_UI::UpdateLogic() {
    // An absent or dead owner doesn't end this show: without one, FollowOwner skips the placement
    // and still sets the speed.
    if (IsStop()) return Close();
    FollowOwner();
}

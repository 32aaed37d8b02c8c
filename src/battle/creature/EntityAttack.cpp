/*
 * Turns the events of a skill's animation into hits, sounds, camera moves and moved targets.
 * SkillAttack_Event looks the event's name up in a table and hands a SkillEvent to the matching
 * handler. Hits and moves work on the target list, which SetTarget and AddTarget fill beforehand.
 * Targets and effects are held by references that can turn null, so they are checked before they
 * are moved or closed. While a Def2D_SceneLogic exists, "move", "return" and "cout" do nothing.
 */
#include "battle/creature/EntityAttack.h"

#include "battle/creature/Entity.h"
#include "battle/creature/EntityMgr.h"
#include "battle/lane/Def2D_SceneLogic.h"
#include "core/Manager.h"
#include "core/camera/CameraControl_Turn_2D.h"
#include "core/effects/Effect.h"
#include "core/rules/LayerDefine.h"
#include "core/sound/SoundMgr.h"
#include "engine/anim/SkeletonData.h"
#include "screens/battle/UITurnPlayScene.h"
#include "tables/creature/SkillTable.h"

// Lives only for one call of a handler: text refers to the event's own string and skill to the
// caller's reference, so a handler must not keep it.
struct EntityAttack::SkillEvent {
    SceneObject* source;
    float value;
    const std::string& text;
    const SkillRef& skill;
    const ActionAtk* atk;
};

namespace {
constexpr int kMaxTargetPoints = 5;
constexpr float kCloseUpViewSize = 4;

/// Ordinary attacks never shake the camera, and in the crowd of a lane only auto skills do.
void Shake(const SkillRef& skill, Vec3 power) {
    CameraControl* camera = Manager::Ask(&Manager::getCamera);
    if (!camera || !skill || skill->IsType(eSKILL_TYPE::normal)) return;
    if (!Def2D_SceneLogic::instance() || skill->IsType(eSKILL_TYPE::auto_)) camera->Shake(power);
}

CameraControl_Turn_2D* BattleCamera() {
    return Manager::Ask(&Manager::GetCamControl<CameraControl_Turn_2D>);
}
}  // namespace

// Forgets the effects without closing them; to have them closed, call CloseSkillUseEffect first.
void EntityAttack::Init() {
    m_targetList.clear();
    m_skill = nullptr;
    m_skillUseEffects.clear();
}

void EntityAttack::SetTarget(Entity* target) {
    ClearTarget();
    AddTarget(target);
}

void EntityAttack::AddTarget(Entity* target) {
    if (target) m_targetList.push_back(target);
}

Entity* EntityAttack::getTarget() const {
    return m_targetList.empty() ? nullptr : m_targetList[0].Get();
}

void EntityAttack::ReturnTargets() {
    for (Entity* target : m_targetList)
        if (target) target->SetPos(target->getData()->getSpawnPos());
}

void EntityAttack::AddSkillUseEffect(Effect* effect) {
    // Closed effects are dropped here, so the list does not grow with each action.
    std::erase_if(m_skillUseEffects, [](const Effect* held) { return !held || !held->isOpen(); });
    if (effect) m_skillUseEffects.push_back(effect);
}

void EntityAttack::CloseSkillUseEffect() {
    // The member is emptied before the first Close, so code that Close runs cannot change the list
    // being looped over.
    for (Effect* effect : std::exchange(m_skillUseEffects, {}))
        if (effect && effect->isOpen()) effect->Close();
}

void EntityAttack::SkillAttack_Event(SceneObject* source, const SkeletonEvent& event, const SkillRef& skill,
                                     const ActionAtk* atk) {
    static const std::map<std::string, void (EntityAttack::*)(const SkillEvent&)> skillEventList = {
        {"attack", &EntityAttack::OnAttack},  {"sound", &EntityAttack::OnSound},
        {"shake_x", &EntityAttack::OnShakeX}, {"shake_y", &EntityAttack::OnShakeY},
        {"move", &EntityAttack::OnMove},      {"return", &EntityAttack::OnReturn},
        {"show_ui", &EntityAttack::OnShowUI}, {"hide_ui", &EntityAttack::OnHideUI},
        {"cin", &EntityAttack::OnCameraIn},   {"cout", &EntityAttack::OnCameraOut},
    };
    // A name that is not in the table is ignored, so clips may carry other events.
    auto found = skillEventList.find(event.name);
    if (found != skillEventList.end()) (this->*found->second)({source, event.value, event.text, skill, atk});
}

void EntityAttack::OnAttack(const SkillEvent& event) {
    // Runs once per event, so a clip with three "attack" events uses the skill three times on the
    // current list.
    EntityMgr::Instance()->use.UseSkill(m_targetList, m_entity, event.skill, event.atk);
}

void EntityAttack::OnSound(const SkillEvent& event) {
    SoundMgr::Instance()->Play("Sound/Fx/" + event.text);
}

void EntityAttack::OnShakeX(const SkillEvent& event) {
    Shake(event.skill, {event.value, 0});
}

void EntityAttack::OnShakeY(const SkillEvent& event) {
    Shake(event.skill, {0, event.value});
}

void EntityAttack::OnMove(const SkillEvent& event) {
    if (Def2D_SceneLogic::instance()) return;
    const SkillRecord* skill = event.skill ? event.skill->getSkillRecord() : nullptr;
    if (!skill) return Log::Error("WeaponSpine::ResetPosition() [null == SkillData]");
    if (!event.source) return Log::Error("WeaponSpine::ResetPosition() [null == Transform]");
    if (skill->skillType != eSKILL_TYPE::active)
        return Log::Error("WeaponSpine::ResetPosition() [no active] : " + EnumName(skill->skillType));

    std::erase(skillTargetPos, nullptr);  // a projectile's points are destroyed with it
    // The points found are kept, and searched for again only once none is left. Any of "E-1" to
    // "E-5" may be absent; the others move up.
    if (skillTargetPos.empty())
        for (int i = 1; i <= kMaxTargetPoints; ++i)
            if (SceneObject* point = event.source->Find("E-" + std::to_string(i)))
                skillTargetPos.push_back(point);

    // Three targets go to the first three points. With five targets and two points, the last three
    // stay where they are. An empty list moves nothing.
    if (m_targetList.size() != 1) {
        for (size_t i = 0; i < std::min(m_targetList.size(), skillTargetPos.size()); ++i)
            PlaceTarget(m_targetList[i], i);
    } else if (skillTargetPos.size() < 2) {
        Log::Error("WeaponSpine::ResetPosition()[skillTargetPos.Count < 2] : " +
                   std::to_string(skillTargetPos.size()));
    } else {
        // A lone target takes the second point, which is "E-2" if the source has both "E-1" and
        // "E-2".
        PlaceTarget(m_targetList[0], 1);
    }
}

void EntityAttack::PlaceTarget(Entity* target, size_t point) {
    // A creature that targets itself stays put. Others take x and y from the point, but their
    // depth from LayerDefine.
    if (target && target != m_entity)
        target->SetPos({skillTargetPos[point]->Position().Xy(), LayerDefine::attackZ});
}

void EntityAttack::OnReturn(const SkillEvent&) {
    if (!Def2D_SceneLogic::instance()) ReturnTargets();
}

void EntityAttack::OnShowUI(const SkillEvent&) {
    if (UITurnPlayScene* screen = UITurnPlayScene::Instance()) screen->ShowUI(true);
}

void EntityAttack::OnHideUI(const SkillEvent&) {
    if (UITurnPlayScene* screen = UITurnPlayScene::Instance()) screen->ShowUI(false);
}

void EntityAttack::OnCameraIn(const SkillEvent& event) {
    SceneObject* focus = event.source ? event.source->Find("ca") : nullptr;
    // A source without a "ca" object leaves the camera alone, and this is not logged.
    if (!focus) return;
    CameraControl_Turn_2D* camera = BattleCamera();
    if (!camera) return Log::Error("CameraControl_Turn_2D == null");
    camera->SetTargetMove(kCloseUpViewSize, focus->Position(), event.value);
}

void EntityAttack::OnCameraOut(const SkillEvent& event) {
    CameraControl_Turn_2D* camera = BattleCamera();
    if (camera && !Def2D_SceneLogic::instance()) camera->ResetTargetPosition(event.value);
}

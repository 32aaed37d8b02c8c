/*
 * Holds the queue commands that tamer skills are built from: opening dialogs, exchanging a
 * creature and moving creatures to other places. The dialogs that pick something write the choice
 * into the tamer attack, and the exchange reads it from there when it runs, so a picker has to
 * stand ahead of the exchange in the queue. The exchange and the moves are carried out by the
 * scene logic and its groups. A command that lacks its data counts as finished, which keeps the
 * queue going.
 */
#include "battle/turn/tamer/TamerCommands.h"

#include "battle/creature/EntityData.h"
#include "battle/creature/EntityModel.h"
#include "battle/skill/SkillData.h"
#include "battle/skill/TamerAttack.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "battle/turn/flow/EvolutionCommands.h"
#include "battle/turn/tamer/TamerSkill.h"
#include "battle/turn/tamer/TargetSelectCon.h"
#include "core/effects/EffectMgr.h"
#include "engine/core/Time.h"
#include "engine/data/Format.h"
#include "screens/battle/pickers/UIEntityPosSwitchDlg.h"
#include "screens/battle/pickers/UIEntitySelectDlg.h"
#include "screens/battle/shows/UIActiveSkillDlg.h"
#include "tables/creature/SkillTable.h"
#include "ui/base/UIPopup.h"

namespace {
constexpr float kSecondsUntilChange = 0.5f;
constexpr int32_t kKeepHealth = -1;

// Opens a picker on the given attack and returns null if the popup layer has no such dialog.
template <class Picker>
UIDialog* OpenPicker(UIPopup& popup, const SkillRecord& skill, eSKILL_FIND_TARGET find, TamerAttack& attack,
                     std::shared_ptr<TargetSelectCon> rule) {
    // The path is made from the picker's type name, so the class and its dialog resource must be
    // renamed together.
    auto* picker = popup.GetDlg<Picker>("UI/Dlg/" + TypeName<Picker>());
    if (picker) picker->Open(skill.skillTarget, find, &attack, std::move(rule));
    return picker;
}
}  // namespace

Effect* PlayEffectOn(Entity& entity, const std::string& path) {
    // A model without a centre dummy shows the effect at the creature's own object instead.
    SceneObject* center = entity.getModel()->GetDummy(eDUMMY::center);
    return EffectMgr::Instance()->Play(path, center ? center : entity.Object(), 1, false);
}

// Dialogs

UIDialog* Command_ActionSkillDlg_Tamer::Open(UIPopup& popup) {
    auto* dialog = popup.GetDlg<UIActiveSkillDlg_Image>("UI/Dlg/UIActiveSkillDlg_Icon");
    if (dialog) dialog->Open(m_icon, m_text);
    return dialog;
}

UIDialog* Command_OpenBattleDlg_UITargetSelectDlg::Open(UIPopup& popup) {
    // Passes on the skill's own way of finding targets, so the dialog can tell a single choice
    // from a row or a line. The two pickers below ask for a single choice whatever the skill says.
    return OpenPicker<UITargetSelectDlg>(popup, m_skillRecord, m_skillRecord.skillFindTarget, m_tamerAttack,
                                         m_targetSelectCon);
}

UIDialog* Command_OpenBattleDlg_UIEntitySelectDlg::Open(UIPopup& popup) {
    return OpenPicker<UIEntitySelectDlg>(popup, m_skillRecord, eSKILL_FIND_TARGET::select, m_tamerAttack,
                                         std::make_shared<TargetSelectCon_EntityLive>());
}

UIDialog* Command_OpenBattleDlg_UIEntityPosSwitchDlg::Open(UIPopup& popup) {
    return OpenPicker<UIEntityPosSwitchDlg>(popup, m_skillRecord, eSKILL_FIND_TARGET::select, m_tamerAttack,
                                            nullptr);
}

// Another creature

Command_BattleChangeEntity::Command_BattleChangeEntity(PlayTurnPosGroup* group, bool isEvoEffect)
    : m_group(group), m_isEvoEffect(isEvoEffect) {}

void Command_BattleChangeEntity::Execute() {
    m_time = 0;
    m_effect = nullptr;
    // Set first, so that each early return leaves a finished command behind. It is taken back once
    // there is a living target.
    m_isFinish = true;
    if (!m_group || !m_group->getTamerSkill()) return Log::Error("null _skillData");
    // Read here and not in the constructor, because the picker ahead in the queue may not have run
    // when this command is created.
    Entity* target = m_group->getTamerAttack().getTarget();
    if (!Entity::IsLife(target)) return;  // the player has chosen nobody

    m_isFinish = false;
    const std::string& effectPath = m_group->getTamerSkill()->getSkillRecord()->effectPath;
    if (m_isEvoEffect) {
        m_effect = PlayEvolutionEffect(*target, "evolution");
        PlayEvolutionSound();
    } else if (!effectPath.empty()) {
        m_effect = PlayEffectOn(*target, effectPath);
    }
}

void Command_BattleChangeEntity::Update() {
    if (m_isFinish) return;
    m_time += Time::Delta();
    // The evolution swap goes by time, while the effect is still playing: with frames of 0.25
    // seconds it waits at 0.25 and 0.5 and happens at 0.75. Otherwise the swap waits for the
    // skill's effect to close, or comes on the first update if there is none.
    if (m_isEvoEffect ? m_time <= kSecondsUntilChange : m_effect && m_effect->isOpen()) return;
    m_isFinish = true;
    Change();
}

void Command_BattleChangeEntity::Change() {
    Turn2D_SceneLogic* logic = Turn2D_SceneLogic::instance();
    if (!logic || !m_group) return;
    TamerAttack& attack = m_group->getTamerAttack();
    Entity* newcomer = nullptr;
    // One of the player's own creatures takes precedence over a bare table record. The first comes
    // with the skill's first value, the second with the marker for unchanged health.
    if (attack.getChangeEntitySaveData())
        newcomer = logic->EntityChange(attack.getTarget(), attack.getChangeEntitySaveData(),
                                       FirstValueOf(*m_group->getTamerSkill()->getSkillRecord()));
    else if (attack.getChangeEntityRecord())
        newcomer = logic->EntityChange(attack.getTarget(), attack.getChangeEntityRecord(), kKeepHealth);
    else
        return Log::Error("NULL changeData");

    if (!Entity::IsLife(newcomer)) return Log::Error("Wrong Entity Change");
    // The usability check for exchanging creatures strikes the records in this list from the
    // bench, so the newcomer does not count as available again.
    m_group->getNoChangeList().push_back(newcomer->getData()->getEntityRecord());
}

// Other places

void Command_BattleChangePos::Execute() {
    Turn2D_SceneLogic* logic = Turn2D_SceneLogic::instance();
    if (!logic) return;
    // The groups must be collected in the order in which the destinations were written: player
    // first, then enemy.
    std::vector<PlayTurnPosGroup*> groups;
    if (m_skillTarget == eSKILL_TARGET::self || m_skillTarget == eSKILL_TARGET::all)
        groups.push_back(logic->playerGroup);
    if (m_skillTarget == eSKILL_TARGET::enemy || m_skillTarget == eSKILL_TARGET::all)
        groups.push_back(logic->enemyGroup);
    // Checked before the first move, so a list that is too short moves nobody. For both sides it
    // needs two full sets of places, 18 entries at nine places a side.
    if (m_posChangeList.size() < groups.size() * PlayTurnPos::kCount)
        return Log::Error(Format("Wrong skillValue Count:{0}", std::ssize(m_posChangeList)));

    auto next = m_posChangeList.begin();
    for (PlayTurnPosGroup* group : groups) {
        // Each group gets its own slice, with destinations counted from 0 within that group.
        group->ChangePosition({next, next + PlayTurnPos::kCount});
        next += PlayTurnPos::kCount;
    }
}

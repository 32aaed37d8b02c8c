/*
 * Plays the cut-in before an active skill, with a model for a creature or a picture and a name for
 * a tamer. Both dialogs start through `Play`, and the events of the skeleton's animation then tell
 * `EffectEvent` when to show and hide the subject. The base `UpdateLogic` closes either one when
 * the animation is over, through the virtual `Close`, so that each also puts its own subject away.
 */
#include "screens/battle/shows/UIActiveSkillDlg.h"

#include "battle/creature/Entity.h"
#include "battle/creature/EntityAttack.h"
#include "battle/creature/EntityData.h"
#include "battle/skill/SkillData.h"
#include "engine/anim/Animation.h"
#include "engine/anim/Skeleton.h"
#include "engine/anim/Tween.h"
#include "tables/base/Etc.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/SkillTable.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowEntityRT.h"

namespace {
const Registered<UIActiveSkillDlg> registered;
const Registered<UIActiveSkillDlg_Image> registeredImage;
}  // namespace

// Of a creature

void UIActiveSkillDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("effect", effect).Maybe("animator", m_animator).Maybe("showEntity", showEntity);
    bind.Maybe("textZibbetName", m_ZibbetName).Maybe("textSkillName", m_SkillName);
    bind.Handler("OnEndAnim", [this] { OnEndAnim(); });
}

void UIActiveSkillDlg::OnCreate() {
    UIDialog::OnCreate();
    // Bound once, when the dialog is created. The call is virtual, so the tamer's dialog gets the
    // same events in its own `EffectEvent`.
    effect->events.Add([this](const auto&, const SkeletonEvent& event) { EffectEvent(event.name); });
}

void UIActiveSkillDlg::Open(Entity* entity) {
    const std::shared_ptr<SkillData>& skill = entity->getAttack()->getSkill();
    // A creature may have no current skill; the cut-in then plays with an empty skill name.
    Show(entity->getData()->getEntityRecord(), skill ? skill->getSkillRecord()->getName() : "");
}

void UIActiveSkillDlg::OpenSample() {
    const EntityRecord* record = TableMgr::Instance()->entityTable->GetRecord(EtcInt(kEtcTutorialCreature1));
    Show(record, record->GetSkill(eSKILL_TYPE::active)->getName());
}

void UIActiveSkillDlg::Show(const EntityRecord* record, const std::string& skillName) {
    Play();
    // Kept because the "in" event may have to open the model again after this call has returned.
    m_record = record;
    if (showEntity) showEntity->Open(record);
    SetText(m_ZibbetName, record->getName());
    SetText(m_SkillName, skillName);
}

void UIActiveSkillDlg::Play() {
    UIDialog::Open();
    // The skeleton and the animator get the same scale, so that they stay in step with each other
    // at any game speed.
    effect->SetTimeScale(Define::m_timeScale);
    effect->Play("skill_cutin", false);
    if (m_animator) m_animator->SetSpeed(Define::m_timeScale);
    SoundMgr::Instance()->Play("Sound/fx/skill");
}

void UIActiveSkillDlg::EffectEvent(const std::string& name) {
    if (!showEntity) return;
    // `Show` has already opened the model as a rule, so this opens it only if it was closed in
    // between.
    if (name == "in" && !showEntity->isOpen()) showEntity->Open(m_record);
    if (name == "out") showEntity->Close();
}

void UIActiveSkillDlg::UpdateLogic() {
    // Having no current animation counts as finished too, or the dialog would stay open with
    // nothing to end it.
    if (!effect->Current() || effect->Current()->IsCompleted()) Close();
}

void UIActiveSkillDlg::Close() {
    UIDialog::Close();
    if (showEntity) showEntity->Close();
}

// Of a tamer

void UIActiveSkillDlg_Image::Widgets(Binder& bind) {
    UIActiveSkillDlg::Widgets(bind);
    // Two names are bound twice, since the picture and its tween, like the text and its tween, sit
    // on the same object.
    bind("icon", icon)("icon", iconTween)("text", text)("text", textTween)("textbg", textbgTween);
}

void UIActiveSkillDlg_Image::Open(const std::string& iconPath, const std::string& name) {
    SetIcon(icon, iconPath);
    SetText(text, name);
    m_hasIcon = !iconPath.empty();
    // Hides what the last show may have left, so that the subject stays away until the "in" event.
    ShowSubject(false);
    Play();
}

void UIActiveSkillDlg_Image::OpenSample() {
    Open("Icon/Tamer/image_tamer01_pvp", TableMgr::Instance()->skillTable->GetRecord(8001)->getName());
}

void UIActiveSkillDlg_Image::EffectEvent(const std::string& name) {
    if (name == "out") ShowSubject(false);
    if (name != "in") return;
    // The objects are shown before their tweens restart from the beginning.
    ShowSubject(true);
    for (Tween* tween : {textTween.Get(), iconTween.Get(), textbgTween.Get()}) tween->Restart();
}

void UIActiveSkillDlg_Image::ShowSubject(bool show) {
    // With an empty icon path the picture stays hidden, while the name and its background still
    // appear.
    SetImgActive(icon, show && m_hasIcon);
    SetImgActive(text, show);
    SetImgActive(textbgTween, show);
}

void UIActiveSkillDlg_Image::Close() {
    UIActiveSkillDlg::Close();
    ShowSubject(false);
}

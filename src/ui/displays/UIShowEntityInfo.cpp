/*
 * Fills its labels and icons from a creature, either an owned one or a bare species at a given
 * level. Both ways go through ShowSpecies for what depends on the record and the level alone. They
 * differ in the rest: an owned creature adds its power, experience and grade, while a species
 * blanks or hides these.
 */
#include "ui/displays/UIShowEntityInfo.h"

#include "state/creature/EntitySaveData.h"
#include "tables/creature/EntityTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowExp.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
const Registered<UIShowEntityInfo> registered;
}  // namespace

void UIShowEntityInfo::Widgets(Binder& bind) {
    bind.Maybe("textName", textName).Maybe("textlv", textlv).Maybe("textTotalAtk", textTotalAtk);
    bind.Maybe("textGradeName", textGradeName).Maybe("textEvolution", textEvolution).Maybe("grade", grade);
    bind.Maybe("imgAttri", imgAttri).Maybe("textAttri", textAttri).Maybe("imgType", imgType);
    bind.Maybe("textType", textType).Maybe("imgPosition", imgPosition).Maybe("textPosition", textPosition);
    bind.Maybe("showExp", showExp).Maybe("imgBack", imgBack);
}

void UIShowEntityInfo::Open(const std::shared_ptr<EntitySaveData>& creature) {
    Open();
    const EntityRecord* record = creature ? creature->getRecord() : nullptr;
    // A missing creature or record leaves the widget open with its contents unchanged.
    if (!record) return;
    ShowSpecies(*record, creature->GetLevel());
    const std::string power = Util::GetGoldText_T1(Define::GetEntityTotalAtk(*creature));
    SetText(textTotalAtk, Format(GetText(kTextPower), power));
    SetImgActive(imgBack, true);
    if (showExp) showExp->Open(creature);
    // Grades count from 1 and the images from 0, so grade 3 selects index 2.
    if (grade) grade->SetIndex(creature->grade - 1);
}

void UIShowEntityInfo::Open(const EntityRecord* record, int level) {
    Open();
    if (!record) return;
    ShowSpecies(*record, level);
    // The widget may have shown an owned creature before, so everything that belongs to one has to
    // be cleared or hidden here.
    SetText(textTotalAtk, "");
    SetImgActive(imgBack, false);
    SetImgActive(showExp, false);
    SetImgActive(grade, false);
}

void UIShowEntityInfo::OpenSample() {
    Open(Sample::Creature());
}

// The level is a parameter because an owned creature brings its own, whereas for a species the
// caller chooses it.
void UIShowEntityInfo::ShowSpecies(const EntityRecord& record, int level) {
    SetText(textName, record.getName());
    SetText(textlv, Format("LV.{0}", level));
    // The name of the form goes to two texts, so a template may use either of them or both.
    SetText({textGradeName, textEvolution}, Define::GetEvolutionText(record.evolutionGrade));
    SetIcon(imgAttri, Define::GetAttiIconPath(record.attri));
    SetText(textAttri, Define::GetAttribute(record.attri));
    SetIcon(imgType, Define::GetZibbetFieldIconPath(record.setType));
    SetText(textType, Define::GetDropField(record.setType));
    SetIcon(imgPosition, Define::GetPositionType(record.position));
    SetText(textPosition, Define::GetPositionName(record.position));
}

/*
 * Shows a chapter's map from a template and moves between chapters with the arrows. The arrows and
 * the owning pages all go through Show, which stores the difficulty and chapter, replaces the slot
 * group and then updates the title and arrows. A press on a node travels from the group to
 * OnClick_Slot, and on to clickStage if the stage can be played.
 */
#include "screens/stage/adventure/UIChapterMap.h"

#include "screens/stage/adventure/UIStageSlotGroup.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextChapter = 21001;

const Registered<UIChapterMap> registered;
}  // namespace

void UIChapterMap::Widgets(Binder& bind) {
    bind("resStageGroups", resStageGroups)("textWorld", textWorld)("attachStage", attachStage);
    bind("btnArrowRight", btnArrowRight)("btnArrowLeft", btnArrowLeft);
}

void UIChapterMap::OnCreate() {
    SetBtn(btnArrowRight, [this] { ChangeGroup(m_group + 1); });
    SetBtn(btnArrowLeft, [this] { ChangeGroup(m_group - 1); });
}

void UIChapterMap::Show(eSTAGE_TYPE type, int chapter) {
    Open();
    m_stageType = type;
    m_group = chapter;
    const std::string path = FindGroupPath();
    if (path.empty()) return;

    // The old map goes first, so that attachStage does not hold two maps.
    if (m_stageSlotGroup) m_stageSlotGroup->Object()->Destroy();
    m_stageSlotGroup = ResUtil::CreateUI<UIStageSlotGroup>(path, attachStage, /*isStretch=*/true);
    if (m_stageSlotGroup) m_stageSlotGroup->Open(type, chapter, [this](UISlot* slot) { OnClick_Slot(slot); });
    SetText(textWorld, Format(GetText(kTextChapter), chapter));
    ResetArrows();
}

void UIChapterMap::OpenSample() {
    Show(eSTAGE_TYPE::easy, 1);
}

std::string UIChapterMap::GroupPath(int chapter) const {
    return Format(resStageGroups, chapter);
}

std::string UIChapterMap::FindGroupPath() const {
    int count = 0;
    // Counts templates from 1 and stops at the first gap: with 1, 2 and 4 present the count is 2.
    // A path without {0} would be the same for every chapter and the loop might never end, which
    // the first comparison prevents.
    while (GroupPath(count + 1) != resStageGroups && Resources::Exists(GroupPath(count + 1), ".json"))
        ++count;
    if (count == 0) {
        Log::Error(Format("null : {0} : {1}", count, m_group - 1));
        return {};
    }
    if (m_group < 1) Log::Error("error index < 0 ");
    if (m_group > count) Log::Error(Format("over : {0} : {1}", count, m_group));
    // With 5 templates, chapter 7 is logged and borrows template 5, while its title and stages
    // remain those of chapter 7.
    return GroupPath(std::clamp(m_group, 1, count));
}

void UIChapterMap::ResetData() {
    if (m_stageSlotGroup) m_stageSlotGroup->ResetData();
}

void UIChapterMap::ResetArrows() {
    const StageType* stages = TableMgr::Instance()->stageTable->GetStageType(m_stageType);
    // An arrow is visible if the neighbouring chapter exists, but can be pressed only if that
    // chapter's first stage is enabled.
    const bool hasNext = stages && stages->GetStageGroup(m_stageType, m_group + 1);
    const bool hasPrevious = m_group > 1;
    SetImgActive(btnArrowRight, hasNext);
    SetBtnEnable(btnArrowRight, hasNext && IsEnableGroup(m_group + 1));
    SetImgActive(btnArrowLeft, hasPrevious);
    SetBtnEnable(btnArrowLeft, hasPrevious && IsEnableGroup(m_group - 1));
}

bool UIChapterMap::IsEnableGroup(int chapter) const {
    return SaveData_Stage::Instance()->IsEnableStage(m_stageType, chapter, 1);
}

void UIChapterMap::ChangeGroup(int chapter) {
    if (chapter > 0 && m_group > 0 && IsEnableGroup(chapter)) Show(m_stageType, chapter);
}

void UIChapterMap::OnClick_Slot(UISlot* slot) {
    // The cast holds because UIStageSlotGroup fills its list with UIStageSlot objects only.
    const StageRecord* stage = static_cast<UIStageSlot*>(slot)->getStageRecord();
    if (clickStage && SaveData_Stage::Instance()->IsEnableStage(stage)) clickStage(stage);
}

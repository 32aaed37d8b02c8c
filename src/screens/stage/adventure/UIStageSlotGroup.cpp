/*
 * Builds the nodes of a chapter map at the markers laid out in its template, joins them with lines
 * and fills them with stages. Nodes and lines are made once in OnCreate; lines come second because
 * they use the markers that CreateSlots collects. Open stores the chapter and the click action,
 * and ResetData then hands the stages to the nodes by position. The order of the markers in the
 * tree therefore decides where each stage appears.
 */
#include "screens/stage/adventure/UIStageSlotGroup.h"

#include "state/stage/SaveData_Stage.h"
#include "tables/item/ItemTable.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
constexpr float kLineWidth = 20;

const Registered<UIStageSlot> registeredSlot;
const Registered<UIStageSlotPos> registeredPos;
const Registered<UIStageSlotGroup> registered;
}  // namespace

void UIStageSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textNumber", textNumber)("titleUI", titleUI)("frameSel", frameSel)("lockSel", lockSel);
    bind("Clear", Clear)("Reward", Reward)("rewardIcon", rewardIcon);
}

void UIStageSlot::Open(const StageRecord* record) {
    Open();
    m_stageRecord = record;
    ResetData();
}

void UIStageSlot::OpenSample() {
    Open(SaveData_Stage::Instance()->GetCurStage(eSTAGE_TYPE::normal));
}

void UIStageSlot::ResetData() {
    if (!m_stageRecord) return;
    const StageRecord& stage = *m_stageRecord;
    SaveData_Stage* progress = SaveData_Stage::Instance();
    const bool isPlayable = progress->IsEnableStage(&stage);
    const bool isCleared = progress->IsClearStage(stage.stageType, stage.chapter, stage.stage);
    // A cleared stage never shows the lock, even if it cannot be played now; its button depends on
    // isPlayable alone.
    const bool isLocked = !isCleared && !isPlayable;
    // The last stage of a chapter uses the second image of each selector, the others the first.
    const int look = TableMgr::Instance()->stageTable->IsLastGroupStage(&stage) ? 1 : 0;

    SetText(textNumber, Format("{0}-{1}", stage.chapter, stage.stage));
    for (UIImgSelect* selector : {frameSel.Get(), titleUI.Get(), lockSel.Get(), Clear.Get()})
        selector->SetIndex(look);
    if (!isLocked) lockSel->Close();
    if (!isCleared) Clear->Close();
    // Highlights stages that are open but not yet cleared.
    SetSelect(isPlayable && !isCleared);
    SetBtnEnable(btnClick, isPlayable);
    // The reward is a preview for locked stages and disappears once the stage opens.
    SetRewardData(isLocked);
}

void UIStageSlot::SetRewardData(bool show) {
    // Index 0 stands for no reward, so hiding it and having none take the same path below.
    const int32_t index = show ? m_stageRecord->rewardItemIdx : 0;
    const ItemRecord* item = index > 0 ? TableMgr::Instance()->itemTable->GetRecord(index) : nullptr;
    SetImgActive(Reward, item != nullptr);
    if (item) SetIcon(rewardIcon, item->icon);
}

void UIStageSlotPos::Widgets(Binder& bind) {
    bind("linePos", linePos);
}

void UIStageSlotGroup::Widgets(Binder& bind) {
    // The line parts are optional: without them CreateLines logs an error and the nodes work
    // unjoined.
    bind("attach", attach).Maybe("attach_Line", attach_Line).Maybe("linePrefab", linePrefab);
}

void UIStageSlotGroup::OnCreate() {
    CreateSlots();
    CreateLines();
}

void UIStageSlotGroup::CreateSlots() {
    for (UIStageSlotPos* marker : Object()->GetAllInTree<UIStageSlotPos>()) {
        // The marker is kept even if its node cannot be created, because linePos refers to markers
        // by their index in this list.
        stageSlotPosList.push_back(marker);
        auto* slot = ResUtil::CreateUI<UIStageSlot>("UI/Slot/UIStageSlot", attach);
        if (!slot) continue;
        stageList.push_back(slot);
        slot->Object()->SetName(Format("stage{0}", stageList.size()));
        slot->Object()->SetPosition(marker->Object()->Position());
    }
    if (stageSlotPosList.empty()) Log::Error("Stage Slot Pos List <= 0 ");
}

void UIStageSlotGroup::CreateLines() {
    if (!attach_Line) return Log::Error("null == attach_Line");
    if (!linePrefab) return Log::Error("null == linePrefab");
    for (size_t from = 0; from < stageSlotPosList.size(); ++from)
        for (int to : stageSlotPosList[from]->linePos) CreateLine(static_cast<int>(from), to);
}

void UIStageSlotGroup::CreateLine(int from, int to) {
    // Only the target needs a check, since from comes from the loop over the same list. With 5
    // markers, 0 to 4 are valid.
    if (to < 0 || to >= std::ssize(stageSlotPosList))
        return Log::Error(Format("_posCount <= _idxB : {0} : {1}", stageSlotPosList.size(), to));
    SceneObject* line = linePrefab->Copy(attach_Line);
    Rect* rect = line->GetRect();
    if (!rect) return line->Destroy();
    // These are positions relative to the markers' parent, yet they are applied under attach_Line,
    // so the two spaces have to coincide.
    const Vec3 start = stageSlotPosList[from]->Object()->LocalPosition();
    const Vec3 way = stageSlotPosList[to]->Object()->LocalPosition() - start;
    rect->SetSizeDelta({way.Length(), kLineWidth});
    // The pivot at the middle of the left edge makes the line start at the first marker and turn
    // around it. From (0, 0) to (30, 40) it is 50 long and turned by about 53 degrees.
    rect->SetPivot({0, 0.5f});
    line->SetLocalPosition(start);
    line->SetLocalRotation(Quat::AboutZ(std::atan2(way.y, way.x) * 180 / kPi));
    line->SetActive(true);
}

void UIStageSlotGroup::Open(eSTAGE_TYPE type, int chapterNumber, SlotAction action) {
    Open();
    // The fields must be set before ResetData, which reads all three.
    stageType = type;
    chapter = chapterNumber;
    onClickSlot = std::move(action);
    ResetData();
}

void UIStageSlotGroup::OpenSample() {
    Open(eSTAGE_TYPE::defence, 1, {});
}

void UIStageSlotGroup::ResetData() {
    const auto& stages = TableMgr::Instance()->stageTable->GetRecordList(stageType, chapter);
    for (size_t i = 0; i < stageList.size(); ++i) {
        stageList[i]->clickSlotAction = onClickSlot;
        // Spare nodes are closed: with 10 markers and 8 stages, the last two disappear.
        if (i < stages.size())
            stageList[i]->Open(stages[i]);
        else
            stageList[i]->Close();
    }
}

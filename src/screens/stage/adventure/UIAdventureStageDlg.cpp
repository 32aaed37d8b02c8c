/*
 * Ties the choice of difficulty to the chapter map. The drop-down's entry is the source of the
 * difficulty: getStageType reads it each time, so the entry has to be selected before a chapter is
 * opened. When the entry changes, GetCheckRecord either shows the new map or returns the stage
 * that blocks it. In that case the entry goes back to m_stageTypeIdx, the last one accepted.
 */
#include "screens/stage/adventure/UIAdventureStageDlg.h"

#include "screens/stage/adventure/UIAdventureDlg.h"
#include "screens/stage/adventure/UIAdventureWorldDlg.h"
#include "screens/stage/adventure/UIChapterMap.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"
#include "ui/widgets/UIDrop.h"

namespace {
constexpr int32_t kTextClearFirst = 1246;
/// The entries of the drop-down.
constexpr eSTAGE_TYPE kDifficulties[] = {eSTAGE_TYPE::easy, eSTAGE_TYPE::normal, eSTAGE_TYPE::hard,
                                         eSTAGE_TYPE::veryhard};

const Registered<UIAdventureStageDlg> registered;

eSTAGE_TYPE TypeOfEntry(int index) {
    // An entry outside 0 to 3 is logged and treated as easy, so callers need no check of their
    // own.
    if (index >= 0 && index < std::ssize(kDifficulties)) return kDifficulties[index];
    Log::Error(Format("nocode : {0}", index));
    return eSTAGE_TYPE::easy;
}

/// Returns -1 for a type that is no difficulty.
int EntryOfType(eSTAGE_TYPE type) {
    // The distance from the start of the array is the entry, so hard gives 2.
    const auto* found = std::ranges::find(kDifficulties, type);
    return found == std::end(kDifficulties) ? -1 : static_cast<int>(found - kDifficulties);
}
}  // namespace

void UIAdventureStageDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("btnWorld", btnWorld)("dropType", dropType)("chapterMap", chapterMap);
}

void UIAdventureStageDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnWorld, [this] { OnClick_World(); });
    dropType->chagneEvent = [this](int index) { OnChange_StageType(index); };
    chapterMap->clickStage = [this](const StageRecord* stage) { OnClick_Slot(stage); };
}

void UIAdventureStageDlg::Open() {
    if (const StageRecord* record = FindOpeningRecord()) return Open(record);
    // Without a stage to open on, the page falls back to the first entry and chapter 1.
    dropType->SetSelect(0, false);
    Open(1);
}

void UIAdventureStageDlg::Open(const StageRecord* record) {
    if (!record) return;
    dropType->SetSelect(EntryOfType(record->stageType), true);
    dropType->ShowDropItem(false);
    Open(record->chapter);
}

void UIAdventureStageDlg::Open(int chapter) {
    UIDialog::Open();
    // Remembers the entry whose map is about to be shown, so that a refused change can return to
    // it.
    m_stageTypeIdx = dropType->getSelect();
    chapterMap->Show(getStageType(), chapter);
}

void UIAdventureStageDlg::ResetData() {
    chapterMap->ResetData();
}

int UIAdventureStageDlg::getGroup() const {
    return chapterMap->getGroup();
}

eSTAGE_TYPE UIAdventureStageDlg::getStageType() const {
    return TypeOfEntry(dropType->getSelect());
}

/// The next stage of the easiest open difficulty that is not at the end of a chapter, else of the hardest.
const StageRecord* UIAdventureStageDlg::FindOpeningRecord() const {
    SaveData_Stage* progress = SaveData_Stage::Instance();
    const StageRecord* found = nullptr;
    for (int i = 0; i < std::ssize(dropType->dropItemList); ++i) {
        const StageRecord* next = progress->GetCurStage(TypeOfEntry(i));
        if (!progress->IsEnableStage(next) || !progress->IsClearStage(next->condition)) continue;
        // Keeps this stage as a fallback while harder entries are tried. If easy's next stage ends
        // a chapter and normal's does not, normal wins; if normal is locked, easy's stage stays.
        found = next;
        if (!TableMgr::Instance()->stageTable->IsLastGroupStage(next)) break;
    }
    return found;
}

// Does more than check: unless the difficulty is locked, it also builds the map. Null means that
// nothing blocks the entry, or that there is no first chapter or key stage to go by, in which case
// the map stays as it is.
const StageRecord* UIAdventureStageDlg::GetCheckRecord(int index) {
    const StageTable& table = *TableMgr::Instance()->stageTable;
    SaveData_Stage* progress = SaveData_Stage::Instance();
    const eSTAGE_TYPE type = TypeOfEntry(index);
    const StageType* stages = table.GetStageType(type);
    const StageType::StageGroup* firstChapter = stages ? stages->GetStageGroup(type, 1) : nullptr;
    const StageRecord* first = firstChapter ? firstChapter->m_FirstRecord : nullptr;
    if (!first) return nullptr;

    const StageRecord* next = progress->GetCurStage(type);
    // The key is the stage that the first stage of chapter 1 depends on. If that one has no
    // condition, the player's next stage stands in.
    const StageRecord* key = first->condition > 0 ? table.GetRecord(first->condition) : next;
    if (!key) return nullptr;

    const StageRecord* shown = progress->GetClearStage(type);
    // One cleared stage is enough to count the difficulty as open; the condition matters only when
    // there is none.
    if (!shown && next && !progress->IsClearStage(next->condition)) return key;
    if (!shown) shown = next;
    if (shown) chapterMap->Show(type, shown->chapter);
    return nullptr;
}

void UIAdventureStageDlg::OnClick_World() {
    // The picker reads the difficulty from this page's drop-down as it opens.
    adventurDlg->worldDlg->Open();
    dropType->ShowDropItem(false);
}

void UIAdventureStageDlg::OnChange_StageType(int index) {
    // Before the first chapter is shown there is no map to switch, so changes are ignored.
    if (getGroup() <= 0) return;
    if (const StageRecord* key = GetCheckRecord(index)) {
        UIPopup::Instance()->OpenMsg_Ok(Format(
            GetText(kTextClearFirst), Manager::GetStageType_Str(key->stageType), key->chapter, key->stage));
        // GetCheckRecord returned before touching the map, so restoring the entry is enough to
        // make both agree again.
        dropType->SetSelect(m_stageTypeIdx, false);
        return;
    }
    m_stageTypeIdx = dropType->getSelect();
    ResetData();
}

void UIAdventureStageDlg::OnClick_Slot(const StageRecord* stage) {
    adventurDlg->LeaveForStage(stage, Reopen<UIAdventureDlg>(stage));
}

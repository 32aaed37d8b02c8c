/*
 * Gives the cut scene records their archive keys, runs the camera move that comes before a page,
 * and edits the record list by position. The Fields methods nest: a record hands over its pages,
 * and a page its contents, events and camera move. MoveCam starts a move and keeps the callback;
 * UpdateLogic must then be called repeatedly, since it is what notices the arrival and fires the
 * callback. The two editing methods change a copy of the list and hand it back whole.
 */
#include "tables/text/CutSceneTable.h"

#include "core/Manager.h"
#include "core/camera/CameraControl_Turn_2D.h"
#include "engine/gfx/Camera.h"
#include "tables/base/JsonTableBody.h"

template class TTableBase<CutSceneRecord>;
template class TJsonTable<CutSceneRecord>;

namespace {
CameraControl_Turn_2D* TurnCamera() {
    return Manager::Ask(&Manager::GetCamControl<CameraControl_Turn_2D>);
}
}  // namespace

void CutScenePageContentEvent::Fields(Archive& a) {
    a("eventType", eventType)("time", time)("applyData", applyData)("applySpeed", applySpeed);
}

void CutScenePageContent::Fields(Archive& a) {
    a("startTime", startTime)("path", path)("iconPath", iconPath)("talk", talk)("nameIdx", nameIdx);
    a("renderIndex", renderIndex)("showDest", showDest)("isShowTamerNamae", isShowTamerNamae);
    a("eventList", eventList);
}

void CutScenePageEvent::Fields(Archive& a) {
    a("path", path)("eventType", eventType)("stageType", stageType)("strValue", strValue)("intValue",
                                                                                          intValue);
    a("targetPath", targetPath)("isResObjActive", isResObjActive)("isEvent", isEvent)("isFirstUI", isFirstUI);
    a("isGetChild", isGetChild)("childIdx", childIdx)("isCustomScale", isCustomScale);
    a("width", width)("hieght", hieght);
}

void CutSceneMoveCam::Fields(Archive& a) {
    a("IsCameraMove", IsCameraMove)("MovePos", MovePos)("Duration", Duration);
}

void CutSceneMoveCam::MoveCam(std::function<void()> finishAction) {
    CameraControl_Turn_2D* camera = TurnCamera();
    // A move needs the flag in the data, a camera control of this kind and a main camera, whose
    // size is read below. If one is missing, the callback runs at once.
    m_isMoving = IsCameraMove && camera && Camera::Main();
    if (m_isMoving) {
        m_finishAction = std::move(finishAction);
        camera->SetTargetMove(Camera::Main()->OrthographicSize(), MovePos, Duration);
    } else if (finishAction) {
        finishAction();
    }
}

void CutSceneMoveCam::UpdateLogic() {
    CameraControl_Turn_2D* camera = TurnCamera();
    // If the camera control is gone, the wait ends as well, so the callback still runs.
    if (IsFinish() || (camera && camera->getCamMoveState() == CameraControl_Turn_2D::eMOVE_STATE::move))
        return;
    m_isMoving = false;
    // The callback is taken out of the member before it is called, so one that starts another move
    // does not have its new callback wiped afterwards.
    if (m_finishAction) std::exchange(m_finishAction, nullptr)();
}

void CutScenePage::Fields(Archive& a) {
    a("playCount", playCount)("changeType", changeType)("pauseState", pauseState)("lifeTime", lifeTime);
    a("isFadeIn", isFadeIn)("isFadeOut", isFadeOut)("hideContent", hideContent);
    a("contentList", contentList)("eventList", eventList)("moveCam", moveCam);
}

void CutSceneRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("pageList", pageList);
}

void CutSceneTable::InsertRecord(int32_t insertIdx, int32_t index) {
    std::vector<CutSceneRecord> records = CopyRecords();
    // A position equal to the size is allowed and appends.
    if (insertIdx < 0 || insertIdx > static_cast<int32_t>(records.size())) return;
    // With indexes 1, 2, 3 and `insertIdx` 1, the last two become 3 and 4, which leaves 2 free for
    // the new record.
    for (size_t i = insertIdx; i < records.size(); ++i) ++records[i].index;
    records.emplace(records.begin() + insertIdx)->index = index;
    m_recordList.SetRecordList(std::move(records));
}

void CutSceneTable::DeleteRecord(int32_t position) {
    std::vector<CutSceneRecord> records = CopyRecords();
    if (position < 0 || position >= static_cast<int32_t>(records.size())) return;
    records.erase(records.begin() + position);
    // Position alone decides the new indexes: removing the second of 1, 2, 3 leaves 1 and 2.
    for (size_t i = 0; i < records.size(); ++i) records[i].index = static_cast<int32_t>(i) + 1;
    m_recordList.SetRecordList(std::move(records));
}

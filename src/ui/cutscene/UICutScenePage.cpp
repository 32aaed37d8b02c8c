/*
 * Plays one page of a cut scene. Opening copies the page record, queues its contents in render
 * order and starts the camera move, whose callback ResetData creates the first contents and the
 * events. After the move, UpdateLogic advances the page time, creates the contents that are due,
 * updates what is on show and asks the dialog for the next page once IsOver agrees. Pages that
 * wait for a battle normally end through Event_CutScenePage instead. The queued contents and the
 * events point into m_page, so its lists must stay unchanged while the page is open.
 */
#include "ui/cutscene/UICutScenePage.h"

#include "core/SceneLogic.h"
#include "ui/Screen.h"
#include "ui/cutscene/UICutSceneContent.h"
#include "ui/cutscene/UICutSceneDlg.h"
#include "ui/cutscene/UICutScenePageEvent.h"

using eCHANGE_TYPE = CutScenePage::eCHANGE_TYPE;

namespace {
const Registered<UICutScenePage> registered;

/// Once a battle is over, a page would wait for its events for ever.
bool WaitsForEndedBattle(eCHANGE_TYPE type) {
    using enum CutScenePage::eCHANGE_TYPE;
    const SceneLogic* battle = Manager::Instance()->GetSceneLogic();
    // Outside a battle there is no scene logic, so the answer is false and the page keeps waiting.
    return battle && battle->getFsm()->curState == ePLAY_STATE::result &&
           (type == atkReady || type == atkEnd || type == turnEnd || type == evolEnd ||
            type == battleEvolEnd);
}
}  // namespace

void UICutScenePage::Widgets(Binder& bind) {
    bind("attachContent", attachContent);
}

void UICutScenePage::Open(UICutSceneDlg* dialog, const CutScenePage& page) {
    Open();
    cutSceneDlg = dialog;
    m_page = page;
    m_time = 0;
    m_playTurnEndCnt = 0;
    m_contentList.clear();
    // The pointers are taken from the page's own copy, not from the argument, which may not
    // outlive this call.
    for (const CutScenePageContent& content : m_page.contentList) m_contentList.push_back(&content);
    // Contents that fall due in the same frame are created in this order; equal indexes keep the
    // order of the table.
    std::ranges::stable_sort(m_contentList, {}, &CutScenePageContent::renderIndex);
    m_page.SetCamMove([this] { ResetData(); });
    if (dialog) dialog->ShowContent(!m_page.hideContent);
}

void UICutScenePage::OpenSample() {
    // Without a dialog the page plays, but UpdateLogic never moves it on.
    Open(nullptr, TableMgr::Instance()->storyTable->GetRecord(1)->pageList.front());
}

void UICutScenePage::ResetData() {
    UpdateCreateContent(0);
    for (const CutScenePageEvent& record : m_page.eventList) CreateEvent(record);
}

void UICutScenePage::CreateEvent(const CutScenePageEvent& record) {
    auto* event = ResUtil::CreateUI<UICutScenePageEvent>(record.path, attachContent);
    if (!event) return;
    // The event keeps a pointer to the record, which therefore has to be the one inside m_page.
    event->Open(this, record);
    event->getRectTr()->SetAnchoredPosition({});
    m_pageEventList.push_back(event);
}

void UICutScenePage::UpdateCreateContent(float time) {
    m_time = time;
    // The list is emptied first and refilled with what is still to come, so no content is created
    // twice. With start times 0, 1 and 2, a call at 1.5 handles the first two and keeps the third.
    // A record without a path is simply dropped.
    for (const CutScenePageContent* record : std::exchange(m_contentList, {})) {
        if (time < record->startTime) {
            m_contentList.push_back(record);
        } else if (!record->path.empty()) {
            auto* content = ResUtil::CreateUI<UICutSceneContent>(record->path, attachContent);
            // The record has already left the list, so a failed creation is not tried again.
            if (!content) continue;
            content->Open(this, *record);
            m_uiContentList.push_back(content);
        }
    }
}

void UICutScenePage::UpdateLogic() {
    // The page time stands still during the camera move, so start times and lifeTime count from
    // its end.
    if (!m_page.moveCam.IsFinish()) return m_page.UpdateLogic();
    UpdateCreateContent(m_time + Time::Delta());
    UpdateContent();
    // An update may end the page, so size and references are read anew on each pass and IsAlive is
    // asked afterwards.
    for (size_t i = 0; i < m_pageEventList.size(); ++i)
        if (m_pageEventList[i]) m_pageEventList[i]->UpdateLogic();
    // Ending the page in every frame of its fade would start that fade anew for ever.
    if (IsAlive() && cutSceneDlg && cutSceneDlg->getState() == UICutSceneDlg::eSTATE::idle && IsOver())
        cutSceneDlg->NextPage();
}

void UICutScenePage::UpdateContent() {
    for (UICutSceneContent* content : m_uiContentList) {
        if (!content) continue;
        content->UpdateLogic();
        if (!content->isOpen()) content->Object()->Destroy();
    }
    // Erasing inside the loop would invalidate its iterators, so empty references go here.
    std::erase_if(m_uiContentList, [](const Ref<UICutSceneContent>& content) { return !content; });
}

bool UICutScenePage::IsOver() const {
    if (m_page.changeType == eCHANGE_TYPE::time) return m_time >= m_page.lifeTime;
    // Battle pages are ended by events; polling them matters only when the battle has reached its
    // result.
    if (m_page.changeType != eCHANGE_TYPE::gachaClose) return WaitsForEndedBattle(m_page.changeType);
    // The pool lists a closed dialog until it has updated the cut scene once more.
    UIPopup* popup = UIPopup::Instance();
    UIDialog* draw = popup ? popup->GetOpenedDlg("UI/Shop/UITutorialGachaSendDlg") : nullptr;
    // A dialog that is not listed gives false, so the page also waits for it to be opened in the
    // first place.
    return draw && !draw->isOpen();
}

// Battles

void UICutScenePage::Event_CutScenePage(eTUTO_BATTLE_STATE state) {
    auto endOn = [this](eCHANGE_TYPE type) {
        if (m_page.changeType == type) cutSceneDlg->NextPage();
    };
    switch (state) {
        case eTUTO_BATTLE_STATE::atkReady:
            return endOn(eCHANGE_TYPE::atkReady);
        case eTUTO_BATTLE_STATE::atkEnd:
            return CountAttack();
        case eTUTO_BATTLE_STATE::turnEnd:
            return endOn(eCHANGE_TYPE::turnEnd);
        case eTUTO_BATTLE_STATE::evolEnd:
            return endOn(eCHANGE_TYPE::evolEnd);
        case eTUTO_BATTLE_STATE::battleEvolEnd:
            return endOn(eCHANGE_TYPE::battleEvolEnd);
        case eTUTO_BATTLE_STATE::readyEnd_def:
            return endOn(eCHANGE_TYPE::readyEnd_def);
        case eTUTO_BATTLE_STATE::battleEnd:
            // No further attack or turn will come, so both kinds of page end here, whatever
            // playCount still asks for.
            if (m_page.changeType != eCHANGE_TYPE::atkEnd && m_page.changeType != eCHANGE_TYPE::turnEnd)
                return;
            cutSceneDlg->SetSortLast();  // above the result, which has just opened
            return cutSceneDlg->NextPage();
    }
}

void UICutScenePage::CountAttack() {
    if (m_page.changeType != eCHANGE_TYPE::atkEnd) return;
    Log::Info("Turn End");
    // With playCount 3 the first two attacks return here and the third ends the page; 0 and 1 both
    // end it at the first.
    if (++m_playTurnEndCnt < m_page.playCount) return;
    // Reset before NextPage, because that call destroys this page and no member may be touched
    // after it.
    m_playTurnEndCnt = 0;
    cutSceneDlg->NextPage();
}

/*
 * Plays a script by queueing its pages and showing them one at a time. NextPage ends a page,
 * either directly or behind a fade, and PopPage then takes the next one from the queue or closes
 * the dialog when none is left. UpdateLogic passes the frame on to the fade and the current page.
 * The queue holds addresses into the record, so the record must stay alive while the script plays.
 */
#include "ui/cutscene/UICutSceneDlg.h"

#include "startup/platform/AnalyticsBase.h"
#include "tables/text/CutSceneTable.h"
#include "ui/Screen.h"
#include "ui/base/UIFade.h"
#include "ui/cutscene/UICutScenePage.h"
#include "ui/dialogs/UIMsgBoxDlg.h"

namespace {
constexpr float kCoverTime = 0.8f, kUncoverTime = 2;

const Registered<UICutSceneDlg> registered;

/// A cut scene takes every press, and may itself be waiting for the answer to a message behind it.
void UncoverMessages(const SceneObject& cutScene) {
    // The index advances only past a child that stays, because moving one to the end shifts the
    // next into its place. With a message at 0 and the cut scene at 1, the message moves last, the
    // cut scene drops to 0 and the loop ends.
    for (int i = 0; i < cutScene.SiblingIndex();) {
        SceneObject* behind = cutScene.Parent()->Child(i);
        if (UIDialog::IsOpen(behind->Get<UIMsgBoxDlg>()))
            behind->MoveToLast();
        else
            ++i;
    }
}
}  // namespace

void UICutSceneDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("attachPage", attachPage)("btnNext", btnNext)("fade", fade)("content", content);
    bind.Maybe("nextMark", m_nextMark);
}

void UICutSceneDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(
        btnNext, [this] { OnClick_Next(); }, false);
}

void UICutSceneDlg::Open(const CutSceneRecord* record) {
    if (!isOpen()) {  // nothing of the script before may show
        DestroyPage();
        fade->Close();
    }
    Open();
    if (!record) return;
    m_record = record;
    m_pageList = {};
    for (const CutScenePage& page : record->pageList) m_pageList.push(&page);
    // If the dialog was already open, the old script's page is still current, and its isFadeIn
    // decides whether the new script starts behind a fade.
    NextPage();
}

void UICutSceneDlg::OpenSample() {
    Open(TableMgr::Instance()->cutsceneTable->GetRecord(1));
}

void UICutSceneDlg::UpdateLogic() {
    fade->UpdateLogic();
    if (curPage) curPage->UpdateLogic();
    UncoverMessages(*Object());
}

// Pages

void UICutSceneDlg::NextPage() {
    if (!isOpen()) return;
    // The flag belongs to the page being left, not to the one that follows.
    if (!curPage || !curPage->getPageData().isFadeIn) return PopPage();
    m_state = eSTATE::fade;
    SetImgActive(btnNext, false);  // each further tap would start the fade anew
    fade->FadeIn([this] { PopPage(); }, kCoverTime);
}

void UICutSceneDlg::PopPage() {
    m_state = eSTATE::idle;
    // A script without pages gets here at once, so it is reported as played and the dialog closes.
    if (m_pageList.empty()) {
        if (m_record) AnalyticsBase::Instance()->SetTutorial(m_record->index);
        return Close();
    }
    const CutScenePage* page = m_pageList.front();
    m_pageList.pop();
    SetPage(*page);
}

void UICutSceneDlg::SetPage(const CutScenePage& page) {
    DestroyPage();
    curPage = ResUtil::CreateUI<UICutScenePage>("UI/CutScene/UICutScenePage", attachPage, true);
    if (!curPage) return Close();
    curPage->Open(this, page);

    using enum CutScenePage::ePAUSE_STATE;
    // Any other pause state leaves the game as it is, so a pause lasts over later pages until one
    // says play.
    if (page.pauseState == pause || page.pauseState == play)
        Manager::Instance()->SetPause(page.pauseState == pause, true);
    if (page.isFadeOut) fade->FadeOut([this] { fade->Close(); }, kUncoverTime);
}

void UICutSceneDlg::DestroyPage() {
    if (curPage) curPage->Object()->Destroy();
}

void UICutSceneDlg::ShowContent(bool show) {
    SetImgActive(content, show);
    SetImgActive(btnNext, show || WaitsForClick());
    SetImgActive(m_nextMark, WaitsForClick());
}

bool UICutSceneDlg::WaitsForClick() const {
    return curPage && curPage->getPageData().changeType == CutScenePage::eCHANGE_TYPE::click;
}

void UICutSceneDlg::Event_Tuto(eTUTO_BATTLE_STATE state) {
    if (curPage && isOpen()) curPage->Event_CutScenePage(state);
}

void UICutSceneDlg::OnClick_Next() {
    // The button can be active on a page that does not wait for a click, since ShowContent turns
    // it on with the frame. Such a press is swallowed without a sound.
    if (!WaitsForClick()) return;
    NextPage();
    SoundMgr::Instance()->PlayBtn();
}

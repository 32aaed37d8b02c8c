#include "ui/cutscene/UICutScenePageEvent.h"

#include "ui/Screen.h"
#include "ui/cutscene/UICutSceneDlg.h"
#include "ui/cutscene/UICutScenePage.h"

static const Registered<UICutScenePageEvent> registered;

void UICutScenePageEvent::Widgets(Binder& bind) {
    bind("btnClick", btnClick);
}

void UICutScenePageEvent::OnCreate() {
    SetBtn(btnClick, [this] { OnClick_Evnet(); });
}

void UICutScenePageEvent::Open(UICutScenePage* page, const CutScenePageEvent& record) {
    Open();
    m_page = page;
    m_pageEvent = &record;
    if (!record.targetPath.empty()) Log::Missing("UICutScenePageEvent::CopyBut");
}

void UICutScenePageEvent::OnClick_Evnet() {
    if (!m_page || m_pageEvent->eventType == CutScenePageEvent::eEVENT::none) return;
    if (m_pageEvent->isEvent) Log::Missing("UICutScenePageEvent : " + EnumName(m_pageEvent->eventType));
    m_page->cutSceneDlg->NextPage();
}

#pragma once
#include "ui/base/UIBase.h"

class UICutScenePage;
struct CutScenePageEvent;

/// What the player presses on a tutorial page. The page creates it, updates it and destroys it.
class UICutScenePageEvent : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIBase::Open;
    virtual void Open(UICutScenePage* page, const CutScenePageEvent& record);

    Ref<Button> btnClick;

private:
    void OnClick_Evnet();

    Ref<UICutScenePage> m_page;
    const CutScenePageEvent* m_pageEvent = nullptr;  ///< lives as long as the page
};

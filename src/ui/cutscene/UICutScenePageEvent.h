#pragma once
#include "ui/base/UIBase.h"

class UICutScenePage;
struct CutScenePageEvent;

/// What the player presses on a tutorial page: a highlighted copy of a control of the screen below or,
/// without one, the whole page. The page creates it, updates it and destroys it.
class UICutScenePageEvent : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIBase::Open;
    virtual void Open(UICutScenePage* page, const CutScenePageEvent& record);
    void OpenSample() override { Open(); }
    void UpdateLogic() override;
    /// Runs the real control's click and the event's action, and ends the page.
    void OnClick_Evnet();

    /// Returns null if the event has no target, or the screen does not have it.
    SceneObject* getCopy() const { return m_copyObj; }

    Ref<Button> btnClick;

private:
    void CopyBut(SceneObject& found);
    /// Lays the copy and its highlight over the real control, which may still be moving.
    void PlaceCopy();
    void PlacePointer();
    void SetQuickSlot();
    void SetDefEntitySlot();
    /// The action, followed by the end of the page.
    std::function<void()> ThenNextPage(std::function<void()> action) const;

    Ref<SceneObject> attachBtn;
    Ref<Rect> effect, pointer;
    Ref<SceneObject> tapAnywhere;  ///< holds `btnClick`, and gives way to a copy that can be pressed
    Ref<UICutScenePage> m_page;
    const CutScenePageEvent* m_pageEvent = nullptr;  ///< lives as long as the page
    Ref<SceneObject> m_resObj, m_copyObj;            ///< the real control and its copy
    Ref<Button> m_resBtn;
    Ref<UIBase> m_copySlot;  ///< a copied battle slot, which the battle's screen does not update
};

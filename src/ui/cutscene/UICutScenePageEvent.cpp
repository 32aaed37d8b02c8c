/*
 * Lays a pressable copy of a control over the real one and turns a press into the end of the
 * tutorial page. Open looks the target up in the scene, CopyBut copies it and wires its button,
 * and two further steps fill the copy if it is a battle slot. UpdateLogic lays the copy over the
 * control again in each update. A press goes to OnClick_Evnet, which can run the real button's
 * click and the event's action before it asks the dialog for the next page; moving a copied slot
 * up ends the page too.
 */
#include "ui/cutscene/UICutScenePageEvent.h"

#include "engine/core/Scene.h"
#include "screens/battle/hud/UIQuickSlot.h"
#include "screens/battle/lane/UIEntityDefSlot.h"
#include "ui/Screen.h"
#include "ui/cutscene/TutorialActions.h"
#include "ui/cutscene/UICutSceneDlg.h"
#include "ui/cutscene/UICutScenePage.h"
#include "ui/widgets/UIActiveButton.h"

namespace {
const Registered<UICutScenePageEvent> registered;

/// How large a unit of the object is in the world.
float WorldScale(const SceneObject& object) {
    // Multiplies the x scales up to the root: 0.5 under a parent of 2 gives 1. Only x is read, so
    // scales are taken to be uniform.
    return object.LocalScale().x * (object.Parent() ? WorldScale(*object.Parent()) : 1);
}

/// Makes a rectangle of that size look as large as `model` does, and puts it at the same place.
void LayOver(Rect& rect, const Rect& model, Vec2 size) {
    SceneObject& object = *rect.Object();
    rect.SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    rect.SetPivot(model.Pivot());
    rect.SetSize(size);
    // Dividing by the parent's scale cancels it out: a model at 0.5 under a parent at 2 needs a
    // local 0.25. The rectangle must have a parent whose scale is not zero.
    object.SetLocalScale(WorldScale(*model.Object()) / WorldScale(*object.Parent()));
    object.SetPosition(model.Object()->Position());
}
}  // namespace

void UICutScenePageEvent::Widgets(Binder& bind) {
    bind("btnClick", btnClick).Maybe("tapAnywhere", tapAnywhere);
    bind.Maybe("attachBtn", attachBtn).Maybe("effect", effect).Maybe("pointer", pointer);
}

void UICutScenePageEvent::OnCreate() {
    SetBtn(btnClick, [this] { OnClick_Evnet(); });
}

void UICutScenePageEvent::Open(UICutScenePage* page, const CutScenePageEvent& record) {
    Open();
    m_page = page;
    m_pageEvent = &record;
    // Cleared first, so that an event without a target, or with a missing one, does not keep the
    // control of an earlier opening.
    m_resObj = m_copyObj = nullptr;
    m_resBtn = nullptr;
    m_copySlot = nullptr;
    if (record.targetPath.empty()) return;

    SceneObject* found = Scene::FindControl(record.targetPath);
    if (!found) return Log::Warning("the tutorial's target is missing : " + record.targetPath);
    CopyBut(*found);
    // CopyBut leaves the copy null when it fails, and the two slot steps use it unchecked.
    if (!m_copyObj) return;
    SetQuickSlot();
    SetDefEntitySlot();
}

void UICutScenePageEvent::CopyBut(SceneObject& found) {
    if (!attachBtn) return Log::Error("null == attachBtn");
    const int32_t child = m_pageEvent->childIdx;
    // With three children the indexes 0 to 2 pass, while -1 and 3 are logged and nothing is
    // copied. Without isGetChild the index is ignored.
    if (m_pageEvent->isGetChild && (child < 0 || child >= found.ChildCount()))
        return Log::Error(Format("index Over child count : index {0}", child));

    m_resObj = m_pageEvent->isGetChild ? found.Child(child) : &found;
    m_resBtn = m_resObj->GetInTree<Button>();
    m_copyObj = m_resObj->Copy(attachBtn);
    if (!m_copyObj) return;
    // A control that is hidden at this moment gets no highlight.
    SetImgActive(effect, m_copyObj->IsActive());
    PlaceCopy();
    // A copy without a button leaves tapAnywhere as it is.
    if (auto* button = m_copyObj->GetInTree<Button>()) {
        button->AddListener(Guard([this] { OnClick_Evnet(); }));
        // The copy can be pressed even if the real button is disabled just now.
        button->SetInteractable(true);
        SetImgActive(tapAnywhere, !button->IsShown());
    }
    // Comes after the copying, so that copy and highlight take over the control's earlier active
    // state. OnClick_Evnet shows the control again.
    if (m_pageEvent->isResObjActive) m_resObj->SetActive(false);
}

void UICutScenePageEvent::PlaceCopy() {
    // If the real control has gone, the copy stays where it was last laid.
    const Rect* real = m_resObj && m_copyObj ? m_resObj->GetRect() : nullptr;
    if (!real) return;
    const Vec2 custom{static_cast<float>(m_pageEvent->width), static_cast<float>(m_pageEvent->hieght)};
    // A custom size is in the real control's own units, since LayOver gives the rectangle the same
    // world scale.
    const Vec2 size = m_pageEvent->isCustomScale ? custom : real->Size();
    LayOver(*m_copyObj->GetRect(), *real, size);
    if (effect) LayOver(*effect, *real, size);
    if (effect && pointer) PlacePointer();
}

/// The hand comes from the middle of the screen, where there is room for it.
void UICutScenePageEvent::PlacePointer() {
    // A highlight at y -200 with this object at 0 takes the anchor 0.9 and a half turn; at the
    // same height or higher it takes 0.1 and no turn.
    const bool isFromAbove = effect->Object()->Position().y < Object()->Position().y;
    const Vec2 edge{0.5f, isFromAbove ? 0.9f : 0.1f};
    pointer->SetAnchors(edge, edge);
    pointer->Object()->SetLocalRotation(Quat::AboutZ(isFromAbove ? 180 : 0));
}

void UICutScenePageEvent::SetQuickSlot() {
    auto *real = m_resObj->Get<UIQuickSlot>(), *copy = m_copyObj->Get<UIQuickSlot>();
    if (!real || !copy) return;
    copy->Open(real->getPosIdx());
    // Wraps the action the copy itself has after Open, whereas SetDefEntitySlot wraps that of the
    // real slot.
    copy->m_activeButton->onMoveUpAction = ThenNextPage(copy->m_activeButton->onMoveUpAction);
    m_copySlot = copy;
}

void UICutScenePageEvent::SetDefEntitySlot() {
    auto *real = m_resObj->Get<UIEntityDefSlot>(), *copy = m_copyObj->Get<UIEntityDefSlot>();
    if (!real || !copy) return;
    copy->Open(real->getSaveData());
    // Using the copy has to do what the real slot does, so it borrows that slot's actions; moving
    // up then ends the page as well.
    copy->clickSlotAction = real->clickSlotAction;
    copy->m_activeButton->onMoveUpAction = ThenNextPage(real->m_activeButton->onMoveUpAction);
    m_copySlot = copy;
}

std::function<void()> UICutScenePageEvent::ThenNextPage(std::function<void()> action) const {
    // Captures the dialog instead of this, because the action may destroy the page and this event
    // before NextPage is due.
    return [action = std::move(action), dialog = m_page->cutSceneDlg] {
        if (action) action();
        if (dialog) dialog->NextPage();
    };
}

void UICutScenePageEvent::UpdateLogic() {
    PlaceCopy();
    if (m_copySlot) m_copySlot->UpdateLogic();
}

void UICutScenePageEvent::OnClick_Evnet() {
    // An event of type none ignores presses, so the page has to end in another way.
    if (!m_page || !m_page->cutSceneDlg || m_pageEvent->eventType == CutScenePageEvent::eEVENT::none) return;
    // An action may start another script, which destroys this page.
    const CutScenePageEvent event = *m_pageEvent;
    // Once the click or the action has run, only these locals may be used, and both references are
    // checked again.
    const Ref<UICutSceneDlg> dialog = m_page->cutSceneDlg;
    const Ref<SceneObject> control = m_resObj;
    if (event.isEvent) {
        const int32_t step = dialog->getRecord() ? dialog->getRecord()->index : 0;
        if (m_resBtn && TutorialActions::RunsOwnClick(event)) m_resBtn->Invoke();
        TutorialActions::Run(event, step);
    }
    // Done before the dialog is checked, so that the real control comes back even if the action
    // has removed the dialog.
    if (event.isResObjActive && control) control->SetActive(true);
    if (!dialog) return;
    if (event.isFirstUI) dialog->SetSortLast();
    dialog->NextPage();
}

/*
 * Gives floating panels a common life: Open parks the panel out of view, and SetPos then brings it
 * to its place plus the offset.
 */
#include "ui/panels/UIPanelBase.h"

#include "engine/anim/Animation.h"
#include "engine/res/Binder.h"
#include "engine/ui/Rect.h"

void UIPanelBase::Widgets(Binder& bind) {
    bind.Maybe("content", content);
}

void UIPanelBase::OnCreate() {
    m_rectTrans = Object()->GetRect();
}

void UIPanelBase::Open() {
    constexpr Vec3 kOutOfView{100000, 0, 0};
    // Opening an open panel is not a new use. The test must come before UIComponent::Open changes
    // that state.
    if (!isOpen()) ++m_useNumber;
    UIComponent::Open();
    Object()->SetPosition(kOutOfView);
}

void UIPanelBase::OpenSample() {
    Open();
    SetPos({});
}

void UIPanelBase::SetPos(Vec3 pos) {
    if (m_rectTrans) m_rectTrans->SetAnchoredPosition((pos + m_localPos).Xy());
}

void UIPanelBase::ShowContent(bool isShow) {
    if (content && content->IsActive() != isShow) content->SetActive(isShow);
}

void UIPanelBase::PlayAni(Animation* ani, float speed) {
    if (!ani) return;
    ani->SetSpeed(speed);
    ani->Play();
}

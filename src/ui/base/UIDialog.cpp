/*
 * Opens and closes a dialog, with or without an animation, and handles its input, order,
 * navigation bar and wealth strip. Widgets collects the tweens of the dialog and its panels, and
 * OnCreate hooks the longest of them, whose end counts as the end of the animation. With the tween
 * kind, Close only starts the reverse play and OnFinished_Tween does the actual closing.
 */
#include "ui/base/UIDialog.h"

#include "base/ResUtil.h"
#include "engine/anim/Tween.h"
#include "engine/res/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Rect.h"
#include "screens/lobby/UILobbyScene.h"

namespace {
const Registered<UIDialog> registered;
}  // namespace

void UIDialog::Widgets(Binder& bind) {
    std::vector<Ref<SceneObject>> panels;
    bind("btnClose", btnClose)("panel", panels)("DisableNaviBar", DisableNaviBar)("tweenKind", tweenKind);
    bind("lobbyBars", lobbyBars);
    // The dialog's own object joins the panels, so that its tweens are collected too.
    panels.insert(panels.begin(), Object());
    tweeners.clear();
    for (SceneObject* panel : panels)
        for (const auto& component : panel->Components())
            if (auto* tween = dynamic_cast<Tween*>(component.get())) tweeners.push_back(tween);
}

void UIDialog::OnCreate() {
    for (const Ref<Button>& button : btnClose) SetBtn(button, [this] { OnClick_Close(); });
    // Of tweens lasting 0.2 and 0.5 seconds the second is hooked. One of length 0 is never chosen;
    // if there is no other, `m_hasEnd` stays false and Close acts at once instead of waiting for
    // an end.
    Tween* longest = nullptr;
    for (Tween* tween : tweeners)
        if (tween && tween->Duration() > (longest ? longest->Duration() : 0)) longest = tween;
    m_hasEnd = longest;
    if (longest) longest->finished.Add([this] { OnFinished_Tween(); });
}

void UIDialog::Open() {
    UIBase::Open();
    ShowNaviBar(false);
    // This must come before the tweens play, because the finished callback also fires after the
    // opening and would close the dialog if the flag were still set.
    m_isClose = false;
    // An earlier animated Close has left the input off.
    SetInput(true);
    SetSortLast();
    SetStretch();
    if (tweenKind == eTWEEN_KIND::normal)
        BeginTweener();
    else
        PlayTweener(false);
}

void UIDialog::Close() {
    if (tweenKind == eTWEEN_KIND::tween && m_hasEnd) {
        m_isClose = true;
        SetInput(false);  // a second tap must not act again
        PlayTweener(true);
    } else {
        UIBase::Close();
    }
    // The bar comes back as soon as closing starts, not when the reverse play ends.
    ShowNaviBar(true);
}

void UIDialog::BeginTweener() {
    for (Tween* tween : tweeners)
        if (tween) tween->Restart();
}

void UIDialog::PlayTweener(bool reverse) {
    for (Tween* tween : tweeners)
        if (tween) tween->Play(!reverse);
}

void UIDialog::OnFinished_Tween() {
    if (m_isClose) UIBase::Close();
}

void UIDialog::ShowNaviBar(bool show) {
    UILobbyScene* lobby = DisableNaviBar ? UILobbyScene::Instance() : nullptr;
    if (lobby) lobby->SetActiveNaviBar(show);
}

void UIDialog::SetInput(bool on) {
    auto* group = Get<CanvasGroup>();
    // A group is added only when input has to be blocked; without one there is nothing to switch
    // back on.
    if (!group && !on) group = Object()->Add<CanvasGroup>();
    if (group) group->SetInteractable(on);
}

void UIDialog::SetSortZ(float z) {
    Vec3 pos = Object()->LocalPosition();
    Object()->SetLocalPosition({pos.x, pos.y, z});
}

void UIDialog::SetStretch() {
    if (getRectTr()) getRectTr()->SetSizeDelta({});
}

void UIDialog::ShowWealth(bool show) {
    // The strip is created at the first showing and then kept. If that fails, the next showing
    // tries again.
    if (show && !m_wealthInfo) {
        SceneObject* strip = ResUtil::Create("UI/UIWealthInfo", Object());
        m_wealthInfo = strip ? strip->GetRect() : nullptr;
        if (!m_wealthInfo) return;
        m_wealthInfo->SetAnchoredPosition({});
        m_wealthInfo->SetSizeDelta({});
    }
    SetImgActive(m_wealthInfo, show);
}

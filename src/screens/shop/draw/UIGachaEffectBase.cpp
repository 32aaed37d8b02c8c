/*
 * Keeps the rewards and the close action that Open receives, and wraps one effect for derived
 * widgets to play. Close closes the base first and then runs the action.
 */
#include "screens/shop/draw/UIGachaEffectBase.h"

#include "core/effects/Effect.h"
#include "ui/Screen.h"
#include "ui/cells/UIRewardSlot.h"
#include "ui/displays/UIShowEntity.h"

// UIGachaEffectBase

void UIGachaEffectBase::Widgets(Binder& bind) {
    bind("drawing", GachaEffect);
}

void UIGachaEffectBase::Open(const std::vector<GachaRewardData>& rewards, std::function<void()> action) {
    UIBase::Open();
    gachaRewardList = rewards;
    closeAction = std::move(action);
}

void UIGachaEffectBase::Close() {
    UIBase::Close();
    // The member is emptied before the call, so a second Close runs nothing and the action may
    // open the widget again.
    if (auto action = std::exchange(closeAction, nullptr)) action();
}

bool UIGachaEffectBase::IsEffectPlay() const {
    return GachaEffect && !GachaEffect->IsStop();
}

void UIGachaEffectBase::PlayEffect(bool isLoop, const std::string& changeAniName) {
    GachaEffect->Open();
    changeAniName.empty() ? GachaEffect->Play(1.f, isLoop) : GachaEffect->Play(changeAniName, isLoop);
}

#pragma once
#include "tables/base/RewardData.h"
#include "ui/base/UIBase.h"

class Effect;

/// Base of the widgets that reveal the rewards of a draw. Its dialog updates it.
class UIGachaEffectBase : public UIBase {
public:
    void Widgets(Binder& bind) override;
    using UIBase::Open;
    virtual void Open(const std::vector<GachaRewardData>& rewards, std::function<void()> action);
    /// Runs the close action.
    void Close() override;
    virtual void Continue() {}
    virtual void Skip() {}

protected:
    bool IsEffectPlay() const;
    /// An empty name plays the effect's default animation.
    void PlayEffect(bool isLoop, const std::string& changeAniName);

    Ref<Effect> GachaEffect;
    std::vector<GachaRewardData> gachaRewardList;
    std::function<void()> closeAction;
};

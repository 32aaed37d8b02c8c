#pragma once
#include "ui/cells/UIEntitySlot_Damage.h"

class UIShowExp;

/// A creature on a result screen, with its damage, its experience and the mark of the best fighter.
class UIEntitySlot_Result : public UIEntitySlot_Damage {
public:
    void Widgets(Binder& bind) override;

    using UIEntitySlot_Damage::Open;
    void Open(const std::shared_ptr<EntitySaveData>& saveData, float damage, float maxDamage) override;
    /// Counts the experience up from the level and the fill that it had before the battle.
    virtual void Open(const std::shared_ptr<EntitySaveData>& saveData, float exp, int lastLv,
                      float barStartVal);
    virtual void Open(const PvpZibbetInfo& pvpInfo, float damage, float maxDamage);
    /// Without the experience bar.
    void Open(const std::shared_ptr<EntitySaveData>& saveData) override;

    void SetMpv(bool show) { SetImgActive(mvp, show); }
    /// The count-up is over.
    bool getisTweenStop() const;

    Ref<UIShowExp> showExp;
    Ref<SceneObject> mvp;
};

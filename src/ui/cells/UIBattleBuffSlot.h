#pragma once
#include "ui/lists/UISlot.h"

/// The moving sign of a buff over a creature. The cell closes itself when its figure has no such clip.
class UIBattleBuffSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    virtual void Open(const std::string& aniName);
    void OpenSample() override;

private:
    Ref<Skeleton> m_spine;
};

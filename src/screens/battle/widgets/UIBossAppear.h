#pragma once
#include "ui/base/UIComponent.h"

/// A banner that closes after its time, which stands still in a pause.
class UIBossAppear : public UIComponent {
public:
    void Widgets(Binder& bind) override;
    void Open() override;
    void UpdateLogic() override;

private:
    float displayTime = 2;
    float m_curTick = 0;
};

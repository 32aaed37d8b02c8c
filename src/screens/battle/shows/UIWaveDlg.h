#pragma once
#include "ui/base/UIDialog.h"

class Effect;

/// The warning before the last wave. It closes by itself.
class UIWaveDlg : public UIDialog {
public:
    void Widgets(Binder& bind) override;
    void Open() override;
    void UpdateLogic() override;

private:
    Ref<Effect> effect;
};

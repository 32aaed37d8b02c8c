#pragma once
#include "ui/base/UIDialog.h"

/// Plays an effect where the player touched. Several can play at once.
class UITuochEffectDlg : public UIDialog {
public:
    void Widgets(Binder& bind) override;
    void Open() override;
    void UpdateLogic() override;
    void OpenSample() override;

    Ref<Skeleton> effect;
};

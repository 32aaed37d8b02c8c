#pragma once
#include "ui/lists/UISlot.h"

/// A check box as the cell of a list. Its owner hears of a click before the state flips.
class UIToggleSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;

    using UISlot::Open;
    virtual void Open(bool isCheck);
    /// Opens it unchecked.
    virtual void Open(int idx);
    void OpenSample() override;
    void ResetData() override;
    void OnClick() override;

    bool isChecked = false;
    int index = 0;
    Ref<Image> imgCheck, imgUnCheck;
    Ref<Text> textDest;  ///< its owner writes it
};

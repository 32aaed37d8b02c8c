#pragma once
#include "ui/lists/UISlot.h"

/// A tab of a row that is made from data.
class UITabSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    void OpenSample() override { Open(IndexSlot, "UI/Kit/Star", "Tab " + std::to_string(IndexSlot + 1)); }
    using UISlot::Open;
    virtual void Open(int idx, const std::string& iconPath, const std::string& dest);

    Ref<Text> textDest;
    int index = 0;
};

#pragma once
#include "ui/lists/UISlot.h"

/// A row that holds only a text.
class UITextSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    virtual void Open(const std::string& text);
    void OpenSample() override;

    Ref<Text> TextContent;
};

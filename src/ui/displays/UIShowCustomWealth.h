#pragma once
#include "ui/base/UIBase.h"

struct ItemRecord;

/// An amount of any item that things are paid with. Its owner redraws it.
class UIShowCustomWealth : public UIBase {
public:
    void Widgets(Binder& bind) override;
    using UIBase::Open;
    virtual void Open(const ItemRecord* record, int64_t amount);
    /// Shows what the player has of that item.
    virtual void Open(int itemIdx);
    void OpenSample() override;

    Ref<Text> TextAmoun;
    Ref<Image> ImgWealth;
};

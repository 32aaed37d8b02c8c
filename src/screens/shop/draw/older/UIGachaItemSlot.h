#pragma once
#include "ui/lists/UISlot.h"

class UIImgSelect;
struct EntityRecord;
struct ItemRecord;

/// An item or a creature that a draw can give, with its grade.
class UIGachaItemSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    void Open(const ItemRecord* record);
    void Open(const EntityRecord* record);
    void OpenSample() override;

private:
    Ref<Image> imgAttri;
    Ref<UIImgSelect> grade;
};

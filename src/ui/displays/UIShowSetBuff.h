#pragma once
#include <memory>

#include "ui/base/UIBase.h"

class ItemSaveData;
struct ItemRecord;
struct SetRecord;

/// The two bonuses of an item's equipment set.
class UIShowSetBuff : public UIBase {
public:
    void Widgets(Binder& bind) override;
    using UIBase::Open;
    virtual void Open(const std::shared_ptr<ItemSaveData>& item);
    /// A null record keeps the set that is shown.
    virtual void Open(const ItemRecord* record);
    void OpenSample() override;
    void ResetData() override;

    Ref<Text> textSetDest_1, textSetDest_2;

private:
    const SetRecord* m_setRecord = nullptr;
};

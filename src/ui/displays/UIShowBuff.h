#pragma once
#include <memory>

#include "ui/base/UIBase.h"

class ItemSaveData;
struct ItemRecord;

/// The description of an item's buff. It is hidden for an item without one.
class UIShowBuff : public UIBase {
public:
    void Widgets(Binder& bind) override;

    using UIBase::Open;
    virtual void Open(int buffIdx, int lv);
    virtual void Open(const ItemRecord* record, int lv);
    virtual void Open(const std::shared_ptr<ItemSaveData>& item);
    /// Shows the second item unless that is empty.
    virtual void Open(const std::shared_ptr<ItemSaveData>& first,
                      const std::shared_ptr<ItemSaveData>& second);
    void OpenSample() override;
    /// Asks the player to choose a buff.
    void SetInitText();

    Ref<Text> textBuff;
};

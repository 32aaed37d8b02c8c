#pragma once
#include <memory>

#include "ui/lists/UISlot.h"

class ItemSaveData;
struct ItemRecord;

/// A material with a free text for its count, like "3/10". Opening makes the text white; colour it
/// afterwards.
class UIUpgradeSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;

    using UISlot::Open;
    virtual void Open(const ItemRecord* record, const std::string& count);
    virtual void Open(const std::shared_ptr<ItemSaveData>& item, const std::string& count);
    virtual void Open(const std::string& iconPath, const std::string& count);
    void OpenSample() override;

    Ref<Text> TextCount;
};

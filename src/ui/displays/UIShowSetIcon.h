#pragma once
#include <memory>

#include "ui/base/UIBase.h"

class EntitySaveData;
class ItemSaveData;
struct ItemRecord;

/// The pieces of an equipment set: "icon0", "icon1", ..., one for each socket.
class UIShowSetIcon : public UIBase {
public:
    void Widgets(Binder& bind) override;
    using UIBase::Open;
    /// Shows this item alone, without activating the widget.
    virtual void Open(const ItemRecord* record);
    /// The item and the pieces of its set that the creature wears are lit; the others are dark.
    virtual void Open(const std::shared_ptr<EntitySaveData>& wearer,
                      const std::shared_ptr<ItemSaveData>& item);
    void OpenSample() override;

    std::vector<Ref<Image>> icons;
};

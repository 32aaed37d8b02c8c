#pragma once
#include "ui/lists/UISlot.h"

class ItemSaveData;
class UITitleSlot;

/// The options "titleSlot0", "titleSlot1", ... of an item, with the button that leads to a new roll.
class UIEquipTitleSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UISlot::Open;
    virtual void Open(const std::shared_ptr<ItemSaveData>& item);
    void OpenSample() override;

private:
    std::vector<Ref<UITitleSlot>> titleSlotList;
    Ref<Button> btnChange;
    std::shared_ptr<ItemSaveData> m_item;
};

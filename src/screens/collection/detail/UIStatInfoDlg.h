#pragma once
#include "net/requests/ItemRequests.h"
#include "ui/base/UIDialog.h"

class EntitySaveData;
class UIShowStatSlot;
class UIShowStatSlot_TotalAtk;

/// A creature's stats while the options of one of its items are rolled anew ("UI/Collection/StatPanel").
class UIStatInfoDlg : public UIDialog {
public:
    void Widgets(Binder& bind) override;
    using UIDialog::Open;
    /// The stats that the item's options raise are green.
    virtual void Open(const std::shared_ptr<EntitySaveData>& creature,
                      const std::shared_ptr<ItemSaveData>& item);
    /// Shows what the stats would be with the proposed options. The item keeps its own.
    virtual void Open(const std::shared_ptr<EntitySaveData>& creature,
                      const PacketData_ItemOptionChange::ItemOptionChange* optionChange,
                      const std::shared_ptr<ItemSaveData>& item);
    void OpenSample() override;

private:
    std::vector<Ref<UIShowStatSlot>> statList_have;
    Ref<UIShowStatSlot_TotalAtk> totalStat_have;
};

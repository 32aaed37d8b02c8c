#pragma once
#include "screens/collection/equipment/UIEquipInfoBase.h"

class EntitySaveData;
class UIShowStatSlot;

/// Shows a piece of creature equipment, with the ways to its next level, its next grade and other options.
class UIEquipItemInfoDlg : public UIEquipInfoBase {
public:
    static constexpr const char* kPath = "UI/Dlg/UIEquipItemInfoDlg";

    void Widgets(Binder& bind) override;
    using UIDialog::Open;
    /// The pieces of the set that the creature wears are lit. It may be null.
    virtual void Open(const std::shared_ptr<EntitySaveData>& creature,
                      const std::shared_ptr<ItemSaveData>& item);
    virtual void Open(const ItemRecord* record);
    void OpenSample() override;

private:
    void ResetDetails(const ItemRecord& record) override;
    void OnClick_LvUp() override;
    void OnClick_Evolution() override;

    std::vector<Ref<UIShowStatSlot>> statSlot;
    std::shared_ptr<EntitySaveData> m_entitySaveData;
};

/*
 * Declares the creature's version of the socket chooser: the base keeps the list, the selection
 * and the worn item, while this class adds the creature, the item filter and the comparison.
 */
#pragma once
#include "screens/collection/equipment/UIEquipSelectBase.h"

class UIEquipEffects;
class UIShowStatSlot;

/// Chooses what a creature wears in one socket, and compares the stats of the two items.
class UIEquipItemSelectDlg : public UIEquipSelectBase {
public:
    static constexpr const char* kPath = "UI/Dlg/UIEquipItemSelectDlg";

    void Widgets(Binder& bind) override;
    using UIDialog::Open;
    virtual void Open(const std::shared_ptr<EntitySaveData>& creature, int socket);
    void OpenSample() override;

    const std::shared_ptr<EntitySaveData>& getSaveData() const { return m_saveData; }

private:
    bool Fits(const ItemRecord& record) const override;
    bool IsWornByAnyone(int64_t serial) const override;
    void MarkWearer(UIItemSlot& slot, int64_t serial) const override;
    void ResetChangeInfo() override;
    void ResetStat();
    void SendEquip(int64_t serial, ResultAction onResult) override;
    void OpenInfo(const std::shared_ptr<ItemSaveData>& item) override;

    // Lines with the same index show the same stat, worn item in curStat and chosen item in
    // newStat.
    std::vector<Ref<UIShowStatSlot>> curStat, newStat;
    Ref<Image> imgWorn, imgChosen;
    Ref<UIEquipEffects> effects;
    // Set by Open before the list is built; null makes Fits reject all items.
    std::shared_ptr<EntitySaveData> m_saveData;
};

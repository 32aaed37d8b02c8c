#pragma once
#include "screens/collection/equipment/UIEquipItemExpUpDlg.h"
#include "screens/collection/tamer/ItemCheckList.h"

class UIShowExp;
class UISkillInfoDlg;
class UITamerEquipExpTab_Equip;
class UITamerEquipExpTab_Mat;

/// Fills a piece of tamer equipment with experience, from other equipment or from materials.
class UITamerEquipExpDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UITamerEquipExpDlg";
    enum class eTAB_TYPE { equip, mat };

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    virtual void Open(const std::shared_ptr<ItemSaveData>& item);
    void OpenSample() override;
    void UpdateLogic() override;
    void ResetData() override;

    /// Returns whether the item would be full with so much more experience.
    bool IsMaxExp(int64_t extra) const;
    /// Previews so much more experience.
    void SetAddExp(int64_t extra);
    const std::shared_ptr<ItemSaveData>& getItemSaveData() const { return m_itemSaveData; }

private:
    void OnInvenChanged();

    Ref<Button> btnUpgrade;
    Ref<Text> textItemName, textAbout;
    Ref<UITabGroup> tabGroup;
    Ref<UISkillInfoDlg> skillInfo;
    Ref<UITamerEquipExpTab_Mat> tabMat;
    Ref<UITamerEquipExpTab_Equip> tabEquip;
    Ref<UIItemSlot> itemSlot;
    Ref<UIShowExp> showExp;
    Ref<SceneObject> cheer;
    std::shared_ptr<ItemSaveData> m_itemSaveData;
    std::pair<int32_t, int32_t> m_shownProgress;  ///< grade and experience
};

/// The page that feeds the item with other tamer equipment.
class UITamerEquipExpTab_Equip : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIBase::Open;
    virtual void Open(UITamerEquipExpDlg* dialog);
    void Close() override;

private:
    void ResetFeed();
    int64_t GetCurAddExp() const;
    void OnClick_Slot(UIItemSlot* slot);
    void OnClick_ExpUp();
    void OnOk_ExpUp();
    void OnResult(eRESULT result);

    Ref<ScrollView> spareList;
    Ref<Button> btnFeed;
    ItemCheckList m_slotList;
    Ref<UITamerEquipExpDlg> m_dialog;
};

/// The page that feeds the item with a material.
class UITamerEquipExpTab_Mat : public UIEquipItemExpUpDlg {
public:
    using UIEquipItemExpUpDlg::Open;
    virtual void Open(UITamerEquipExpDlg* dialog);

private:
    std::vector<const ItemRecord*> GetMaterials() const override;
    int64_t GetNeedExp() const override;
    bool CanAddMore() const override { return true; }
    bool IsEnableExpUp() override { return HasChoice(); }
    void ResetData_Exp() override;

    Ref<UITamerEquipExpDlg> m_dialog;
};

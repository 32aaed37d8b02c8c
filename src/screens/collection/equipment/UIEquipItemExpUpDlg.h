#pragma once
#include "base/Result.h"
#include "ui/base/UIDialog.h"
#include "ui/cells/UIItemSlot.h"
#include "ui/lists/UISlotList.h"

class UICountStepper;

/// Feeds a piece of equipment with some pieces of one material, and shows the level that they lead to.
class UIEquipItemExpUpDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIEquipItemExpUpDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    virtual void Open(const std::shared_ptr<ItemSaveData>& item);
    void OpenSample() override;
    void Close() override;
    void UpdateLogic() override;
    void ResetData() override;

    /// Returns the experience of the chosen materials.
    int32_t GetSellectExp() const;

protected:
    /// Returns the materials to list.
    virtual std::vector<const ItemRecord*> GetMaterials() const;
    /// Returns the experience that the item can still take.
    virtual int64_t GetNeedExp() const;
    virtual bool CanAddMore() const;
    virtual bool IsEnableExpUp();
    /// Draws the count and what it would give.
    virtual void ResetData_Exp();
    bool HasChoice() const;

    Ref<Button> btnExpUp;
    std::shared_ptr<ItemSaveData> m_itemSaveData;

private:
    void ResetList();
    int GetMaxItemCount(int amount, int haveCount) const;
    void SetUseCount(int64_t count);

    void OnClick_Slot(UIItemSlot* slot);
    void OnClick_ExpUp();
    void OnResult(eRESULT result);

    Ref<ScrollView> list;
    Ref<UIItemSlot> fedSlot;
    Ref<Text> textExp, textCurLv, textNextLv;
    Ref<SceneObject> nextLevel;  ///< hidden until a material is chosen
    Ref<UICountStepper> stepper;
    UISlotList<UIItemSlot> m_slotList;
    int m_count = 0, m_haveCount = 0;
};

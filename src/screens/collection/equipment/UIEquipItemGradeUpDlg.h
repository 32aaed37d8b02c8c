#pragma once
#include "base/Result.h"
#include "ui/base/UIDialog.h"
#include "ui/cells/UIItemSlot.h"
#include "ui/lists/UISlotList.h"

class UIShowStat;
struct UpgradeRecord;

/// Turns a piece of creature equipment into its next grade. It shows what that takes and what is missing.
class UIEquipItemGradeUpDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIEquipItemGradeUpDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    virtual void Open(const std::shared_ptr<ItemSaveData>& item);
    void OpenSample() override;

private:
    void ShowNeeds(const UpgradeRecord& step);
    void ShowChange(const ItemRecord* next);
    void OnResult(eRESULT result);

    Ref<SceneObject> details, attach;
    Ref<UIItemSlot> curSlot, nextSlot;
    Ref<UIShowStat> curStat, nextStat;
    Ref<Text> textCost, textNeedLevel;
    Ref<Button> btnOk;
    UISlotList<UIItemSlot> m_slotList;
    std::shared_ptr<ItemSaveData> m_itemSaveData;
};

#pragma once
#include "ui/base/UIDialog.h"
#include "ui/cells/UIItemSlot.h"
#include "ui/lists/UISlotList.h"

class UICountStepper;
enum class eRESULT;

/// Feeds a creature to raise its level, which never passes the account's.
class UIZibbetExpUpDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIZibbetExpUpDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    virtual void Open(const std::shared_ptr<EntitySaveData>& zibbet);
    void OpenSample() override;
    void ResetData() override;
    void UpdateLogic() override;
    void Close() override;

    /// Returns how many items of `amount` experience the creature can still take.
    int32_t GetMaxItemCount(int32_t amount, int32_t haveCount) const;

private:
    void ResetData_Exp();
    void SetUseCount(int64_t count);
    int32_t SelectedAmount() const;
    int32_t LevelAfter(int64_t count) const;

    void OnClick_Slot(UIItemSlot* cell);
    void OnClick_ExpUp();
    void OnResult(eRESULT result);

    Ref<SceneObject> attachItemSlot, imgNextLv;
    Ref<UICountStepper> stepper;
    Ref<Text> textRewardExp, textCurLv, textNextLv;
    Ref<Button> btnExpUp;

    UISlotList<UIItemSlot> m_itemSlotList;
    std::shared_ptr<EntitySaveData> m_saveData;
    int32_t m_useCount = 0, m_haveCount = 0;
};

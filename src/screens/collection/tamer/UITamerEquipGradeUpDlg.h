#pragma once
#include "screens/collection/tamer/ItemCheckList.h"
#include "ui/dialogs/UIMsgBoxDlg.h"

enum class eRESULT;
struct PacketData_ItemGradeUp;

/// Tries to turn full tamer equipment into its next grade, for gold and a second full item of its kind.
class UITamerEquipGradeUpDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UITamerEquipGradeUpDlg";

    /// Opens it for the item, or tells the player that there is no second item to use up.
    static void OpenFor(const std::shared_ptr<ItemSaveData>& item);

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    virtual void Open(const std::shared_ptr<ItemSaveData>& item);
    void OpenSample() override;
    void ResetData() override;

    const std::shared_ptr<ItemSaveData>& getItemSaveData() const { return m_itemSaveData; }

private:
    void OnClick_Slot(UIItemSlot* slot);
    void OnClick_Upgrade();
    void OnOk_Upgrade();
    void SendPacket_Upgrade(bool isChangeTitle);
    void OnResult(eRESULT result, const PacketData_ItemGradeUp& request);
    void Finish(bool withSound);

    Ref<Button> btnUpgrade;
    Ref<UIItemSlot> curSlot, nextSlot, matSlot;
    Ref<ScrollView> list;
    Ref<Text> textSuccess, textCost;
    Ref<Image> imgCost;
    ItemCheckList m_slotList;
    std::shared_ptr<ItemSaveData> m_itemSaveData;
    bool m_isChangeTitle = false;  ///< the options are rolled anew once the grade has risen
};

/// Asks whether the options are rolled anew, too. Both answers rank up, so every other way out does nothing.
class UIGradeUpTitleDlg : public UIMsgBoxDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIGradeUpTitleDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIMsgBoxDlg::Open;
    void Open(std::function<void(bool isChangeTitle)> answer);
    void OpenSample() override;

private:
    void OnClick_Keep();

    Ref<Button> btnKeep;
    Action m_keepAction;
};

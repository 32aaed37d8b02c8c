#pragma once
#include "net/requests/ItemRequests.h"
#include "ui/base/UIDialog.h"

class EntitySaveData;
class UIShowEntityInfo;
class UIShowTitle;
class UIStatInfoDlg;

/// Rolls an item's options anew for a price. The player then takes the new ones or keeps the old.
class UITitleChangeDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UITitleChangeDlg";
    enum class eSTATE { have, change };

    /// Opens the dialog that fits: with the wearer's stats if a creature wears the item.
    static void OpenFor(const std::shared_ptr<ItemSaveData>& item);
    /// Returns whether the player can pay for a roll.
    static bool IsChangeable(const ItemSaveData* item);

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    virtual void Open(const std::shared_ptr<ItemSaveData>& item);
    void OpenSample() override;
    void ResetData() override;
    /// While a roll is on offer it only declines that.
    void OnClick_Close() override;

protected:
    virtual void SetState(eSTATE state);

    std::shared_ptr<ItemSaveData> m_itemSaveData;
    std::optional<PacketData_ItemOptionChange::ItemOptionChange> m_optionChange;

private:
    void OpenTitleSlot_Have();
    void ResetPrice();
    void OpenTitleSlot_Change();
    void OnClick_Gacha();
    void OnClick_Change();
    void OnResultChange(eRESULT result, const PacketData_ItemOptionChange& request);
    void OnResult(eRESULT result);

    Ref<Button> btnGacha, btnChange;
    Ref<Image> imgNeed;
    Ref<Text> textNeed;
    Ref<SceneObject> needParent, noRoll;
    Ref<UIShowTitle> havetitle, newTitle;
    eSTATE m_state = eSTATE::have;
};

/// The same for an item that a creature wears, with the creature's stats before and after.
class UITitleEquipChangeDlg : public UITitleChangeDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UITitleEquipChangeDlg";

    void Widgets(Binder& bind) override;
    using UITitleChangeDlg::Open;
    void Open(const std::shared_ptr<ItemSaveData>& item) override;
    void OpenSample() override;

private:
    void SetState(eSTATE state) override;

    Ref<UIShowEntityInfo> entityInfo;
    Ref<UIStatInfoDlg> statDlg_have, statDlg_new;
    std::shared_ptr<EntitySaveData> m_entitySaveData;
};

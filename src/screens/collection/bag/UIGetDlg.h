#pragma once
#include <memory>

#include "base/Result.h"
#include "ui/base/UIPopup.h"

class UIGetTab_Default;
class UIItemSlot;
struct EntityRecord;
struct ItemRecord;
struct PacketData_UseItem;

/// Tells where to get an item, or the pieces of a creature. Name tickets and gift boxes are used from here.
class UIGetDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIGetDlg";

    /// Opens it above everything else, in any scene, for whatever one of the `Open`s takes.
    template <class Thing>
    static void Show(const Thing& thing) {
        UIPopup* popup = UIPopup::Instance();
        if (popup) popup->OpenDlg<UIGetDlg>(thing);
    }

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    virtual void Open(const std::shared_ptr<EntitySaveData>& creature);
    virtual void Open(const EntityRecord* record);
    virtual void Open(const std::shared_ptr<ItemSaveData>& item);
    virtual void Open(const ItemRecord* record);
    /// Stays closed for a reward that has no item.
    virtual void Open(const RewardData& reward);
    void OpenSample() override;
    void ResetData() override;

private:
    void ShowRecord(const ItemRecord* record, bool isUsable);
    void OnClick_use();
    void UseBox();
    void UseItemCallBack(eRESULT result, const PacketData_UseItem& request);
    void ResetReward(const std::vector<RewardData>& rewards, int64_t usedSerial);

    Ref<UIItemSlot> itemSlot;
    Ref<Text> textName, textTitle;
    Ref<Button> btnUse;
    Ref<UIGetTab_Default> tab_default, tab_equip;
    const ItemRecord* m_itemRecord = nullptr;
    std::shared_ptr<ItemSaveData> m_itemSaveData;
};

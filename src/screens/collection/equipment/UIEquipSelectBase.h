#pragma once
#include "base/Result.h"
#include "ui/base/UIDialog.h"
#include "ui/cells/UIItemSlot.h"
#include "ui/lists/UISlotList.h"

/// Base of the screens where the player chooses what a creature or a tamer wears in one socket.
class UIEquipSelectBase : public UIDialog {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    /// Lists what fits the socket, worn items first. The player's choice outlasts a redraw; until there is
    /// one, the item that is worn here is selected.
    void ResetData() override;
    void OnClick_Close() override;

    const std::shared_ptr<ItemSaveData>& getEquipedItem() const { return m_equipedItem; }
    UIItemSlot* getSelectSlot() const { return m_slotList.getSelect(); }

protected:
    using ResultAction = std::function<void(eRESULT)>;

    void OpenSocket(int socket, std::shared_ptr<ItemSaveData> worn);
    /// Returns null without a selection.
    std::shared_ptr<ItemSaveData> GetChosen() const;

    /// Returns whether the wearer can use such an item, whatever its socket.
    virtual bool Fits(const ItemRecord& record) const = 0;
    virtual bool IsWornByAnyone(int64_t serial) const = 0;
    virtual void MarkWearer(UIItemSlot& slot, int64_t serial) const = 0;
    /// Compares the worn item with the chosen one. Either may be null.
    virtual void ResetChangeInfo() = 0;
    /// Serial 0 empties the socket.
    virtual void SendEquip(int64_t serial, ResultAction onResult) = 0;
    virtual void OpenInfo(const std::shared_ptr<ItemSaveData>& item) = 0;

    int m_socket = 0;

private:
    void Select(UIItemSlot* slot);
    /// Null takes the worn item off.
    void Wear(const std::shared_ptr<ItemSaveData>& item);

    Ref<ScrollView> list;
    Ref<Text> textItemName;
    Ref<Button> btnEquip, btnRemove, btnInfo;
    UISlotList<UIItemSlot> m_slotList;
    std::shared_ptr<ItemSaveData> m_equipedItem;
};

#pragma once
#include <memory>

#include "ui/lists/UISlot.h"

class EntitySaveData;
class ItemSaveData;
class TamerSaveData;
class UIImgSelect;
enum class eATTRI;
struct ItemRecord;
struct RewardData;

/// The cell of an item, wherever one is shown. Holding it tells where to get the item. Opening clears the
/// marks, so set them afterwards. A template may leave out any widget.
class UIItemSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;

    using UISlot::Open;
    // The forms with a record keep an owned item that the cell held before: close it first.
    virtual void Open(const ItemRecord* record);
    /// Equipment shows no count.
    virtual void Open(const ItemRecord* record, int count);
    virtual void Open(const std::shared_ptr<ItemSaveData>& saveData);
    /// An equipment socket with its change button; null shows it empty.
    virtual void Open_Equip(const std::shared_ptr<ItemSaveData>& saveData);
    /// Shows what an offer gives, without remembering it.
    virtual void Open_ShopSlot(const RewardData& reward);
    void OpenSample() override;
    void Close() override;

    void ResetData() override;
    virtual void SetItemRecord(const ItemRecord* record);
    virtual void SetSaveData(const std::shared_ptr<ItemSaveData>& saveData);

    void SetNew(bool show) { SetImgActive(New, show); }
    void SetEquip(bool show) { SetImgActive(equip, show); }
    // The equipped mark with the wearer's face; null hides it.
    void SetEquip(const std::shared_ptr<EntitySaveData>& wearer);
    void SetEquip(const std::shared_ptr<TamerSaveData>& wearer);
    void SetChangeBtn(bool show);
    void ShowCheck(bool show) { SetImgActive(checkParent, show); }
    void SetCheck(bool show) { SetImgActive(check, show); }
    void SetEmpty(bool isEmpty);
    bool isEquip() const { return equip && equip->IsActive(); }
    bool isCheck() const { return check && check->IsActive(); }

    const ItemRecord* getItemRecord() const { return m_itemRecord; }
    const std::shared_ptr<ItemSaveData>& getSaveData() const { return m_saveData; }
    /// The background of a creature's pieces. Its order differs from that of the attributes.
    static int GetBackIndex(eATTRI attri);

    void OnPressAction();

    Ref<UIImgSelect> grade, frameGrade, backGround;
    Ref<Text> textCount, textName, textLv, textDest;
    Ref<SceneObject> equip, checkParent, check, Empty, New, goBack;
    Ref<Image> imgZibbet, gradeMask, pieceGrade;
    Ref<Button> btnEquipChange;
    std::function<void(UIItemSlot*)> equipChangeAction;
    int equipSlotIdx = 0;  ///< the socket that the cell stands for; its owner sets it

private:
    void OpenUnmarked();
    void ShowGrade(const ItemRecord& record);
    void ShowBack(const ItemRecord& record);
    void OnClick_EquipChange();

    const ItemRecord* m_itemRecord = nullptr;
    std::shared_ptr<ItemSaveData> m_saveData;
};

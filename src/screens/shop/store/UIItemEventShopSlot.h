#pragma once
#include "ui/lists/UISlot.h"

class UIItemSlot;
struct EventShopListTableRecord;

/// One slot of a market. It can be bought once until the market is renewed.
class UIItemEventShopSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UISlot::Open;
    void Open(const EventShopListTableRecord* record, int32_t slotIdx);
    void OpenSample() override;
    void ResetData() override;
    void SetSoldOut(bool isSoldOut) { SetImgActive(objSoldOut, isSoldOut); }
    void PlayTweener();

    /// Returns whether the player can pay for it.
    bool IsBuy() const;
    const EventShopListTableRecord* getRecord() const { return m_record; }
    int32_t getSlotIdx() const { return m_slotIdx; }

private:
    void CheckCost();

    Ref<Image> imgItem;
    Ref<Text> textName, textCost;
    Ref<SceneObject> objSale, objBest, objSoldOut;
    Ref<UIItemSlot> itemSlot;
    Ref<Tween> tweener;
    const EventShopListTableRecord* m_record = nullptr;
    int32_t m_slotIdx = 0;
};

#pragma once
#include "screens/shop/store/UIItemShopDlg_Renew.h"

class UIAttendPage;
struct AttendRecordGroup;
struct ShopListRecord;

/// The tab of one pass. It has a red dot while today's stamp can be claimed.
class UIStampTabSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    void Open(const ShopListRecord* record);
    void OpenSample() override;
    void ResetData() override;

    const ShopListRecord* getRecord() const { return shopListRecord; }

private:
    Ref<Text> TextName;
    Ref<SceneObject> objAlram;
    const ShopListRecord* shopListRecord = nullptr;
};

/// The item shop's page of monthly and weekly passes. The player buys a pass once and then claims a stamp
/// each day.
class UIContentStamp : public UIContentShopBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIContentShopBase::Open;
    void Open(UIItemShopDlg_Renew* dialog) override;
    bool IsOpenType(eSHOP_TAB, eSHOP_TAB_SUB subTab) const override;
    void ResetData() override;

private:
    void OnClick_Tab(UIStampTabSlot* slot);
    void OnProductBuy(const AttendRecordGroup* board);
    void OnRewardOpen(const AttendRecordGroup* board);
    void OnBuyResult(eRESULT result);
    void OnResult(eRESULT result);

    Ref<SceneObject> Attach_Tab, Attach_Board;
    Ref<Image> ImgBanner;
    Ref<UIAttendPage> NormalDlg, EventDlg, curDlg;
    UISlotList<UIStampTabSlot> slotList_Tab;
};

#pragma once
#include "ui/base/UIDialog.h"
#include "ui/lists/UISlotList.h"

struct AttendRecordGroup;
struct AttendanceRecord;
struct AttendanceSaveData;
struct ShopListRecord;

/// One day of a board. Holding it tells where else to get its reward.
class UIAttendanceSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UISlot::Open;
    void Open(const AttendanceRecord* record);
    void OpenSample() override;
    void SetClear(bool isClear);

    const AttendanceRecord* getRecord() const { return m_attendanceRecord; }
    bool isClear() const { return m_isClear; }

private:
    void OnPressAction();

    Ref<Text> textAmount, textDay;
    Ref<SceneObject> clear;
    const AttendanceRecord* m_attendanceRecord = nullptr;
    bool m_isClear = false;
};

/// Base of the two pages that show a board of days, in the attendance screen and as a pass in the shop. A
/// page fills the object that it was created under. Its owner sends the requests and then calls `ResetData`.
class UIAttendPage : public UIDialog {
public:
    using Action = std::function<void(const AttendRecordGroup*)>;

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    void Open(const AttendRecordGroup* group, Action rewardAction, Action buyAction = {});
    void ResetData() override;

protected:
    /// Returns whether this page shows the board as a pass, with a price until the player owns it.
    virtual bool IsProduct() const = 0;
    /// Fills the days. The board is null if the player does not have it.
    virtual void ResetSlotList(const AttendanceSaveData* board) = 0;
    static void OpenDay(UIAttendanceSlot& slot, const AttendanceRecord* day, const AttendanceSaveData* board);

    const AttendRecordGroup* m_group = nullptr;

private:
    void ResetData_Attend();
    void ResetData_Product();
    void ResetPriceColor(const ShopListRecord& pass);
    void OnClickReward();
    void OnClickProductBuy();

    Ref<Button> btnReward, btnBuy;
    Ref<SceneObject> imgOff;  ///< shown when there is nothing to claim
    Ref<Text> textBoardName, textBuyAmount;
    Ref<Image> imgBuyCost;
    Action m_rewardAction, m_productBuyAction;
};

/// A calendar that scrolls: the days of this month, or of a monthly pass.
class UIAttendNormalDlg : public UIAttendPage {
public:
    static constexpr const char* kPath = "UI/Dlg/UIAttendNormalDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OpenSample() override;

private:
    bool IsProduct() const override;
    void ResetSlotList(const AttendanceSaveData* board) override;

    std::string slotPath;
    Ref<ScrollView> slotScroll;
    UISlotList<UIAttendanceSlot> m_slotList;
};

/// A few days over a picture: an event's board, or a weekly pass.
class UIAttendEventDlg : public UIAttendPage {
public:
    static constexpr const char* kPath = "UI/Dlg/UIAttendEventDlg";

    void Widgets(Binder& bind) override;
    void OpenSample() override;
    void ResetData() override;

private:
    bool IsProduct() const override;
    void ResetSlotList(const AttendanceSaveData* board) override;

    std::vector<Ref<UIAttendanceSlot>> slotList;
    Ref<Image> imgBack;
    Ref<Text> textRemainTime;
};

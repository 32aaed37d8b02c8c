#pragma once
#include "ui/base/UIDialog.h"
#include "ui/lists/UISlotList.h"

struct GachaHistoryData;

/// One reward of an earlier draw. A rare one is written in red.
class UIGachaRecordSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    void Open(const GachaHistoryData& row);
    void OpenSample() override;

private:
    Ref<Text> textDate, textRewardName, textRewardCount;
};

/// What the player has drawn, as the server last told it.
class UIGachaRecordDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIGachaRecordDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void ResetData() override;

private:
    Ref<ScrollView> list;
    UISlotList<UIGachaRecordSlot> m_slotList;
};

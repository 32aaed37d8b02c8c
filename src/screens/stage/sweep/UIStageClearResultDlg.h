#pragma once
#include <memory>

#include "base/Result.h"
#include "ui/base/UIDialog.h"
#include "ui/cells/UIRewardSlot.h"
#include "ui/lists/UISlotList.h"

struct PacketData_UseClearTicket;
struct StageRecord;

/// What one sweep has brought.
class UIStageClearSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UISlot::Open;
    /// Shows the items and the time boxes of the request's answer. `run` counts from 1.
    virtual void Open(const PacketData_UseClearTicket& request, int run);
    virtual void Open(const std::vector<RewardData>& rewards, int run);
    void OpenSample() override;

private:
    Ref<SceneObject> attachSlot;
    Ref<Text> textTitle;
    UISlotList<UIRewardSlot> m_slotList;
};

/// Sweeps a stage again and again, one request at a time, and lists what each run brings.
class UIStageClearResultDlg : public UIDialog {
public:
    using Action = std::function<void()>;
    static constexpr const char* kPath = "UI/Dlg/UIStageClearResultDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    /// `resetAction` runs once, when the sweeps stop for whatever reason.
    virtual void Open(int count, const StageRecord* stage, std::shared_ptr<ItemSaveData> ticket,
                      Action resetAction);
    void OpenSample() override;
    void Close() override;
    void UpdateLogic() override;

private:
    static constexpr float DELAYTIME = 1;  ///< seconds from an answer to the next request

    void SetStop(bool isStop);
    void SendPacket();
    Routine ResetScroll();
    void OnClick_Stop();
    void OnResult(eRESULT result, const PacketData_UseClearTicket& request);

    Ref<Button> btnStop;
    Ref<ScrollView> scrollRect;
    UISlotList<UIStageClearSlot> m_slotList;
    int m_count = 0;     ///< runs asked for
    int m_curCount = 0;  ///< runs sent
    bool m_isStop = true;
    bool m_IsSend = false;  ///< a request waits for its answer
    float m_time = 0;
    const StageRecord* m_stageRecord = nullptr;
    std::shared_ptr<ItemSaveData> m_ticketData;
    Action m_resetAction;
};

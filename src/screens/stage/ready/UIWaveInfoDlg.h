#pragma once
#include <memory>

#include "ui/base/UIDialog.h"
#include "ui/lists/UISlotList.h"

class UIEntitySlot;
struct PvpCharInfo;
struct StageRecord;
struct WaveRecord;

/// One wave on its grid of three by three: the cells "entitySlot0" to "entitySlot8", in position order.
class UIWaveInfoSlot : public UISlot {
public:
    /// An opponent shows no more creatures than these before the battle.
    static constexpr int kShownOpponents = 3;

    void Widgets(Binder& bind) override;
    using UISlot::Open;
    virtual void Open(const WaveRecord* record, int waveIdx);
    virtual void Open(const std::shared_ptr<PvpCharInfo>& opponent, int waveIdx);
    void OpenSample() override;
    void ResetData() override;
    void CloseEntitySlot();

    std::vector<Ref<UIEntitySlot>> entitySlotList;

private:
    void ResetData_Pvp();
    /// Returns null for a position outside the grid.
    UIEntitySlot* GetEntitySlot(int position) const;

    Ref<Text> textWaveIdx;
    const WaveRecord* m_waveRecord = nullptr;
    std::shared_ptr<PvpCharInfo> m_pvpCharInfo;
};

/// The waves of a stage, or an opponent's team, side by side. Its template is UI/Stage/UIWaveInfo.
class UIWaveInfo : public UIBase {
public:
    using SlotAction = std::function<void(UISlot*)>;

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIBase::Open;
    virtual void Open(const StageRecord* record, SlotAction action);
    virtual void Open(const std::shared_ptr<PvpCharInfo>& opponent, SlotAction action);
    void OpenSample() override;
    void OnClick_Slot(UISlot* slot);

private:
    std::string slotPath = "UI/Slot/UIWaveInfoSlot";
    Ref<SceneObject> attach;
    SlotAction m_slotAction;
    UISlotList<UIWaveInfoSlot> m_slotList;
};

/// Shows where the enemies of a battle will stand.
class UIWaveInfoDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIWaveInfoDlg";

    void Widgets(Binder& bind) override;
    using UIDialog::Open;
    virtual void Open(const StageRecord* record);
    virtual void Open(const std::shared_ptr<PvpCharInfo>& opponent, const StageRecord* record);
    void OpenSample() override;

private:
    Ref<UIWaveInfo> WaveInfo;
};

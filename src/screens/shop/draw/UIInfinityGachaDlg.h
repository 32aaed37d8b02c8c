#pragma once
#include "screens/lobby/UILobbyDlg.h"
#include "ui/cells/UIRewardSlot.h"
#include "ui/lists/UISlotList.h"

class UIRenewGachaSlot;
struct GachaRecord;

/// The one offer that the player may draw again and again before keeping a result.
class UIInfinityGachaDlg : public UILobbyDlg {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void ResetData() override;
    /// Shows the rewards of a draw from that pool on the banner.
    void ShowResult(const GachaRecord* record, const std::vector<GachaRewardData>& rewards);

private:
    Ref<UIRenewGachaSlot> m_slot;
    std::string slotPath = "UI/Slot/UIRewardSlot";
    Ref<SceneObject> attachSlot;
    UISlotList<UIRewardSlot> m_slotList;
};

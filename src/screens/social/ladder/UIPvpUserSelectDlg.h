#pragma once
#include "screens/lobby/UILobbyDlg.h"
#include "ui/cells/UIEntitySlot.h"
#include "ui/lists/UISlotList.h"

enum class ePVP_TYPE;
struct PvpCharInfo;

/// An opponent on offer, with the first three creatures of the team.
class UIPvpUserSelectSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UISlot::Open;
    virtual void Open(const std::shared_ptr<PvpCharInfo>& opponent);
    void OpenSample() override;

    const std::shared_ptr<PvpCharInfo>& getSaveData() const { return m_data; }

private:
    void OnClickSlot(UIEntitySlot* cell);

    Ref<Text> textName, textScore;
    Ref<SceneObject> attachSlot;
    bool canReveal = false;  ///< A template may let the player uncover the hidden creatures.
    UISlotList<UIEntitySlot> m_slotList;
    std::shared_ptr<PvpCharInfo> m_data;
};

/// The opponents that the server has matched. Others cost diamonds until a timer has run out.
class UIPvpUserSelectDlg : public UILobbyDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIPvpUserSelectDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    virtual void Open(ePVP_TYPE pvpType);
    void Open() override;
    void OpenSample() override;
    void UpdateLogic() override;
    void ResetData() override;

protected:
    std::shared_ptr<Command> ReopenCommand() override { return Reopen<UIPvpUserSelectDlg>(m_pvpType); }

private:
    void OnClick_Select(UIPvpUserSelectSlot* slot);
    void OnClick_reset();
    void SendReset();

    Ref<Text> textScore, textResetCost, textResetTime;
    Ref<Image> imgResetCost;
    Ref<Button> btnReset, btnFreeReset;
    Ref<ScrollView> list;
    UISlotList<UIPvpUserSelectSlot> m_slotList;
    ePVP_TYPE m_pvpType{};
};

#pragma once
#include "screens/lobby/UILobbyDlg.h"
#include "screens/stage/ready/UIWaveInfoDlg.h"

struct CragmereHistory;
struct CragmereMapDetail;

/// An attack on a territory.
class UICragmereHistorySlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    virtual void Open(const CragmereHistory& entry);
    void OpenSample() override;

private:
    Ref<Text> m_textDate, m_textName, m_textWin;
    Ref<Image> m_imgWin;
};

/// Where those who guard a territory stand: a wave of monsters, or a holder's creatures.
class UIWaveInfoFileSlot : public UIWaveInfoSlot {
public:
    void OpenDefenders(const CragmereMapDetail& map);
};

/// The territory whose detail was fetched last: what it produces, who holds and defends it, and its history.
class UICragmereStageDlg : public UILobbyDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UICragmereStageDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void OpenSample() override;
    void ResetData() override;
    void UpdateLogic() override;

private:
    void ShowUnheld(const StageRecord* stage);
    void ShowHolder(CragmereMapDetail& map);
    void ShowShield();
    void OnClickStart();

    Ref<Image> m_icon, m_driveIcon;
    Ref<Text> m_charName, m_charPoint, m_stageName, m_driveName, m_driveValue, m_driveNowValue, m_ShieldTime;
    Ref<SceneObject> m_unPlug, m_objShield;
    Ref<UIWaveInfoFileSlot> m_waveSlot;
    Ref<Button> m_btnStart;
    Ref<ScrollView> m_historyAttach;
    UISlotList<UICragmereHistorySlot> m_HistoryList;
};

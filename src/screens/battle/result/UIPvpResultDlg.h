/*
 * Declares the arena's result dialog, which adds tamers, coins and an event mark to the two team
 * lists of its base.
 */
#pragma once
#include <memory>

#include "screens/battle/result/BattleReport.h"
#include "screens/battle/result/UIDuelResultDlg.h"
#include "ui/base/UIDialog.h"

class UIShowTamer_Pvp;
struct PacketData_PvpEnd;
struct PvpCharInfo;

/// The result of a battle in the arena or the event arena.
class UIPvpResultDlg : public UIDuelResultDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIPvpResultDlg";

    void Widgets(Binder& bind) override;
    using UIDialog::Open;
    virtual void Open(std::shared_ptr<PacketData_PvpEnd> packet);
    void OpenSample() override;
    void ResetData() override;
    void OnClick_Enter() override { FadeToLobby(m_report.stage); }

private:
    // Reads m_packet, so it must be set before the call. The opponent may be null.
    void Show(const PvpCharInfo* opponent);

    Ref<UIShowTamer_Pvp> showTamer, showTamer_Enmemy;
    Ref<Text> textPvpWealth;
    Ref<SceneObject> objEvent;
    // Set by both ways of opening, and null before the first.
    std::shared_ptr<PacketData_PvpEnd> m_packet;
};

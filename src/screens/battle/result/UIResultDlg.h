#pragma once
#include <memory>

#include "base/Command.h"
#include "screens/battle/result/BattleReport.h"
#include "screens/stage/start/StageStart.h"
#include "ui/base/UIDialog.h"

class Effect;
class PacketData;
struct PacketData_CragmereEnd;
struct PacketData_EndTower;
struct PacketData_PvpEnd;
struct PacketData_StageEnd;

/// The end of a battle, over the battlefield: it tells the server the outcome and shows the victory or the
/// defeat. When the show is over and the answer has come, a victory moves on by itself and a defeat offers
/// its buttons.
class UIResultDlg : public UIDialog {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void UpdateLogic() override;

    virtual void StartEffect();
    virtual void EffectFinished();
    virtual void OnResult(eRESULT result) { m_result = result; }
    virtual void OnResult_pvp(eRESULT result) { m_result = result; }
    virtual void OnClick_Enter() { FadeToLobby(); }
    virtual void OnClick_Next();
    virtual void OnClick_Retry() { RetryStage(); }
    void OnClick_MoveEquip();
    void OnClick_MoveGacha();
    void OnClick_MoveZibbet();

    void SetBtnActives(bool next, bool retry, bool enter);

protected:
    /// Reads how the battle went, and queues `StartEffect`.
    void StartTimer();
    void SendEnd(const std::shared_ptr<PacketData>& packet,
                 void (UIResultDlg::*done)(eRESULT) = &UIResultDlg::OnResult);
    void SendStageEnd();
    /// Shows the backdrop and the words for the outcome.
    void ShowOutcome(bool isClear);
    /// Does the same with the animation and its sound.
    void PlayOutcome(bool isClear);
    void ShowSample(eSTAGE_TYPE type, bool isClear);
    void LoopEffect(bool isClear);
    void OpenBattleResult(std::shared_ptr<PacketData> packet);

    Ref<SceneObject> failedBtnParent;
    BattleReport m_report;
    bool m_isClear = false;
    eRESULT m_result = eRESULT::none;
    const StageRecord* m_stageRecord = nullptr;
    // The end request that was sent, with its answer for the next screen.
    std::shared_ptr<PacketData_StageEnd> m_packet;
    std::shared_ptr<PacketData_PvpEnd> m_pvpPacket;
    std::shared_ptr<PacketData_EndTower> m_towerPacket;
    std::shared_ptr<PacketData_CragmereEnd> m_FilePacket;

private:
    void Reset();
    void RetryStage() { StartStage(m_stageRecord); }
    void StartStage(const StageRecord* stage);

    Ref<Button> btnNext, btnRetry, btnEnter, btnMove_equip, btnMove_gacha, btnMove_zibbet;
    Ref<SceneObject> attachEffect, clearWords, overWords;
    std::vector<Ref<SceneObject>> backImg;
    QueueCommand m_command;
    Ref<Effect> m_effect;  ///< is forgotten once it has been waited for
    StageStartGroup m_start;
};

// These components do nothing. A template may name them.
class UIResultPvPDlg : public Component {};

class UIResultRaidDlg : public Component {};

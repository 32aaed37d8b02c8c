#pragma once
#include <memory>

#include "screens/battle/result/BattleReport.h"
#include "screens/stage/start/StageStart.h"
#include "ui/base/UIDialog.h"

class PacketData;
class UIAutoBattle;
class UIBattleResultContentBase;
class UIShowEntityRT;
class UIShowExp;

/// What a stage or a tower floor has brought: the best fighter on the left, and the page of the stage's type
/// on the right.
class UIBattleResultDlg_Renew : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIBattleResultDlg_Renew";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    /// Takes the end request with its answer. The tutorial has none, and gets no page.
    virtual void Open(std::shared_ptr<PacketData> packet);
    void OpenSample() override;
    void ResetData() override;
    void UpdateLogic() override;

    void SetButtonActive(bool active);
    const BattleReport& getReport() const { return m_report; }
    const StageRecord* getStageRecord() const { return stageRecord; }
    /// Returns whether the stage starts again by itself.
    bool IsRepeating() const;

    void OnClick_BattleDamage();
    void OnClick_Retry();
    void OnClick_Enter();
    void ResetAutoBattle();
    void RetryStage();
    void Tower_Next();

    // The pages fill these.
    Ref<UIShowEntityRT> ShowEntityRT;
    Ref<UIShowExp> ShowExp_ZibbetMvp;
    Ref<Text> TextZibbetAddExp;

private:
    void Show(BattleReport report, std::shared_ptr<PacketData> packet);
    void OpenContent();

    std::vector<Ref<UIBattleResultContentBase>> ContentList;
    Ref<Text> TextChapter, TextStageName;
    Ref<Button> BtnBattleDamage, BtnRetry, BtnEnter, BtnAutoBattleCancel;
    Ref<UIAutoBattle> AutoBattle;
    Ref<SceneObject> summary;  ///< holds the widgets that show the answer
    bool isTowerSample = false;

    std::shared_ptr<PacketData> packetData;
    Ref<UIBattleResultContentBase> curContent;
    const StageRecord* stageRecord = nullptr;
    BattleReport m_report;
    StageStartGroup m_start;
    bool m_isLeaving = false;  ///< the countdown must not start a battle behind the fade
};

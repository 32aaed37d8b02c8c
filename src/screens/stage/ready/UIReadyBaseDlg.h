#pragma once
#include "screens/lobby/UILobbyDlg.h"
#include "screens/stage/start/StageStart.h"
#include "ui/cells/UIEntitySlot.h"
#include "ui/cells/UIRewardSlot_Renew.h"
#include "ui/lists/UISlotList.h"

class DeckSaveDataGroup;
class UIDeckTabGroup;
class UIDeckTabSlot;

/// What entering a stage costs, as the ready dialogs show it.
struct EntryCost {
    enum class eKIND { heart, pvp, eventPvp, tower };  ///< the pictures of the cost icon

    explicit EntryCost(const StageRecord& stage);
    bool IsShort() const;  ///< returns whether the player lacks the hearts

    eKIND kind = eKIND::heart;
    int32_t amount;
};

/// The command that opens the ready dialog of the stage's type.
std::shared_ptr<Command> ReopenStageReady(const StageRecord* stage);

/// The enemies that stand for the stage, bosses first: its last wave, or the creatures of its lane.
std::vector<const EntityRecord*> GetStageEnemies(const StageRecord& stage);

/// Base of the last screen before a battle. Its templates start from UI/Frame/ReadyPage.
class UIReadyBaseDlg : public UILobbyDlg {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    /// Writes the title.
    void ResetData() override;

    virtual void OnClick_Tab(UIDeckTabSlot*) {}
    virtual void OnClick_Start() {}
    virtual void OnClick_Wave() {}
    /// Leaves for the team editor, which comes back through `ReopenCommand`.
    virtual void OnClick_Deck();
    void OnClick_Close() override;

    const StageRecord* getStageRecord() const { return stageRecord; }

protected:
    /// Opens the tabs, which pass the selected team's one to `OnClick_Tab`.
    void ResetTabSlot();
    /// Shows the last wave, a lane's creatures or a territory's defenders.
    void ResetMonsterSlot();
    /// Shows the first-clear rewards, or the regular ones.
    void ResetRewardSlot();

    /// Returns whether the team has a creature. If not, it shows that text and offers the team editor.
    bool CheckTeam(const DeckSaveDataGroup& team, int32_t refusalText = kTextNoTeam);
    /// The strategy for the stage, ready to start it; null if there is none.
    StageStart* GetStageStart();

    static constexpr int32_t kTextNoTeam = 739;

    Ref<SceneObject> Attach_Monster, Attach_Reward;
    Ref<UIDeckTabGroup> deckTabGroup;
    Ref<Button> BtnWave, BtnDeck, BtnStart;
    Ref<Text> TextStageName;
    UISlotList<UIEntitySlot> slotList_Monster, slotList_EmphasisMonster;
    UISlotList<UIRewardSlot_Renew> slotList_Reward, slotList_EmphasisReward;
    const StageRecord* stageRecord = nullptr;
    StageStartGroup stageStartGroup;
};

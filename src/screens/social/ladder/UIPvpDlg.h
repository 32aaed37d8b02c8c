#pragma once
#include "screens/lobby/UILobbyDlg.h"
#include "screens/social/ladder/UIPvpRankSlot.h"
#include "ui/cells/UIEntitySlot.h"
#include "ui/lists/UISlotList.h"

struct PacketData_PvpReward;

/// The arena: the player's standing, two pages of the ranking, and the attacks on the player's team. The
/// event arena and the tower derive from it. The template says which ladder it shows.
class UIPvpDlg : public UILobbyDlg {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void UpdateLogic() override;
    void ResetData() override;
    // The revenge dialog calls it to leave the arena.
    using UILobbyDlg::Leave;

    /// Returns true while no battles are fought. With `isDlgOpen` a message box then says so.
    virtual bool IsPvpEndTime(DateTime now, bool isDlgOpen);

protected:
    enum { kLastSeasonPage, kThisSeasonPage };

    PvpDataInfo& getInfo() const;
    /// Returns true, and says so, if the ladder is closed now.
    bool CheckClosed();
    /// Closes the rows of all tabs.
    virtual void ClearLists();
    virtual void OnClickTab(int index);
    virtual void OnClick_Matching();
    virtual void OnClick_PvpReward();
    virtual void OnClick_PvpInfo();
    /// Shows a page of the ranking, which has just come or is still fresh.
    virtual void OpenRankList(int page);

    ePVP_TYPE pvpType = ePVP_TYPE::pvp;
    Ref<Text> textRank, textScore, textResetTime;
    Ref<ScrollView> list;
    Ref<Button> btnMatching;
    UISlotList<UIPvpRankSlot> m_rankSlotList;

private:
    void ShowTier();
    void ShowDefenceTeam();
    void OnClick_deck();
    void OnClick_Battle(UIPvpDefenceResultSlot* slot);
    void OnResult_Rank(eRESULT result, int page);
    void OnResult_Rank_history(eRESULT result);
    void OnResult_PvpMatching(eRESULT result);
    void OnResult_PvpReward(eRESULT result, const PacketData_PvpReward& request);

    Ref<Text> textWinRecord, textRate, textGrade, textCount;
    Ref<Image> imgGrade;
    Ref<SceneObject> attachSlot_entity;
    Ref<UITabGroup> tabGroup;
    Ref<Button> btnDeck, btnPvpReward, btnPvpInfo;
    std::string uiRankSlot = "UI/Slot/UIPvpRankSlot";
    UISlotList<UIEntitySlot> m_entitySlotList;
    UISlotList<UIPvpDefenceResultSlot> m_pvpDefenceResultList;
    std::string m_resetText;
};

#pragma once
#include "state/social/SaveData_Pvp.h"
#include "ui/lists/UISlot.h"

struct PVPRankRecord;

/// A player in a ladder's ranking.
class UIPvpRankSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    /// Shows the points and the tier, as the arenas do.
    virtual void Open(const PvpRank& row, const PVPRankRecord* tier);
    /// Shows the points as a clear time, as the tower does.
    virtual void Open(const PvpRank& row);
    void OpenSample() override;
    void SetGrade(bool show);

private:
    Ref<Text> textRank, textName, textScore;
    Ref<Image> imgGrade;
    Ref<SceneObject> imgMine;
};

/// An attack on the player's team. Its button is there while the player can take revenge.
class UIPvpDefenceResultSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    virtual void Open(const PvpHistory& history);
    void OpenSample() override;

    const PvpHistory* getPvpHistory() const { return m_history ? &*m_history : nullptr; }

private:
    Ref<Text> textRank, textName, textScore;
    Ref<Image> imgVictory;
    std::optional<PvpHistory> m_history;
};

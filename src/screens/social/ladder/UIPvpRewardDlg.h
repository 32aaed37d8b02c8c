#pragma once
#include "ui/base/UIDialog.h"
#include "ui/cells/UIRewardSlot.h"
#include "ui/lists/UISlotList.h"

enum class ePVPRANK_TYPE;
struct PVPRankRecord;
struct RewardGroupRecord;

/// Fills a list with all lines of a reward group. A missing group leaves it empty.
void FillRewards(UISlotList<UIRewardSlot>& cells, const RewardGroupRecord* group);

/// A tier of a ladder, with the points and the rank that it takes.
class UIPvpGradeSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    virtual void Open(const PVPRankRecord* tier);
    void OpenSample() override;

protected:
    Ref<Text> textGrade, textScore, textRank;
};

/// The same with what the tier gives at the end of a season.
class UIPvpGradeRewardSlot : public UIPvpGradeSlot {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UISlot::Open;
    void Open(const PVPRankRecord* tier) override;

private:
    Ref<SceneObject> attachSlot;
    UISlotList<UIRewardSlot> m_rewardSlotList;
};

/// The tiers of the arena, the tower or the guild raid with their rewards.
class UIPvpRewardDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIPvpRewardDlg";
    /// Opens it through the popup manager.
    static void Show(ePVPRANK_TYPE type);

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    virtual void Open(ePVPRANK_TYPE type);
    void OpenSample() override;
    void ResetData() override;

private:
    Ref<ScrollView> m_scroll;
    UISlotList<UIPvpGradeRewardSlot> m_gradeRewardList;
    ePVPRANK_TYPE m_type{};
};

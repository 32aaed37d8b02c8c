/*
 * Shows a stage's name, cost and rewards in a panel and enters the battle straight from the start
 * button. SetState records whether the panel is opening or closing and plays the tween that way;
 * the finish handler reads that state to decide whether to close the dialog.
 */
#include "screens/stage/popup/UIStageStartDlg.h"

#include "screens/stage/popup/UIShowReward.h"
#include "screens/stage/start/StageStart.h"
#include "tables/item/RewardGroupTable.h"
#include "tables/item/RewardTable.h"
#include "tables/stage/StageTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/widgets/TweenLongText.h"

namespace {
const Registered<UIStageStartDlg> registered;
}  // namespace

void UIStageStartDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("textTitle", textTitle)("textDest", textDest)("textCost", textNeed)("showReward", showReward);
    bind.Maybe("mover", mover).Maybe("btnStart", btnStart);
}

void UIStageStartDlg::OnCreate() {
    UIDialog::OnCreate();
    if (mover) mover->finished.Add([this] { OnFinished_Mover(); });
    SetBtn(btnStart, [this] { OnClick_start(); });
}

void UIStageStartDlg::Open(const StageRecord* record) {
    Open();
    SetState(eSTATE::open);
    m_stageRecord = record;
    if (!record) return;
    SetText(textTitle, record->getName());
    SetText(textDest, record->getDest());
    SetText(textNeed, Format("-{0}", record->stamina));

    // This zeroes the sums and empties the row, so it has to come before the rewards are added.
    showReward->Open();
    // The id may name a single reward or, as in today's stages, a reward group.
    if (TableMgr::Instance()->rewardTable->IsHasRecord(record->rewardIdx))
        showReward->AddRewardInfo(record->rewardIdx);
    else if (const RewardGroupRecord* group = record->getRewardRecord())
        for (int32_t id : group->rewardList) showReward->AddRewardInfo(id);
    // The count-up takes the gold sum as it stands, so all rewards must be in by now.
    showReward->ShowAction();
}

void UIStageStartDlg::OpenSample() {
    Open(Sample::Stage());
}

void UIStageStartDlg::SetState(eSTATE state) {
    m_state = state;
    // Without a tween the handler runs at once: it closes the dialog for the close state and does
    // nothing for the open one.
    if (mover)
        mover->Play(state == eSTATE::open);
    else
        OnFinished_Mover();
}

void UIStageStartDlg::OnFinished_Mover() {
    if (m_state == eSTATE::close) Close();
}

void UIStageStartDlg::OnClick_start() {
    if (m_stageRecord) StageStart::FadeIntoStage(m_stageRecord);
}

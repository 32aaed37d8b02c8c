#include "screens/stage/popup/UIStageStartDlg.h"

#include "screens/stage/start/StageStart.h"
#include "tables/creature/EntityTable.h"
#include "tables/item/RewardGroupTable.h"
#include "tables/item/RewardTable.h"
#include "tables/stage/StageTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/widgets/TweenLongText.h"

namespace {
const Registered<UIShowMobSlot> registeredMobSlot;
const Registered<UIShowMob> registeredMobs;
const Registered<UIShowRewardSlot> registeredRewardSlot;
const Registered<UIShowReward> registeredRewards;
const Registered<UIStageStartDlg> registered;
const Registered<UIMessageBox> registeredBox;
}  // namespace

// Enemies

void UIShowMobSlot::Open(int32_t creatureId) {
    Open();
    if (const auto* record = TableMgr::Instance()->entityTable->GetRecord(creatureId))
        SetIcon(icon, record->icon);
}

void UIShowMobSlot::OpenSample() {
    Open(Sample::Species()->index);
}

void UIShowMob::Widgets(Binder& bind) {
    bind("attach", attach);
}

void UIShowMob::OnCreate() {
    slotList = {nullptr, attach, "UI/Slot/UIShowMobSlot"};
}

void UIShowMob::Open(const std::vector<int32_t>& creatureIds) {
    if (!creatureIds.empty()) slotList.Fill(creatureIds);
}

void UIShowMob::OpenSample() {
    Open(std::vector<int32_t>(3, Sample::Species()->index));
}

// Rewards

void UIShowRewardSlot::Open(const RewardData& line) {
    Open();
    SetIcon(icon, AssetDefine::GetIconPath(line.rewardKind, line.rewardValue));
}

void UIShowRewardSlot::OpenSample() {
    Open(Sample::Rewards().front());
}

void UIShowReward::Widgets(Binder& bind) {
    bind("attach", attach).Maybe("textTween", textTween);
}

void UIShowReward::OnCreate() {
    slotList = {nullptr, attach, "UI/Slot/UIShowRewardSlot"};
}

void UIShowReward::Open() {
    UIComponent::Open();
    slotList.ClearSlotList();
    m_changeGoldValue = m_addNpcExp = 0;
}

void UIShowReward::OpenSample() {
    RewardRecord record;
    record.rewardList = Sample::Rewards();
    Open();
    AddRewardInfo(&record);
    ShowAction();
}

void UIShowReward::AddRewardInfo(const RewardRecord* record) {
    if (!record) return;
    for (const RewardData& line : record->rewardList) {
        if (line.rewardKind == eASSET_KIND::entity_exp)
            m_addNpcExp += line.rewardCount;
        else if (line.rewardKind == eASSET_KIND::gold)
            m_changeGoldValue += line.rewardCount;
        else if (UIShowRewardSlot* slot = slotList.GetSlot(slotList.GetOpenSlotCount()))
            slot->Open(line);
    }
}

void UIShowReward::AddRewardInfo(int32_t rewardId) {
    AddRewardInfo(TableMgr::Instance()->rewardTable->GetRecord(rewardId));
}

void UIShowReward::ShowAction() {
    if (!textTween) return;
    textTween->from = 0;
    textTween->to = m_changeGoldValue;
    textTween->Restart();
}

// The panel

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

    showReward->Open();
    // A stage of this panel's time names a single reward; today's stages name a group.
    if (TableMgr::Instance()->rewardTable->IsHasRecord(record->rewardIdx))
        showReward->AddRewardInfo(record->rewardIdx);
    else if (const RewardGroupRecord* group = record->getRewardRecord())
        for (int32_t id : group->rewardList) showReward->AddRewardInfo(id);
    showReward->ShowAction();
}

void UIStageStartDlg::OpenSample() {
    Open(TableMgr::Instance()->stageTable->GetRecord(eSTAGE_TYPE::easy, 1, 1));
}

void UIStageStartDlg::SetState(eSTATE state) {
    m_state = state;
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

// The message

void UIMessageBox::Widgets(Binder& bind) {
    bind("textDest", textDest)("btnClose", btnClose);
}

void UIMessageBox::OnCreate() {
    SetBtn(btnClose, [this] { Close(); });
}

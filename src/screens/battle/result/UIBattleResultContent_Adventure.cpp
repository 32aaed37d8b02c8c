/*
 * Runs the result page on which experience bars fill and rewards appear one after another. Open
 * collects the rewards, fills the bars and starts the reveal; UpdateLogic then opens the next cell
 * once the previous effect has stopped. A time box interrupts this: EmphasisEffect plays, its end
 * calls FlyTimeBox, and FinishTween lets the steps go on. IsShowRewardFx marks running steps and
 * m_isRevealed the end, which tells a pause from a finished reveal.
 */
#include "screens/battle/result/UIBattleResultContent_Adventure.h"

#include "core/effects/Effect.h"
#include "engine/anim/Tweens.h"
#include "net/requests/StageRequests.h"
#include "screens/battle/result/BattleRewards.h"
#include "screens/battle/result/UIBattleResultDlg_Renew.h"
#include "tables/item/ItemTable.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowEntityRT.h"
#include "ui/displays/UIShowExp.h"

namespace {
const Registered<UIBattleResultContent_Adventure> registered;

constexpr float kEmphasisSize = 0.5f;
constexpr Vec3 kBoxScale{0.4f, 0.4f, 0.4f}, kLandedBoxScale{0.1f, 0.1f, 0.1f};
constexpr Vec3 kLandingOffset{-20, -50, 0};  ///< from the middle of the cell to the foot of the box
// FinishTween destroys the box when the flight ends, so only 0.6 of the 1 second of shrinking is
// seen.
constexpr float kShrinkSeconds = 1, kFlightSeconds = 0.6f;
}  // namespace

void UIBattleResultContent_Adventure::Widgets(Binder& bind) {
    UIBattleResultContentBase::Widgets(bind);
    bind("timeBoxAttach", TimeBoxAttach)("emphasisEffect", EmphasisEffect)("btnSkip", BtnSkipRewardEffect);
    bind("showTamerExp", ShowExp_Tamer)("textTamerAddExp", TextTamerAddExp);
}

void UIBattleResultContent_Adventure::OnCreate() {
    UIBattleResultContentBase::OnCreate();
    SetBtn(BtnSkipRewardEffect, [this] { SkipRewardEffect(); });
    EmphasisEffect->SetFinishAction(Guard([this] { FlyTimeBox(); }));
}

bool UIBattleResultContent_Adventure::IsOpenType(eSTAGE_TYPE type) const {
    return type != eSTAGE_TYPE::tower;
}

void UIBattleResultContent_Adventure::Open(const std::shared_ptr<PacketData>& packet,
                                           UIBattleResultDlg_Renew* dialog) {
    UIBattleResultContentBase::Open(packet, dialog);
    packetData = std::dynamic_pointer_cast<PacketData_StageEnd>(packet);
    if (!packetData) return Log::Info("PacketData_StageEnd == null");
    // The list has to exist before InitData, which checks whether it is empty.
    ResetRewardList();
    ResetData();
    InitData();
}

void UIBattleResultContent_Adventure::ResetData() {
    SetTamerExp();
    ResetZibbetList();
}

void UIBattleResultContent_Adventure::SetTamerExp() {
    m_exp.ShowTamer(*packetData, baseDlg->getReport().GetExp(), *ShowExp_Tamer, *TextTamerAddExp);
}

void UIBattleResultContent_Adventure::ResetZibbetList() {
    const BattleReport& report = baseDlg->getReport();
    const ExpGainView::Mvp mvp{*baseDlg->ShowEntityRT, *baseDlg->ShowExp_ZibbetMvp,
                               *baseDlg->TextZibbetAddExp};
    m_exp.ShowTeam(*packetData, report, report.GetExp(), mvp, slotList_Zibbet);
}

void UIBattleResultContent_Adventure::ResetRewardList() {
    rewardList = BattleRewards(*packetData).GetRevealOrder();
}

void UIBattleResultContent_Adventure::InitData() {
    EmphasisEffect->Close();
    slotList_Reward.CloseSlotList();
    rewardSlot = nullptr;
    rewardIdx = 0;
    IsShowRewardFx = true;
    m_isRevealed = false;
    SetImgActive(BtnSkipRewardEffect, true);
    baseDlg->SetButtonActive(false);
    // Comes last because SkipRewardEffect reverses flags and buttons set above. An empty list must
    // take this way, since the first step would read rewardList[0].
    if (rewardList.empty() || baseDlg->IsRepeating()) SkipRewardEffect();
}

void UIBattleResultContent_Adventure::UpdateLogic() {
    m_exp.LvUpUpdate(slotList_Zibbet);
    if (IsShowRewardFx) RewardUpdateLogic();
    if (EmphasisEffect->isOpen()) EmphasisEffect->UpdateLogic();
}

void UIBattleResultContent_Adventure::RewardUpdateLogic() {
    if (rewardSlot && !rewardSlot->IsStopEffect()) return;
    // The index is in range: the step that reaches the end of the list calls EndReveal, and no
    // further step follows.
    const RewardData& reward = rewardList[rewardIdx];
    rewardSlot = slotList_Reward.GetSlot(rewardIdx++);
    if (!rewardSlot) return EndReveal();
    rewardSlot->Open(reward);
    slotList_Reward.CentorOnSlot(rewardSlot);

    const ItemRecord* item = reward.getItemRecord();
    if (item && item->itemType == eITEM_TYPE::timeBox) {
        // The cell takes its place in the list but stays hidden until FinishTween opens it again.
        rewardSlot->SetShow(false);
        PlayTimeBoxEffect(item->path);
    } else {
        rewardSlot->PlayRewardEffect(false);
    }
    // If the last reward is a time box, this ends the reveal while the box is still on show;
    // m_isRevealed then keeps FinishTween from starting another step.
    if (rewardIdx == std::ssize(rewardList)) EndReveal();
}

void UIBattleResultContent_Adventure::SkipRewardEffect() {
    // Fills the cells in layout order, which differs from the order of appearance.
    ResetReward(BattleRewards(*packetData));
    EndReveal();
}

void UIBattleResultContent_Adventure::EndReveal() {
    IsShowRewardFx = false;
    m_isRevealed = true;
    SetImgActive(BtnSkipRewardEffect, false);
    baseDlg->SetButtonActive(true);
}

void UIBattleResultContent_Adventure::PlayTimeBoxEffect(const std::string& path) {
    // Pauses the steps first, because FinishTween lets them go on at once if no box can be
    // created.
    IsShowRewardFx = false;
    m_timeBox = ResUtil::Create(path, TimeBoxAttach);
    if (!m_timeBox) return FinishTween();
    ResUtil::SetLayer(m_timeBox, TimeBoxAttach->Layer());
    m_timeBox->SetLocalScale(kBoxScale);
    EmphasisEffect->Play(baseDlg->Object()->Position(), Quat{}, kEmphasisSize, false);
}

void UIBattleResultContent_Adventure::FlyTimeBox() {
    if (!m_timeBox || !rewardSlot) return FinishTween();
    auto* flight = m_timeBox->Add<TweenPosition>();
    const Vec3 start = flight->Value();
    // Moved to the cell only to read the end point as a tween value, like the start; the tween
    // then runs between the two.
    m_timeBox->SetPosition(rewardSlot->Object()->Position());
    // The offset is divided by the scale of TimeBoxAttach, which must not be 0: at 0.5 it grows
    // from (-20, -50) to (-40, -100).
    const Vec3 end = flight->Value() + kLandingOffset * (1 / TimeBoxAttach->LocalScale().x);
    flight->finished.Add(Guard([this] { FinishTween(); }));
    flight->Start(start, end, kFlightSeconds);
    m_timeBox->Add<TweenScale>()->Start(kBoxScale, kLandedBoxScale, kShrinkSeconds);
}

void UIBattleResultContent_Adventure::FinishTween() {
    EmphasisEffect->Close();
    if (rewardSlot) rewardSlot->Open();
    rewardSlot = nullptr;
    if (m_timeBox) m_timeBox->Destroy();
    IsShowRewardFx = !m_isRevealed;
}

/*
 * Runs a reveal as a state machine, one reward after another. After the entry a reward appears,
 * loops until Continue, hatches and is shown in the slot, and NextGachaOpen then starts the next
 * or ends the reveal. UpdateLogic moves on when an animation or the waiting time ends, Continue
 * moves on at a tap, and both go through SetState, which starts what belongs to the state it
 * enters. The entry may begin before the rewards arrive; it then lasts until SetRewards has been
 * called.
 */
#include "screens/shop/draw/UIBasicGachaEffect.h"

#include "core/effects/Effect.h"
#include "engine/anim/Tween.h"
#include "screens/shop/draw/GachaDraw.h"
#include "ui/Screen.h"
#include "ui/cells/UIRewardSlot.h"
#include "ui/displays/UIShowEntity.h"

namespace {
constexpr const char* kSoundEnter = "sound/fx/gacha1";
constexpr const char* kSoundOpen = "sound/fx/gacha3";

const Registered<UIBasicGachaEffect> registered;

bool IsRare(const GachaRewardData& reward) {
    return reward.rare >= Define::gachaEffectRare;
}
}  // namespace

void UIBasicGachaEffect::Widgets(Binder& bind) {
    UIGachaEffectBase::Widgets(bind);
    bind("RewardSlot", RewardSlot)("TextSlotTitle", TextSlotTitle)("slotTween", slotTweenList);
    bind("objReward", objReward)("objRare", objRare)("objHint", objHint)("textProgress", textProgress);
    bind("imgReward", imgReward)("showEntity", showEntity);
    bind("waitTime_NextState", waitTime_NextState)("isKeepOpenSound", isKeepOpenSound);
}

void UIBasicGachaEffect::Open(const std::vector<GachaRewardData>& rewards, std::function<void()> action) {
    OpenWaiting(std::move(action));
    SetRewards(rewards);
}

void UIBasicGachaEffect::OpenWaiting(std::function<void()> action) {
    UIGachaEffectBase::Open({}, std::move(action));
    // Holds UpdateLogic in the entry, even after its animation has ended.
    m_isWaiting = true;
    m_curGachareward.reset();
    m_curGachaIdx = 0;
    m_curTick = 0;
    SetState(eState::enter);
    PlaySound(kSoundEnter);
}

// An empty list also ends the wait, and the reveal then closes as soon as the entry has played.
void UIBasicGachaEffect::SetRewards(const std::vector<GachaRewardData>& rewards) {
    gachaRewardList = rewards;
    m_isWaiting = false;
}

void UIBasicGachaEffect::Close() {
    if (state != eState::close) return;
    CloseSlot();
    PlayEffect(false, effectAni_Enter);
    GachaEffect->Close();
    UIGachaEffectBase::Close();  // last, because its action may begin the next reveal
}

void UIBasicGachaEffect::Abort() {
    // Cleared first, because Skip reaches Close within the same call.
    closeAction = nullptr;
    Skip();
}

void UIBasicGachaEffect::UpdateLogic() {
    switch (state) {
        case eState::enter:
            if (!m_isWaiting && !IsEffectPlay()) NextGachaOpen();
            break;
        case eState::show:
            if (!IsEffectPlay()) SetState(eState::loop_show);
            break;
        case eState::open:
            if (IsEffectPlay()) break;
            if (!isKeepOpenSound) StopSound();
            SetState(eState::loop_open);
            break;
        case eState::loop_open:
            m_curTick += Time::Delta();
            // m_curTick starts from 0 when the state is entered, so with the default of 5 an
            // untouched reward gives way after five seconds.
            if (m_curTick >= waitTime_NextState) NextGachaOpen();
            break;
        case eState::loop_show:
        case eState::close:
            break;
    }
}

void UIBasicGachaEffect::Continue() {
    // A tap need not wait for the egg to finish appearing. In the entry and after the end a tap
    // does nothing.
    if (state == eState::show || state == eState::loop_show) {
        SetState(eState::open);
        PlaySound(kSoundOpen);
    } else if (state == eState::open || state == eState::loop_open) {
        StopSound();
        NextGachaOpen();
    }
}

void UIBasicGachaEffect::NextGachaOpen() {
    // m_curGachaIdx already points past the current reward: with two rewards it is 0, 1 and then
    // 2, which closes.
    SetState(m_curGachaIdx < gachaRewardList.size() ? eState::show : eState::close);
}

void UIBasicGachaEffect::SetState(eState next) {
    // Set before the switch, since Close returns at once unless the state is close.
    state = next;
    SetImgActive(objHint, state == eState::loop_show);
    switch (state) {
        case eState::enter:
            CloseSlot();
            SetText(textProgress, "");
            return PlayEffect(false, effectAni_Enter);
        case eState::show:
            BeginReward();
            return PlayStep(false, effectAni_Press_Rare, effectAni_Press_Common);
        case eState::loop_show:
            return PlayStep(true, effectAni_Press_Rare_Loop, effectAni_Press_Common_Loop);
        case eState::open:
            return PlayStep(false, effectAni_Close_Rare, effectAni_Close_Common);
        case eState::loop_open:
            PlayStep(true, effectAni_Close_Rare_Loop, effectAni_Close_Common_Loop);
            m_curTick = 0;
            return ShowSlot(*m_curGachareward);
        case eState::close:
            StopSound();
            // Nothing may follow this call, because the close action may already have opened the
            // next reveal and changed the state.
            return Close();
    }
}

void UIBasicGachaEffect::BeginReward() {
    // The index moves on before the text is set, so the first of ten counts as 1, not 0. A single
    // reward gets no count.
    m_curGachareward = gachaRewardList[m_curGachaIdx++];
    CloseSlot();
    const size_t count = gachaRewardList.size();
    SetText(textProgress, count > 1 ? Format(GetText(kTextCountOfMax), m_curGachaIdx, count) : "");
}

void UIBasicGachaEffect::PlayStep(bool isLoop, const std::string& rare, const std::string& common) {
    // Needs the reward that BeginReward sets, so show comes before the other steps.
    PlayEffect(isLoop, IsRare(*m_curGachareward) ? rare : common);
}

void UIBasicGachaEffect::ShowSlot(const GachaRewardData& reward) {
    const RewardData& line = reward.rewardData;
    SetImgActive(objReward, true);
    SetImgActive(objRare, IsRare(reward));
    RewardSlot->Open(line, 0, true);
    SetText(TextSlotTitle, AssetDefine::GetName(&line));

    const bool isCreature = line.rewardKind == eASSET_KIND::zibbet || line.rewardKind == eASSET_KIND::entity;
    // Another kind of reward may still bring a creature through its zibbetIdx; if no record is
    // found, the item's picture is used.
    const EntityRecord* creature =
        GachaDraw::GetPieceZibbetRecord(isCreature ? line.rewardValue : reward.zibbetIdx);
    if (creature) showEntity->Open(creature);
    SetIcon(imgReward, creature ? "" : AssetDefine::GetIconPath(&line));
    for (Tween* tween : slotTweenList) tween->Restart();
}

void UIBasicGachaEffect::CloseSlot() {
    RewardSlot->Close();
    showEntity->Close();
    SetText(TextSlotTitle, "");
    SetImgActive(objReward, false);
}

/// The reveal has one player, so each of its sounds replaces the one before.
void UIBasicGachaEffect::PlaySound(const char* path) {
    if (soundEnter)
        soundEnter->Play(path);
    else
        soundEnter = SoundMgr::Instance()->Play(path);
}

void UIBasicGachaEffect::StopSound() {
    if (soundEnter) soundEnter->Close();
    soundEnter = nullptr;
}

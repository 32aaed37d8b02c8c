/*
 * Shows the rewards of a draw one after another, with a burst for rare ones, and then the full
 * result. The OpenGachaRewardDlg overloads open the shared dialog and lead to BeginReveal, which
 * fills the slots hidden. UpdateLogic then runs a timer that uncovers one slot at a time through
 * RevealNext, and ends in ShowResult. m_isAniShow tells whether the reveal still runs: a click
 * during it only skips to the result, and the buttons work once it is false. Bursts are borrowed
 * from EffectMgr and must go back to it.
 */
#include "screens/shop/draw/UIGachaRewardDlg.h"

#include "core/effects/EffectMgr.h"
#include "screens/lobby/UILobbyScene.h"
#include "screens/shop/draw/GachaDraw.h"
#include "tables/shop/GachaTable.h"
#include "tables/text/TutoTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextResults = 291;
constexpr size_t kCellsInRow = 5;
constexpr float kRowHeight = 188;

const Registered<UIGachaRewardDlg> registered;

// Moves the effect out of attach_Effect and back under the manager, so the dialog no longer holds
// a pooled object as its child.
void GiveBack(Effect& effect) {
    effect.Object()->SetParent(EffectMgr::Instance()->Object());
}
}  // namespace

UIGachaRewardDlg* UIGachaRewardDlg::Take() {
    UIPopup* popup = UIPopup::Instance();
    return popup ? popup->GetDlg<UIGachaRewardDlg>(popup->gachaRewardDlg) : nullptr;
}

UIGachaRewardDlg* UIGachaRewardDlg::OpenGachaRewardDlg(const GachaRecord* pool, const Rewards& rewards,
                                                       bool isCenter, const Label& ok, const Label& cancel,
                                                       const Label& center, Action okAction,
                                                       Action cancelAction) {
    UIGachaRewardDlg* list = Take();
    if (!list) return nullptr;
    list->Open(isCenter, GetText(kTextResults), "", "", ok, cancel, center, std::move(okAction),
               std::move(cancelAction));
    list->ResetGachaReward(pool, rewards);
    return list;
}

UIGachaRewardDlg* UIGachaRewardDlg::OpenGachaRewardDlg(const GachaRecord* pool, const Rewards& rewards,
                                                       const Label& ok, const Label& cancel,
                                                       const Label& center, Action okAction,
                                                       Action cancelAction, Action centerAction) {
    UIGachaRewardDlg* list = Take();
    if (!list) return nullptr;
    list->Open(GetText(kTextResults), "", "", ok, cancel, center, std::move(okAction),
               std::move(cancelAction), std::move(centerAction));
    list->ResetGachaReward(pool, rewards);
    return list;
}

UIGachaRewardDlg* UIGachaRewardDlg::OpenGachaRewardDlg(const TutoRecord* step, const Rewards& rewards,
                                                       bool isCenter, const Label& ok, const Label& cancel,
                                                       const Label& center, Action okAction,
                                                       Action cancelAction) {
    UIGachaRewardDlg* list = Take();
    if (!list) return nullptr;
    list->Open(isCenter, GetText(kTextResults), "", "", ok, cancel, center, std::move(okAction),
               std::move(cancelAction));
    // A tutorial step supplies its own lines for creatures. A null from ConvertTutoData falls back
    // to the reward's own line.
    list->BeginReveal(rewards, [step](const GachaRewardData& reward) {
        const RewardData* creature =
            reward.zibbetIdx > 0 ? RewardData::ConvertTutoData(step->index, reward.zibbetIdx) : nullptr;
        return creature ? *creature : reward.rewardData;
    });
    return list;
}

// Picks the line shown during the reveal. A creature's line is converted through the pool; without
// a pool, a creature or a match it is the reward's own line. For creatures, ShowResult later puts
// the own line in place.
RewardData UIGachaRewardDlg::ShownLine(const GachaRecord* pool, const GachaRewardData& reward) {
    if (!pool || reward.zibbetIdx <= 0) return reward.rewardData;
    return RewardData::ConvertGachaData(pool->index, reward.zibbetIdx).value_or(reward.rewardData);
}

void UIGachaRewardDlg::Widgets(Binder& bind) {
    UIRewardListDlg::Widgets(bind);
    bind("attach_Effect", attach_Effect)("effectPath", effectPath)("aniSize", aniSize);
    bind("speed_Common", speed_Common)("speed_Rare", speed_Rare)("speed_End", speed_End);
    bind.Handler("OnClick", [this] { OnClick(); });
}

void UIGachaRewardDlg::OnCreate() {
    UIRewardListDlg::OnCreate();
    m_slotList = {nullptr, attachSlot, slotPath, [this](UIRewardSlot*) { OnClick(); }};
}

void UIGachaRewardDlg::OpenSample() {
    Open(true, GetText(kTextResults), "", "", {}, {}, {}, nullptr, nullptr);
    ResetGachaReward(nullptr, GachaDraw::SampleRewards());
    OnClick();
}

void UIGachaRewardDlg::Close() {
    UIRewardListDlg::Close();
    ClearEffect();
}

void UIGachaRewardDlg::ResetGachaReward(const GachaRecord* pool, const Rewards& rewards) {
    BeginReveal(rewards, [pool](const GachaRewardData& reward) { return ShownLine(pool, reward); });
}

void UIGachaRewardDlg::BeginReveal(const Rewards& rewards, const LineOf& lineOf) {
    m_gachaRewardList = rewards;
    m_isAniShow = true;
    m_isCurAniIdx = 0;
    m_curTick = 0;
    m_waitTick = speed_Common;
    m_slotList.Fill(rewards, [&](UIRewardSlot& slot, const GachaRewardData& reward) {
        slot.Open(lineOf(reward), reward.rare, true);
        slot.SetShow(false);
    });
    // Computed from the stored m_panelSize, so the height does not pile up between draws. Five
    // rewards keep it, and ten add 188 for a second row.
    m_panel->SetSize({m_panelSize.x, m_panelSize.y + (rewards.size() > kCellsInRow ? kRowHeight : 0)});
}

void UIGachaRewardDlg::UpdateLogic() {
    UIRewardListDlg::UpdateLogic();
    // Stands before the early return, because bursts can outlast the reveal and still have to be
    // collected.
    UpdateEffect();
    if (!m_isAniShow) return;
    if (m_curTick < m_waitTick) {
        m_curTick += Time::Delta();
    } else if (m_isCurAniIdx < m_gachaRewardList.size()) {
        RevealNext();
    } else {
        m_isAniShow = false;
        SoundMgr::Instance()->Play("sound/fx/gacha_result3");
        ShowResult(true);
    }
}

void UIGachaRewardDlg::RevealNext() {
    UIRewardSlot* slot = m_slotList.GetSlot(static_cast<int>(m_isCurAniIdx++));
    // The index has already moved on, so a missing slot is passed over at the next update instead
    // of stalling the reveal.
    if (!slot) return;
    slot->SetShow(true);
    const bool isRare = slot->rare >= Define::gachaEffectRare;
    SoundMgr::Instance()->Play(isRare ? "sound/fx/gacha_result2" : "sound/fx/gacha_result1");
    if (isRare) PlayEffect(*slot);
    m_curTick = 0;
    m_waitTick = isRare ? speed_Rare : speed_Common;
    if (m_isCurAniIdx == m_gachaRewardList.size()) m_waitTick += speed_End;
}

void UIGachaRewardDlg::ShowResult(bool showEffect) {
    for (size_t i = 0; i < m_gachaRewardList.size(); ++i) {
        if (i >= m_slotList.getSlotList().size()) return Log::Error("Wrong Count");
        UIRewardSlot& slot = *m_slotList.getSlotList()[i];
        const GachaRewardData& reward = m_gachaRewardList[i];
        slot.SetShow(true);
        if (reward.zibbetIdx <= 0) continue;
        // Only creature rewards are opened again: their slots may hold the converted line from the
        // reveal, and this puts in the real one.
        slot.Open(reward.rewardData, reward.rare, true);
        if (showEffect) PlayEffect(slot);
    }
}

// Clicks

bool UIGachaRewardDlg::OnClick() {
    // The exchange ends the reveal and tells whether there was one to end, so one click cannot
    // both skip and press a button. True means that the click is used up.
    if (!std::exchange(m_isAniShow, false)) return false;
    ShowResult(false);
    return true;
}

void UIGachaRewardDlg::OnClick_Close() {
    if (OnClick()) return;
    // A click that skips the reveal has returned above, so the lobby's music starts again only
    // when the list is really being closed.
    if (const UILobbyScene* lobby = UILobbyScene::Instance()) SoundMgr::Instance()->PlayBgm(lobby->bgmPath);
    UIRewardListDlg::OnClick_Close();
}

void UIGachaRewardDlg::OnClick_Ok() {
    if (!OnClick()) UIRewardListDlg::OnClick_Ok();
}

void UIGachaRewardDlg::OnClick_Center() {
    if (!OnClick()) UIRewardListDlg::OnClick_Center();
}

// Bursts

void UIGachaRewardDlg::PlayEffect(const UISlot& slot) {
    const Vec3 position = slot.Object()->Position() + m_addEffectPos;
    Effect* effect = EffectMgr::Instance()->Play(effectPath, position, {}, aniSize, false);
    if (!effect) return;
    effect->Object()->SetParent(attach_Effect);
    // The local scale is relative to the parent, so it is set after the parent changes.
    effect->Object()->SetLocalScale(aniSize);
    effect->Object()->SetLayerOfTree(attach_Effect->Layer());
    m_effectList.push_back(effect);
}

void UIGachaRewardDlg::UpdateEffect() {
    // An entry goes when its reference has become empty or its effect has stopped; only in the
    // second case is there an effect to give back.
    std::erase_if(m_effectList, [](const PooledRef<Effect>& effect) {
        if (effect && !effect->IsStop()) return false;
        if (effect) GiveBack(*effect);
        return true;
    });
}

void UIGachaRewardDlg::ClearEffect() {
    // The list is emptied first and the loop runs over the old contents. Effects that are still
    // playing are given back and closed too.
    for (const PooledRef<Effect>& effect : std::exchange(m_effectList, {})) {
        if (!effect) continue;
        GiveBack(*effect);
        effect->Close();
    }
}

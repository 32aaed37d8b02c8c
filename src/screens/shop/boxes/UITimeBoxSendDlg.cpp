/*
 * Plays the opening of a time box from the request to the list of rewards. m_state drives it:
 * ShowBox puts up the model and enters ready, the server's answer moves it to open, taps step
 * through the rewards, and result shows them as a list. Failures and a finished reveal both end in
 * Close, which runs the caller's callback.
 */
#include "screens/shop/boxes/UITimeBoxSendDlg.h"

#include "core/effects/Effect.h"
#include "engine/anim/Tween.h"
#include "net/requests/ShopRequests.h"
#include "state/shop/SaveData_Shop.h"
#include "tables/item/ItemTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/cells/UIRewardSlot.h"
#include "ui/dialogs/UIRewardListDlg.h"

namespace {
constexpr int32_t kTextFromTheBox = 617;

const Registered<UITimeBoxSendDlg> registered;
}  // namespace

Effect* CreateBoxModel(const ItemRecord& box, SceneObject* parent) {
    SceneObject* model = ResUtil::Create(box.path, parent);
    return model ? model->Add<Effect>() : nullptr;
}

void UITimeBoxSendDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("attach", attach)("rewardHolder", rewardHolder)("rewardSlot", rewardSlot)("btnScreen", btnScreen);
    bind("RewardCountObj", RewardCountObj)("textCount", textRewardCount)("resultListDlg", resultListDlg);
    bind("openTween", openTweens)("resultTween", resultTweens);
}

void UITimeBoxSendDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnScreen, [this] { OnClick_Screen(); });
}

void UITimeBoxSendDlg::Open(const TimeboxInfo* box, bool useCash, std::function<void()> onClose) {
    Open();
    // Stored before the checks, so that the Close of a failed opening still calls it.
    m_onClose = std::move(onClose);
    if (!box) Log::Error("null BoxInfo.");
    if (!box || !ShowBox(box->getItemRecord())) return Close();
    // ShowBox has already entered ready here, the one state in which OnPacketResult accepts an
    // answer.
    if (!Send(PacketData_TimeBoxOpen{box->slot, 0, useCash}, &UITimeBoxSendDlg::OnPacketResult)) Close();
}

void UITimeBoxSendDlg::OpenSample() {
    Open();
    ShowBox(TableMgr::Instance()->itemTable->Find(
        [](const auto& item) { return item.itemType == eITEM_TYPE::timeBox; }));
    Reveal(Sample::Rewards());
}

void UITimeBoxSendDlg::Close() {
    UIDialog::Close();
    // An answer that arrives after this is ignored.
    m_state = eState::none;
    // The callback is emptied before it runs, so it runs once even if it leads back into this
    // dialog.
    if (const auto action = std::exchange(m_onClose, nullptr)) action();
}

void UITimeBoxSendDlg::UpdateLogic() {
    if (m_state == eState::result && !resultListDlg->isOpen()) Close();  // the list's own button was pressed
}

bool UITimeBoxSendDlg::ShowBox(const ItemRecord* item) {
    ResUtil::SetAttach(rewardHolder, attach);  // or it would be destroyed with the previous model
    if (m_effect) m_effect->Object()->Destroy();
    m_effect = item ? CreateBoxModel(*item, attach) : nullptr;
    SceneObject* place = m_effect ? m_effect->GetDummy("item") : nullptr;
    if (!place) {
        Log::Error(!item       ? "null itemRecord."
                   : !m_effect ? "Fail to Create Effect."
                               : "Not Found effect Dummy:Item.");
        return false;
    }
    ResUtil::SetAttach(rewardHolder, place);
    // Rewound and held still until the result state starts them.
    for (Tween* tween : resultTweens) {
        tween->ResetToBeginning();
        tween->SetEnabled(false);
    }
    // SetState skips a state that is already set, so without this a box shown while still in ready
    // would not get its animation.
    m_state = eState::none;
    SetState(eState::ready);
    return true;
}

void UITimeBoxSendDlg::SetState(eState state) {
    // Showing the next reward keeps the state at open, which is why OnClick_Screen calls PlayOpen
    // directly.
    if (state == std::exchange(m_state, state)) return;
    SetImgActive(RewardCountObj, state == eState::open);
    if (state == eState::open) return PlayOpen();
    rewardSlot->Close();
    if (state == eState::ready) {
        SetImgActive(resultListDlg, false);
        m_effect->Play("ready", true, _boxEffectSize);
        return;
    }
    for (Tween* tween : resultTweens) {
        tween->SetEnabled(true);
        tween->PlayForward();
    }
    resultListDlg->Open(m_rewardList, /*isCenter=*/true, GetText(kTextFromTheBox), "", "", {}, {}, {}, {},
                        {});
}

void UITimeBoxSendDlg::Reveal(std::vector<RewardData> rewards) {
    m_rewardList = std::move(rewards);
    m_curRewardIdx = 0;
    // Without rewards there is nothing to step through, and PlayOpen would index an empty list.
    SetState(m_rewardList.empty() ? eState::result : eState::open);
}

// Needs m_curRewardIdx below the size of the list. The count includes the reward now being shown:
// with three rewards the calls show 3, 2 and 1 while the index moves from 0 to 3.
void UITimeBoxSendDlg::PlayOpen() {
    for (Tween* tween : openTweens) tween->Restart();
    SetText(textRewardCount, std::to_string(m_rewardList.size() - m_curRewardIdx));
    rewardSlot->Open(m_rewardList[m_curRewardIdx++]);
    m_effect->Play("open", false, _boxEffectSize);
    SoundMgr::Instance()->Play("Sound/fx/gacha_result1");
}

void UITimeBoxSendDlg::OnClick_Screen() {
    if (m_state == eState::result) {
        if (std::ranges::none_of(resultTweens, [](Tween* tween) { return tween->IsPlaying(); })) Close();
    } else if (m_state == eState::open && !m_effect->IsStop()) {
        // The first tap finishes a running animation, and the next one moves on.
        m_effect->SkipToEnd();
        for (Tween* tween : openTweens) tween->SkipToEnd();
    } else if (m_state == eState::open) {
        m_curRewardIdx < m_rewardList.size() ? PlayOpen() : SetState(eState::result);
    }
}

void UITimeBoxSendDlg::OnClick_Close() {
    if (m_state == eState::result)
        Close();
    else if (m_state == eState::open)
        SetState(eState::result);
}

void UITimeBoxSendDlg::OnPacketResult(eRESULT result, const PacketData_TimeBoxOpen& request) {
    if (m_state != eState::ready) return;
    if (result != eRESULT::failed) return Reveal(request.rewardData);
    Log::Warning("Fail to Send Packet:PacketData_TimeBoxOpen.");
    Close();
}

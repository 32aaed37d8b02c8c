#include "ui/dialogs/RewardCommands.h"

#include "core/GameText.h"
#include "ui/base/UIPopup.h"
#include "ui/dialogs/UIRewardListDlg.h"

namespace {
constexpr int32_t kTextReward = 289;
}  // namespace

UIDialog* Command_OpenDetailDlg::Open(UIPopup& popup) {
    return popup.OpenDetailDlg(m_reward, GetText(kTextReward));
}

UIDialog* Command_OpenRewardListDlg::Open(UIPopup& popup) {
    return popup.OpenRewardListDlg(m_rewards, m_title, {}, "", m_subTitle);
}

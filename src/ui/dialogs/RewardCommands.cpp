/*
 * Opens a reward pop-up when the command is run, from the rewards and titles stored at its
 * creation.
 */
#include "ui/dialogs/RewardCommands.h"

#include "core/GameText.h"
#include "ui/base/UIPopup.h"
#include "ui/dialogs/UIRewardListDlg.h"

UIDialog* Command_OpenDetailDlg::Open(UIPopup& popup) {
    return popup.OpenDetailDlg(m_reward, GetText(kTextYourRewards));
}

UIDialog* Command_OpenRewardListDlg::Open(UIPopup& popup) {
    return popup.OpenRewardListDlg(m_rewards, m_title, {}, "", m_subTitle);
}

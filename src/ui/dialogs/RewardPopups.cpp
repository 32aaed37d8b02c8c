/*
 * Shows rewards either at once or as commands in the popup manager's queue. Without a popup
 * manager the calls do nothing.
 */
#include "ui/dialogs/RewardPopups.h"

#include "core/GameText.h"
#include "ui/base/UIPopup.h"
#include "ui/dialogs/RewardCommands.h"

void RewardPopups::OpenList(const std::vector<RewardData>& rewards, int32_t title) {
    if (UIPopup* popup = UIPopup::Instance()) popup->OpenRewardListDlg(rewards, GetText(title));
}

void RewardPopups::QueueDetail(const RewardData& reward) {
    if (UIPopup* popup = UIPopup::Instance())
        popup->getCommand().Add(std::make_shared<Command_OpenDetailDlg>(reward.rewardKind, reward.rewardValue,
                                                                        reward.rewardCount));
}

void RewardPopups::QueueList(const std::vector<RewardData>& rewards, int32_t title) {
    // The command gets its own copy of the list, so the caller's may be gone when its turn comes.
    if (UIPopup* popup = UIPopup::Instance())
        popup->getCommand().Add(std::make_shared<Command_OpenRewardListDlg>(rewards, GetText(title)));
}

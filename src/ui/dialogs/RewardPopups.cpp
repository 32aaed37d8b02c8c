#include "ui/dialogs/RewardPopups.h"

#include "engine/core/Log.h"

void RewardPopups::OpenList(const std::vector<RewardData>&, int32_t) {
    Log::Missing("UIPopup::OpenRewardListDlg");
}

void RewardPopups::QueueDetail(const RewardData&, int32_t) {
    Log::Missing("Command_OpenDetailDlg");
}

void RewardPopups::QueueList(const std::vector<RewardData>&, int32_t) {
    Log::Missing("Command_OpenRewardListDlg");
}

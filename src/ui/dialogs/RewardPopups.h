#pragma once
#include <vector>

#include "tables/base/RewardData.h"

/// The pop-ups with which an answer shows its rewards. A title is the id of a text.
class RewardPopups {
public:
    static void OpenList(const std::vector<RewardData>& rewards, int32_t title);
    // These open one after the other, in the popup manager's queue.
    static void QueueDetail(const RewardData& reward);
    static void QueueList(const std::vector<RewardData>& rewards, int32_t title);
};

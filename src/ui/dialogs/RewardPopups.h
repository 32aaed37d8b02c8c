#pragma once
#include <vector>

#include "tables/base/RewardData.h"

/// The pop-ups with which an answer shows its rewards. A title is the id of a text, or 0 for none.
class RewardPopups {
public:
    static void OpenList(const std::vector<RewardData>& rewards, int32_t title);
    // These open one after the other, in the popup manager's queue.
    static void QueueDetail(const RewardData& reward, int32_t title = 0);
    static void QueueList(const std::vector<RewardData>& rewards, int32_t title);
};

#pragma once
#include "base/DateTime.h"

/// Tracks data that screens fetch again at most once a minute.
class DataRefresh {
public:
    void SetSendTime();  ///< call this when the data has just been received
    void SetRefresh(bool refresh) { isRefresh = refresh; }
    /// Returns whether it is due. Once due, it stays so until it is received again.
    bool IsRefresh();

    DateTime lastSendTime;
    bool isRefresh = false;
    int32_t refreshTime = 60;
};

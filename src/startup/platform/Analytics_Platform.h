#pragma once
#include "startup/platform/AnalyticsBase.h"

/// Reports to the platform alone. It is the alternative for a build without the attribution SDK.
class Analytics_Platform : public AnalyticsBase {
public:
    void LevelUP_User(int32_t level) override;
    void LevelUP_Zibbet(const EntityRecord* record, int32_t level) override;
};

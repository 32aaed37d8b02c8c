#pragma once
#include "startup/platform/AnalyticsBase.h"

class AttributionSdk;

/// Reports to the attribution SDK, and level-ups to the platform as well.
class Analytics_Attribution : public AnalyticsBase {
public:
    void OnCreate() override;
    void OnHide() override;

    void Init() override;
    void Create(const std::string& nickname, eLOGIN_KIND kind) override;
    void Login() override;
    void SetTutorial(int32_t index) override;
    void ClearStage(const StageRecord* record) override;
    void VictoryPvp() override;
    void LosePvp() override;
    void LevelUP_User(int32_t level) override;
    void MoveHomeScene() override;
    using AnalyticsBase::GachaReward;
    void GachaReward(const GachaShopRecord* record, int32_t count, eCOST_TYPE costType) override;
    void WithdrawAccount() override;
    void MappingAccount(const std::string& provider) override;

private:
    static void OnReceiveDeeplink(const std::string& value);

    std::shared_ptr<AttributionSdk> m_sdk;
    bool m_moveHomeScene = false;  ///< the home view is reported once in a run
};

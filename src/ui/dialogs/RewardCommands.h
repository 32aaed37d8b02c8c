#pragma once
#include <vector>

#include "core/commands/DialogCommands.h"
#include "tables/base/RewardData.h"

/// Shows one reward that the player has received.
class Command_OpenDetailDlg : public Command_Dialog {
public:
    Command_OpenDetailDlg(eASSET_KIND kind, int32_t value, int32_t count) : m_reward(kind, value, count) {}

protected:
    UIDialog* Open(UIPopup& popup) override;

    RewardData m_reward;
};

/// Shows several rewards that the player has received.
class Command_OpenRewardListDlg : public Command_Dialog {
public:
    Command_OpenRewardListDlg(std::vector<RewardData> rewards, std::string title, std::string subTitle = {})
        : m_rewards(std::move(rewards)), m_title(std::move(title)), m_subTitle(std::move(subTitle)) {}

protected:
    UIDialog* Open(UIPopup& popup) override;

    std::vector<RewardData> m_rewards;
    std::string m_title, m_subTitle;
};

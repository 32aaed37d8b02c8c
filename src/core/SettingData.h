#pragma once
#include <vector>

enum class ePVP_TYPE;
class UILobbyScene;
struct RewardData;
struct StageRecord;

/// What the lobby opens again after a battle.
class SettingData {
public:
    enum class eLOBBY_STATE { none, gacha, zibbet, equip, inven, timeBox };

    const StageRecord* getStage() const { return m_openStage; }
    void SetOpenStage(const StageRecord* stage) { m_openStage = stage; }
    /// Opens the screens of the remembered stage, or else the one of `lobbyState`, and forgets it.
    void OpenStageDlg();
    /// Queues the boards that have a reward waiting.
    void OpenFirstAccess();
    /// Shows the reward of a ladder's last season, once.
    void OpenPvpReward(const std::vector<RewardData>* rewardList, ePVP_TYPE pvpType);

    bool isShowPvpRank = true;  ///< the lobby still has to tell who leads the ladder
    eLOBBY_STATE lobbyState = eLOBBY_STATE::none;
    bool isAutoBattle = false;

private:
    void ReturnToStage(UILobbyScene& lobby, const StageRecord& stage);
    void ReturnToScreen(UILobbyScene& lobby, eLOBBY_STATE state);

    const StageRecord* m_openStage = nullptr;
};

#pragma once
#include "engine/core/Log.h"

struct StageRecord;

/// What the lobby opens again after a battle.
class SettingData {
public:
    enum class eLOBBY_STATE { none, gacha, zibbet, equip, inven, timeBox };

    const StageRecord* getStage() const { return m_openStage; }
    void SetOpenStage(const StageRecord* stage) { m_openStage = stage; }
    void OpenStageDlg() { Log::Missing("SettingData::OpenStageDlg"); }
    void OpenFirstAccess() { Log::Missing("SettingData::OpenFirstAccess"); }

    bool isShowPvpRank = true;  ///< the lobby still has to tell who leads the ladder
    eLOBBY_STATE lobbyState = eLOBBY_STATE::none;
    bool isAutoBattle = false;

private:
    const StageRecord* m_openStage = nullptr;
};

#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "state/base/SaveData.h"

/// A world that the player can enter.
struct ServerChannelSaveData {
    int32_t slot = 0;
    std::string ip;
    int32_t port = 0;
    std::string tcpIp;  ///< the address of its chat; empty without one
    int32_t tcpPort = 0;
    int32_t chatTcpPort = 0;
    std::string serverName;
};

/// The worlds that the login named, and the one that is played.
class SaveData_ServerData : public TSaveData<SaveData_ServerData> {
public:
    void SetServerChannelSaveData(std::vector<ServerChannelSaveData> worlds) { dataList = std::move(worlds); }
    void SetServerSelect(int32_t position);
    const ServerChannelSaveData* GetSelectServerData();
    std::string GetSelectServerUrl();  ///< empty before a login

    std::vector<ServerChannelSaveData> dataList;
    int32_t select = 0;
};

/*
 * Remembers the chosen world as a position in the list and builds its HTTP address.
 */
#include "state/account/SaveData_ServerData.h"

#include "engine/core/Log.h"

void SaveData_ServerData::SetServerSelect(int32_t position) {
    // A position past the end leaves the earlier choice in place.
    if (position >= static_cast<int32_t>(dataList.size())) return Log::Error("SetServerSelect");
    select = position;
}

const ServerChannelSaveData* SaveData_ServerData::GetSelectServerData() {
    if (dataList.empty()) {
        Log::Error("error GetSelectServerUrl : [dataList.Count <= 0]");
        return nullptr;
    }
    // A shorter list may have replaced the one the choice was made from. The first world is then
    // selected.
    if (select < 0 || select >= static_cast<int32_t>(dataList.size())) {
        Log::Error("error GetSelectServerUrl" + (select < 0 ? " : " + std::to_string(select) : ""));
        select = 0;
    }
    // Points into dataList, so it must not be kept across SetServerChannelSaveData.
    return &dataList[select];
}

std::string SaveData_ServerData::GetSelectServerUrl() {
    const ServerChannelSaveData* world = GetSelectServerData();
    return world ? "http://" + world->ip + ":" + std::to_string(world->port) : "";
}

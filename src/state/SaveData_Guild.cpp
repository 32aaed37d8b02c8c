/*
 * Fetches the guild's save data from the server object, which must already exist.
 */
#include "state/SaveData_Guild.h"

#include "net/Server.h"

SaveData_Guild* SaveData_Guild::Instance() {
    return Server::Instance()->GetSaveData<SaveData_Guild>();
}

int SaveData_Guild::GetLevel() const {
    Log::Missing("SaveData_Guild::GetLevel");
    return 0;
}

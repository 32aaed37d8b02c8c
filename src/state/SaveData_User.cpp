/*
 * Fetches the account's save data from the server object, which must already exist.
 */
#include "state/SaveData_User.h"

#include "net/Server.h"

SaveData_User* SaveData_User::Instance() {
    return Server::Instance()->GetSaveData<SaveData_User>();
}

int SaveData_User::GetLevel() const {
    Log::Missing("SaveData_User::GetLevel");
    return 1;
}

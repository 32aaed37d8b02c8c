/*
 * Fetches the inventory's save data from the server object, which must already exist.
 */
#include "state/SaveData_Inven.h"

#include "net/Server.h"

SaveData_Inven* SaveData_Inven::Instance() {
    return Server::Instance()->GetSaveData<SaveData_Inven>();
}

bool SaveData_Inven::IsFullInven(int) const {
    Log::Missing("SaveData_Inven::IsFullInven");
    return false;
}

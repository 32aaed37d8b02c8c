/*
 * Reaches the stage progress through the server object, which must already exist. An index below 1
 * is answered without any record.
 */
#include "state/SaveData_Stage.h"

#include "net/Server.h"

SaveData_Stage* SaveData_Stage::Instance() {
    return Server::Instance()->GetSaveData<SaveData_Stage>();
}

bool SaveData_Stage::IsClearStage(int index) const {
    if (index <= 0) return true;
    Log::Missing("SaveData_Stage::IsClearStage");
    return false;
}

int SaveData_Stage::GetPlayCnt(eSTAGE_TYPE) const {
    Log::Missing("SaveData_Stage::GetPlayCnt");
    return 0;
}

#include "state/SaveData_Option.h"

#include "net/Server.h"

SaveData_Option* SaveData_Option::Instance() {
    Server* server = Server::Instance();
    return server ? server->GetSaveData<SaveData_Option>() : nullptr;
}

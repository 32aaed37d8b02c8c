#include "net/HttpServer.h"

#include "state/SaveData_Guild.h"
#include "state/SaveData_Inven.h"
#include "state/SaveData_Option.h"
#include "state/SaveData_Stage.h"
#include "state/SaveData_User.h"

void HttpServer::Init() {
    m_saveDataList.push_back(std::make_unique<SaveData_Option>());
    m_saveDataList.push_back(std::make_unique<SaveData_Stage>());
    m_saveDataList.push_back(std::make_unique<SaveData_User>());
    m_saveDataList.push_back(std::make_unique<SaveData_Guild>());
    m_saveDataList.push_back(std::make_unique<SaveData_Inven>());
    Log::Missing("HttpServer::Init");
}

#include "net/HttpServer.h"

#include "state/SaveData_Option.h"

void HttpServer::Init() {
    m_saveDataList.push_back(std::make_unique<SaveData_Option>());
    Log::Missing("HttpServer::Init");
}

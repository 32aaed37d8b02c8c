#include "net/channel/Server.h"

#include "core/Manager.h"
#include "core/TimeUtil.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"

SaveData* SaveData::Registered(const std::type_info& type) {
    const Server* server = Server::Instance();
    return server ? server->GetSaveData(type) : nullptr;
}

Server* Server::Instance() {
    return Manager::Ask(&Manager::getServer);
}

void Server::UpdateLogic() {
    for (const auto& control : m_saveDataList) control->Update();
}

SaveData* Server::GetSaveData(const std::type_info& type) const {
    for (const auto& control : m_saveDataList)
        if (&control->GetSaveType() == &type) return control->GetSaveData();
    Log::Error("error : " + TypeName(type));
    return nullptr;
}

void Server::LoadFile() {
    for (const auto& control : m_saveDataList) control->Load();
}

void Server::InitSaveData() {
    for (const auto& control : m_saveDataList)
        if (!control->IsFileSave()) control->Init();
}

void Server::ClearFileSaveData() {
    for (const auto& control : m_saveDataList) {
        if (!control->IsFileSave() || !control->IsNeedInit()) continue;
        control->Init();
        control->GetSaveData()->SetChange(true);
    }
}

DateTime Server::getNowTime() {
    if (!m_isServerTime) return TimeUtil::GetTime_Unix(Time::Utc());
    const double passed = Time::Now() - m_startTime;
    if (passed >= 1) {
        m_serverTime = m_serverTime.AddSeconds(passed);
        m_startTime = Time::Now();
    }
    return m_serverTime;
}

void Server::SetServerTime(int64_t unixSeconds) {
    m_isServerTime = true;
    m_startTime = Time::Now();
    m_serverTime = TimeUtil::GetTime_Unix(unixSeconds);
}

/*
 * Reaches the server through `Manager`, giving null while there is none, and passes each logic
 * update on to the data sets in list order.
 */
#include "net/Server.h"

#include "core/Manager.h"
#include "core/TimeUtil.h"
#include "engine/core/Time.h"

Server* Server::Instance() {
    Manager* manager = Manager::Instance();
    return manager ? manager->getServer() : nullptr;
}

DateTime Server::getNowTime() const {
    return TimeUtil::GetTime_Unix(Time::Utc());
}

void Server::UpdateLogic() {
    for (const auto& data : m_saveDataList) data->UpdateLogic();
}

#include "net/Server.h"

#include "core/Manager.h"

Server* Server::Instance() {
    Manager* manager = Manager::Instance();
    return manager ? manager->getServer() : nullptr;
}

void Server::UpdateLogic() {
    for (const auto& data : m_saveDataList) data->UpdateLogic();
}

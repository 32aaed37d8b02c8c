/*
 * Reaches the socket manager through `Manager`, and gives null while there is none.
 */
#include "net/SocketMgr.h"

#include "core/Manager.h"
#include "engine/core/Log.h"

SocketMgr* SocketMgr::Instance() {
    Manager* manager = Manager::Instance();
    return manager ? manager->getSocketMgr() : nullptr;
}

void SocketMgr::OnCreate() {
    Log::Missing("SocketMgr");
}

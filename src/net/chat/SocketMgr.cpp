#include "net/chat/SocketMgr.h"

#include "core/Manager.h"
#include "engine/core/Log.h"

SocketMgr* SocketMgr::Instance() {
    return Manager::Ask(&Manager::getSocketMgr);
}

void SocketMgr::OnCreate() {
    Log::Missing("SocketMgr");
}

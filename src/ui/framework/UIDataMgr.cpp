/*
 * Reaches the UI data through Manager; null without a Manager.
 */
#include "ui/framework/UIDataMgr.h"

#include "core/Manager.h"

UIDataMgr* UIDataMgr::Instance() {
    Manager* manager = Manager::Instance();
    return manager ? manager->getUIDataMgr() : nullptr;
}

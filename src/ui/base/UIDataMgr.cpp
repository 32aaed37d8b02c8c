/*
 * Gets the shared instance by asking Manager at each call.
 */
#include "ui/base/UIDataMgr.h"

#include "core/Manager.h"

UIDataMgr* UIDataMgr::Instance() {
    return Manager::Ask(&Manager::getUIDataMgr);
}

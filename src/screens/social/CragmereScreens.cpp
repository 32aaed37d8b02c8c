/*
 * Answers each call with a log entry and leaves the data it is given unused.
 */
#include "screens/social/CragmereScreens.h"

#include "engine/core/Log.h"

bool CragmereScreens::IsMainOpen() {
    Log::Missing("UICragmereMainDlg");
    // Callers are told that the main window is closed.
    return false;
}

void CragmereScreens::NotifyMyInfo() {
    Log::Missing("UICragmereMainDlg::NotifyMyInfo");
}

void CragmereScreens::NotifyMapInfo(int32_t) {
    Log::Missing("UICragmereMainDlg::NotifyMapInfo");
}

void CragmereScreens::OpenDefenceFail(const SaveList<EntitySaveData>&) {
    Log::Missing("UICragmereDefenceFailDlg");
}

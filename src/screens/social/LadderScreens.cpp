/*
 * Logs the request for a history entry's details and leaves its arguments unused.
 */
#include "screens/social/LadderScreens.h"

#include "engine/core/Log.h"

void LadderScreens::OpenHistoryDetail(int64_t, std::shared_ptr<PvpCharInfo>, ePVP_TYPE) {
    Log::Missing("UIPvpHistoryDetailDlg");
}

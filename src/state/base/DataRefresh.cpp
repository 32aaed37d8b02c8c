/*
 * Compares server time with the time of the last receipt; by default, data falls due at exactly 60
 * seconds.
 */
#include "state/base/DataRefresh.h"

#include "net/channel/Server.h"

void DataRefresh::SetSendTime() {
    isRefresh = false;
    lastSendTime = Server::Instance()->getNowTime();
}

bool DataRefresh::IsRefresh() {
    const TimeSpan passed = Server::Instance()->getNowTime() - lastSendTime;
    if (passed.TotalSeconds() >= refreshTime) isRefresh = true;
    return isRefresh;
}

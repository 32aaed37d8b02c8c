/*
 * Looks up the listed events at each show and each ResetData and shows the badge if one is within
 * its time. With no records any_of is false, which hides it.
 */
#include "ui/displays/UIShowEvent.h"

#include "tables/event/EventContentTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIShowEvent> registered;
}  // namespace

void UIShowEvent::Widgets(Binder& bind) {
    bind("indexList", indexList)("objEvent", objEvent);
}

void UIShowEvent::ResetData() {
    const auto isRunning = [](const EventContentRecord* event) {
        return event->m_systemTime.IsEnableSystemTime();
    };
    const auto events = TableMgr::Instance()->eventContentTable->GetRecords(indexList);
    SetImgActive(objEvent, std::ranges::any_of(events, isRunning));
}

/*
 * Declares a cell that shows one event and remembers which one it is.
 */
#pragma once
#include "ui/lists/UISlot.h"

struct EventPvpRecord;

/// The picture of an event arena.
class UIEventPvpSlot : public UISlot {
public:
    using UISlot::Open;
    virtual void Open(const EventPvpRecord* record);
    void OpenSample() override;

    const EventPvpRecord* getRecord() const { return m_record; }

private:
    // Not owned; null before the first Open.
    const EventPvpRecord* m_record = nullptr;
};

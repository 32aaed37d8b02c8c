#pragma once
#include "ui/lists/UISlot.h"

struct LocalTutoRecord;

/// The page of a picture guide that has the cell's place in its list.
class UIHelpSlot : public UISlot {
public:
    using UISlot::Open;
    virtual void Open(const LocalTutoRecord* record);
    void OpenSample() override;

    const LocalTutoRecord* localTutoRecord = nullptr;
};

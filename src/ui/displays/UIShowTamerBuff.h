#pragma once
#include "ui/base/UIBase.h"

struct TamerRecord;

/// The name of a tamer's buff and the description of its first one.
class UIShowTamerBuff : public UIBase {
public:
    void Widgets(Binder& bind) override;
    using UIBase::Open;
    virtual void Open(const TamerRecord* record);
    void OpenSample() override;

    Ref<Text> textBuffName, textBuffDest;
};

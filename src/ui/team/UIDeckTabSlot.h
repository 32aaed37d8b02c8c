/*
 * Ties a tab to the team number that its owner reads back after a tap; only the two-argument Open
 * changes it.
 */
#pragma once
#include "ui/lists/UISlot.h"

/// The tab of one team. Teams count from 0.
class UIDeckTabSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    virtual void Open(int team);
    virtual void Open(int team, const std::string& name);
    void OpenSample() override { Open(0); }

    int getTeamNumber() const { return teamNumber; }

    Ref<Text> TextTeamNumber;

private:
    int teamNumber = 0;
};

/*
 * Stores a team number with its label; the short Open builds the numbered name, so team 0 reads as
 * 1, and passes both on.
 */
#include "ui/team/UIDeckTabSlot.h"

#include "ui/Screen.h"

namespace {
const Registered<UIDeckTabSlot> registered;
}  // namespace

void UIDeckTabSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textTitle", TextTeamNumber);
}

void UIDeckTabSlot::Open(int team) {
    Open(team, Format(GetText(kTextTeam), team + 1));
}

void UIDeckTabSlot::Open(int team, const std::string& name) {
    UISlot::Open();
    teamNumber = team;
    SetText(TextTeamNumber, name);
}

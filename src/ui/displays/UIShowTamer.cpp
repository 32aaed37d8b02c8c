/*
 * Describes a tamer in one of two ways. ShowSelected reads the player's selected tamer and shows
 * the item and the skill for the kind of battle asked for; SetTamerRecord takes a table record and
 * lists its buffs. With isAutoReset on, OnShow brings back the selected tamer, so a widget that is
 * to keep another one needs the flag off. Widgets has to bind the flag before OnCreate reads it.
 */
#include "ui/displays/UIShowTamer.h"

#include "state/creature/SaveData_Tamer.h"
#include "tables/creature/BuffTable.h"
#include "tables/creature/SkillTable.h"
#include "tables/creature/TamerTable.h"
#include "tables/item/ItemTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIShowTamer> registered;
}  // namespace

void UIShowTamer::Widgets(Binder& bind) {
    bind("isAutoReset", isAutoReset)("iconType", iconType);
    bind.Maybe("icon", icon).Maybe("textName", textName).Maybe("textDest", textDest);
}

void UIShowTamer::OnCreate() {
    if (isAutoReset) Watch<SaveData_Tamer>();
}

void UIShowTamer::OnShow() {
    if (isAutoReset) ResetData();
}

void UIShowTamer::Open() {
    UIBase::Open();
    ResetData();
}

void UIShowTamer::Open(const TamerRecord* record) {
    UIBase::Open();
    SetTamerRecord(record);
}

void UIShowTamer::SetTamerRecord(const TamerRecord* record) {
    // Null is logged and leaves the tamer that is shown.
    if (!record) return Log::Error("UIShowTamer: NULL Record.");
    std::string buffs;
    // A line break follows each description, the last one included.
    for (const BuffRecord* buff : record->GetBuffList()) buffs += buff->GetDest(1) + "\n";
    SetIcon(icon, record->GetTamerIcon(iconType));
    SetText(textName, record->getBuffName());
    SetText(textDest, buffs);
}

void UIShowTamer::ShowSelected(bool isDefence) {
    const auto tamer = SaveData_Tamer::Instance()->GetSelectTamerData();
    const TamerRecord* record = tamer ? tamer->getRecord() : nullptr;
    SetIcon(icon, GetTamerIcon(record, iconType));
    // Past this check tamer is not null, because record came from it.
    if (!record) return SetText({textName, textDest}, "");

    // The item gives the name and the skill the description. Without an item the name is blank and
    // a fixed text takes the place of the description.
    const ItemRecord* item = tamer->GetSkillItem(isDefence);
    SetText(textName, item ? item->getName() : "");
    if (!item) return SetText(textDest, GetText(kTextEmptySocket));
    const SkillRecord* skill = isDefence ? tamer->GetDefSkillRecord() : tamer->GetSkillRecord();
    SetText(textDest, skill ? skill->GetDest(1) : "");
}

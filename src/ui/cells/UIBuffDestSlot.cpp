/*
 * Fills a cell with lines of effect text, either the tiers of a family measured against a count of
 * members, or the skill that a tamer's item gives. Both family forms reduce their input to a list
 * of tiers and a number and meet in ShowTiers, while the tamer form fills the first line itself.
 * Both paths also write the lines that they don't need, as blanks, so a reused cell keeps no text
 * there from its last content.
 */
#include "ui/cells/UIBuffDestSlot.h"

#include "battle/lane/Def2D_SceneLogic.h"
#include "state/creature/DeckSaveDataGroup.h"
#include "state/creature/TamerSaveData.h"
#include "tables/creature/BuffTable.h"
#include "tables/creature/SetTable.h"
#include "tables/creature/SkillTable.h"
#include "tables/creature/TamerTable.h"
#include "tables/item/ItemTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIBuffDestSlot> registered;
}  // namespace

void UIBuffDestSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind.Maybe("imgBuff", imgBuff).Maybe("imgTamerFrame", imgTamerFrame).Maybe("textName", textName);
    bind.Maybe("iconPlace", iconPlace)("textDest", textDest)("textCount", textCount);
}

void UIBuffDestSlot::Open(const SetRecordGroup& group, const FieldSetCount* members,
                          const std::string& iconPath) {
    ShowTiers(group.recordList, members ? members->count : 0, iconPath);
}

void UIBuffDestSlot::Open(const SetRecord& record, const FieldSetCount* members,
                          const std::string& iconPath) {
    // A single record becomes a list of one tier, so ShowTiers blanks the lines after the first.
    ShowTiers({&record}, members ? members->count : 0, iconPath);
}

void UIBuffDestSlot::Open(const std::shared_ptr<TamerSaveData>& tamer) {
    UISlot::Open();
    if (!tamer) return;
    SetImgActive(iconPlace, true);
    SetImgActive(imgTamerFrame, true);
    SetImgActive(imgBuff, false);
    if (const TamerRecord* record = tamer->getRecord()) SetIcon(icon, record->GetTamerIcon(eICON_TYPE::icon));

    // The same flag picks the item and the skill, so the two come from the same mode.
    const bool isLane = Def2D_SceneLogic::instance();
    const ItemRecord* item = tamer->GetSkillItem(isLane);
    const SkillRecord* skill = isLane ? tamer->GetDefSkillRecord() : tamer->GetSkillRecord();
    SetText(textName, item ? item->getName() : "");
    // There are three cases: no item gives the empty socket text, an item without a skill gives a
    // blank line, and otherwise the skill's own text appears. The line counts as reached in each
    // case, so it is never grey.
    SetLine(0, !item ? GetText(kTextEmptySocket) : skill ? skill->GetDest(1) : "", "", true);
    for (size_t line = 1; line < textDest.size(); ++line) SetLine(line, "", "", true);
}

void UIBuffDestSlot::OpenSample() {
    const auto families = TableMgr::Instance()->setTable->GetGroupList_zibbet();
    if (families.empty()) return;
    const SetRecordGroup& family = *families.front();
    const FieldSetCount members{family.setType, family.recordList.front()->condition};
    // The count equals the first tier's condition, so a first tier that needs 2 reads "2/2" and is
    // lit, and a later tier that needs more is grey.
    Open(family, &members, Define::GetZibbetFieldIconPath(family.setType));
}

void UIBuffDestSlot::ShowTiers(const std::vector<const SetRecord*>& tiers, int count,
                               const std::string& iconPath) {
    UISlot::Open();
    // The loop runs over the template's lines, not over the tiers, so surplus tiers are dropped
    // and surplus lines go blank. With three lines, a count of 3 and tiers that need 2 and 4, the
    // lines read "3/2" lit, "3/4" grey and blank.
    for (size_t line = 0; line < textDest.size(); ++line) {
        const SetRecord* tier = line < tiers.size() ? tiers[line] : nullptr;
        if (const BuffRecord* buff = tier ? tier->GetBuffRecord(0) : nullptr)
            SetLine(line, buff->GetDest(1), Format("{0}/{1}", count, tier->condition),
                    count >= tier->condition);
        else
            SetLine(line, "", "", true);
    }
    SetImgActive(iconPlace, !iconPath.empty());
    SetIcon(imgBuff, iconPath);
    // The first tier's name serves as the format string and takes the count as its argument.
    SetText(textName, tiers.empty() ? "" : Format(tiers.front()->getName(), count));
    SetImgActive(imgTamerFrame, false);
}

void UIBuffDestSlot::SetLine(size_t line, const std::string& dest, const std::string& count, bool isReached) {
    if (line >= textDest.size()) return;
    Text* counter = line < textCount.size() ? textCount[line].Get() : nullptr;
    SetText(textDest[line], dest);
    SetText(counter, count);
    for (Text* text : {textDest[line].Get(), counter}) SetTextColor(text, isReached ? kTintOn : kTintOff);
}

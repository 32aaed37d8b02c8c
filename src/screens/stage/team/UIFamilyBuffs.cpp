/*
 * Shows how many creatures of each family a team has, and the bonuses of those families. The
 * counts come from the team once per opening; they fill the family slots in their given order, and
 * are then matched by set type with the table's groups to build the sorted bonus list.
 */
#include "screens/stage/team/UIFamilyBuffs.h"

#include "state/device/SaveData_Deck.h"
#include "tables/creature/SetTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIFieldSlot> registeredSlot;
const Registered<UIFamilyBuffs> registered;
}  // namespace

const FieldSetCount UIFieldSlot::kSampleFamily{eSET_TYPE::ka, 3};

void UIFieldSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textCount", textCount);
}

void UIFieldSlot::Open(const FieldSetCount* members) {
    Open();
    m_setData.reset();
    if (members) {
        // A copy, because UIFamilyBuffs passes pointers into a vector that ends with its Open.
        m_setData = *members;
        setType = members->setType;
    }
    ResetData();
}

void UIFieldSlot::OpenSample() {
    Open(&kSampleFamily);
}

void UIFieldSlot::ResetData() {
    SetIcon(icon, setType == eSET_TYPE::equipment ? "" : Define::GetZibbetFieldIconPath(setType));
    SetText(textCount, Format("{0}/5", m_setData ? m_setData->count : 0));
}

// UIFamilyBuffs

void UIFamilyBuffs::Widgets(Binder& bind) {
    bind("fieldSlot", fieldSlots)("buffList", buffList);
}

void UIFamilyBuffs::OnCreate() {
    m_slotList = {buffList, "UI/Slot/UIBuffDestSlot"};
}

void UIFamilyBuffs::Open(const DeckSaveDataGroup& team) {
    Open();
    const std::vector<FieldSetCount> counts = team.GetFieldSetCountList();
    // With five slots and two families, the first two slots open and the other three close, so
    // none keeps a family of an earlier team.
    for (size_t i = 0; i < fieldSlots.size(); ++i)
        i < counts.size() ? fieldSlots[i]->Open(&counts[i]) : fieldSlots[i]->Close();

    struct Bonus {
        const SetRecordGroup* sets;
        const FieldSetCount* members;
    };
    // The entries point into counts, which must not change while this list is in use.
    std::vector<Bonus> bonuses;
    for (const SetRecordGroup* sets : TableMgr::Instance()->setTable->GetGroupList_zibbet()) {
        const auto members = std::ranges::find(counts, sets->setType, &FieldSetCount::setType);
        if (members != counts.end()) bonuses.push_back({sets, &*members});
    }
    // Stable, so equal counts keep the table's order: 2, 3, 2 becomes 3 and then the two 2s as
    // they stood.
    std::ranges::stable_sort(bonuses, std::greater{},
                             [](const Bonus& bonus) { return bonus.members->count; });
    m_slotList.Fill(
        bonuses, [](UIBuffDestSlot& slot, const Bonus& bonus) { slot.Open(*bonus.sets, bonus.members, ""); });
}

void UIFamilyBuffs::OpenSample() {
    Open(*SaveData_Deck::Instance()->GetSelectDeckGroup(eSTAGE_TYPE::easy));
}

/*
 * Shows one of three displays for a piece of equipment, depending on the selected tab. Both forms
 * of Show store their subject and call ResetData, as does a click on a tab. ResetData closes all
 * three displays before it opens one, and textNone explains a missing subject, buff or set.
 */
#include "screens/collection/equipment/UIEquipEffects.h"

#include "tables/item/ItemTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowBuff.h"
#include "ui/displays/UIShowSetBuff.h"
#include "ui/displays/UIShowTitle.h"

namespace {
// These values are compared with the tab group's selected index, so they must follow the order of
// the tabs.
enum { kTabBuff, kTabSet, kTabOptions };
constexpr int32_t kTextNoBuff = 41102;
constexpr int32_t kTextNoSet = 41103;
constexpr int32_t kTextChooseGear = 41104;

const Registered<UIEquipEffects> registered;
}  // namespace

void UIEquipEffects::Widgets(Binder& bind) {
    bind("tabGroup", tabGroup)("showBuff", showBuff)("showSetBuff", showSetBuff)("showTitle", showTitle);
    bind("textNone", textNone)("tab2", tabOptions);
}

void UIEquipEffects::OnCreate() {
    tabGroup->clickTab = [this](UITabBtn*) { ResetData(); };
}

void UIEquipEffects::Open() {
    UIBase::Open();
    tabGroup->SetSelect(kTabBuff, false);
}

void UIEquipEffects::OpenSample() {
    Open();
    Show(Sample::Item(eITEM_TYPE::equip));
}

void UIEquipEffects::Show(const std::shared_ptr<ItemSaveData>& item) {
    m_item = item;
    // Item and record replace each other: a record left here would keep the options tab hidden for
    // the new item.
    m_record = nullptr;
    ResetData();
}

void UIEquipEffects::Show(const ItemRecord* record) {
    m_item = nullptr;
    m_record = record;
    ResetData();
}

void UIEquipEffects::ResetData() {
    SetImgActive(tabOptions, !m_record);
    showBuff->Close();
    showSetBuff->Close();
    showTitle->Close();
    const ItemRecord* record = m_item ? m_item->getRecord() : m_record;
    SetText(textNone, record ? "" : GetText(kTextChooseGear));
    if (!record) return;
    switch (tabGroup->getSelect()) {
        case kTabBuff:
            if (!record->getBuffRecord()) return SetText(textNone, GetText(kTextNoBuff));
            // An item shows its buff at its own level, a bare record at the highest.
            return showBuff->Open(record, m_item ? m_item->GetLevel() : record->getMaxLv());
        case kTabSet:
            if (!record->getSetRecord()) return SetText(textNone, GetText(kTextNoSet));
            return showSetBuff->Open(record);
        case kTabOptions:
            if (m_item) showTitle->Open(m_item);
    }
}

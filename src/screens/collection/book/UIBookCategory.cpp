/*
 * Fills a list with creature forms chosen by category. CategorizeSlotList takes the table's forms,
 * keeps those that the virtual IsCategoryEntity accepts and orders them by index. The base class
 * accepts forms of the user team that have an attribute, and the subclasses narrow this to the
 * attribute or grade of the clicked tab. List and title are refreshed together after a click.
 */
#include "screens/collection/book/UIBookCategory.h"

#include "tables/creature/EntityTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextShowAll = 31;
constexpr int32_t kTextByAttribute = 32;
constexpr int32_t kTextByGrade = 710;

const Registered<UIBookSlot> registered;
}  // namespace

void UIBookSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("icon", charIcon);
}

void UIBookSlot::Open(const EntityRecord* record) {
    Open();
    m_entityRecord = record;
    SetIcon(charIcon, record ? record->icon : "");
}

void UIBookSlot::OpenSample() {
    Open(Sample::Species());
}

// UIBookCategory

UIBookCategory::UIBookCategory(UISlotList<UIBookSlot>* cells, UITabGroup* tabs, Text* title, Text* subTitle)
    : slotList(cells), tapGroup(tabs), textTitle(title), textSubTitle(subTitle) {
    // The virtual call is made on a click, not during construction, so it reaches the subclass's
    // OnClickTab.
    if (tabs) tabs->clickTab = [this](UITabBtn* tab) { OnClickTab(tab); };
}

void UIBookCategory::Open() {
    if (tapGroup) {
        tapGroup->Open();
        tapGroup->SetSelect(0, false);
    }
    CategorizeSlotList();
    SetTitle();
}

void UIBookCategory::Close() {
    if (tapGroup) tapGroup->Close();
}

void UIBookCategory::CategorizeSlotList() {
    if (!slotList) return;
    // This is a copy, so filtering and sorting leave the table's own list as it is.
    std::vector<const EntityRecord*> forms = TableMgr::Instance()->entityTable->getRecordList();
    // Must come before the sort: it also drops null records, whose index the sort would read.
    std::erase_if(forms, [this](const EntityRecord* record) { return !IsCategoryEntity(record); });
    std::ranges::sort(forms, {}, &EntityRecord::index);
    slotList->Fill(forms);
}

bool UIBookCategory::IsCategoryEntity(const EntityRecord* record) const {
    return record && record->team == eTEAM::user && record->attri != eATTRI::none;
}

void UIBookCategory::SetTitle() {
    ShowTitles(kTextShowAll, "");
}

void UIBookCategory::ShowTitles(int32_t title, const std::string& subTitle) {
    // The title is written only if both texts exist.
    if (!textTitle || !textSubTitle) return;
    textTitle->SetText(GetText(title));
    textSubTitle->SetText(subTitle);
    ResUtil::SetActive(textSubTitle, !subTitle.empty());
}

// UIBookCategory_attri

void UIBookCategory_attri::OnClickTab(const UITabBtn* tab) {
    if (!tab) return;
    // Tab 0 stands for the attribute with value 1. The value is stored first because both the
    // filter and the title read it.
    m_attri = static_cast<eATTRI>(tab->index + 1);
    CategorizeSlotList();
    SetTitle();
}

bool UIBookCategory_attri::IsCategoryEntity(const EntityRecord* record) const {
    // The base check comes first since it rejects null before the attribute is read.
    return UIBookCategory::IsCategoryEntity(record) && record->attri == m_attri;
}

void UIBookCategory_attri::SetTitle() {
    ShowTitles(kTextByAttribute, Format("-{0}", Define::GetKindText(m_attri)));
}

// UIBookCategory_evolve

void UIBookCategory_evolve::OnClickTab(const UITabBtn* tab) {
    if (!tab) return;
    // Grades need no shift, so tab 2 lists the forms whose grade has the value 2.
    m_grade = tab->index;
    CategorizeSlotList();
    SetTitle();
}

bool UIBookCategory_evolve::IsCategoryEntity(const EntityRecord* record) const {
    return UIBookCategory::IsCategoryEntity(record) && static_cast<int>(record->grade) == m_grade;
}

void UIBookCategory_evolve::SetTitle() {
    ShowTitles(kTextByGrade, Format("-{0}", Define::GetGradeText(m_grade)));
}

/*
 * Shows one piece of tamer equipment, either an owned item or a bare table record. The Open
 * overloads hand it to OpenPage, ResetDetails fills in the page, and the buttons lead to the
 * experience or the grade-up dialog. The arrows serve bare records: Browse swaps m_itemRecord and
 * redraws.
 */
#include "screens/collection/tamer/UIEquipTamerInfoDlg.h"

#include "screens/collection/tamer/UITamerEquipExpDlg.h"
#include "screens/collection/tamer/UITamerEquipGradeUpDlg.h"
#include "screens/lobby/UILobbyScene.h"
#include "state/item/SaveData_Inven.h"
#include "tables/creature/SkillTable.h"
#include "tables/item/ItemTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowSetIcon.h"

namespace {
const Registered<UIEquipTamerInfoDlg> registered;
}  // namespace

void UIEquipTamerInfoDlg::Widgets(Binder& bind) {
    UIEquipInfoBase::Widgets(bind);
    bind("textSkill", textSkill)("skillRow", skillRow)("textDefSkill", textDefSkill)("defSkillRow",
                                                                                     defSkillRow);
    bind("textAbout", textAbout)("btnLeft", btnLeft)("btnRight", btnRight);
}

void UIEquipTamerInfoDlg::OnCreate() {
    UIEquipInfoBase::OnCreate();
    SetBtn(btnLeft, [this] {
        if (m_itemRecord) Browse(m_itemRecord->index - 1);  // the grades of a line have adjacent ids
    });
    SetBtn(btnRight, [this] {
        // The evolution field holds the index of the next grade's record, so it can be looked up
        // directly.
        if (m_itemRecord) Browse(m_itemRecord->evolution);
    });
}

void UIEquipTamerInfoDlg::Open() {
    OpenPage(m_itemSaveData, m_itemRecord);
}

void UIEquipTamerInfoDlg::Open(const ItemRecord* record) {
    // A null record falls back to what the dialog showed last.
    record ? OpenPage(nullptr, record) : Open();
}

void UIEquipTamerInfoDlg::Open(const std::shared_ptr<ItemSaveData>& item) {
    OpenPage(item, nullptr);
}

void UIEquipTamerInfoDlg::OpenSample() {
    Open(Sample::Item(eITEM_TYPE::tamerEquip));
}

bool UIEquipTamerInfoDlg::CheckLvUp() const {
    // CheckLvUp and CheckEvol exclude each other: with a maxExp of 500, 499 experience allows
    // feeding and 500 allows the grade-up. At the top grade neither holds.
    return m_itemSaveData && !m_itemSaveData->IsMaxGrade_TamerEquip() && !CheckEvol();
}

bool UIEquipTamerInfoDlg::CheckEvol() const {
    return m_itemSaveData && !m_itemSaveData->IsMaxGrade_TamerEquip() &&
           m_itemSaveData->GetCurExp() >= getRecord()->maxExp;
}

void UIEquipTamerInfoDlg::ResetDetails(const ItemRecord& record) {
    const auto showSkill = [this](SceneObject* row, Text* text, const SkillRecord* skill) {
        SetImgActive(row, skill != nullptr);
        SetText(text, skill ? skill->GetDest(1) : "");
    };
    showSkill(skillRow, textSkill, record.getSkillRecord());
    showSkill(defSkillRow, textDefSkill, record.getDefSkillRecord());
    // The description is shown only if the item has no skill record, whose text would otherwise
    // take its place.
    SetText(textAbout, record.getSkillRecord() ? "" : record.getDest());
    setIcon->Open(&record);

    SetBtnEnable(btnLvUp, CheckLvUp());
    SetBtnEnable(btnEvolution, CheckEvol());
    SetImgActive(dotEvolution,
                 CheckEvol() && SaveData_Inven::Instance()->IsHaveUpgradeTamerItem(m_itemSaveData.get()));
    // Grade 1 has nothing below it, and an evolution of 0 means that nothing follows.
    SetImgActive(btnLeft, !m_itemSaveData && record.grade > 1);
    SetImgActive(btnRight, !m_itemSaveData && record.evolution > 0);
}

void UIEquipTamerInfoDlg::OnClick_LvUp() {
    UILobbyScene::Instance()->OpenDlg<UITamerEquipExpDlg>(m_itemSaveData);
}

void UIEquipTamerInfoDlg::OnClick_Evolution() {
    UITamerEquipGradeUpDlg::OpenFor(m_itemSaveData);
}

void UIEquipTamerInfoDlg::Browse(int32_t itemIdx) {
    // An index that the table lacks leaves the current record in place.
    if (const ItemRecord* record = TableMgr::Instance()->itemTable->GetRecord(itemIdx)) m_itemRecord = record;
    ResetData();
}

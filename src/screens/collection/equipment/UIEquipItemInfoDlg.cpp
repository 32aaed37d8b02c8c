/*
 * Fills the details of one piece of equipment, which is either an owned item or a bare table
 * record. Both main Open overloads store the creature, or null, before they call OpenPage, so
 * ResetDetails never mixes the new piece with the wearer of an earlier one. Which of the two
 * arguments of OpenPage is null decides the branch that ResetDetails takes.
 */
#include "screens/collection/equipment/UIEquipItemInfoDlg.h"

#include "screens/collection/equipment/Equipment.h"
#include "screens/collection/equipment/UIEquipItemExpUpDlg.h"
#include "screens/collection/equipment/UIEquipItemGradeUpDlg.h"
#include "screens/lobby/UILobbyScene.h"
#include "state/item/ItemSaveData.h"
#include "tables/item/ItemTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowSetIcon.h"
#include "ui/displays/UIShowStatSlot.h"

namespace {
const Registered<UIEquipItemInfoDlg> registered;
}  // namespace

void UIEquipItemInfoDlg::Widgets(Binder& bind) {
    UIEquipInfoBase::Widgets(bind);
    bind("statSlot", statSlot);
}

void UIEquipItemInfoDlg::Open(const std::shared_ptr<EntitySaveData>& creature,
                              const std::shared_ptr<ItemSaveData>& item) {
    m_entitySaveData = creature;
    OpenPage(item, nullptr);
}

void UIEquipItemInfoDlg::Open(const ItemRecord* record) {
    m_entitySaveData = nullptr;
    OpenPage(nullptr, record);
}

void UIEquipItemInfoDlg::OpenSample() {
    Open(nullptr, Sample::Item(eITEM_TYPE::equip));
}

void UIEquipItemInfoDlg::ResetDetails(const ItemRecord& record) {
    const std::vector<eSTAT> stats = Equipment::StatKinds(record);
    // The number of stat lines is fixed by the bound widgets. With three lines and two stats,
    // index 2 is closed; stats beyond the last line are not shown.
    for (size_t i = 0; i < statSlot.size(); ++i) {
        if (i >= stats.size())
            statSlot[i]->Close();
        else if (m_itemSaveData)
            statSlot[i]->Open(m_itemSaveData, stats[i]);
        else
            statSlot[i]->Open(&record, record.getMaxLv(), stats[i]);
    }
    setIcon->Open(&record);
    // The rest needs an owned item. For one, the set icon is opened again with the creature,
    // replacing the plain view from the record.
    if (!m_itemSaveData) return;
    setIcon->Open(m_entitySaveData, m_itemSaveData);
    SetBtnEnable(btnLvUp, m_itemSaveData->GetLevel() < m_itemSaveData->GetMaxLv());
    SetBtnEnable(btnEvolution, record.evolution > 0);
    SetImgActive(dotEvolution, Equipment::CanGradeUp(*m_itemSaveData));
}

void UIEquipItemInfoDlg::OnClick_LvUp() {
    UILobbyScene::Instance()->OpenDlg<UIEquipItemExpUpDlg>(m_itemSaveData);
}

void UIEquipItemInfoDlg::OnClick_Evolution() {
    UILobbyScene::Instance()->OpenDlg<UIEquipItemGradeUpDlg>(m_itemSaveData);
}

/*
 * Prepares the middle account for the collection tests and offers short ways to open the roster
 * and read it. The readers look at what is on screen or at the client's records, so a scene must
 * have been opened first.
 */
#pragma once
#include "../../PlayFixture.h"
#include "screens/collection/detail/UIZibbetEquipDlg.h"
#include "screens/collection/roster/UIEntityDlg.h"
#include "screens/collection/roster/UIEntityListSortDlg.h"
#include "state/creature/DeckSaveDataGroup.h"
#include "state/creature/SaveData_Entity.h"
#include "state/item/SaveData_Inven.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/SkillTable.h"
#include "ui/CostColor.h"
#include "ui/Screen.h"
#include "ui/cells/UIItemSlot.h"

using Forms = std::vector<int32_t>;

/// The middle account. Its roster begins with Glimmer, of grade 3 and level 9; the player has level 10.
class RosterFixture : public PlayFixture {
protected:
    // The forms of one creature have consecutive numbers, so tests reach a later form by adding,
    // as in kGlim + 2 or kWendel + 1.
    static constexpr int32_t kGlim = 10012, kGlimmer = 10013, kGlimmane = 10014, kWendel = 10062,
                             kBimbel = 10122;

    RosterFixture() { Use("mid"); }

    void OpenRoster() {
        OpenScene();
        Press("btnZibbet");
        WaitFor<UIEntityDlg>();
    }
    /// The list alone, over the lobby.
    UIEntityListSortDlg& OpenList(const std::string& path, bool onlyOwned) {
        OpenScene();
        auto* list = UIPopup::Instance()->GetDlg<UIEntityListSortDlg>(path);
        list->Open(nullptr, {}, onlyOwned);
        return *list;
    }
    // Keeps the order on screen but returns one kind per call, either the open cells or the locked
    // ones, so an order can be compared without the other kind mixed in.
    static Forms Listed(const UIEntityListSortDlg& list, bool isLocked = false) {
        Forms forms;
        for (const UIEntitySlot* cell : list.getActiveSlotList())
            if (cell->isLock() == isLocked) forms.push_back(cell->getRecord()->index);
        return forms;
    }
    // Gives null if no cell shows the form; the list itself must be on screen.
    static UIEntitySlot* CellOf(int32_t form) {
        for (UIEntitySlot* cell : Shown<UIEntityListSortDlg>()->getActiveSlotList())
            if (cell->getRecord()->index == form) return cell;
        return nullptr;
    }
    static const EntityRecord* Form(int32_t index) {
        return TableMgr::Instance()->entityTable->GetRecord(index);
    }
    // Null means that the player doesn't have this form, so tests also use it to ask about
    // ownership.
    static std::shared_ptr<EntitySaveData> Owned(int32_t form) {
        return SaveData_Entity::Instance()->GetEntityData_TableIdx(form);
    }
    static int32_t FormInDetail() { return Shown<UIZibbetEquipDlg>()->getRecord()->index; }
    static std::string NameInPreview() {
        return FindAll("UIShowSkillDlg").at(0)->FindNearest("textName")->Get<Text>()->GetText();
    }
    // Compares with the colour that marks a cost as not covered.
    static bool IsCountRed(const std::string& cell) {
        return FindAll(cell).at(0)->Get<UIItemSlot>()->textCount->GetColor() == GetCostColor(true);
    }
};

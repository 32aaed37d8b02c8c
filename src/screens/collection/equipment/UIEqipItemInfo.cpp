/*
 * Draws the worn equipment of one creature socket by socket, then the total and the set bonuses.
 * Open keeps the creature and returns to the first tab. ResetData reads the sockets again on each
 * call and gathers the filled ones for the total, then leaves the set lines to ResetSetBuff.
 */
#include "screens/collection/equipment/UIEqipItemInfo.h"

#include "screens/collection/equipment/Equipment.h"
#include "screens/collection/growth/UIEquipTitleSlot.h"
#include "state/creature/EntitySaveData.h"
#include "state/item/ItemSaveData.h"
#include "tables/creature/BuffTable.h"
#include "tables/creature/SetTable.h"
#include "tables/item/ItemTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowBuff.h"
#include "ui/displays/UIShowStat.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
constexpr int32_t kTextNoSetBonus = 91;
constexpr int32_t kTextNoBuff = 41102;
constexpr int kPiecesOfFirstBonus = 2;  // each further piece gives one more

const Registered<UIEqipItemInfo> registered;
}  // namespace

void UIEqipItemInfo::Widgets(Binder& bind) {
    bind("textSetBuff", textSetBuff)("infoTabs", infoTabs)("infoPage", infoPage)("totalStat", totalStat);
    bind("noOptions", noOptions);
    bind("showStat0", showStat[0])("showStat1", showStat[1])("showStat2", showStat[2]);
    bind("showBuff0", showBuff[0])("showBuff1", showBuff[1])("showBuff2", showBuff[2]);
    bind("options0", options[0])("options1", options[1])("options2", options[2]);
}

void UIEqipItemInfo::OnCreate() {
    // The pages in infoPage must stand in the same order as the tabs, since the tab's index picks
    // the page.
    infoTabs->clickTab = [this](UITabBtn* tab) { infoPage->SetIndex(tab->index); };
}

void UIEqipItemInfo::Open(const std::shared_ptr<EntitySaveData>& creature) {
    Open();
    m_entitySaveData = creature;
    infoTabs->SetSelect(0, true);
    ResetData();
}

void UIEqipItemInfo::OpenSample() {
    Open(Sample::Creature());
}

void UIEqipItemInfo::ResetData() {
    if (!m_entitySaveData) return;
    SaveList<ItemSaveData> worn;
    for (int socket = 0; socket < Equipment::kSockets; ++socket) {
        const std::shared_ptr<ItemSaveData> item = m_entitySaveData->GetItemSaveData(socket);
        // An empty socket is cleared rather than skipped; otherwise it would still show the item
        // of the creature drawn before.
        if (ItemSaveData::IsEmpty(item.get()) || !item->getRecord()) {
            showStat[socket]->Open();
            showBuff[socket]->SetInitText();
            options[socket]->Close();
            continue;
        }
        worn.push_back(item);
        showStat[socket]->Open(item);
        showBuff[socket]->Open(item);
        // This must follow showBuff's Open, because it replaces the text in that display for an
        // item without a buff.
        if (!item->getRecord()->getBuffRecord()) SetText(showBuff[socket]->textBuff, GetText(kTextNoBuff));
        options[socket]->Open(item);
    }
    totalStat->Open(worn);
    SetImgActive(noOptions, worn.empty());
    ResetSetBuff();
}

void UIEqipItemInfo::ResetSetBuff() {
    // Every line gets the "no bonus" text first, and the loop then overwrites those that have a
    // bonus.
    SetText(textSetBuff, GetText(kTextNoSetBonus));
    for (const EquipSetCount& pieces : m_entitySaveData->GetSetCountData()) {
        // Two pieces give 2 - 2 + 1 = 1 bonus and three give 2, while a single piece gives 0 and
        // skips the table lookup. The number of text lines is the upper limit, so the index below
        // stays in range.
        const int bonuses = std::min<int>(pieces.count - kPiecesOfFirstBonus + 1, std::ssize(textSetBuff));
        const SetRecord* set =
            bonuses > 0 ? TableMgr::Instance()->setTable->GetRecord(pieces.setInfo) : nullptr;
        for (int i = 0; set && i < bonuses; ++i)
            if (const BuffRecord* buff = set->GetBuffRecord(i)) SetText(textSetBuff[i], buff->GetDest(1));
    }
}

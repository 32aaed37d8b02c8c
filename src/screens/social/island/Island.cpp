/*
 * Looks up what the island's screens need to know about territories, stored souls and prices.
 * Nothing is cached: each call reads the tables or the saved state again. CheckCost builds on
 * IsShort and GetCostItem, and is the one function here that acts on the screen instead of just
 * returning an answer.
 */
#include "screens/social/island/Island.h"

#include "core/GameText.h"
#include "engine/data/Format.h"
#include "screens/lobby/UILobbyScene.h"
#include "state/account/SaveData_Wealth.h"
#include "state/social/SaveData_Cragmere.h"
#include "tables/TableMgr.h"
#include "tables/item/ItemTable.h"
#include "tables/social/CragmereMapInfoTable.h"
#include "tables/social/CragmereSoulUpgradeTable.h"
#include "ui/base/UIPopup.h"

namespace {
constexpr int32_t kTextPerHour = 5000014;
}  // namespace

const CragmereDriveRecord* Island::GetDrive(int32_t mapId) {
    const CragmereMapInfoRecord* map = TableMgr::Instance()->cragmereMapInfoTable->GetRecord(mapId);
    return map ? map->getDriveRecord() : nullptr;
}

std::string Island::GetRateText(int32_t soulsPerTick) {
    return Format(GetText(kTextPerHour), soulsPerTick);
}

int64_t Island::GetFreeStorage() {
    const BattleMapReposit* storage = SaveData_Cragmere::Instance()->m_BattleMapReposit.get();
    // A capacity of 500 with 120 souls stored leaves 380. Without storage data the answer is 0,
    // the same as for a full storage.
    return storage ? storage->getZibsoulInvenCnt() - storage->m_iZibPoint : 0;
}

const ItemRecord* Island::GetCostItem(const CragmereSoulUpgradeRecord& step) {
    return TableMgr::Instance()->itemTable->GetRecord(step.m_costIdx);
}

std::string Island::GetCostIcon(const CragmereSoulUpgradeRecord& step) {
    const ItemRecord* item = GetCostItem(step);
    return item ? item->icon : "";
}

bool Island::IsShort(const CragmereSoulUpgradeRecord& step) {
    return SaveData_Wealth::Instance()->IsShort(step.m_costIdx, step.upgradeValue);
}

bool Island::CheckCost(const CragmereSoulUpgradeRecord& step) {
    if (!IsShort(step)) return true;
    const ItemRecord* item = GetCostItem(step);
    // Without the item's record there is neither a type to charge nor a name to show, so the step
    // is refused without a message.
    if (!item) return false;
    if (const auto charge = UILobbyScene::Instance()->GetChargeEvent(item->itemType))
        charge();
    else
        UIPopup::Instance()->OpenMsg_Ok(Format(GetText(kTextShortOf), item->getName()));
    return false;
}

/*
 * Answers the requests that sell, salvage, open, strengthen and retitle held items. Handlers look
 * up the table rows behind the serials they are given, check them with Need, move costs and gains
 * through the call, and build the answer last so that its updates reflect those changes. A title
 * change spans two requests: ProposeTitles leaves a roll on the account, and KeepTitles copies it
 * to the item.
 */
#include "protocol/item_generated.h"
#include "standin/Routes.h"
#include "tables/item/ItemTable.h"
#include "tables/item/UpgradeTable.h"

namespace standin {
namespace {
using namespace wire;
constexpr int32_t kPowder = 3201, kLevelsPerGrade = 10, kPerMille = 1000;

// The reference is to the table row and not to the held item, so callers can go on reading it
// after Take.
const ItemRecord& RowOf(Call& call, int64_t serial) {
    return Row(call.tables.itemTable, Held(call.me.FindItem(serial)).id);
}

const ItemRecord& EquipmentRowOf(Call& call, int64_t serial) {
    const ItemRecord& row = RowOf(call, serial);
    Need(row.itemType == eITEM_TYPE::equip || row.itemType == eITEM_TYPE::tamerEquip, Code::eOutOfItem);
    return row;
}

/// Returns the experience at which equipment is ready for its next grade.
int32_t FullExp(const Call& call, const ItemRecord& row) {
    if (row.itemType == eITEM_TYPE::tamerEquip) return row.maxExp;
    // The cap is the experience of the last level of the grade: grade 3 looks up level 30.
    return ExpOfLevel(call.tables, eEXP_KIND::item, row.grade * kLevelsPerGrade);
}

Answer Sell(Call& call, const C2S_ItemSell& request) {
    for (const SNnValue* sold : MessageList<SNnValue>(request.ItemSell())) {
        const ItemRecord& row = RowOf(call, sold->SN());
        call.Take(sold->SN(), sold->Value());
        // Widened before multiplying, as a price of 50,000 times 99,999 pieces would overflow 32
        // bits.
        call.Grant(kGold, int64_t{row.sellCost} * sold->Value());
    }
    return CreateS2C_ItemSell(call.out, ItemUpdates(call), GoldUpdate(call), QuestUpdates(call));
}

Answer Salvage(Call& call, const C2S_ItemDecomposition& request) {
    int64_t powder = 0;
    // The powder is summed and granted once after the loop. Each serial is looked up again in its
    // own turn, after the Takes of those before it.
    for (int64_t serial : MessageList<int64_t>(request.ISN())) {
        powder += EquipmentRowOf(call, serial).decomposition;
        call.Take(serial, 1);
    }
    call.Grant(kPowder, powder);
    return CreateS2C_ItemDecomposition(call.out, ItemUpdates(call), QuestUpdates(call));
}

Answer Use(Call& call, const C2S_UseItem& request) {
    const ItemRecord& box = RowOf(call, request.ISN());
    // The client names both the serial and the item id, and the two must agree. For a package box,
    // the row's amount is the reward group to grant, whereas in RaiseLevel it is the experience
    // that the item gives.
    Need(box.index == request.ItemID() && box.itemType == eITEM_TYPE::packagebox, Code::eOutOfItem);
    call.Take(request.ISN(), 1);
    call.needsRoom = true;
    call.GrantGroup(box.amount);
    return CreateS2C_UseItem(call.out, ItemUpdates(call), GoldUpdate(call), QuestUpdates(call),
                             StaminaUpdate(call), GrantedItems(call, true));
}

Answer RaiseLevel(Call& call, const C2S_ItemLevelup& request) {
    const ItemRecord& row = EquipmentRowOf(call, request.ISN());
    const bool isOfTamer = row.itemType == eITEM_TYPE::tamerEquip;
    const int32_t full = FullExp(call, row);
    int64_t exp = call.me.FindItem(request.ISN())->exp;
    // Equipment already at its cap is refused before any food is taken.
    Need(exp < full, Code::eMaxLimit);
    const auto feed = [&](int64_t serial, int32_t count, eITEM_TYPE type) {
        const ItemRecord& food = RowOf(call, serial);
        // An item can't be fed to itself. Material equipment must have the same item type as its
        // target, and rows that give no experience are refused.
        Need(serial != request.ISN() && food.itemType == type && food.amount > 0, Code::eOutOfItem);
        call.Take(serial, count);
        exp += int64_t{food.amount} * count;
    };
    if (request.ISNMaterial() != 0)
        feed(request.ISNMaterial(), request.MaterialCnt(),
             isOfTamer ? eITEM_TYPE::material : eITEM_TYPE::expitem);
    for (int64_t serial : MessageList<int64_t>(request.MaterialEquipISN())) feed(serial, 1, row.itemType);
    // Experience above the cap is lost: 950 of 1000 fed with two items of 30 makes 1010 and is
    // stored as 1000. The item is looked up afresh, so no pointer is kept across the Takes.
    call.me.FindItem(request.ISN())->exp = static_cast<int32_t>(std::min<int64_t>(exp, full));
    return CreateS2C_ItemLevelup(call.out, ItemUpdates(call), QuestUpdates(call));
}

/// Uses up a second full item of the same kind, and returns whether the attempt succeeds.
bool TryWithTwin(Call& call, const ItemRecord& row, const C2S_ItemGradeup& request) {
    const MessageList<int64_t> offered(request.MaterialEquipISN());
    Need(offered.size() == 1 && offered[0] != request.ISN(), Code::eOutOfItem);
    const ItemRecord& twin = RowOf(call, offered[0]);
    // The twin must match in type, socket, grade and tamer, and have reached the maxExp of its own
    // row.
    Need(twin.itemType == row.itemType && twin.socket == row.socket && twin.grade == row.grade &&
             twin.tamerIdx == row.tamerIdx && call.me.FindItem(offered[0])->exp >= twin.maxExp,
         Code::eOutOfItem);
    call.Take(offered[0], 1);
    // The twin is gone whatever the roll. A success of 250 wins on rolls 1 to 250 of 1000.
    return call.chance.Between(1, kPerMille) <= static_cast<int32_t>(row.success);
}

Answer RaiseGrade(Call& call, const C2S_ItemGradeup& request) {
    const ItemRecord& row = EquipmentRowOf(call, request.ISN());
    const bool isOfTamer = row.itemType == eITEM_TYPE::tamerEquip;
    // A row without an evolution is the end of its line.
    Need(row.evolution > 0, Code::eMaxLimit);
    Need(call.me.FindItem(request.ISN())->exp >= FullExp(call, row), Code::eOutOfLevel);
    const UpgradeRecord& step = Row(call.tables.upgradeTable, row.upgrade);
    call.Pay(kGold, step.gold);
    if (!isOfTamer)
        for (const UpgradeNeedData& material : step.needDataList)
            call.Pay(material.itemIdx, material.itemCnt);
    // Tamer equipment pays gold and a twin, then rolls; other equipment pays gold and materials
    // and can't fail. The short circuit keeps the latter away from the twin and the roll.
    const bool succeeds = !isOfTamer || TryWithTwin(call, row, request);
    if (succeeds) {
        Item& item = *call.me.FindItem(request.ISN());
        // Raising the grade turns the item into another table row under the same serial. Only
        // tamer equipment starts again from zero experience.
        item.id = Row(call.tables.itemTable, row.evolution).index;
        if (isOfTamer) item.exp = 0;
    }
    return CreateS2C_ItemGradeup(call.out, ItemUpdates(call), GoldUpdate(call), QuestUpdates(call), succeeds,
                                 SpendTotals(call));
}

Answer ProposeTitles(Call& call, const C2S_ItemOptionChange& request) {
    const ItemRecord& row = EquipmentRowOf(call, request.ISN());
    call.Pay(row.titleItem, row.titleValue);
    // Replaces an earlier proposal, so only the latest roll can be kept. The item itself stays
    // unchanged until KeepTitles.
    Item& proposal = call.me.titleProposal = {};
    proposal.serial = request.ISN();
    call.RollTitles(proposal, row);
    return CreateS2C_ItemOptionChange(call.out, GoldUpdate(call), proposal.serial, proposal.titles[0],
                                      proposal.titleStats[0], proposal.titles[1], proposal.titleStats[1], 0,
                                      0, 0, 0, SpendTotals(call));
}

Answer KeepTitles(Call& call, const C2S_ItemOptionChange_Apply& request) {
    Item& item = Held(call.me.FindItem(request.ISN()));
    // The exchange empties the proposal, so one roll can be applied once, and only to the item it
    // was rolled for.
    const Item proposal = std::exchange(call.me.titleProposal, {});
    Need(proposal.serial == item.serial, Code::eNotFind);
    item.titles = proposal.titles;
    item.titleStats = proposal.titleStats;
    return CreateS2C_ItemOptionChange_Apply(call.out, ItemUpdate(call, item.serial));
}
}  // namespace

// The flags repeat the kinds of update that each answer carries, so the two should be changed
// together.
void AddItemRoutes(Routes& routes) {
    routes.Add(Id::eC2S_ItemSell, Sell, items | wallet | quests);
    routes.Add(Id::eC2S_ItemDecomposition, Salvage, items | quests);
    routes.Add(Id::eC2S_UseItem, Use, items | wallet | stamina | quests);
    routes.Add(Id::eC2S_ItemLevelup, RaiseLevel, items | quests);
    routes.Add(Id::eC2S_ItemGradeup, RaiseGrade, items | wallet | quests | spending);
    routes.Add(Id::eC2S_ItemOptionChange, ProposeTitles, wallet | spending);
    routes.Add(Id::eC2S_ItemOptionChange_Apply, KeepTitles, items);
}

}  // namespace standin

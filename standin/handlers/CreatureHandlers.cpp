/*
 * Raises, evolves and makes creatures, and dresses, buys and switches tamers. The handlers find
 * their subject in call.me and check the request; those with a price pay it through Call, and the
 * answer carries the new value with the updates. Creatures and tamers share one helper for
 * equipment, Dressing, which empties the item's old sockets, fills the new one and records both
 * steps for the answer.
 */
#include "protocol/account_generated.h"
#include "protocol/creature_generated.h"
#include "standin/Routes.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/TamerPriceTable.h"
#include "tables/creature/TamerTable.h"
#include "tables/item/ItemTable.h"
#include "tables/item/UpgradeTable.h"

// Creatures and tamers.
namespace standin {
namespace {
using namespace wire;
constexpr int32_t kHighestGrade = 5, kLastPlainForm = 5, kPieceGradeBeyondIt = 4, kSkillGold = 100;
constexpr size_t kCreatureSockets = 3;

int32_t LevelOf(const Call& call, const Creature& creature) {
    return call.tables.expTable->GetLevel(eEXP_KIND::entity, creature.exp);
}

Answer Feed(Call& call, const C2S_ZibbetLevelup& request) {
    Creature& creature = Held(call.me.FindCreature(request.ZSN()));
    const SNnValue& meal = Held(request.ExpItem());
    const ItemRecord& food = Row(call.tables.itemTable, Held(call.me.FindItem(meal.SN())).id);
    Need(food.itemType == eITEM_TYPE::expitem, Code::eOutOfItem);
    Need(LevelOf(call, creature) < call.LevelOf(call.me), Code::eOutOfLevel);
    call.Take(meal.SN(), meal.Value());
    // Widened before multiplying, so that a large meal can't overflow 32 bits: 50,000 pieces of
    // 100,000 each make 5,000,000,000.
    call.AddExp(creature, int64_t{food.amount} * meal.Value());
    return CreateS2C_ZibbetLevelup(call.out, ItemUpdate(call, meal.SN()), 0,
                                   CreateSNnValue(call.out, creature.serial, creature.exp),
                                   QuestUpdates(call));
}

Answer RaiseSkill(Call& call, const C2S_ZibbetSkillLevelup& request) {
    Creature& creature = Held(call.me.FindCreature(request.ZSN()));
    const int32_t slot = request.SkillIdx();
    // The grade opens the skills one by one: at grade 2, slots 0 and 1 can be raised and slot 2 is
    // refused. The second test keeps the slot within the list.
    Need(slot < creature.grade && slot < std::ssize(creature.skills), Code::eOutOfLevel);
    int32_t& level = creature.skills[slot];
    Need(level < LevelOf(call, creature), Code::eOutOfLevel);
    const int32_t band = call.Etc(kEtcSkillGoldBand);
    // Priced by the level before the raise, so the payment precedes the increment. Each full band
    // adds the base price once more: with a band of 10, level 9 costs 900, level 10 costs 2,000
    // and level 25 costs 7,500. A band of 0 or less leaves the base price.
    call.Pay(kGold, kSkillGold * level * (1 + (band > 0 ? level / band : 0)));
    ++level;
    return CreateS2C_ZibbetSkillLevelup(call.out, GoldUpdate(call), creature.serial,
                                        CreateIDnValue(call.out, slot, level), SpendTotals(call));
}

Answer RaiseGrade(Call& call, const C2S_ZibbetGradeup& request) {
    Creature& creature = Held(call.me.FindCreature(request.ZSN()));
    Need(creature.grade < kHighestGrade, Code::eMaxLimit);
    const EntityRecord& form = Row(call.tables.entityTable, creature.id);
    // The grade is raised inside the lookup, so the row is that of the new grade: going from 2 to
    // 3 reads row 3.
    const UpgradeRecord& step = Row(call.tables.upgradeTable, ++creature.grade);
    const int32_t needed = call.tables.upgradeTable->GetEntityCount(step.index);
    // The creature's own pieces go first and common ones fill the gap: with 50 needed and 30 held,
    // 30 own and 20 common pieces are paid. The species number zibbetidx is also the item id of
    // its pieces.
    const int32_t own = std::min(needed, call.me.Count(form.zibbetidx));
    call.Pay(form.zibbetidx, own);
    if (own < needed) {
        // Beyond evolution grade 5 the common piece is that of grade 4, whatever the form's own
        // grade; up to 5 the form's grade decides.
        const ItemRecord* common = call.tables.itemTable->GetItemRecord_CommonPiece(
            form.evolutionGrade > kLastPlainForm ? kPieceGradeBeyondIt : static_cast<int32_t>(form.grade));
        const Item* offered = call.me.FindItem(request.ISNSubPiece());
        // The offered item confirms the kind of piece. The payment then goes by item id and not by
        // the offered serial.
        Need(common && offered && offered->id == common->index, Code::eOutOfPiece);
        call.Pay(common->index, needed - own);
    }
    call.Pay(kGold, step.gold);
    return CreateS2C_ZibbetGradeup(call.out, CreateSNnValue(call.out, creature.serial, creature.grade),
                                   ItemUpdates(call), GoldUpdate(call), QuestUpdates(call),
                                   SpendTotals(call));
}

Answer Evolve(Call& call, const C2S_ZibbetEvolution& request) {
    Creature& creature = Held(call.me.FindCreature(request.ZSN()));
    const EntityRecord& form = Row(call.tables.entityTable, creature.id);
    Need(form.evolutionIdx > 0, Code::eMaxLimit);
    for (size_t i = 0; i < std::min(form.evolutionItemIdx.size(), form.evolutionItemCount.size()); ++i)
        call.Pay(form.evolutionItemIdx[i], form.evolutionItemCount[i]);
    // Changes the form alone: serial, experience, grade, skills and equipment stay with the
    // creature.
    creature.id = Row(call.tables.entityTable, form.evolutionIdx).index;
    return CreateS2C_ZibbetEvolution(call.out, CreateSNnValue(call.out, creature.serial, creature.id),
                                     ItemUpdates(call), QuestUpdates(call));
}

Answer MakeFromPieces(Call& call, const C2S_ZibbetCreate_ByPiece& request) {
    // The id of any form leads to its species. The first form of that group sets the price and is
    // the one granted, even if the request names a later form.
    const int32_t species = Row(call.tables.entityTable, request.ZibbetID()).zibbetidx;
    const EntityGroupData* forms = call.tables.entityTable->GetEntityGroup(species);
    Need(forms != nullptr, Code::eNotFindTable);
    Need(!call.OwnsSpecies(species), Code::eAlreadyExist);
    const Item* pieces = call.me.ItemOf(species);
    Need(pieces != nullptr, Code::eOutOfPiece);
    // Copied before paying, since pieces points into the items that Pay changes, and the update
    // still needs the serial.
    const int64_t stack = pieces->serial;
    call.Pay(species,
             call.tables.upgradeTable->GetEntityCreateNeedCount(static_cast<int32_t>(forms->first->grade)));
    call.GrantCreature(*forms->first);
    return CreateS2C_ZibbetCreate_ByPiece(call.out, NewCreature(call), ItemUpdate(call, stack),
                                          QuestUpdates(call));
}

/// Moves equipment between the sockets of creatures, or of tamers, and remembers each socket that changed.
struct Dressing {
    /// An item of 0 empties the socket.
    template <class Sockets>
    void Put(int64_t wearer, Sockets& sockets, size_t socket, int64_t item) {
        // Overwrites whatever the socket held. The two lists grow together, so entry i of wearers
        // belongs to entry i of changes.
        sockets[socket] = item;
        wearers.push_back(wearer);
        changes.push_back(CreateSNnValue(call.out, item, static_cast<int32_t>(socket)));
    }
    template <class Sockets>
    void TakeOff(int64_t wearer, Sockets& sockets, int64_t item) {
        // Empty sockets hold 0. Without the test for 0, a request to empty one socket would report
        // every empty socket as changed.
        for (size_t socket = 0; socket < sockets.size(); ++socket)
            if (item != 0 && sockets[socket] == item) Put(wearer, sockets, socket, 0);
    }
    /// Returns the item's row, or null for no item; refuses one that doesn't fit.
    const ItemRecord* Check(int64_t item, eITEM_TYPE type, int32_t socket) const {
        if (item == 0) return nullptr;
        const ItemRecord& row = Row(call.tables.itemTable, Held(call.me.FindItem(item)).id);
        Need(row.itemType == type && row.socket == socket, Code::eOutOfItem);
        return &row;
    }

    Call& call;
    std::vector<int64_t> wearers;
    std::vector<Offset<SNnValue>> changes;
};

Answer DressCreature(Call& call, const C2S_ZibbetItemEquip& request) {
    Creature& creature = Held(call.me.FindCreature(request.ZSN()));
    Need(request.SocketIdx() < kCreatureSockets, Code::eNotFind);
    Dressing dressing{call};
    dressing.Check(request.ISN(), eITEM_TYPE::equip, request.SocketIdx());
    // The wearer itself is searched too. Taking off has to come first: after Put, it would find
    // the item in its new socket and empty that again.
    for (Creature& other : call.me.creatures) dressing.TakeOff(other.serial, other.equipment, request.ISN());
    dressing.Put(creature.serial, creature.equipment, request.SocketIdx(), request.ISN());
    return CreateS2C_ZibbetItemEquipDirect(call.out, &dressing.wearers, &dressing.changes);
}

Answer DressTamer(Call& call, const C2S_TamerItemEquip& request) {
    const int32_t id = request.TamerID();
    // Asked before the lookup by [], which would add a tamer under an unknown id.
    Need(call.me.tamers.contains(id), Code::eNotFind);
    Tamer& tamer = call.me.tamers[id];
    Need(request.SocketIdx() < tamer.equipment.size(), Code::eNotFind);
    Dressing dressing{call};
    const ItemRecord* row = dressing.Check(request.ISN(), eITEM_TYPE::tamerEquip, request.SocketIdx());
    // A row whose tamerIdx is 0 or less fits every tamer.
    Need(!row || row->tamerIdx <= 0 || row->tamerIdx == id, Code::eOutOfItem);
    for (auto& [otherId, other] : call.me.tamers) dressing.TakeOff(otherId, other.equipment, request.ISN());
    dressing.Put(id, tamer.equipment, request.SocketIdx(), request.ISN());
    return CreateS2C_TamerItemEquipDirect(call.out, &dressing.wearers, &dressing.changes);
}

Answer BuyTamer(Call& call, const C2S_TamerBuy& request) {
    const int32_t id = Row(call.tables.tamerTable, request.TamerID()).index;
    Need(!call.me.tamers.contains(id), Code::eAlreadyExist);
    // The price depends on how many tamers are owned and not on which one is bought: with 2 owned,
    // row 2 applies. It is looked up before the new tamer raises that number.
    const TamerPriceRecord& price =
        Row(call.tables.tamerPriceTable, static_cast<int32_t>(call.me.tamers.size()));
    call.Pay(ItemIdOf(price.costType, price.costIdx), price.costCount);
    call.me.tamers[id] = {};
    return CreateS2C_TamerBuy(call.out, GoldUpdate(call), SpendTotals(call), ItemUpdates(call));
}

Answer ChangeTamer(Call& call, const C2S_TamerChange& request) {
    Need(call.me.tamers.contains(request.TamerID()), Code::eNotFind);
    call.me.tamer = request.TamerID();
    return Success(call);
}
}  // namespace

// The flags match the updates in each answer: Feed sends items and quests, RaiseSkill gold and
// spend totals. The two dressing handlers list their changed sockets themselves and name none.
void AddCreatureRoutes(Routes& routes) {
    routes.Add(Id::eC2S_ZibbetLevelup, Feed, items | quests);
    routes.Add(Id::eC2S_ZibbetSkillLevelup, RaiseSkill, wallet | spending);
    routes.Add(Id::eC2S_ZibbetGradeup, RaiseGrade, items | wallet | quests | spending);
    routes.Add(Id::eC2S_ZibbetEvolution, Evolve, items | quests);
    routes.Add(Id::eC2S_ZibbetCreate_ByPiece, MakeFromPieces, items | oneCreature | quests);
    routes.Add(Id::eC2S_ZibbetItemEquip, DressCreature);
    routes.Add(Id::eC2S_TamerItemEquip, DressTamer);
    routes.Add(Id::eC2S_TamerBuy, BuyTamer, items | wallet | spending);
    routes.Add(Id::eC2S_TamerChange, ChangeTamer);
}

}  // namespace standin

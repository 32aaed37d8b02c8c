/*
 * Checks the numbers behind a creature: how its stats are put together, which skill it picks, and
 * how cooldowns and timed buffs run out. The tests write rows into the tables, build an EntityData
 * or one of its user and rival variants, and read the totals back. Stats come from the record and
 * level, equipment, permanent pieces, and the timed buffs in the battle buff group. Several rules
 * change once a lane battle is running, so the moment of BeginLaneBattle within a test matters.
 */
#include "CreatureFixture.h"
#include "protocol/ladder_generated.h"
#include "state/item/ItemSaveData.h"
#include "state/item/SaveData_Inven.h"
#include "state/social/PvpCharInfo.h"
#include "tables/creature/BuffTable.h"
#include "tables/item/ItemTable.h"

namespace {
constexpr auto kAdd = eSTAT_USE_TYPE::add, kRate = eSTAT_USE_TYPE::rate;

class EntityDataTest : public CreatureFixture {
protected:
    // Appends to the buff's list, so repeated calls with the same number build one buff of several
    // pieces.
    static BuffPieceRecord& Piece(int32_t buff, eSTAT_USE_TYPE use, float value,
                                  eBUFF_TARGET target = eBUFF_TARGET::self) {
        BuffPieceRecord& piece = Tables().buffTable->AddRecord(buff)->dataList.emplace_back();
        piece.stat = eSTAT::atk;
        piece.calType = use;
        piece.startValue = value;
        piece.target = target;
        return piece;
    }
    /// A creature with one skill of each of these types, in the slots from 0 on.
    EntityRecord& WithSkills(std::vector<eSKILL_TYPE> types) {
        EntityRecord& record = Species();
        for (eSKILL_TYPE type : types) {
            SkillLv& entry = record.skillList.emplace_back();
            entry.idx = Skill({}, type).index;
            // Taken after the entry was added, hence the minus one: the first skill gets slot 0.
            entry.slot = static_cast<int32_t>(record.skillList.size()) - 1;
        }
        return record;
    }
    static std::shared_ptr<EntitySaveData> Owned(const EntityRecord& record, int32_t grade) {
        auto owned = std::make_shared<EntitySaveData>(7);
        owned->tableIdx = record.index;
        owned->grade = grade;
        return owned;
    }
};
}  // namespace

TEST_F(EntityDataTest, RatesMultiplyTheBaseButNeverAddsOrTimedBuffs) {
    // At level 3 the base is 180 + 2 * 10 = 200. The rate makes it 220, the flat 15 makes 235 and
    // the timed buff 255. If the rate covered the additions too, the result would be 258.5.
    Entity* creature = Place(std::make_shared<EntityData>(eTEAM::user, &Species({{eSTAT::atk, 180, 10}}), 3));
    EntityData& data = *creature->getData();
    data.ApplyBuffPieceRecord(eSTAT::atk, kRate, 0.1f, {}, 0);
    data.ApplyBuffPieceRecord(eSTAT::atk, kAdd, 15, {}, 0);
    AddBuff(creature, eSTAT::atk, 20);
    EXPECT_FLOAT_EQ(data.GetStat(eSTAT::atk), 255);
    EXPECT_FLOAT_EQ(data.GetBaseStat(eSTAT::atk, 5), 240);
    AddBuff(creature, eSTAT::atk, 50, 1, ePOTENCY_TYPE::debuff);
    // The debuff is given as a positive 50 and taken off: 255 - 50 = 205.
    EXPECT_FLOAT_EQ(data.GetStat(eSTAT::atk), 205);

    data.AddHp(5);
    EXPECT_EQ(data.getHp(), 1000);
    // Hp is held between 0 and the maximum, so neither healing at full hp nor an overlarge loss
    // leaves the range.
    data.SetHp(-5);
    EXPECT_EQ(data.getHp(), 0);
    EXPECT_EQ(data.GetMaxMp(), 1) << "a stat that the record lacks";
}

TEST_F(EntityDataTest, EquipmentIsPartOfTheBaseAndItsOwnBuffDoesNotCountInTheLane) {
    ItemRecord& sword = *Tables().itemTable->AddRecord(50);
    sword.statList = {{eSTAT::atk, 100}};
    sword.buffIdx = 9;
    // A piece counts its rate in thousandths, so 500 adds one half.
    Piece(9, kRate, 500);
    auto item = std::make_shared<ItemSaveData>();
    item->SetData(1, sword.index, 0, 1);
    SaveData_Inven::Instance()->dataList.push_back(item);
    auto owned = Owned(Species({{eSTAT::atk, 100}}), 1);
    // The slot names the item by the number given first to SetData, not by its table index 50.
    owned->equipItemSlot[0] = 1;

    const EntityData_User data(owned);
    // The creature's 100 and the sword's 100 make a base of 200, and the sword's buff raises it to
    // 300. The same object then answers 200 in the lane, so the kind of battle is looked up when
    // the stat is read, not when the data is built.
    EXPECT_FLOAT_EQ(data.GetStat(eSTAT::atk), 300);
    BeginLaneBattle();
    EXPECT_FLOAT_EQ(data.GetStat(eSTAT::atk), 200);
}

TEST_F(EntityDataTest, TeamModifiersComeOnlyThroughTheTeamsList) {
    EntityRecord& record = Species();
    record.zibbetidx = 4;
    auto add = [](float value, eBUFF_TARGET target, int32_t info = 0) {
        return EntityBuffStat(eSTAT::atk, kAdd, value, target, info);
    };
    const std::vector buffs{add(1, eBUFF_TARGET::self), add(10, eBUFF_TARGET::team),
                            add(100, eBUFF_TARGET::zibbet, 4), add(1000, eBUFF_TARGET::zibbet, 5)};
    EntityData data(eTEAM::user, &record, 1);
    data.ApplyBuffStat(buffs);
    // Applied to the creature itself, the list yields just its self entry, 1.
    EXPECT_EQ(data.GetStat(eSTAT::atk), 1);
    // Without this the 1 from the first list would stay and the next total would be 111.
    data.ClearBuffList();
    data.ApplyTeamEntityBuffStat(buffs);
    // Through the team's list the team entry gives 10 and the zibbet entry for 4 gives 100. The
    // self entry and the one for zibbet 5 do not apply.
    EXPECT_EQ(data.GetStat(eSTAT::atk), 110);
}

TEST_F(EntityDataTest, APassiveSkillGivesItsBuffsByItsLevelAndItsTimedRowsOnce) {
    Piece(9, kAdd, 10).targetValue = 5;
    Piece(9, kAdd, 1000, eBUFF_TARGET::team);
    SkillRecord& skill = Skill({Row(ePOTENCY_TYPE::buff, eSTAT::def, 5, 7, 2).index,
                                Row(ePOTENCY_TYPE::buff, eSTAT::def, 5, 1, 2).index},
                               eSKILL_TYPE::passive);
    skill.buffPotencyList = {9};
    // The second slot stays disabled. If it counted, its level 1 would add another 10 to the
    // attack.
    const SkillRef open = Slot(skill, 3), locked = Slot(skill);
    open->isEnable = true;
    EntityData& data = *Enemy()->getData();
    data.ApplyPassive({open, locked});
    // Level 3 gives the start value and two steps, 10 + 2 * 5 = 20; the team piece of 1000 is left
    // out.
    EXPECT_EQ(data.GetStat(eSTAT::atk), 20);
    // Both rows raise the same stat for the same time and still add up: 7 + 1.
    EXPECT_EQ(data.GetStat(eSTAT::def), 8);
}

TEST_F(EntityDataTest, TheGradeDecidesWhichNormalSkillIsUsed) {
    const EntityRecord& record =
        WithSkills({eSKILL_TYPE::normal, eSKILL_TYPE::active, eSKILL_TYPE::normal, eSKILL_TYPE::passive});
    // Slots 0 and 2 both hold normal skills; grades 0 and 2 use the first, grade 3 the second.
    for (auto [grade, slot] : {std::pair{0, 0}, {2, 0}, {3, 2}})
        EXPECT_EQ(Place(std::make_shared<EntityData_User>(Owned(record, grade)))
                      ->getData()
                      ->GetSkill(eSKILL_TYPE::normal, 0)
                      ->slot,
                  slot);

    flatbuffers::FlatBufferBuilder fbb;
    // An empty message is enough to construct the rival; the fields that matter are set by hand
    // afterwards.
    fbb.Finish(nsProtocol_HTTP::CreatePvPZibbetInfo(fbb));
    PvpZibbetInfo rival(*flatbuffers::GetRoot<nsProtocol_HTTP::PvPZibbetInfo>(fbb.GetBufferPointer()));
    rival.zibbetId = record.index;
    rival.grade = 3;
    EntityData& data = *Place(std::make_shared<EntityData_Pvp>(rival))->getData();
    std::vector<int32_t> slots;
    for (const SkillRef& skill : data.getSkillList()) slots.push_back(skill->slot);
    // The active and passive skills keep their order, and the normal skill for grade 3, slot 2, is
    // put behind them. Code that takes the list position for the slot would go wrong here.
    EXPECT_EQ(slots, (std::vector{1, 3, 2})) << "a rival keeps one normal skill, last";
    EXPECT_EQ(data.GetSkill(eSKILL_TYPE::auto_, 0), nullptr);
    EXPECT_EQ(data.GetSkill(eSKILL_TYPE::active, 1), nullptr);
    EXPECT_TRUE(log.Has("index over"));
}

TEST_F(EntityDataTest, EveryThirdAttackInTheLaneIsTheAutoSkillOfAYoungCreature) {
    SetConstant(kEtcLaneAttacksPerAutoSkill, 3);
    EntityRecord& record = Species();
    for (auto [evolutionGrade, expected] : {std::pair{3, "nnnAnnA"}, {4, "nnnnnnn"}}) {
        record.evolutionGrade = evolutionGrade;
        EntityData data(eTEAM::user, &record, 1);
        std::string attacks;
        // The question comes before the turn is counted, so the first letter stands for zero
        // attacks made. With a constant of 3 the auto skill falls on counts 3 and 6, not on 0.
        for (; attacks.size() < 7; data.SetDefTurn()) attacks += data.isDefAutoSkill() ? 'A' : 'n';
        EXPECT_EQ(attacks, expected);
    }
}

TEST_F(EntityDataTest, ASkillCoolsDownAndATamersRunsOutOfUses) {
    SkillRecord& skill = Skill({});
    skill.coolTime = 3;
    skill.count = 2;
    const SkillRef slot = Slot(skill);
    slot->Use();
    EXPECT_FALSE(slot->isUseEnable());
    EXPECT_TRUE(slot->isUseEnable_Count());
    // Makes three uses in all against a count of 2. The remaining uses stop at 0, and the cooldown
    // is set to 3 again rather than piling up to 9.
    for (int i = 0; i < 2; ++i) slot->Use();
    EXPECT_EQ(slot->cooltime, 3);
    EXPECT_EQ(slot->getLeftUseCount(), 0);
}

TEST_F(EntityDataTest, ANoHealReplacesOneThatWouldNotOutlastIt) {
    // The first buff lasts 2. A shorter one of 1 is added beside it, while an equal or longer one
    // takes its place.
    for (auto [second, count] : {std::pair{1.0f, 2}, {2.0f, 1}, {3.0f, 1}}) {
        Entity* creature = Enemy();
        AddBuff(creature, eSTAT::noHeal, 0, 2);
        AddBuff(creature, eSTAT::noHeal, 0, second);
        EXPECT_EQ(creature->getData()->getBattleBuff()->getCount(), count) << second;
    }
}

TEST_F(EntityDataTest, BuffsRunOutInRealSecondsInTheLaneOnly) {
    Entity* creature = Enemy();
    const BuffStatGroup& buffs = *creature->getData()->getBattleBuff();
    AddBuff(creature, eSTAT::atk, 1, 0.5f);
    // Twice the buff's duration passes without a lane battle and must not use any of it up.
    Wait(1);
    BeginLaneBattle();
    Define::m_timeScale = 2;
    // At double game speed the buff still has one frame left after almost half a second. If it
    // followed the time scale it would be gone after a quarter of a second.
    Wait(0.5f - kFrame);
    EXPECT_EQ(buffs.getCount(), 1);
    Wait(kFrame);
    EXPECT_EQ(buffs.getCount(), 0);
}

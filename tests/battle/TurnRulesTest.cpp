/*
 * Checks the rules of the turn battle by playing it: most tests set a team, step the real scene to
 * a chosen state and compare the groups, creatures and HUD with expected values. Data that the
 * battle is built from must be changed first, so table edits such as a stage buff precede Start,
 * while an arena opponent is edited between Load and the moment the enemies stand. Toughen and
 * direct changes to a creature come afterwards, because they need living entities. The table
 * manager, scene logic and HUD are reached as singletons, and some tests run several battles in a
 * row on them.
 */
#include "TurnBattleFixture.h"
#include "battle/creature/BuffStatGroup.h"
#include "battle/creature/EntityAttack.h"
#include "battle/creature/EntityMove.h"
#include "battle/skill/WeaponMgr.h"
#include "battle/turn/ResolutionApplyer.h"
#include "battle/turn/flow/AttackSpeedLogic.h"
#include "engine/gfx/Camera.h"
#include "screens/battle/hud/UIQuickSlotGroup.h"
#include "state/account/SaveData_User.h"
#include "state/creature/SaveData_Tamer.h"
#include "state/social/PvpCharInfo.h"
#include "state/social/SaveData_Cragmere.h"
#include "state/social/SaveData_Pvp.h"
#include "tables/creature/BuffTable.h"
#include "tables/creature/PotencyTable.h"

namespace {
class TurnRulesTest : public TurnBattleFixture {
protected:
    // Sorted, so that expectations don't depend on the order in which a group or a search lists
    // its creatures.
    static std::vector<int32_t> Places(const EntityList& entities) {
        std::vector<int32_t> places;
        for (Entity* entity : entities) places.push_back(entity->getData()->posSlotIdx);
        std::ranges::sort(places);
        return places;
    }
    // Each test that calls this builds the creature with 2 as its fourth team value.
    static SkillRef ActiveAt(int32_t posIdx) { return OwnAt(posIdx).GetSkill(eSKILL_TYPE::active, 0); }
    // Reads the skill the attack holds at this moment, so call it right after NextActor, while
    // that attack is the current one.
    static bool UsesActive(Entity* entity) {
        return entity->getAttack()->getSkill()->IsType(eSKILL_TYPE::active);
    }

    // The stored spawn place has to match in all coordinates, the actual position only in x and y.
    static void ExpectInFormation() {
        for (PlayTurnPosGroup* side : {&own(), &enemy()})
            for (Entity* entity : side->getEntityList()) {
                // Places count from 1 and posList from 0, so place 5 is posList[4].
                const Vec3 place = side->posList[entity->getData()->posSlotIdx - 1]->Object()->Position();
                EXPECT_EQ(entity->getData()->getSpawnPos(), place);
                EXPECT_EQ(entity->getPos().Xy(), place.Xy());
            }
    }
    // The log is cleared first, or the line of an earlier turn would end the wait at once. Lines
    // written during the wait stay in the log afterwards.
    void UntilTurnEnd() {
        log.Clear();
        Until([&] { return log.Has("Turn END"); });
    }
    /// Gives the first stage a buff with this one piece.
    static void SetStageBuff(eSTAT stat, eBUFF_TARGET target, int32_t targetInfo = 0) {
        const TableMgr& tables = *TableMgr::Instance();
        // Takes over the last record of the table instead of adding one. Call this before Start,
        // so that the stage is built with the buff.
        BuffRecord& buff = Edit(tables.buffTable->getRecordList().back());
        buff.dataList.assign(1, {});
        BuffPieceRecord& piece = buff.dataList.front();
        piece.stat = stat;
        piece.calType = eSTAT_USE_TYPE::add;
        piece.target = target;
        piece.targetInfo = targetInfo;
        // Large enough to tell by: in these tests a speed above 1000 means that the buff has
        // arrived.
        piece.startValue = 1000;
        Edit(tables.stageTable->GetRecord(kFirstStage)).buffIdx = buff.index;
    }
};
}  // namespace

// Damage adds up per slot: slot 3 gets 20 and then 10, which ties it with slot 5 at 30. Slot 3 was
// recorded earlier and wins. Slot 7 has 10, so it ends up last once the list is sorted.
TEST(BattleDmgTest, TheFirstOfEqualDamageIsTheMvp) {
    BattleDmgInfoGroup record;
    EXPECT_EQ(record.GetMvpInfo(), nullptr);
    for (auto [slot, damage] : {std::pair{7, 10.0f}, {3, 20.0f}, {5, 30.0f}, {3, 10.0f}})
        record.AddDmg(slot, damage);
    EXPECT_EQ(record.GetMvpInfo()->slot, 3);
    EXPECT_EQ(record.GetTotalDmg(), 70);
    EXPECT_EQ(record.GetDmgInfo(9), nullptr);
    record.SortDmg();
    EXPECT_EQ(record.infoList.back().slot, 7);
}

TEST_F(TurnRulesTest, BothFormationsFaceEachOtherInsideTheView) {
    Start(kFirstStage);
    const PlayTurnPos &mine = *own().posList[4], &theirs = *enemy().posList[4];
    // The last two numbers settle who goes first at equal speed. They alternate between the sides:
    // own place p has 2p - 1 and the same enemy place 2p, hence 9 and 10 for place 5.
    EXPECT_EQ(std::tuple(mine.posIdx, mine.line, mine.row, mine.atkSpd, theirs.atkSpd),
              std::tuple(5, 2, 1, 9, 10));
    // The own side stands on the left, so its second line has a smaller x than its first. The
    // enemy side mirrors it around x = 0.
    EXPECT_LT(mine.Object()->Position().x, own().posList[1]->Object()->Position().x);
    EXPECT_FLOAT_EQ(mine.Object()->Position().x, -theirs.Object()->Position().x);

    const float place = mine.Object()->Position().x;
    // A second applyer over the same camera and groups, used here to measure: the needed half
    // width must reach beyond the enemy's place 9 and still fit into the visible rectangle.
    ResolutionApplyer fit(Camera::Main(), &own(), &enemy(), 0.05f, 0.05f);
    fit.ResizeCamera();
    EXPECT_GT(fit.getNeedHalfWidth(), enemy().posList[8]->Object()->Position().x);
    EXPECT_LT(fit.getNeedHalfWidth(), fit.GetCameraRect().Right());

    // The window changes during an attack, when a creature may be away from its place. The
    // formation is therefore compared only once the turn has ended.
    NextActor();
    Screen::Set(960, 720, 96);  // the player narrows the window
    UntilState(State::turnEnd);
    fit.ResizeCamera();
    EXPECT_LT(fit.getNeedHalfWidth(), fit.GetCameraRect().Right());
    ExpectInFormation();

    NextActor();
    logic().EndBattle(false);  // the player gives up
    Pass(0.1f);
    // The battle has already been ended here, yet the creatures must still follow the formation
    // back to where it was at the first width.
    Screen::Set(1280, 720, 96);
    Pass(0.1f);
    ExpectInFormation();
    EXPECT_FLOAT_EQ(mine.Object()->Position().x, place);
}

TEST_F(TurnRulesTest, AShotHitsThoughTheWindowIsResizedMeanwhile) {
    Start(kFirstStage, {{kTuffet, 2}});
    Toughen();
    // A shot counts as flying while the weapon pool has an active object, whichever side fired it.
    const auto isFlying = [] { return !WeaponMgr::Instance()->getPool().getActiveList().empty(); };
    // Wider than the usual 1280, then narrower, then back, so the targets' places shift in both
    // directions during a flight.
    for (int width : {1680, 960, 1280}) {
        // Taken before the shot appears, so that a hit landing at any time in its flight shows as
        // a loss.
        const float health = enemy().getCurHP();
        WaitUntil("a shot", isFlying, 30);
        Screen::Set(width, 720, 96);
        WaitUntil("the shot's end", [&] { return !isFlying(); });
        EXPECT_LT(enemy().getCurHP(), health) << width;
    }
}

// Each round loads the stage again and resizes one coarse frame later than the round before. The
// loop ends after the first round in which the walk was already over when the window changed; that
// round is checked too.
TEST_F(TurnRulesTest, EverybodyWalksToTheirPlaceThoughTheWindowIsResizedInAnyFrame) {
    int frames = 0;
    for (bool isWalking = true; isWalking; ++frames) {
        SCOPED_TRACE(frames);
        // The round before left the window at 960, and each walk has to begin at the same width.
        Screen::Set(1280, 720, 96);
        Load(kFirstStage);
        for (int i = 0; i < frames; ++i) app.Step(kCoarse);
        isWalking = logic().getFsm()->curState != ePLAY_STATE::play;
        Screen::Set(960, 720, 96);
        Until([] { return logic().battleFsm->curState == State::turnAttackReady; });
        for (PlayTurnPosGroup* side : {&own(), &enemy()})
            for (Entity* entity : side->getEntityList()) {
                // The selected creature may already be leaving for its attack, and one that still
                // moves has not arrived, so neither can be compared.
                if (entity == logic().getSelect() || !entity->getMove()->isStop()) continue;
                EXPECT_EQ(entity->getPos().Xy(), entity->getData()->getSpawnPos().Xy());
            }
    }
    // Keeps the test from passing on a walk that ends at once: more than 20 rounds mean that the
    // last resize came after at least 20 steps of 0.1, or 2 seconds.
    EXPECT_GT(frames, 20);
}

TEST_F(TurnRulesTest, EachKindOfStageBuildsItsOwnTeams) {
    // Tells a player's team from the stage's own creatures by the data type of the first enemy, so
    // an enemy must already stand.
    auto isPlayers = [] {
        return dynamic_cast<EntityData_Pvp*>(enemy().getEntityList()[0]->getData()) != nullptr;
    };
    Start(kTutorial);
    // No team is passed: the tutorial brings its own, at fixed places and level 1.
    EXPECT_EQ(Places(own().getEntityList()), (std::vector{2, 4, 5, 8}));
    EXPECT_EQ(OwnAt(8).getLevel(), 1);

    Start(kArena, {{kGlim, 3}, {kBoldo, 7}});
    EXPECT_EQ(Places(own().getEntityList()), (std::vector{3, 7}));
    EXPECT_TRUE(isPlayers());
    Start(kIsland);
    EXPECT_TRUE(isPlayers());
    // Load instead of Start, because the holder of the map has to be removed before the enemies
    // are built.
    Load(kIsland);
    SaveData_Cragmere::Instance()->detailMap->m_CSN = 0;
    Until([] { return !enemy().IsAllDeath(); });
    EXPECT_FALSE(isPlayers()) << "nobody holds the map";

    Start(kTower, {{kGlimmane, 2, 50}});
    EXPECT_EQ(logic().getMaxWave(), 2);
    EXPECT_FALSE(isPlayers());
    // The wave number alone doesn't suffice: the second condition waits until its creatures stand,
    // since isPlayers reads the first of them.
    Until([] { return logic().getWave() == 2 && !enemy().IsAllDeath(); });
    EXPECT_TRUE(isPlayers());
}

TEST_F(TurnRulesTest, ACreatureWithoutARecordOrAPlaceIsLeftOut) {
    Load(kArena);
    // Edited after Load and before the enemies are built. One creature gets an id without a
    // record, another an impossible place, and the tamer an unknown id; only the two creatures may
    // be missing in the end.
    std::vector<PvpZibbetInfo>& team = Manager::Instance()->getPvpCharInfo()->zibbetInfoList;
    team[0].zibbetId = 77;
    team[1].pos = -1;
    Manager::Instance()->getPvpCharInfo()->tamerId = 99;
    ExpectError("PvpZibbetInfo.pos : -1 len : 9");
    // Without its first letter the text matches both "Record" and "record".
    ExpectError("ecord");
    Until([] { return !enemy().IsAllDeath(); });
    EXPECT_EQ(enemy().getEntityList().size(), team.size() - 2);
}

TEST_F(TurnRulesTest, AStageBuffReachesThoseItIsMeantFor) {
    const struct {
        eBUFF_TARGET target;
        int32_t info;
        bool forGlim, forBoldo;
    } rows[] = {{eBUFF_TARGET::all, 0, true, true},
                {eBUFF_TARGET::team, 0, false, false},
                {eBUFF_TARGET::zibbet, 1009, false, true},
                {eBUFF_TARGET::attri, static_cast<int32_t>(eATTRI::sol), true, false}};
    for (const auto& row : rows) {
        SetStageBuff(eSTAT::atkSpd, row.target, row.info);
        Start(kFirstStage, {{kGlim, 1}, {kBoldo, 2}});
        EXPECT_EQ(OwnAt(1).GetStat(eSTAT::atkSpd) > 1000, row.forGlim) << EnumName(row.target);
        EXPECT_EQ(OwnAt(2).GetStat(eSTAT::atkSpd) > 1000, row.forBoldo) << EnumName(row.target);
    }
}

// The camp raised has index 2. The results fit whole division: on the own side (7 - 1) / 3 = 2 but
// (6 - 1) / 3 = 1, on the opponent's 8 / 4 = 2 but 7 / 4 = 1. The same place 7 thus has the buff
// on one side and lacks it on the other.
TEST_F(TurnRulesTest, OwnCampBuffsGoByLineAndAnOpponentsByFourPlaces) {
    auto raiseThirdCamp = [](CampBuffData& camp) {  // it gives speed
        camp.level = 1;
        camp.value_1 = 1000;
    };
    // The own camp is raised before the stage loads; the opponent's data is replaced after Load,
    // but before its creatures are built.
    SampleBattle::SetTeam({{kGlim, 6}, {kGlim, 7}});
    raiseThirdCamp(*SaveData_User::Instance()->GetCampBuffData(2));
    Load(kArena);
    PvpCharInfo& opponent = *Manager::Instance()->getPvpCharInfo();
    opponent.campBuffDataList = {std::make_shared<CampBuffData>(2)};
    raiseThirdCamp(*opponent.campBuffDataList[0]);
    opponent.zibbetInfoList.resize(2);
    opponent.zibbetInfoList[0].pos = 7;
    opponent.zibbetInfoList[1].pos = 8;
    Until([] { return !enemy().IsAllDeath(); });

    auto hasIt = [](PlayTurnPosGroup& side, int32_t posIdx) {
        return side.GetEntity_posIdx(posIdx)->getData()->GetStat(eSTAT::atkSpd) > 1000;
    };
    EXPECT_EQ(std::tuple(hasIt(own(), 6), hasIt(own(), 7)), std::tuple(false, true));
    EXPECT_EQ(std::tuple(hasIt(enemy(), 7), hasIt(enemy(), 8)), std::tuple(false, true));
}

TEST_F(TurnRulesTest, ANewTeamHasTheBuffsOfItsNeighboursAtOnceButNotInTheArena) {
    // Place 1 is next to place 4 and place 9 is not, so only the first pair are neighbours. Each
    // call starts a new battle and reads the speed before anybody has acted.
    const auto speedWithGlimAt = [this](int32_t posIdx, int32_t stage) {
        Start(stage, {{kGlim, 4}, {kGlim, posIdx}});
        return OwnAt(4).GetStat(eSTAT::atkSpd);
    };
    EXPECT_GT(speedWithGlimAt(1, kFirstStage), speedWithGlimAt(9, kFirstStage));
    EXPECT_EQ(speedWithGlimAt(1, kArena), speedWithGlimAt(9, kArena));
}

TEST_F(TurnRulesTest, TimedBuffsCountTurnsButNotWaves) {
    Start(kFirstStage, {{kGlimmane, 1, 50}});
    Toughen();
    OwnAt(1).getBattleBuff()->AddBuff({ePOTENCY_TYPE::buff, eSTAT::atkSpd, -1000, 5});  // it acts last
    // Holding the pointer allows the same buff to be read after the wave has changed.
    const std::shared_ptr<BuffStat> buff = OwnAt(1).getBattleBuff()->getBuffStatList().back();
    UntilTurnEnd();
    EXPECT_EQ(buff->getDuration(), 4);

    NextActor();
    // Ends the wave in the middle of a turn. No turn has ended in between, so the duration must
    // still be 4.
    for (Entity* entity : enemy().getEntityList()) entity->getData()->SetHp(0);
    Until([] { return logic().getWave() == 2; });
    NextActor();
    EXPECT_EQ(buff->getDuration(), 4);
}

TEST_F(TurnRulesTest, AStageMayWaiveTheCostOrTheCoolDown) {
    for (eSTAT rule : {eSTAT::no_useMp, eSTAT::no_coolTime}) {
        SetStageBuff(rule, eBUFF_TARGET::all);
        Start(kFirstStage, {{kGlim, 1, 1, 2}});
        hud().SetAuto(true);
        ASSERT_TRUE(UsesActive(NextActor()));
        UntilState(State::turnDebuff);
        // The battle starts with 50 MP. Each rule must waive its own half only: with no_useMp the
        // 50 remain but the skill rests, with no_coolTime it is the other way round.
        EXPECT_EQ(own().getMp() == 50, rule == eSTAT::no_useMp);
        EXPECT_EQ(ActiveAt(1)->isUseEnable(), rule == eSTAT::no_coolTime);
    }
}

TEST_F(TurnRulesTest, TheAttackersRowCountsMostThenATauntThenTheFront) {
    // Places 1 to 3 form the first line, and a row runs from front to back: 1, 4, 7 are row 0 and
    // 3, 6, 9 are row 2. Listing place 9 last matters for the friend that is chosen when all are
    // unhurt.
    Start(kFirstStage, {{kGlim, 1}, {kGlim, 3}, {kGlim, 5}, {kGlim, 2}, {kGlim, 9}});
    auto target = [](int32_t row) { return own().GetAtkTargetEntity(row)->getData()->posSlotIdx; };
    auto find = [](int32_t posIdx, eSKILL_FIND_TARGET kind) {
        return Places(own().GetFindEntity(own().GetEntity_posIdx(posIdx), kind));
    };
    // In a line only direct neighbours count: place 1 finds 2 but not 3. In a row the distance
    // doesn't matter: place 3 finds 9 although 6 is empty.
    EXPECT_EQ(find(1, eSKILL_FIND_TARGET::line), std::vector{2});
    EXPECT_EQ(find(2, eSKILL_FIND_TARGET::line), (std::vector{1, 3}));
    EXPECT_EQ(find(3, eSKILL_FIND_TARGET::row), std::vector{9});

    OwnAt(9).getBattleBuff()->AddBuff({ePOTENCY_TYPE::buff, eSTAT::targeting, 0, 3});
    // The taunt at place 9 doesn't draw an attacker from row 1, where 2 and 5 stand and 2 is in
    // front. In row 2 both 3 and 9 qualify, and there the taunt beats the front.
    EXPECT_EQ(target(1), 2);
    EXPECT_EQ(OwnAt(5).weight, 10220);
    EXPECT_EQ(target(2), 9);
    own().RemoveEntity(own().GetEntity_posIdx(1));
    EXPECT_EQ(target(0), 9) << "nobody is left in that row";

    EXPECT_EQ(own().GetTargetFriend(), own().getEntityList().back().Get()) << "all are unhurt";
    OwnAt(5).AddHp(-1);
    EXPECT_EQ(own().GetTargetFriend(), own().GetEntity_posIdx(5));
}

TEST_F(TurnRulesTest, TheFastestActsFirstAndEverybodyOnceInATurn) {
    Start(kFirstStage, {{kGlim, 1}, {kGlim, 9}, {kGlim, 4}});
    Toughen();
    for (PlayTurnPosGroup* side : {&own(), &enemy()})
        for (Entity* entity : side->getEntityList()) {
            EntityData& data = *entity->getData();
            const float wanted = side == &own() && data.posSlotIdx == 9 ? 200 : 100;
            // Adds the difference to the present speed, so that everybody ends up at exactly 100,
            // or 200 for own place 9, whatever their own speed is.
            data.ApplyBuffPieceRecord(eSTAT::atkSpd, eSTAT_USE_TYPE::add,
                                      wanted - data.GetStat(eSTAT::atkSpd), {}, 0);
        }
    // Own places 1 and 4 have the numbers 1 and 7. At equal speed the lower number goes first, so
    // these are sorted in among the enemies' numbers.
    std::vector<int32_t> expected{1, 7};
    for (Entity* entity : enemy().getEntityList()) expected.push_back(entity->getData()->posAtkSped);
    std::ranges::sort(expected);
    // Own place 9 has the number 17 and is put in front after sorting, because its higher speed
    // counts before any number.
    expected.insert(expected.begin(), 17);

    for (int turn = 0; turn < 2; ++turn)
        for (int32_t number : expected) EXPECT_EQ(NextActor()->getData()->posAtkSped, number);
}

TEST_F(TurnRulesTest, WhoeverEvolvesBeforeTheirGoStillHasItBeforeTheTurnEnds) {
    Start(kFirstStage, {{kGlim, 1, 1, 2}});
    Toughen();
    OwnAt(1).getBattleBuff()->AddBuff({ePOTENCY_TYPE::buff, eSTAT::atkSpd, -1000, 5});  // it acts last
    log.Clear();
    // Lets as many attacks pass as there are enemies, which leaves only the slowed creature to act
    // in this turn.
    for (size_t left = enemy().getEntityList().size(); left > 0; --left) NextActor();
    own().SetMp(100);
    own().SetBattleEvoEntity(own().GetEntity_posIdx(1));
    const Entity* next = NextActor();
    // Looked up again, since the creature at the place may be another entity after evolving.
    EXPECT_EQ(next, own().GetEntity_posIdx(1));
    EXPECT_EQ(IdAt(1), kGlimmer);
    EXPECT_FALSE(log.Has("Turn END"));
    UntilTurnEnd();
    // One turn has ended, so 5 has become 4: the timed buff outlives the evolution and is counted
    // down once.
    EXPECT_EQ(OwnAt(1).getBattleBuff()->getBuffStatList().back()->getDuration(), 4);

    log.Clear();
    logic().battleFsm->SetState(State::turnEvo);  // the guide does so when it explains fusions
    NextActor();
    EXPECT_FALSE(log.Has("Turn END")) << "the same turn ends once";
}

TEST_F(TurnRulesTest, AnActiveSkillCostsMpButNotTheCreaturesGo) {
    Start(kFirstStage, {{kGlim, 1, 1, 2}});
    Toughen();
    const SkillRecord& skill = *ActiveAt(1)->getSkillRecord();
    // One short of the price, so the skill chosen in the slot has to wait.
    own().SetMp(skill.needMp - 1);
    Press("quickSlotGroup/attach/#0");
    Entity* glim = own().GetEntity_posIdx(1);
    while (NextActor() != glim) {
    }
    EXPECT_FALSE(UsesActive(glim)) << "it can't be paid for yet";

    // The same creature acts twice running: the skill comes on top of its ordinary attack as soon
    // as the MP suffice.
    EXPECT_EQ(NextActor(), glim) << "its attack has earned the rest";
    EXPECT_TRUE(UsesActive(glim));
    const float mp = own().getMp();
    UntilState(State::turnDebuff);
    EXPECT_EQ(own().getMp(), mp - skill.needMp);
    EXPECT_EQ(ActiveAt(1)->cooltime, skill.coolTime);
    EXPECT_FALSE(hud().quickSlotGroup->GetQuickSlot(0)->isSelect());
    EXPECT_EQ(TextOf("quickSlotGroup/textCooltime"), Format("{0}", skill.coolTime));

    UntilTurnEnd();
    EXPECT_EQ(ActiveAt(1)->cooltime, skill.coolTime - 1);
    // Set behind the HUD's back, so the slots have to be told as well.
    ActiveAt(1)->cooltime = 0;
    hud().quickSlotGroup->ResetCoolTime();
    own().SetMp(100);
    hud().SetAuto(true);
    EXPECT_TRUE(UsesActive(NextActor()));
    UntilState(State::turnStart);
    // Using the skill must neither use up the creature's entry in the ready list nor add a second
    // one.
    EXPECT_EQ(std::ranges::count(logic().atkSpd->getReadyList(), glim, &EntityRef::Get), 1);
}

TEST_F(TurnRulesTest, AnActiveSkillThatCostsNothingIsUsedOnceInATurn) {
    const struct {
        float coolTime, needMp;
        // Both creatures act in pairs. A free skill without cool down is used once per turn, then
        // comes the attack: AAnn. At a price of 50, the 100 MP pay for two uses each in one turn:
        // AAAA. With a cool down of 2, the ends of the first and second turn bring it to 0, so
        // turn two is nn and turn three AAnn again.
        std::string attacks;  ///< of a creature on each side: 'A' with the active skill
    } rows[] = {{0, 0, "AAnnAAnn"}, {0, 50, "AAAAnnnn"}, {2, 0, "AAnnnnAAnn"}};
    for (const auto& row : rows) {
        SampleBattle::SetTeam({{kGlim, 1, 1, 2}});
        Load(kArena);
        std::vector<PvpZibbetInfo>& rivals = Manager::Instance()->getPvpCharInfo()->zibbetInfoList;
        // The rival becomes a single Glim like the own one, so that both sides take the same
        // course.
        rivals.resize(1);
        rivals[0].zibbetId = kGlim;
        rivals[0].grade = 2;
        // The wait that Start would do, written out because the rivals had to be changed after
        // Load.
        Until([] { return logic().getFsm()->nextState == ePLAY_STATE::play; });
        Toughen();
        SkillRecord& skill = Edit(ActiveAt(1)->getSkillRecord());
        skill.coolTime = row.coolTime;
        skill.needMp = row.needMp;
        for (PlayTurnPosGroup* side : {&own(), &enemy()}) side->SetMp(100);
        hud().SetAuto(true);

        std::string attacks;
        while (attacks.size() < row.attacks.size()) attacks += UsesActive(NextActor()) ? 'A' : 'n';
        EXPECT_EQ(attacks, row.attacks);
    }
}

TEST_F(TurnRulesTest, TheAutoSkillComesAfterEverySecondTurn) {
    Start(kFirstStage, {{kGlim, 1, 1, 5}});
    Toughen();
    std::vector<bool> isAuto;
    while (isAuto.size() < 5)
        if (Entity* actor = NextActor(); actor == own().GetEntity_posIdx(1))
            isAuto.push_back(actor->getAttack()->getSkill()->IsType(eSKILL_TYPE::auto_));
    // Only the own creature's attacks are collected. Two turns pass before the first auto skill,
    // which then returns in every other turn: the third and the fifth.
    EXPECT_EQ(isAuto, (std::vector{false, false, true, false, true}));
}

TEST_F(TurnRulesTest, AnActiveSkillWithoutATargetCostsTheGoAndRestsEvenWithoutCoolDowns) {
    SetStageBuff(eSTAT::no_coolTime, eBUFF_TARGET::all);
    Start(kFirstStage, {{kGlim, 1, 1, 2}});
    SkillRecord& skill = Edit(ActiveAt(1)->getSkillRecord());
    // The attack has no code for this target and reports an error, so the skill finds nobody to
    // hit.
    skill.skillTarget = eSKILL_TARGET::team;
    skill.coolTime = 0;
    own().SetMp(100);
    hud().SetAuto(true);
    ExpectError("no code : team");
    UntilState(State::turnDebuff);
    // The skill rests for one turn although its own cool down is 0 and the stage waives cool
    // downs.
    EXPECT_EQ(TextOf("quickSlotGroup/textCooltime"), "1");
    UntilTurnEnd();
    // No damage in the whole turn shows that no ordinary attack followed the failed skill.
    EXPECT_EQ(own().battleDmg.GetTotalDmg(), 0);
}

TEST_F(TurnRulesTest, TheLastWaveDecidesAndADrawIsADefeat) {
    // Two waves, of levels 1 and 4, so the second is the last.
    Edit(TableMgr::Instance()->stageTable->GetRecord(kFirstStage)).waveLevelList = {1, 4};
    for (bool survives : {true, false}) {
        Start(kFirstStage, {{kGlimmane, 1, 50}});
        Until([] { return logic().getWave() == 2 && logic().getFsm()->curState == ePLAY_STATE::play; });
        UntilState(State::turnAttack);
        EXPECT_EQ(enemy().getEntityList().front()->getData()->getLevel(), 4);
        for (Entity* entity : enemy().getEntityList()) entity->getData()->SetHp(0);
        // With both sides dead at once the battle counts as lost.
        if (!survives) OwnAt(1).SetHp(0);
        Until(IsOver);
        EXPECT_EQ(logic().isClear, survives);
        // Winning moves the counter past the last wave, to 3; after a defeat it stays at 2.
        EXPECT_EQ(logic().getWave(), survives ? 3 : 2);
        EXPECT_EQ(logic().GetMvpInfo_Pvp(), own().battleDmg.GetMvpInfo());
    }
}

TEST_F(TurnRulesTest, MpLevelsRaiseGainAndMaximum) {
    Start(kFirstStage, {{kGlim, 1}});
    Manager::Instance()->SetPause(true, true);
    Entity* glim = own().GetEntity_posIdx(1);
    // Measures what a single call yields, starting from 0 so that the maximum can't cut it off.
    auto gain = [&] {
        own().SetMp(0);
        own().AddDefMp(glim);
        return own().getMp();
    };
    const float first = gain();
    Pass(0.1f);
    EXPECT_FALSE(CanPress("btnMpLvUp"));
    // Far more than the group can hold, so this fills it up. After paying, 60 of the new maximum
    // of 120 are left.
    own().SetMp(1000);
    Press("btnMpLvUp");
    Pass(0.1f);
    EXPECT_EQ(TextOf("textMp"), "60/120");
    EXPECT_EQ(TextOf("textNeedMpLvUp"), "80");
    EXPECT_EQ(gain(), first + own().getLvAddMp());
    // Far beyond the last level: even with full MP no further one can be bought.
    own().AddLv(100);
    own().SetMp(1000);
    EXPECT_FALSE(own().IsEnableLvUp());
}

TEST_F(TurnRulesTest, ASwipeEvolvesACreatureForSomeTurns) {
    Start(kFirstStage, {{kGlim, 4, 1, 2}});
    Toughen();
    own().SetMp(100);
    OwnAt(4).SetHp(OwnAt(4).GetMaxHp() * 0.4f);
    Pass(0.1f);
    Swipe("quickSlotGroup/attach/#0", {0, 150});
    Until([] { return IdAt(4) == kGlimmer; });
    // Evolving restores half of the maximum health: 0.4 + 0.5 = 0.9.
    EXPECT_NEAR(OwnAt(4).getHp() / OwnAt(4).GetMaxHp(), 0.9f, 0.01f);
    EXPECT_EQ(own().getMp(), 0);
    // The evolved creature takes the place of the old one instead of joining it, and the quick
    // slot has to point to the new entity.
    EXPECT_EQ(own().getEntityList().size(), 1u);
    EXPECT_EQ(hud().quickSlotGroup->GetQuickSlot(0)->getEntity(), own().GetEntity_posIdx(4));

    Toughen();
    for (int turn = 0; turn < 3; ++turn) {
        EXPECT_EQ(IdAt(4), kGlimmer);
        UntilTurnEnd();
    }
    // The form lasts through three turn ends and is taken back before the next turn starts.
    UntilState(State::turnStart);
    EXPECT_EQ(IdAt(4), kGlim);
    EXPECT_FALSE(OwnAt(4).isEvo);
}

TEST_F(TurnRulesTest, AnEvolutionThatFailsCostsNothingAndKeepsTheCreature) {
    constexpr int32_t kHummock = 10023;  // has no further form
    Start(kFirstStage, {{kHummock, 4}});
    Toughen();
    own().SetMp(100);
    own().SetBattleEvoEntity(own().GetEntity_posIdx(4));
    ExpectError("error EvoChange [null == EntityRecord]");
    UntilState(State::turnEnd);
    EXPECT_EQ(own().getMp(), 100);
    EXPECT_EQ(IdAt(4), kHummock);
    // The request is dropped after the failure, so it isn't tried again.
    EXPECT_EQ(own().getBattleEvoEntity(), nullptr);

    ExpectError("posList.Length <= _pos] : 9 : -1");
    // Place 0 gives the list index -1, which is refused. The change then returns null, and the
    // group must still have its living creature.
    OwnAt(4).posSlotIdx = 0;
    EXPECT_EQ(logic().EntityChange(own().getEntityList()[0],
                                   TableMgr::Instance()->entityTable->GetRecord(kGlim), 50),
              nullptr);
    EXPECT_FALSE(own().IsAllDeath());
}

TEST_F(TurnRulesTest, APassiveSkillGivesItsTimedBuffsOnceInABattle) {
    const TableMgr& tables = *TableMgr::Instance();
    // Reuses the last record as a buff on the creature itself: 100 defence for 3 turns, with
    // certain success.
    PotencyRecord& row = Edit(tables.potencyTable->getRecordList().back());
    row.potencyType = ePOTENCY_TYPE::buff;
    row.target = ePOTENCY_TARGET::self;
    row.stat = eSTAT::def;
    row.calType = 5;
    row.succRate = 100;
    row.factor_1 = 100;
    row.duration = 3;
    Edit(tables.skillTable->GetRecord(10013)).potencyList = {row.index};
    // The second battle shows that "once" is counted per battle: the buff must be given again
    // there.
    for (int battle = 0; battle < 2; ++battle) {
        Start(kFirstStage, {{kGlim, 4, 1, 5}});
        EXPECT_EQ(OwnAt(4).getBattleBuff()->GetStat(eSTAT::def), 100);
        ASSERT_TRUE(logic().EvoChange(own().GetEntity_posIdx(4), 1, false));
        const float atk = OwnAt(4).GetStat(eSTAT::atk);
        own().ChangePosition(3, 4, true);
        // Still 100 and not 200: neither evolving nor moving gives the buff a second time.
        // ChangePosition takes indices from 0, so 3 to 4 means from place 4 to place 5.
        EXPECT_EQ(OwnAt(5).getBattleBuff()->GetStat(eSTAT::def), 100);
        EXPECT_EQ(OwnAt(5).GetStat(eSTAT::atk), atk) << "the lasting ones are not lost";
    }
}

/*
 * Fights simplified battles with the values of the real tables and checks that a starting team
 * wins the early stages but has to grow for the tenth. A Battle sends one team through the waves
 * of a stage: Turn lets the living act in order of speed, Use picks their targets and Apply
 * changes the hp. Both sides stand in one list, where the dead remain and are skipped by their hp.
 * The tables must be loaded before a Battle is made.
 */
#include <gtest/gtest.h>

#include <random>

#include "core/Manager.h"
#include "core/rules/Define.h"
#include "engine/app/App.h"
#include "tables/TableMgr.h"
#include "tables/base/EtcTable.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/ExpTable.h"
#include "tables/creature/PotencyTable.h"
#include "tables/creature/SkillTable.h"
#include "tables/stage/StageTable.h"
#include "tables/stage/WaveTable.h"
#include "tables/text/TutoTable.h"

namespace {
struct Fighter {
    const EntityRecord* record;
    int level;
    bool isUser;
    int line;
    // Stat reads record and level, so both have to stay declared above hp.
    float hp = Stat(eSTAT::maxHp);
    int rest = 0;  ///< turns until its great skill is ready

    float Stat(eSTAT stat) const { return StatData::GetStatData(stat, level, record->statList); }
};

/// A plain battle: nobody chooses skills or places well, and what only lasts for turns counts for nothing. So
/// whoever wins here wins in the game.
class Battle {
public:
    Battle(int seed, const std::vector<int>& team, int level) : m_random(seed) {
        // The line follows from the team's size so far: five creatures stand in 1, 2, 3, 1 and 2.
        for (int id : team) Add(id, level, true, 1 + static_cast<int>(m_fighters.size()) % 3);
    }

    bool Wins(const StageRecord& stage) {
        // Hp, mp and rest carry over from wave to wave, while turn starts again at 0. A wave that
        // still stands after 60 turns, 0 to 59, loses the battle.
        for (size_t wave = 0; wave < stage.waveIdxList.size(); ++wave) {
            for (const WaveData& enemy : t.waveTable->GetRecord(stage.waveIdxList[wave])->waveDataList)
                Add(enemy.monsterIdx, stage.waveLevelList[wave], false, enemy.areaIdx / 10);
            for (int turn = 0; Stands(false); ++turn) {
                if (turn == 60 || !Stands(true)) return false;
                Turn(turn);
            }
        }
        return true;
    }

private:
    void Add(int id, int level, bool isUser, int line) {
        m_fighters.push_back({t.entityTable->GetRecord(id), level, isUser, line});
    }
    bool Stands(bool isUser) const {
        return std::any_of(m_fighters.begin(), m_fighters.end(),
                           [&](const Fighter& f) { return f.isUser == isUser && f.hp > 0; });
    }

    void Turn(int turn) {
        // A stable sort keeps equally fast fighters in their order, so a seed gives the same
        // battle again.
        std::stable_sort(m_fighters.begin(), m_fighters.end(), [](const Fighter& a, const Fighter& b) {
            return a.Stat(eSTAT::atkSpd) > b.Stat(eSTAT::atkSpd);
        });
        for (Fighter& f : m_fighters) {
            if (f.hp <= 0) continue;
            float& mp = m_mp[f.isUser];
            const SkillRecord* skill = f.record->GetSkill(eSKILL_TYPE::active);
            if (skill && f.rest <= 0 && mp >= skill->needMp) {
                mp -= skill->needMp;
                // The count already drops at the end of this turn, so a coolTime of 3 set in turn
                // 0 is over in turn 3. The great skill comes on top of the usual one below.
                f.rest = static_cast<int>(skill->coolTime);
                Use(f, *skill);
            }
            const SkillRecord* automatic = f.record->GetSkill(eSKILL_TYPE::auto_);
            const bool isOpen = !f.isUser || f.record->grade >= eENTITY_GRADE::SR;
            Use(f,
                automatic && isOpen && turn % 3 == 2 ? *automatic : *f.record->GetSkill(eSKILL_TYPE::normal));
            mp = std::min(100.f, mp + f.Stat(eSTAT::mpr) + t.etcTable->GetFloat(10023));
            --f.rest;
        }
    }

    void Use(Fighter& owner, const SkillRecord& skill) {
        const bool isAttack = skill.skillTarget == eSKILL_TARGET::enemy;
        Fighter* first = nullptr;
        // An attack looks for the lowest line, any other skill for the smallest share of hp. On a
        // tie the one earlier in the list stays.
        for (Fighter& f : m_fighters) {
            if (f.hp <= 0 || (f.isUser == owner.isUser) == isAttack) continue;
            if (!first || (isAttack ? f.line < first->line
                                    : f.hp / f.Stat(eSTAT::maxHp) < first->hp / first->Stat(eSTAT::maxHp)))
                first = &f;
        }
        for (Fighter& f : m_fighters) {
            if (!first || f.hp <= 0 || f.isUser != first->isUser) continue;
            const bool isHit = &f == first || skill.skillFindTarget == eSKILL_FIND_TARGET::all ||
                               (skill.skillFindTarget == eSKILL_FIND_TARGET::line && f.line == first->line);
            if (isHit)
                for (const PotencyRecord* potency : t.potencyTable->GetRecords(skill.potencyList))
                    Apply(owner, f, *potency);
        }
    }

    void Apply(const Fighter& owner, Fighter& target, const PotencyRecord& potency) {
        // Factors are thousandths: 200 heals a fifth of the full hp, but not beyond it.
        if (potency.potencyType == ePOTENCY_TYPE::heal)
            target.hp = std::min(target.Stat(eSTAT::maxHp),
                                 target.hp + target.Stat(eSTAT::maxHp) * potency.factor_1 / 1000);
        if (potency.potencyType != ePOTENCY_TYPE::damage) return;
        // With atk 300, def 100 and a factor of 1500 this gives 300. If def is the higher one, 1
        // is left before the factor applies.
        float damage =
            std::max(1.f, owner.Stat(eSTAT::atk) - target.Stat(eSTAT::def)) * potency.factor_1 / 1000;
        if (Define::IsUseAttri(target.record->attri, owner.record->attri))
            damage *= 1 + t.etcTable->GetFloat(13000) / 1000;
        // Draws run from 0 to 999, so a rate of 250 succeeds in a quarter of the cases. A dodge
        // halves the damage and does not avoid it.
        if (Draw() < target.Stat(eSTAT::dodgeRate)) damage /= 2;
        if (Draw() < owner.Stat(eSTAT::criRate)) damage *= 1 + owner.Stat(eSTAT::cri_dmg) / 1000;
        target.hp -= damage;
    }
    int Draw() { return std::uniform_int_distribution<>(0, 999)(m_random); }

    const TableMgr& t = *TableMgr::Instance();
    std::mt19937 m_random;
    std::vector<Fighter> m_fighters;
    float m_mp[2] = {50, 50};
};

/// How many of a hundred battles are won.
int Wins(const std::vector<int>& team, int level, const StageRecord& stage) {
    int wins = 0;
    // The seeds are fixed, so the count is the same on each run with the same standard library.
    for (int seed = 0; seed < 100; ++seed) wins += Battle(seed, team, level).Wins(stage);
    return wins;
}
}  // namespace

TEST(BalanceTest, ANewPlayerComesToTheTenthStageAndHasToGrowForIt) {
    App app({});
    Manager::Instance()->ReLoadTable();
    const TableMgr& t = *TableMgr::Instance();
    const RewardData* gifts = t.tutoTable->GetRecord(3)->rewardList.data();
    std::vector<int> friends{gifts[0].rewardValue, gifts[1].rewardValue, gifts[2].rewardValue};

    int exp = 0;
    // Reads exp anew at each call, so the level follows what the earlier stages gave.
    auto level = [&] { return t.expTable->GetLevel(eEXP_KIND::user, exp); };
    for (const StageRecord* stage : t.stageTable->GetRecordList(eSTAGE_TYPE::easy, 1)) {
        SCOPED_TRACE(stage->stage);
        if (stage->stage < 10) {
            EXPECT_GE(Wins(friends, level(), *stage), 75);
        } else {
            EXPECT_LE(Wins(friends, level(), *stage), 25);
            friends.insert(friends.end(), {10082, 10112});  // two more, as from the first draws
            EXPECT_GE(Wins(friends, level() + 2, *stage), 75);
        }
        // Added after the fights and once per stage, so the next one is met with the experience of
        // single wins.
        exp += stage->stamina * t.etcTable->GetInt(10001);
    }
}

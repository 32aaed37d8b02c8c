// Battles with random teams, tamer skills, presses, picks and pauses. TURN_BATTLES=10000 plays that many, and
// TURN_SEED=N begins with the battle of that seed.
#include <cstdlib>
#include <numeric>
#include <random>

#include "../Setting.h"
#include "TurnBattleFixture.h"
#include "core/rules/Define.h"
#include "engine/core/Time.h"
#include "screens/battle/fusion/UIShowEvolDlg.h"
#include "screens/battle/hud/UIQuickSlot.h"
#include "screens/battle/pickers/UITargetSelectDlg.h"
#include "state/social/SaveData_Cragmere.h"
#include "tables/creature/EvoConditionTable.h"
#include "ui/widgets/UIActiveButton.h"

namespace {
// Plays whole battles from a seed. Play prepares a battle, steps the app and lets Meddle act in
// between, while limits on time, actions and turns tell a hanging battle from a long one.
class RandomBattlesTest : public TurnBattleFixture {
protected:
    static constexpr float kLongestState = 90;  ///< seconds; a picker may take a while
    static constexpr int kLongestTurn = 150;    ///< actions
    static constexpr int kStalemate = 60;       ///< turns; teams that can't beat each other may fight on

    // Lane stages are left out because the loop in Play follows the states of the turn battle.
    RandomBattlesTest() {
        const TableMgr& tables = *TableMgr::Instance();
        for (const StageRecord* stage : tables.stageTable->getRecordList())
            if (stage->stageType != eSTAGE_TYPE::defence) m_stages[stage->stageType].push_back(stage->index);
        for (const SkillRecord* skill : tables.skillTable->getRecordList())
            if (skill->skillType == eSKILL_TYPE::tamerskill &&
                skill->tamerSkillType <= eTAMER_SKILL_TYPE::evo)
                m_tamerSkills.push_back(skill->index);
    }

    /// Returns what has happened, as a text that differs between different battles.
    std::string Play(int seed) {
        // One seed feeds two generators: m_random for the choices made here and Random for the
        // game. Each draw shifts the later ones, so a new draw anywhere changes which battle a
        // seed stands for.
        m_random.seed(seed);
        Prepare(seed);
        const float frame = Pick<float>({1 / 30.0f, 0.1f, 0.1f, 0.25f});
        // Seeded after the loading, so the battle starts from the same point however much was
        // drawn before.
        Random::Seed(seed);
        const ErrorWatch watch;
        std::pair<ePLAY_STATE, State> state{};
        float inState = 0;
        int actions = 0, turns = 0;
        while (!IsOver() && turns < kStalemate && !HasFailure()) {
            // The odds grow with the frame, which gives about two acts a second at each frame
            // length: 0.2 per step at 0.1 seconds.
            if (Chance(frame * 2)) Meddle();
            // Cleared before each step, otherwise one "Turn END" would be counted again in every
            // later step.
            log.Clear();
            app.Step(frame);
            // A pause may last, so its time does not count as hanging.
            if (!Manager::Instance()->isPause()) inState += frame;
            const std::pair now{logic().getFsm()->curState, logic().battleFsm->curState};
            // A change of either state machine restarts the clock, and each entry into
            // turnAttackReady counts as one action of the turn.
            if (std::exchange(state, now) != now) {
                inState = 0;
                actions += now.second == State::turnAttackReady;
            }
            if (log.Has("Turn END")) ++turns, actions = 0;
            EXPECT_LT(inState, kLongestState)
                << "hangs in " << EnumName(now.first) << ", " << EnumName(now.second);
            EXPECT_LT(actions, kLongestTurn) << "the turn does not end";
        }
        EXPECT_EQ(watch.errors, std::vector<std::string>{});
        m_stalemates += turns == kStalemate;
        m_wins += IsOver() && logic().isClear;
        return Format("{0} {1} {2} {3}", turns, logic().getWave(), own().battleDmg.GetTotalDmg(),
                      enemy().battleDmg.GetTotalDmg());
    }

    std::map<eSTAGE_TYPE, std::vector<int32_t>> m_stages;
    int m_wins = 0, m_stalemates = 0;

private:
    // The end must not be 0. Lists that may be empty, such as the buttons on the screen, are
    // tested before Pick.
    int Below(size_t end) { return static_cast<int>(m_random() % end); }
    bool Chance(float odds) { return Below(1000) < odds * 1000; }
    template <class T>
    T Pick(const std::vector<T>& from) {
        return from[Below(from.size())];
    }

    /// Stage types and tamer skills take turns, so that a few battles see them all.
    void Prepare(int seed) {
        // The map has one entry per stage type, so as many seeds in a row as there are types meet
        // each type once. The stage comes first because its level sets the team's.
        const StageRecord& stage = *TableMgr::Instance()->stageTable->GetRecord(
            Pick(std::next(m_stages.begin(), seed % m_stages.size())->second));
        SampleBattle::SetTeam(RandomTeam(stage.GetWaveLevel(0)));
        SampleBattle::SetTamerSkill(m_tamerSkills[seed % m_tamerSkills.size()]);
        SaveData_Option& option = *SaveData_Option::Instance();
        option.isAuto = Chance(0.5f);
        option.isGameSpd = Chance(0.7f);
        option.gameSpd = option.isGameSpd ? 2 : 1;
        Load(stage.index);
        if (stage.stageType == eSTAGE_TYPE::cragmere && Chance(0.5f))
            SaveData_Cragmere::Instance()->detailMap->m_CSN = 0;
    }

    Team RandomTeam(int32_t level) {
        const TableMgr& tables = *TableMgr::Instance();
        std::vector<int32_t> ids, places(PlayTurnPos::kCount);
        // Some teams begin with the creatures that an evolution needs, which random picks would
        // seldom bring together. The loop below only adds, so such a team may be larger than the
        // drawn size.
        if (Chance(0.4f)) ids = Pick(tables.evoConditionTable->getRecordList())->needZibbetList;
        for (const size_t size = 1 + Below(5); ids.size() < size;)
            ids.push_back(Pick(Pick(tables.entityTable->getGroupList()).entityList)->index);
        std::iota(places.begin(), places.end(), 1);
        std::ranges::shuffle(places, m_random);
        Team team;
        // Shuffled places give each creature its own. Levels run from 2 below the stage to 9 above
        // and stay within 1 and 50. Braces evaluate from left to right, which keeps the order of
        // the two draws fixed.
        for (int32_t id : ids)
            team.push_back({id, places[team.size()], std::clamp(level + Below(12) - 2, 1, 50), 1 + Below(5)});
        return team;
    }

    /// Does one thing that a player could do now, or a little more than that.
    void Meddle() {
        Manager& manager = *Manager::Instance();
        // The order matters: a message or evolution dialog is answered even during a pause, but a
        // target picker has to wait until the pause is lifted.
        UIDialog* dialog = Shown<UIMsgBoxDlg>();
        if (!dialog) dialog = Shown<UIShowEvolDlg>();
        if (!dialog && manager.isPause()) return manager.SetPause(false, true);
        if (!dialog) dialog = Shown<UITargetSelectDlg>();
        if (dialog) return Chance(0.05f) ? dialog->OnClick_Close() : PressAny(dialog->Object());
        if (Chance(0.03f)) return manager.SetPause(true, true);
        // This is the part that no player could do; it makes skills that need mp come up more
        // often.
        if (Chance(0.1f)) return own().AddMp(100);

        const std::vector<UIQuickSlot*> slots = hud().Object()->GetAllInTree<UIQuickSlot>(false);
        if (!slots.empty() && Chance(0.1f)) return Pick(slots)->m_activeButton->onMoveUpAction();
        PressAny(hud().Object()->Find("screen"));
    }

    void PressAny(SceneObject* within) {
        std::vector<Button*> buttons = within->GetAllInTree<Button>(false);
        std::erase(buttons, hud().btnPause.Get());  // its dialog can leave the battle
        SceneObject* ok = within->Find("btnOK");
        // Among many buttons the confirming one would rarely be hit, so it gets a chance of its
        // own.
        if (ok && Chance(0.25f)) return ok->Get<Button>()->Invoke();
        if (!buttons.empty()) Pick(buttons)->Invoke();
    }

    std::mt19937 m_random;
    std::vector<int32_t> m_tamerSkills;
};
}  // namespace

TEST_F(RandomBattlesTest, EveryActionEnds) {
    const int first = Setting("TURN_SEED", 0),
              count = Setting("TURN_BATTLES", static_cast<int>(m_stages.size()));
    // Stops at the first failure, and the trace names the seed that repeats it.
    for (int seed = first; seed < first + count && !HasFailure(); ++seed) {
        SCOPED_TRACE("TURN_SEED=" + std::to_string(seed));
        Play(seed);
    }
    if (count > 100) std::printf("%d battles: %d won, %d undecided\n", count, m_wins, m_stalemates);
}

TEST_F(RandomBattlesTest, TheSameSeedGivesTheSameBattle) {
    const std::string first = Play(1);
    // The battle in between leaves its own state behind, so the second Play(1) also shows that
    // nothing carries over.
    EXPECT_NE(Play(2), first);
    EXPECT_EQ(Play(1), first);
}

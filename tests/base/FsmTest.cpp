/*
 * Tests the state machine with states that note every call made to them. SetState only records a
 * wish, and the next Update ends the current state, enters the wanted one and updates it. The
 * fixture's Update runs one such frame and hands back the notes taken since the last reading,
 * which fixes both the calls and their order.
 */
#include "base/Fsm.h"
#include "base/Result.h"

#include <gtest/gtest.h>

namespace {
using Names = std::vector<std::string>;

class FsmTest : public testing::Test {
protected:
    using Machine = Fsm<ePLAY_STATE, eRESULT>;

    class State : public FsmState<ePLAY_STATE, eRESULT> {
    public:
        State(ePLAY_STATE key, Names& calls) : FsmState(key), m_calls(calls) {}
        void Enter(const Msg& msg) override {
            // Noted before the base Enter runs, so "enter" stands ahead of anything noted while
            // the base handles the message.
            Note("enter");
            FsmState::Enter(msg);
        }
        void Update() override { Note("update"); }
        void End() override { Note("end"); }
        void SetMsg(const Msg& msg) override {
            // A state entered without a message gets null here at most, and then notes nothing.
            if (msg) Note(EnumName(msg->getState()));
        }

    private:
        void Note(const std::string& what) { m_calls.push_back(EnumName(getState()) + " " + what); }
        // Refers to the fixture's list. The fixture declares `calls` before `fsm`, so the list
        // outlives the states that write to it.
        Names& m_calls;
    };

    FsmTest() {
        // The state `battle` is left out, so that a test can ask for one the machine does not
        // know.
        for (ePLAY_STATE key : {ePLAY_STATE::none, ePLAY_STATE::ready, ePLAY_STATE::play})
            fsm.AddFsm(std::make_shared<State>(key, calls));
    }
    Names Update() {
        fsm.Update();
        return std::exchange(calls, {});
    }
    static auto Msg(eRESULT result) { return std::make_shared<FsmMsg<eRESULT>>(result); }

    Names calls;
    Machine fsm;
};
}  // namespace

TEST_F(FsmTest, TheLastWantedStateIsEnteredAtTheNextUpdateWithItsMessage) {
    EXPECT_EQ(Update(), Names());
    fsm.SetState(ePLAY_STATE::ready, Msg(eRESULT::failed));
    // Replaces the wish for `ready` together with its message: neither "ready enter" nor "failed"
    // is ever noted.
    fsm.SetState(ePLAY_STATE::play, Msg(eRESULT::succ));
    EXPECT_EQ(Update(), Names({"play enter", "play succ", "play update"}));
    EXPECT_EQ(fsm.curState, ePLAY_STATE::play);
    fsm.SetState(ePLAY_STATE::play);
    EXPECT_EQ(Update(), Names({"play end", "play enter", "play update"})) << "a state can be entered again";
    fsm.SetState(ePLAY_STATE::none);
    EXPECT_EQ(Update(), Names({"play end", "none enter", "none update"})) << "0 is a state like others";
    // A message sent on its own reaches the current state at once, without an Update.
    fsm.SetMsg(Msg(eRESULT::succ));
    EXPECT_EQ(calls, Names({"none succ"}));
}

TEST_F(FsmTest, UnknownAndRepeatedStatesAreNamedInTheLogAndChangeNothing) {
    fsm.SetState(ePLAY_STATE::ready);
    Log::Capture log;
    // The unknown state is logged by name and does not displace `ready`, which is still entered by
    // the Update below.
    fsm.SetState(ePLAY_STATE::battle);
    // The key is taken already, so the second state is refused and the first one stays.
    fsm.AddFsm(std::make_shared<State>(ePLAY_STATE::play, calls));
    EXPECT_EQ(log.Lines(), Names({"battle", "play"}));
    EXPECT_EQ(Update(), Names({"ready enter", "ready update"}));
    fsm.SetState(ePLAY_STATE::play);
    // Clearing drops the pending wish and the current state alike: the next Update does not even
    // note an end for `ready`.
    fsm.Clear();
    EXPECT_EQ(Update(), Names());
}

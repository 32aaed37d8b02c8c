/*
 * Tests the command runners (queue, flow and stack) and the timed wait. Step writes its name to a
 * shared log when executed and its name with an apostrophe when updated, so a test compares the
 * exact order of calls. Reading the log through Calls empties it, and each comparison therefore
 * covers only what happened since the one before.
 */
#include "base/Command.h"

#include <gtest/gtest.h>

#include "core/commands/BasicCommands.h"
#include "core/rules/Define.h"
#include "engine/core/Time.h"

namespace {
using Names = std::vector<std::string>;
// Shared by all tests in this file: names that a test leaves unread would turn up in the next
// one's first comparison.
Names g_calls;
Names Calls() {
    return std::exchange(g_calls, {});
}

/// Takes some updates, and may do something to its runner on the way.
class Step : public Command {
public:
    explicit Step(std::string name, int updates = 1, std::function<void()> onUpdate = {})
        : m_name(std::move(name)), m_updates(updates), m_onUpdate(std::move(onUpdate)) {}
    void Execute() override {
        g_calls.push_back(m_name);
        m_left = m_updates;
    }
    void Update() override {
        g_calls.push_back(m_name + "'");
        --m_left;
        // The callback comes last because it may make the runner let go of this step; no member is
        // used after it.
        if (m_onUpdate) m_onUpdate();
    }
    // With 0 updates a step is finished as soon as it is executed, and it stays so when an update
    // takes the count below zero.
    bool IsFinished() override { return m_left <= 0; }

private:
    std::string m_name;
    int m_updates, m_left = 0;
    std::function<void()> m_onUpdate;
};
auto Make(const std::string& name, int updates = 1, std::function<void()> onUpdate = {}) {
    return std::make_shared<Step>(name, updates, onUpdate);
}
}  // namespace

TEST(CommandTest, AQueueStartsOneCommandAFrameAndUpdatesItFromTheNext) {
    QueueCommand queue;
    queue.Add(nullptr);
    EXPECT_TRUE(queue.IsEmpty());
    queue.Add(Make("a", 0));
    queue.Add(Make("b", 2));
    // One entry per frame. Although "a" needs no updates, it still gets one in the second frame,
    // and "b" starts in that same frame. "b" then takes two frames, and the last one is empty.
    for (Names expected : {Names{"a"}, {"a'", "b"}, {"b'"}, {"b'"}, {}}) {
        queue.Update();
        EXPECT_EQ(Calls(), expected);
    }
    EXPECT_TRUE(queue.IsEmpty());
}

TEST(CommandTest, ACommandMayClearItsOwnRunner) {
    QueueCommand queue;
    // The step clears the queue from inside its own update. "b" must vanish with it, while "c",
    // added after the clearing, must still run.
    queue.Add(Make("a", 1, [&] {
        queue.Clear();
        queue.Add(Make("c"));
    }));
    queue.Add(Make("b"));
    for (int i = 0; i < 5; ++i) queue.Update();
    EXPECT_EQ(Calls(), Names({"a", "a'", "c", "c'"}));

    FlowCommand flow;
    // Stopping from inside an update ends the flow, so "b" never starts.
    flow.Add(Make("a", 1, [&] { flow.StopCommand(); }));
    flow.Add(Make("b"));
    for (int i = 0; i < 5; ++i) flow.Update();
    EXPECT_TRUE(flow.IsEnd());
    EXPECT_EQ(Calls(), Names({"a", "a'"}));

    StackCommand stack;
    stack.Add(Make("a"));
    // Here the stack is emptied while its own Execute is still running the callback.
    stack.Add(std::make_shared<Command_Callback>([&] { stack.Clear(); }));
    stack.Execute();
    EXPECT_EQ(stack.getCount(), 0);
}

TEST(CommandTest, TheBackStackPopsOneCommandAFrameHoweverOftenItIsAsked) {
    StackCommand stack;
    stack.RemovePop();
    stack.Add(Make("a"));
    stack.Add(Make("b"));
    stack.Add(Make("c"));
    // Drops "c" without executing it, which is why "b" is the one that runs below.
    stack.RemovePop();
    // Two requests before an update count as one, and the second UpdateLogic finds nothing left to
    // do.
    stack.Pop(true);
    stack.Pop(true);
    stack.UpdateLogic();
    stack.UpdateLogic();
    EXPECT_EQ(Calls(), Names({"b"}));
    stack.Pop(true);
    stack.Clear();
    stack.Add(Make("home"));
    stack.UpdateLogic();
    EXPECT_EQ(Calls(), Names()) << "a cleared stack has forgotten that it was asked";
}

TEST(CommandTest, AScriptRunsItsStepsInOrderAndAgain) {
    FlowCommand flow;
    auto dropped = Make("dropped");
    flow.Add(Make("a"));
    flow.Add(dropped);
    flow.Add(Make("b", 2));
    // A command removed before its turn leaves no gap: "b" follows "a" directly.
    flow.Remove(dropped);
    flow.SetCommand(-1);
    while (!flow.IsEnd()) flow.Update();
    EXPECT_EQ(Calls(), Names({"a", "a'", "b", "b'", "b'"}));
    // A finished flow starts over, and its first command is executed at once, without waiting for
    // an update.
    flow.Execute();
    EXPECT_FALSE(flow.IsEnd());
    EXPECT_EQ(Calls(), Names({"a"}));
}

TEST(CommandTest, AWaitRunsOutWhileTheGameIsPausedAndTellsOnce) {
    int told = 0;
    Command_TimeCheck wait(2, [&] { ++told; });
    EXPECT_TRUE(wait.IsFinished()) << "it has not begun";
    Define::m_timeScale = 0;
    Time::Begin();
    // Time is not advanced again, so every Update counts the same half second: 1.5 after three,
    // still short of 2, and 3 after six. The callback must come once, though updates go on after
    // the end.
    Time::Advance(0.5f);
    wait.Execute();
    for (int i = 0; i < 3; ++i) wait.Update();
    EXPECT_FALSE(wait.IsFinished());
    for (int i = 0; i < 3; ++i) wait.Update();
    EXPECT_TRUE(wait.IsFinished());
    EXPECT_EQ(told, 1);
    // The scale is static, so leaving it at 0 would pause the tests that follow.
    Define::m_timeScale = 1;
}

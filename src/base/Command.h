#pragma once
#include <functional>
#include <memory>
#include <queue>
#include <vector>

/// A command is one step of something that takes time. A runner executes it, updates it once per frame and
/// moves on when it has finished. A command may clear or stop its own runner.
class Command {
public:
    virtual ~Command() = default;
    virtual void Execute() = 0;
    virtual void Update() {}
    virtual bool IsFinished() = 0;
};

/// Runs commands first in, first out: pop-ups that wait for each other, requests, steps of a battle.
class QueueCommand {
public:
    void Add(std::shared_ptr<Command> command);
    void Execute();
    void Update();
    bool IsEmpty() const { return !m_curCommand && m_commandList.empty(); }
    void Clear();

private:
    std::queue<std::shared_ptr<Command>> m_commandList;
    std::shared_ptr<Command> m_curCommand;
};

/// Runs commands last in, first out; the lobby uses it as its back stack. A popped command is executed once
/// and never updated.
class StackCommand {
public:
    int getCount() const { return static_cast<int>(m_commands.size()); }
    /// Returns null if it is empty.
    std::shared_ptr<Command> getTop() const { return m_commands.empty() ? nullptr : m_commands.back(); }
    void Add(std::shared_ptr<Command> command);
    void AddBottom(std::shared_ptr<Command> command);
    void Remove(const std::shared_ptr<Command>& command);
    void Clear();
    void Execute();
    /// Makes the next update pop one command, however often this was called before.
    void Pop(bool active) { m_isActive = active; }
    void RemovePop();  ///< removes the top command without running it
    void UpdateLogic();

private:
    bool m_isActive = false;
    std::vector<std::shared_ptr<Command>> m_commands;
};

/// Runs a fixed list of commands in order, and can run it again.
class FlowCommand {
public:
    void Add(std::shared_ptr<Command> command);
    void Remove(const std::shared_ptr<Command>& command);
    void Execute() { SetCommand(0); }
    void SetCommand(int index);
    void Update();
    void StopCommand();
    bool IsEnd() const { return m_index >= static_cast<int>(m_commandList.size()); }

private:
    int m_index = 0;
    std::shared_ptr<Command> m_current;
    std::vector<std::shared_ptr<Command>> m_commandList;
};

/// Waits in the engine's own time, also while the game is paused.
class Command_TimeCheck : public Command {
public:
    explicit Command_TimeCheck(float maxTime, std::function<void()> action = {})
        : m_maxTime(maxTime), m_action(std::move(action)) {}

    void SetMaxTime(float maxTime) { m_maxTime = maxTime; }
    void SetFinishedAction(std::function<void()> action) { m_action = std::move(action); }

    void Execute() override;
    void Update() override;
    bool IsFinished() override { return m_isStop; }

private:
    float m_time = 0;
    float m_maxTime;
    bool m_isStop = true;
    std::function<void()> m_action;
};

/*
 * Runs commands in three orders: a queue consumes them from the front, a stack from the back, and
 * a flow keeps its list and moves an index along it. Queue and flow update their current command
 * and go on once it has finished, while the stack only executes what it pops. Each runner holds
 * its own pointer to a command during the call, because the command may clear the runner and would
 * otherwise be destroyed while it runs.
 */
#include "base/Command.h"

#include <algorithm>

#include "engine/core/Time.h"

// QueueCommand

void QueueCommand::Add(std::shared_ptr<Command> command) {
    if (command) m_commandList.push(std::move(command));
}

void QueueCommand::Execute() {
    // Reset even if nothing follows, so that IsEmpty becomes true after the last command.
    m_curCommand = nullptr;
    if (m_commandList.empty()) return;
    std::shared_ptr<Command> command = m_commandList.front();
    m_commandList.pop();
    m_curCommand = command;
    command->Execute();
}

void QueueCommand::Update() {
    if (!m_curCommand) return Execute();
    std::shared_ptr<Command> command = m_curCommand;
    command->Update();
    // If the update cleared the queue or started another command, the pointers differ and the
    // queue must not advance again.
    if (m_curCommand == command && command->IsFinished()) Execute();
}

void QueueCommand::Clear() {
    m_curCommand = nullptr;
    m_commandList = {};
}

// StackCommand

void StackCommand::Add(std::shared_ptr<Command> command) {
    if (command) m_commands.push_back(std::move(command));
}

void StackCommand::AddBottom(std::shared_ptr<Command> command) {
    if (command) m_commands.insert(m_commands.begin(), std::move(command));
}

void StackCommand::Remove(const std::shared_ptr<Command>& command) {
    std::erase(m_commands, command);
}

void StackCommand::Clear() {
    m_commands.clear();
    m_isActive = false;
}

void StackCommand::Execute() {
    if (m_commands.empty()) return;
    std::shared_ptr<Command> command = m_commands.back();
    m_commands.pop_back();
    command->Execute();
}

void StackCommand::RemovePop() {
    if (!m_commands.empty()) m_commands.pop_back();
}

void StackCommand::UpdateLogic() {
    if (!m_isActive) return;
    Execute();
    // Cleared after Execute, so a Pop(true) from the executed command itself does not carry over
    // to the next update.
    m_isActive = false;
}

// FlowCommand

void FlowCommand::Add(std::shared_ptr<Command> command) {
    if (command) m_commandList.push_back(std::move(command));
}

void FlowCommand::Remove(const std::shared_ptr<Command>& command) {
    auto found = std::find(m_commandList.begin(), m_commandList.end(), command);
    if (found != m_commandList.end()) m_commandList.erase(found);
}

void FlowCommand::SetCommand(int index) {
    if (index < 0) return;
    // Stored even when it is past the last command: with three commands, index 3 makes IsEnd true
    // and the flow rests.
    m_index = index;
    if (IsEnd()) return;
    std::shared_ptr<Command> command = m_commandList[index];
    m_current = command;
    command->Execute();
}

void FlowCommand::Update() {
    if (IsEnd()) return;
    // A flow that nobody executed starts by itself here, at index 0.
    if (!m_current) return SetCommand(m_index);
    std::shared_ptr<Command> command = m_current;
    command->Update();
    if (m_current == command && command->IsFinished()) SetCommand(m_index + 1);
}

void FlowCommand::StopCommand() {
    m_current = nullptr;
    // A null current command alone would make the next Update start the command at the old index
    // again.
    m_index = static_cast<int>(m_commandList.size());
}

// Command_TimeCheck

void Command_TimeCheck::Execute() {
    m_isStop = false;
    m_time = 0;
}

void Command_TimeCheck::Update() {
    if (m_isStop) return;
    m_time += Time::Delta();
    if (m_time < m_maxTime) return;
    // Set before the action runs, so that an action which executes this command again leaves it
    // waiting, not stopped.
    m_isStop = true;
    auto action = m_action;  // it may set the next one
    if (action) action();
}

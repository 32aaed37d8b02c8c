/*
 * Starts a program as a child with its output and errors joined in one pipe, hands that output out
 * line by line and ends the child by signal. ReadLine does all the reading and fills `lines`; Wait
 * drains it before reaping, so that the child can't block on a full pipe.
 */
#include "Process.h"

#include <fcntl.h>
#include <poll.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>
#include <system_error>
#include <utility>

namespace {
constexpr int kLongestSilence = 120'000;  // milliseconds
constexpr int kCannotStart = 127, kSignalled = 128;
constexpr size_t kTailLines = 40;
}  // namespace

std::string Process::PathOf(const std::string& program) {
    // An absolute path replaces the whole path here, so system programs such as /usr/bin/env can
    // be started too.
    return std::filesystem::read_symlink("/proc/self/exe").replace_filename(program);
}

Process::Process(std::vector<std::string> command) {
    command[0] = PathOf(command[0]);
    std::vector<char*> arguments;
    for (std::string& word : command) {
        arguments.push_back(word.data());
        m_command += word + " ";
    }
    arguments.push_back(nullptr);

    int ends[2];
    // O_CLOEXEC keeps the pipe out of other children. The copies that dup2 makes lack the flag, so
    // the program keeps its output.
    if (pipe2(ends, O_CLOEXEC) != 0 || (m_id = fork()) < 0)
        throw std::system_error(errno, std::generic_category(), command[0]);
    if (m_id == 0) {
        setpgid(0, 0);  // a signal to the group also reaches what the program starts
        prctl(PR_SET_PDEATHSIG, SIGTERM);
        dup2(ends[1], STDOUT_FILENO);
        dup2(ends[1], STDERR_FILENO);
        execv(arguments[0], arguments.data());
        _exit(kCannotStart);
    }
    setpgid(m_id, m_id);  // whichever of the two comes first
    close(ends[1]);
    m_output = ends[0];
}

Process::~Process() {
    Signal(SIGKILL);
    if (m_id != 0) waitpid(m_id, nullptr, 0);
    close(m_output);
}

std::optional<std::string> Process::ReadLine() {
    while (m_unread.find('\n') == m_unread.npos) {
        pollfd output{.fd = m_output, .events = POLLIN};
        // Once set, the flag stays, so a later call returns at once instead of waiting two minutes
        // again.
        m_isHanging = m_isHanging || poll(&output, 1, kLongestSilence) == 0;
        char part[4096];
        const ssize_t size = m_isHanging ? 0 : read(m_output, part, sizeof part);
        if (size <= 0) return std::nullopt;
        m_unread.append(part, size);
    }
    lines.push_back(m_unread.substr(0, m_unread.find('\n')));
    m_unread.erase(0, lines.back().size() + 1);
    return lines.back();
}

void Process::Signal(int signal) const {
    // With an id of 0, kill would reach the group of the tests themselves.
    if (m_id != 0) kill(-m_id, signal);
}

int Process::Wait() {
    while (ReadLine()) continue;
    if (m_isHanging) {
        lines.push_back("(it hangs)");
        Signal(SIGKILL);
    }
    int status = 0;
    // The id becomes 0, because the system may give the old number to another process once the
    // child is reaped.
    waitpid(std::exchange(m_id, 0), &status, 0);
    return WIFEXITED(status) ? WEXITSTATUS(status) : kSignalled + WTERMSIG(status);
}

std::string Process::Tail() const {
    std::string tail = "\n" + m_command;
    for (size_t i = lines.size() - std::min(lines.size(), kTailLines); i < lines.size(); ++i)
        tail += "\n  " + lines[i];
    return tail;
}

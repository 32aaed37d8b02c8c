#pragma once
#include <sys/types.h>

#include <optional>
#include <string>
#include <vector>

/// A running program of this build, and what it prints. It is killed with this object, and with the tests.
class Process {
public:
    /// The first word names a program that stands beside the tests.
    explicit Process(std::vector<std::string> command);
    ~Process();
    Process(const Process&) = delete;

    static std::string PathOf(const std::string& program);

    /// Waits for the next line. Returns nothing at the end, or after a silence that can only be a hang.
    std::optional<std::string> ReadLine();
    void Signal(int signal) const;
    /// Reads the rest. Returns the exit status, or 128 and the signal that has ended the program.
    int Wait();
    /// The command and the last lines, for a failure's message.
    std::string Tail() const;

    std::vector<std::string> lines;  ///< all that have been read

private:
    pid_t m_id = 0;
    int m_output = -1;
    std::string m_command, m_unread;
    bool m_isHanging = false;
};

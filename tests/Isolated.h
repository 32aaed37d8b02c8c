#pragma once
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstring>
#include <deque>
#include <functional>
#include <string>
#include <vector>

/// Runs `job(0)` to `job(count - 1)`, each in a copy of this process, a few at a time, and returns what they
/// returned. All start from the present state and leave nothing behind, which is much quicker than starting
/// the game for each. A job that crashes or hangs returns a line that says so.
inline std::vector<std::string> RunIsolated(size_t count, const std::function<std::string(size_t)>& job) {
    constexpr size_t kAtOnce = 4;
    constexpr unsigned kLongestSeconds = 120;
    std::vector<std::string> results;
    std::deque<std::pair<pid_t, int>> running;  // each with the pipe that brings its result
    auto finishOldest = [&] {
        auto [child, from] = running.front();
        running.pop_front();
        std::string& result = results.emplace_back();
        char part[4096];
        for (ssize_t size; (size = read(from, part, sizeof part)) > 0;) result.append(part, size);
        close(from);
        int status = 0;
        if (child < 0 || waitpid(child, &status, 0) != child)
            result += "  it could not be started\n";
        else if (status != 0)
            result += std::string("  it crashed or hung : ") +
                      (WIFSIGNALED(status) ? strsignal(WTERMSIG(status)) : "see above") + "\n";
    };
    std::fflush(nullptr);
    for (size_t i = 0; i < count; ++i) {
        if (running.size() == kAtOnce) finishOldest();
        int ends[2] = {-1, -1};
        pid_t child = pipe(ends) == 0 ? fork() : -1;
        if (child == 0) {
            alarm(kLongestSeconds);
            std::string result = job(i);
            _exit(write(ends[1], result.data(), result.size()) == static_cast<ssize_t>(result.size()) ? 0
                                                                                                      : 1);
        }
        close(ends[1]);
        running.emplace_back(child, ends[0]);
    }
    while (!running.empty()) finishOldest();
    return results;
}

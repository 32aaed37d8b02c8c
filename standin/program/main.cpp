#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <charconv>
#include <csignal>
#include <cstdio>
#include <cstring>
#include <ctime>
#include <filesystem>
#include <random>

#include "engine/app/Device.h"
#include "engine/app/Installation.h"
#include "engine/app/Window.h"
#include "engine/res/Resources.h"
#include "standin/StandIn.h"
#include "standin/program/Sockets.h"

namespace {
constexpr const char* kUsage =
    "standin [OPTION...] [-- CLIENT [OPTION...]]\n"
    "  Serves the game on this machine. With a client it starts that, and ends with it; alone it prints its\n"
    "  address.\n"
    "  --folder=FOLDER  of the accounts, in place of stand-in/ among the game's files\n"
    "  --port=N         for HTTP, in place of any free one\n"
    "  --clock=TIME     its wall clock at the start, like 2025-06-17T14:30\n";

constexpr std::string_view kFolderOption = "--folder=";  // the client has it too
constexpr const char* kOwnFolder = "/stand-in";

struct Arguments {
    std::string folder;
    uint16_t port = 0;
    int64_t clockAhead = 0;  ///< seconds
    std::vector<std::string> client;
};

/// The device's time at the start, which then goes on by itself, also while the device sleeps. If somebody
/// set the device's clock back while the game runs, hearts that have grown would be gone.
int64_t Now() {
    const auto sinceBoot = [] {
        timespec now{};
        clock_gettime(CLOCK_BOOTTIME, &now);
        return int64_t{now.tv_sec};
    };
    // Fixed at the first call: at a wall clock of 1000000 and 500 seconds after boot it is 999500,
    // and a minute later Now gives 999500 + 560 = 1000060.
    static const int64_t boot = std::time(nullptr) - sinceBoot();
    return boot + sinceBoot();
}

bool TakeOption(Arguments& into, const std::string& option) {
    // Without a '=' find gives npos, and adding 1 wraps to 0, so the value is the whole word. No
    // prefix below fits such a word and it is refused.
    const std::string value = option.substr(option.find('=') + 1);
    if (option.starts_with(kFolderOption)) return !(into.folder = value).empty();
    if (option.starts_with("--port=")) {
        // A number above 65535 doesn't fit the port and gives an error. The second test finds
        // leftovers as in 80x, since a string's data ends with a null.
        const auto [end, error] = std::from_chars(value.data(), value.data() + value.size(), into.port);
        return error == std::errc() && *end == 0;
    }
    const std::optional<DateTime> clock = DateTime::Parse(value);
    if (!option.starts_with("--clock=") || !clock) return false;
    // Kept as a distance, so the clock runs on: a time one hour after Now gives 3600.
    into.clockAhead = standin::UnixTime(*clock) - Now();
    return true;
}

std::optional<Arguments> Read(const std::vector<std::string>& words) {
    Arguments read;
    auto word = words.begin();
    for (; word != words.end() && *word != "--"; ++word)
        if (!TakeOption(read, *word)) return std::nullopt;
    if (word == words.end()) return read;
    read.client.assign(word + 1, words.end());
    return read.client.empty() ? std::nullopt : std::optional(read);
}

/// Returns the child's process id, or 0.
pid_t StartClient(std::vector<std::string> command, const std::string& address) {
    // Added before the pointers are taken, because growing the vector moves the strings.
    command.push_back("--stand-in=" + address);
    std::vector<char*> arguments;
    for (std::string& word : command) arguments.push_back(word.data());
    arguments.push_back(nullptr);

    // The child gets neither our blocked signals nor our sockets.
    sigset_t none;
    // A blocked signal stays blocked across exec, so with the inherited mask SIGTERM wouldn't end
    // the client. The mask counts only with the flag set below.
    sigemptyset(&none);
    posix_spawnattr_t attributes;
    posix_spawnattr_init(&attributes);
    posix_spawnattr_setsigmask(&attributes, &none);
    posix_spawnattr_setflags(&attributes, POSIX_SPAWN_SETSIGMASK);
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_addclosefrom_np(&files, STDERR_FILENO + 1);
    pid_t child = 0;
    // The first word is a path, as PATH isn't searched. The error is the return value, not errno.
    const int error = posix_spawn(&child, arguments[0], &files, &attributes, arguments.data(), environ);
    posix_spawn_file_actions_destroy(&files);
    posix_spawnattr_destroy(&attributes);
    if (error) std::fprintf(stderr, "Can't start %s: %s\n", arguments[0], std::strerror(error));
    return error ? 0 : child;
}

/// Waits until the child has ended, or without one for a signal. Returns the exit status.
int WaitForEnd(const sigset_t& signals, pid_t child) {
    // Needs the signals blocked in every thread. One that came earlier is still pending and is
    // taken here.
    for (int signal = 0; sigwait(&signals, &signal) == 0;) {
        if (child == 0) return 0;
        // Passes the signal on and keeps waiting, so the client can end in its own way.
        if (signal != SIGCHLD) kill(child, signal);
        // SIGCHLD also comes when the child is merely stopped, and then WNOHANG lets the loop go
        // on. A child killed by signal 15 gives 128 + 15 = 143.
        if (int status = 0; waitpid(child, &status, WNOHANG) == child)
            return WIFEXITED(status) ? WEXITSTATUS(status) : 128 + WTERMSIG(status);
    }
    return 1;
}

int Serve(const Arguments& given) {
    sigset_t signals;
    sigemptyset(&signals);
    for (int signal : {SIGINT, SIGTERM, SIGHUP, SIGCHLD}) sigaddset(&signals, signal);
    pthread_sigmask(SIG_BLOCK, &signals, nullptr);  // before there are threads, which inherit it

    Resources::Begin(Installation::AssetFolders());
    const auto tables = std::make_shared<TableMgr>();
    tables->Load();
    standin::StandIn standIn({.tables = tables,
                              .clock = [&] { return Now() + given.clockAhead; },
                              .seed = std::random_device()(),
                              .folder = given.folder});
    const standin::Sockets sockets(standIn, given.port);
    if (!sockets.IsListening()) {
        std::fputs("The stand-in can't listen on 127.0.0.1. Is another one running?\n", stderr);
        return 1;
    }
    if (given.client.empty()) {
        std::printf("%s\n", standIn.Address().c_str());
        // Into a pipe the address would otherwise stay in the buffer while the program waits.
        std::fflush(stdout);
        return WaitForEnd(signals, 0);
    }
    const pid_t child = StartClient(given.client, standIn.Address());
    return child ? WaitForEnd(signals, child) : 1;
}

/// A client without a window keeps nothing, and neither does its stand-in.
bool IsOffScreen(const std::vector<std::string>& client) {
    const auto isUnseen = [](const std::string& option) {
        return option.starts_with("--pictures=") || option.starts_with("--dt=") ||
               option.starts_with("--robot=");
    };
    return !client.empty() && (std::ranges::any_of(client, isUnseen) || !Window::HasDisplay());
}
}  // namespace

int main(int count, char** words) {
    std::optional<Arguments> given = Read({words + 1, words + count});
    if (!given) {
        std::fputs(kUsage, stderr);
        return 2;
    }
    for (const std::string& option : given->client)
        if (given->folder.empty() && option.starts_with(kFolderOption))
            given->folder = option.substr(kFolderOption.size()) + kOwnFolder;
    // Decided before the folder is filled in, so that only a folder made here is removed at the
    // end.
    const bool isTemporary = given->folder.empty() && IsOffScreen(given->client);
    if (given->folder.empty()) given->folder = isTemporary ? NewTemporaryFolder() : UserFolder() + kOwnFolder;
    const std::string problem = PrepareFolder(given->folder);
    if (!problem.empty()) std::fprintf(stderr, "The stand-in %s\n", problem.c_str());
    const int status = problem.empty() ? Serve(*given) : 1;
    std::error_code ignored;
    if (isTemporary) std::filesystem::remove_all(given->folder, ignored);
    return status;
}

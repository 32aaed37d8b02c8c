#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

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
    "standin [--folder=FOLDER] [-- CLIENT [OPTION...]]\n"
    "  Serves the game on this machine. With a client it starts that, and ends with it; alone it prints its\n"
    "  address. The accounts are in FOLDER, or else in the user's data folder.\n";

/// Returns the child's process id, or 0.
pid_t StartClient(std::vector<std::string> command, const std::string& address) {
    command.push_back("--stand-in=" + address);
    std::vector<char*> arguments;
    for (std::string& word : command) arguments.push_back(word.data());
    arguments.push_back(nullptr);

    // The child gets neither our blocked signals nor our sockets.
    sigset_t none;
    sigemptyset(&none);
    posix_spawnattr_t attributes;
    posix_spawnattr_init(&attributes);
    posix_spawnattr_setsigmask(&attributes, &none);
    posix_spawnattr_setflags(&attributes, POSIX_SPAWN_SETSIGMASK);
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_addclosefrom_np(&files, STDERR_FILENO + 1);
    pid_t child = 0;
    const int error = posix_spawn(&child, arguments[0], &files, &attributes, arguments.data(), environ);
    posix_spawn_file_actions_destroy(&files);
    posix_spawnattr_destroy(&attributes);
    if (error) std::fprintf(stderr, "Can't start %s: %s\n", arguments[0], std::strerror(error));
    return error ? 0 : child;
}

/// Waits until the child has ended, or without one for a signal. Returns the exit status.
int WaitForEnd(const sigset_t& signals, pid_t child) {
    for (int signal = 0; sigwait(&signals, &signal) == 0;) {
        if (child == 0) return 0;
        if (signal != SIGCHLD) kill(child, signal);
        if (int status = 0; waitpid(child, &status, WNOHANG) == child)
            return WIFEXITED(status) ? WEXITSTATUS(status) : 128 + WTERMSIG(status);
    }
    return 1;
}

int Serve(const std::string& folder, const std::vector<std::string>& client) {
    sigset_t signals;
    sigemptyset(&signals);
    for (int signal : {SIGINT, SIGTERM, SIGHUP, SIGCHLD}) sigaddset(&signals, signal);
    pthread_sigmask(SIG_BLOCK, &signals, nullptr);  // before there are threads, which inherit it

    Resources::Begin(Installation::AssetFolders());
    const auto tables = std::make_shared<TableMgr>();
    tables->Load();
    standin::StandIn standIn({.tables = tables,
                              .clock = [] { return std::time(nullptr); },
                              .seed = std::random_device()(),
                              .folder = folder});
    const standin::Sockets sockets(standIn);
    if (!sockets.IsListening()) {
        std::fputs("The stand-in can't listen on 127.0.0.1.\n", stderr);
        return 1;
    }
    if (client.empty()) {
        std::printf("%s\n", standIn.Address().c_str());
        std::fflush(stdout);
        return WaitForEnd(signals, 0);
    }
    const pid_t child = StartClient(client, standIn.Address());
    return child ? WaitForEnd(signals, child) : 1;
}

/// A client without a window keeps nothing, and neither does its stand-in.
bool IsOffScreen(const std::vector<std::string>& client) {
    const auto isUnseen = [](const std::string& option) {
        return option.starts_with("--pictures=") || option.starts_with("--dt=");
    };
    return !client.empty() && (std::ranges::any_of(client, isUnseen) || !Window::HasDisplay());
}
}  // namespace

int main(int count, char** arguments) {
    std::vector<std::string> words(arguments + 1, arguments + count);
    std::string folder;
    if (!words.empty() && words[0].starts_with("--folder=")) {
        folder = words[0].substr(words[0].find('=') + 1);
        words.erase(words.begin());
    }
    if (!words.empty() && (words[0] != "--" || words.size() == 1)) {
        std::fputs(kUsage, stderr);
        return 2;
    }
    if (!words.empty()) words.erase(words.begin());

    const bool isTemporary = folder.empty() && IsOffScreen(words);
    if (folder.empty()) folder = isTemporary ? NewTemporaryFolder() : UserFolder() + "/stand-in";
    const int status = Serve(folder, words);
    std::error_code ignored;
    if (isTemporary) std::filesystem::remove_all(folder, ignored);
    return status;
}

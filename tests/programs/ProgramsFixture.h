#pragma once
#include <gtest/gtest.h>

#include <filesystem>

#include "Process.h"
#include "engine/app/Device.h"

/// For tests that start the real programs, which talk over loopback while the robot (dev/Robot.h) plays.
class ProgramsFixture : public testing::Test {
protected:
    void SetUp() override {
        if (!std::filesystem::exists(Process::PathOf("standin")))
            GTEST_SKIP() << "This build has no stand-in";
    }
    ~ProgramsFixture() override {
        if (HasFailure())
            std::printf("The programs' files are kept in %s\n", folder.c_str());
        else
            std::filesystem::remove_all(folder);
    }

    /// Starts both programs as ./run does, with all their files in `device`.
    static Process Play(const std::string& device, const std::string& clock, int lobbyPresses, int seed = 1) {
        // Process resolves only the first word of a command, so the client's path has to be
        // resolved here.
        return Process({"standin", "--clock=" + clock, "--", Process::PathOf("client"), "--folder=" + device,
                        "--seed=" + std::to_string(seed), "--robot=" + std::to_string(lobbyPresses)});
    }

    static void ExpectNoErrors(const Process& program) {
        for (const std::string& line : program.lines)
            if (line.starts_with("error: ") || line.find("The stand-in complains") != line.npos)
                ADD_FAILURE() << "In the log: " << line;
    }
    static bool Said(const Process& program, const std::string& words) {
        return std::ranges::any_of(program.lines,
                                   [&](const std::string& line) { return line.find(words) != line.npos; });
    }

    const std::string folder = NewTemporaryFolder();
};

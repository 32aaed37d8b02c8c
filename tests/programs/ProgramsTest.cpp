/*
 * Runs the built programs as real processes and judges them by exit status, printed lines and the
 * files they leave. Wait comes before the searches, since it reads the output to its end. The
 * cases cover a whole first session, a folder and a port already in use, places that take no
 * files, and drawing without a working graphics driver.
 */
#include <fstream>

#include "ProgramsFixture.h"

class ProgramsTest : public ProgramsFixture {};

TEST_F(ProgramsTest, ANewPlayerGetsFromTheLogoToTheLobbyOverRealSockets) {
    Process run = Play(folder, "2025-06-17T14:30", 0);
    EXPECT_EQ(run.Wait(), 0) << run.Tail();
    ExpectNoErrors(run);
    EXPECT_TRUE(Said(run, "robot is done")) << run.Tail();
    EXPECT_FALSE(std::filesystem::is_empty(folder + "/bundles"));
    EXPECT_FALSE(std::filesystem::is_empty(folder + "/stand-in"));
}

TEST_F(ProgramsTest, ASecondGameLeavesTheFilesOfTheFirstAlone) {
    // The test holds the claim itself, so the client finds the folder taken and must end before it
    // writes a file.
    ASSERT_TRUE(ClaimFolder(folder));
    Process second({"client", "--folder=" + folder, "--robot=0"});
    EXPECT_EQ(second.Wait(), 1);
    EXPECT_TRUE(Said(second, "already running")) << second.Tail();
    EXPECT_TRUE(std::filesystem::is_empty(folder));
}

TEST_F(ProgramsTest, ASecondStandInDoesNotShareThePortOfTheFirst) {
    Process first({"standin", "--folder=" + folder});
    const std::string address = first.ReadLine().value_or("");
    Process second({"standin", "--folder=" + folder, "--port=" + address.substr(address.rfind(':') + 1)});
    ASSERT_NE(second.ReadLine(), address);
    EXPECT_EQ(second.Wait(), 1) << second.Tail();
}

TEST_F(ProgramsTest, AFolderThatTakesNoFilesIsNamed) {
    const std::string file = folder + "/file";
    std::ofstream(file) << "in the way";
    // A file in the folder's place fails at creation, while /proc exists and fails at writing.
    for (const auto& [place, words] :
         {std::pair(file, "can't create " + file), {"/proc", "can't write to /proc"}}) {
        Process game({"client", "--folder=" + place, "--robot=0"}), standIn({"standin", "--folder=" + place});
        for (Process* run : {&game, &standIn}) {
            EXPECT_EQ(run->Wait(), 1);
            EXPECT_TRUE(Said(*run, words)) << run->Tail();
        }
    }
}

TEST_F(ProgramsTest, WithABrokenGraphicsDriverTheProcessorDraws) {
    const std::string server = "/usr/bin/Xvfb";
    if (!std::filesystem::exists(server))
        GTEST_SKIP() << "Without the package xvfb there is no display to open";
    Process display({server, "-displayfd", "1"});
    const auto isNumber = [](const std::string& line) { return std::ranges::all_of(line, isdigit); };
    // Xvfb picks a free display and prints its number, but its warnings come through the same
    // pipe, so lines with anything but digits are passed over.
    std::optional<std::string> number = display.ReadLine();
    while (number && !isNumber(*number)) number = display.ReadLine();
    ASSERT_TRUE(number) << display.Tail();
    Process game({"/usr/bin/env", "SDL_VIDEODRIVER=x11", "DISPLAY=:" + *number, "GALLIUM_DRIVER=nowhere",
                  "ASAN_OPTIONS=detect_leaks=0",  // the display's libraries leave some
                  Process::PathOf("client"), "--folder=" + folder, "--frames=3"});
    EXPECT_EQ(game.Wait(), 0) << game.Tail();
    EXPECT_TRUE(Said(game, "drawing with the processor")) << game.Tail();
}

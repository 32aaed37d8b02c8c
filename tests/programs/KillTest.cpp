// Kills the real game, its stand-in or both at random moments. After each kill a copy of the files must log
// in to the same account, with all that the server had confirmed, and play on beyond the tutorial. The files
// themselves go on to the next kill. `./run fuzz kills` does this 200 times.
#include <csignal>
#include <map>
#include <random>
#include <set>
#include <sstream>
#include <thread>

#include "ProgramsFixture.h"
#include "engine/app/App.h"
#include "engine/data/Format.h"
#include "standin/StandIn.h"
#include "tables/TableMgr.h"

namespace {
namespace fs = std::filesystem;

constexpr int kKillsOfADevice = 10;
constexpr int kEndless = 1'000'000, kPressesAfterwards = 20;
constexpr int kLinesWithoutServer = 12;  // for so long the game outlives its stand-in
constexpr int kLinesToACue = 300;
constexpr int kKilled = 128 + SIGKILL;

enum class Victim { game, standIn, both };

/// What the robot has told of the account: "gold" and so on.
using Holdings = std::map<std::string, int64_t>;

std::optional<Holdings> ReadHoldings(const std::string& line) {
    if (!line.starts_with("robot has ")) return std::nullopt;
    Holdings holdings;
    std::istringstream words(line);
    for (std::string word; words >> word;)
        if (const size_t sign = word.find('='); sign != word.npos)
            holdings[word.substr(0, sign)] = std::stoll(word.substr(sign + 1));
    return holdings;
}

/// Returns when the robot has said so many lines more, or has ended.
void Listen(Process& game, int lines) {
    for (std::optional<std::string> line; lines > 0 && (line = game.ReadLine());)
        lines -= line->starts_with("robot ");
}

/// Returns when the robot has said these words, or has ended, or after so many lines.
void ListenFor(Process& game, const std::string& words, int lines) {
    for (std::optional<std::string> line; lines > 0 && (line = game.ReadLine()); --lines)
        if (line->find(words) != line->npos) return;
}

/// Names what the game was busy with at the last of its lines.
std::string Moment(const std::vector<std::string>& lines) {
    std::string place = "start";
    bool isAsking = false;
    for (const std::string& line : lines) {
        if (line.starts_with("robot ")) isAsking = line == "robot asks";
        if (!line.starts_with("robot presses ")) continue;
        if (line.ends_with("IntroScene"))
            place = line.find("UINick") != line.npos ? "name" : "intro";
        else if (!line.ends_with("LobbyScene"))
            place = "battle";
        else
            place = line.find("UICutScene") != line.npos ? "tutorial" : "lobby";
    }
    return place + (isAsking ? ", request" : "");
}

class KillTest : public ProgramsFixture {
protected:
    void NewDevice(int number) {
        m_device = Format("{0}/{1}", folder, number);
        m_confirmed = {};
        fs::create_directories(m_device);
        if (number % 4 == 3) SaveRichAccount();
    }

    /// Each life of a device may last longer than the one before, so that kills hit all ages of an account.
    void PlayAndKill(int life) {
        const auto victim = static_cast<Victim>(Below(3));
        Process standIn({"standin", "--folder=" + m_device + "/stand-in", "--clock=" + NextClock()});
        const std::string address = standIn.ReadLine().value_or("");
        Process game({"client", "--stand-in=" + address, "--folder=" + m_device,
                      Format("--seed={0}", Below(kEndless)), Format("--robot={0}", kEndless)});
        Listen(game, Below(4 + 3 * life * life));
        // Chance alone would rarely hit these short moments.
        if (m_confirmed.empty() && Below(4) == 0) ListenFor(game, "UINickNameDlg", kLinesToACue);
        if (Below(2) == 0) ListenFor(game, "robot asks", kLinesToACue);
        std::this_thread::sleep_for(std::chrono::microseconds(Below(game.lines.empty() ? 200'000 : 4'000)));

        if (victim != Victim::standIn) game.Signal(SIGKILL);
        if (victim != Victim::game) standIn.Signal(SIGKILL);
        ExpectNoErrors(game);
        const std::string moment = Moment(game.lines);
        if (victim == Victim::standIn) {
            Listen(game, kLinesWithoutServer);
            game.Signal(SIGKILL);
        }
        const int status = game.Wait();
        EXPECT_TRUE(status == kKilled || (victim == Victim::standIn && Said(game, "gets no further")))
            << "The game ended by itself, with " << status << game.Tail();
        standIn.Signal(SIGTERM);
        EXPECT_EQ(standIn.Wait(), victim == Victim::game ? 0 : kKilled) << standIn.Tail();
        ExpectNoErrors(standIn);

        Remember(game, victim);
        Count(victim, moment);
        m_lastWords = game.Tail();
    }

    void ExpectToPlayOn() {
        SCOPED_TRACE("Before the kill:" + m_lastWords);
        const std::string copy = folder + "/copy";
        fs::remove_all(copy);
        fs::copy(m_device, copy, fs::copy_options::recursive);
        Process run = Play(copy, NextClock(), kPressesAfterwards, Below(kEndless));
        EXPECT_EQ(run.Wait(), 0) << run.Tail();
        ExpectNoErrors(run);
        std::vector<Holdings> told;
        for (const std::string& line : run.lines)
            if (const std::optional<Holdings> holdings = ReadHoldings(line)) told.push_back(*holdings);
        ASSERT_FALSE(told.empty()) << run.Tail();
        EXPECT_GT(told.back()["creatures"], 0) << "The tutorial has left the player alone" << run.Tail();
        if (m_confirmed.empty()) return;
        EXPECT_FALSE(Said(run, "btnGuestLogin") || Said(run, "btnAgree"))
            << "The device has forgotten its user";
        ExpectNothingLost(told.front());
    }

    std::map<std::string, int> tally;

private:
    int Below(int limit) { return static_cast<int>(m_chance() % limit); }

    /// Each start comes some minutes after the one before. A device sees no new day, which brings gifts.
    std::string NextClock() {
        if (m_confirmed.empty()) m_starts = 0;
        const int minutes = 10 * m_starts++;
        return Format("2025-06-17T{0}:{1:00}", 14 + minutes / 60, minutes % 60);
    }

    void SaveRichAccount() {
        const App app({});
        const auto tables = std::make_shared<TableMgr>();
        tables->Load();
        standin::StandIn maker({.tables = tables, .clock = [] {
                                    return standin::UnixTime({2025, 6, 17, 13, 0});
                                }});
        maker.Play("rich");
        standin::AccountStore store(m_device + "/stand-in");
        maker.account.usn = store.Open("guest").value().usn;
        store.Save(maker.account);
    }

    void Remember(const Process& game, Victim victim) {
        m_isExact = false;
        for (const std::string& line : game.lines) {
            if (line == "robot asks") m_isExact = false;
            if (const std::optional<Holdings> holdings = ReadHoldings(line)) {
                m_confirmed = *holdings;
                m_isExact = victim != Victim::standIn;  // else an answer may have been lost on the way
            }
        }
    }

    void ExpectNothingLost(Holdings found) {
        ++tally[m_isExact ? "compared: all is equal" : "compared: progress has not gone back"];
        if (m_isExact) {
            EXPECT_EQ(found, m_confirmed);
        }
        for (const char* name : {"user", "character"}) EXPECT_EQ(found[name], m_confirmed[name]) << name;
        for (const char* name : {"tutorial", "exp", "stage", "creatures"})
            EXPECT_GE(found[name], m_confirmed[name]) << name;
    }

    void Count(Victim victim, const std::string& moment) {
        constexpr const char* kVictims[] = {"the game", "the stand-in", "both"};
        ++tally[std::string("killed: ") + kVictims[static_cast<int>(victim)]];
        ++tally["during: " + moment];
        for (const fs::path& file : fs::recursive_directory_iterator(m_device))
            if ((file.extension() == ".part" || file.extension() == ".new") && m_halves.insert(file).second)
                ++tally[file.extension() == ".part" ? "left: half a download" : "left: half a saved file"];
    }

    std::mt19937 m_chance{std::random_device()()};
    std::string m_device, m_lastWords;
    int m_starts = 0;
    Holdings m_confirmed;    ///< empty until the device has had a character
    bool m_isExact = false;  ///< no request has left since
    std::set<fs::path> m_halves;
};
}  // namespace

TEST_F(KillTest, TheSameAccountLogsInAndPlaysOnAfterEachKill) {
    const char* wanted = std::getenv("KILLS");
    if (!wanted) GTEST_SKIP() << "./run fuzz kills runs this";
    int kills = 0;
    for (; kills < std::atoi(wanted) && !HasFailure(); ++kills) {
        if (kills % kKillsOfADevice == 0) NewDevice(kills / kKillsOfADevice);
        PlayAndKill(kills % kKillsOfADevice);
        ExpectToPlayOn();
    }
    std::printf("%d kills\n", kills);
    for (const auto& [what, count] : tally) std::printf("%5d  %s\n", count, what.c_str());
}

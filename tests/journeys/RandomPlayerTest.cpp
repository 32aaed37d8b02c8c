// A player who presses, drags, types and goes back at random, while the clock jumps, the game is closed, and
// the stand-in loses, delays and refuses requests. `./run fuzz player` plays many seeds.
#include <gtest/gtest.h>

#include <filesystem>

#include "../Player.h"
#include "../Setting.h"
#include "RandomHand.h"
#include "Sights.h"
#include "core/Manager.h"
#include "core/SceneLogic.h"
#include "dev/standin/InStep.h"
#include "dev/standin/SampleLogin.h"
#include "dev/standin/StandInLink.h"
#include "engine/app/App.h"
#include "engine/app/Device.h"
#include "engine/core/EnumName.h"
#include "engine/core/Log.h"
#include "engine/core/Scene.h"
#include "engine/core/Time.h"
#include "engine/input/Input.h"
#include "engine/net/FakeHttp.h"
#include "net/channel/Server.h"
#include "screens/lobby/UILobbyScene.h"
#include "screens/social/island/UIStageReadyDlg_Cragmere.h"
#include "standin/Days.h"
#include "startup/platform/PlatformSdk.h"
#include "state/device/SaveData_Deck.h"
#include "tables/stage/StageTable.h"
#include "ui/base/SubjectWatcher.h"

namespace {
using Aim = RandomHand::Aim;
using standin::Code;
using standin::Fault;

constexpr float kLongestShow = 120;     // seconds without anything to press
constexpr float kLongestBattle = 1800;  // seconds
constexpr int kLongestOuting = 400;     // presses, after which the player heads home
constexpr int kLongestWayHome = 1500;   // presses

/// What differs from seed to seed. Some runs are calm, since mishaps keep a player from getting far.
struct Circumstances {
    Circumstances(int seed, Dice& dice)
        : account(std::array{"rich", "mid", "fresh", "rich", "mid"}[seed % 5]),
          isClumsy(seed % 3 == 1),
          width(dice.Pick(std::array{960, 1280, 1680})),
          faultEvery(dice.Pick(std::array{10, 40, 200})),
          longJumpEvery(dice.Pick(std::array{0, 300, 1500})),
          closingEvery(dice.Pick(std::array{0, 500, 3000})),
          hurriesEvery(dice.Pick(std::array{2, 5, 20})) {}

    std::string account;
    bool isClumsy;
    int width;
    int faultEvery, longJumpEvery, closingEvery, hurriesEvery;  ///< in presses; 0 is never
};

/// A step of a run, or a request that came of it.
struct Deed {
    std::string name;
    std::string packet;  ///< empty for a step
    bool operator==(const Deed&) const = default;
};

class RandomPlayer : Player {
public:
    /// With `isRestless` every screen is told before each press that all it watches has changed.
    explicit RandomPlayer(int seed, bool isRestless = false) : m_seed(seed), m_isRestless(isRestless) {}
    ~RandomPlayer() {
        m_app.reset();
        std::filesystem::remove_all(m_folder);
    }

    void Play(int presses) {
        Begin();
        int done = 0;
        for (; done < presses && !HasFailure(); ++done) {
            if (CurrentAim() != Aim::goHome) MeetMishaps();
            PressOnce();
            Remember();
            Check();
            if (App::IsQuitting() && !HasFailure()) Restart();
        }
        if (HasFailure()) ReportFailure(done);
        if (!Setting("TALLY", 0)) return;
        std::printf("presses %d\n", done);
        m_sights.SawRequestsOf(standIn());
        m_sights.PrintMissed();
    }

    const std::vector<Deed>& Deeds() const { return m_deeds; }

private:
    static bool HasFailure() { return testing::Test::HasFailure(); }
    static standin::StandIn& standIn() { return StandInLink::Instance()->Get(); }

    // The program

    /// A run begins on any day of two weeks, at any hour.
    void Begin() {
        Launch(standin::UnixTime(StandInLink::SampleTime()) + m_dice.Below(14 * standin::kDay));
        standIn().Play(m_given.account);
        if (!standIn().account.HasCharacter()) {
            Scene::Load("LogoScene");
            return;
        }
        if (m_dice.OneIn(2)) Vary(standIn().account);
        if (!SampleLogin::Run()) ADD_FAILURE() << "The login has failed";
        PlatformSdk::Instance()->Initialize([](auto&&...) {});
        PlatformSdk::Instance()->Login("guest", [](auto&&...) {});
        if (m_dice.OneIn(2)) NameIslandDefender();
        Manager::Instance()->OpenLobbyScene();
    }

    /// Gives the account what a run would seldom earn by itself.
    void Vary(standin::Account& account) {
        constexpr int32_t kTamers = 4, kGrades = 4, kFirstWhistle = 60111, kWhistlesApart = 100;
        constexpr int32_t kYoungPartner = 10032, kGrownPartner = 10033;  // it opens a choice of fusions
        constexpr int32_t kEndOfNormal = 20210, kEndOfHard = 30210, kSoulsInStore = 1900;
        constexpr int32_t kFirstPiece = 1001, kLastPiece = 1016, kPiecesForCreature = 200;
        account.subTutorials.clear();
        for (int32_t piece = kFirstPiece; piece <= kLastPiece; ++piece)
            account.SetCount(piece, kPiecesForCreature);
        account.island.storageLevel = std::min(account.island.storageLevel, 1);  // soon full
        account.island.souls = std::min(account.island.souls, kSoulsInStore);
        // Each whistle has skills of its own.
        account.tamer = 1 + m_dice.Below(kTamers);
        const int32_t whistle = kFirstWhistle + kWhistlesApart * (account.tamer - 1) + m_dice.Below(kGrades);
        account.tamers[account.tamer].equipment[0] = account.AddItem(whistle).serial;
        for (standin::Creature& creature : account.creatures)
            if (creature.id == kYoungPartner) creature.id = kGrownPartner;
        if (m_given.account != "rich") return;
        account.furthest[static_cast<int32_t>(eSTAGE_TYPE::normal)] = kEndOfNormal;
        if (m_dice.OneIn(2)) account.furthest[static_cast<int32_t>(eSTAGE_TYPE::hard)] = kEndOfHard;
    }

    /// No battle for a land begins without a second team that stays to hold it.
    static void NameIslandDefender() {
        const standin::Account& account = standIn().account;
        UIStageReadyDlg_Cragmere::GetDefenceTeam()->GetDeckData(1)->entitySlot =
            account.creatures[account.arenaTeam.size()].serial;
    }

    /// The device's files, the account and the time outlast the program.
    void Restart() {
        m_hand.Note("the game starts again");
        m_sights.SawRequestsOf(standIn());
        standin::Account account = standIn().account;
        Launch(standIn().Now().now);
        standIn().Play(std::move(account));
        Scene::Load("LogoScene");
    }

    void Launch(int64_t unixTime) {
        m_app.emplace(AppOptions{.persistent = m_folder,
                                 .width = m_given.width,
                                 .seed = static_cast<uint64_t>(m_dice.Below(INT32_MAX)),
                                 .utc = [unixTime] { return unixTime + static_cast<int64_t>(Time::Now()); }});
        Manager::Instance();
        Scene::RunStarts();
        StandInLink::Instance()->SetClock(standin::WallClock(unixTime));
        m_requests = 0;
        m_packets = 0;
    }

    // Mishaps

    void MeetMishaps() {
        if (m_dice.OneIn(m_given.faultEvery)) OrderFault();
        if (m_dice.OneIn(20 * m_given.faultEvery)) standIn().chat.Drop();
        HearFromOthers();
        if (m_dice.OneIn(150)) Sleep(m_dice.Below(20 * standin::kMinute));
        if (m_dice.OneIn(m_given.longJumpEvery))
            Sleep(m_dice.Below(m_dice.OneIn(8) ? 20 * standin::kDay : 30 * standin::kHour));
        if (m_dice.OneIn(m_given.closingEvery)) Restart();
    }

    void OrderFault() {
        constexpr Fault::Kind kKinds[] = {Fault::loseRequest, Fault::loseAnswer, Fault::status500,
                                          Fault::delay,       Fault::delay,      Fault::twice,
                                          Fault::result,      Fault::result};
        // None of these tells the client anything about the account that it should remember.
        constexpr Code kRefusals[] = {Code::eOutOfLevel,   Code::eOutOfInven, Code::eMaxLimit,
                                      Code::eTimeEnd,      Code::eOutOfGold,  Code::eOutOfItem,
                                      Code::eOutOfStamina, Code::eDuplication};
        constexpr Code kEndings[] = {Code::eInvalid, Code::eSystemError, Code::eLogin_Inspecting};
        const bool endsSession = m_dice.OneIn(40);
        Fault fault{.kind = m_dice.Pick(kKinds), .value = m_dice.Below(60), .times = m_dice.OneIn(5) ? 3 : 1};
        if (endsSession) fault = {.kind = m_dice.OneIn(3) ? Fault::endSession : Fault::result};
        std::string what = EnumName(fault.kind);
        if (fault.kind == Fault::result) {
            const Code code = endsSession ? m_dice.Pick(kEndings) : m_dice.Pick(kRefusals);
            fault.value = static_cast<int>(code);
            what = EnumNameenumResult(code);
        }
        standIn().faults.Clear();
        standIn().faults.Add(fault);
        m_hasOrderedRefusal = fault.kind == Fault::result || fault.kind == Fault::endSession;
        m_hand.Note("the stand-in will fail: " + what);
    }

    /// The other players chat, expel the player from the guild, and take lands while the island is looked at.
    void HearFromOthers() {
        const standin::World world = standIn().Now();
        standin::Account& account = standIn().account;
        const standin::Player& other = world.cast.players[m_dice.Below(world.cast.players.size())];
        // The dice fall in any case: a chat that is down comes back sooner when its screen is redrawn.
        const bool isHeard = standIn().chat.IsConnected();
        if (m_dice.OneIn(100) && isHeard)
            standIn().chat.Say(other, "Hello!", account.OwnGuild() && m_dice.OneIn(2));
        if (m_dice.OneIn(5000) && isHeard && account.OwnGuild()) {
            m_hand.Note("the guild expels the player");
            standIn().chat.Expel();
        }
        if (m_dialogs.find("UICragmereMainDlg") == std::string::npos) return;
        for (const auto& [map, territory] : account.island.territories) {
            if (!m_dice.OneIn(300) || !isHeard) continue;
            m_hand.Note("somebody takes land " + std::to_string(map));
            standin::Conquer(world, account, map, other.csn);
            standIn().chat.TellConquest(map, other);
        }
    }

    void Sleep(int seconds) {
        m_hand.Note("the device sleeps for " + std::to_string(seconds) + " seconds");
        Time::Skip(seconds);
    }

    // Playing

    Aim CurrentAim() const {
        if (m_battle && m_isBattleFoughtOut && !m_hasBattleEnded) return Aim::fight;
        return m_pressesAway > kLongestOuting ? Aim::goHome : Aim::explore;
    }

    void PressOnce() {
        std::vector<Control> controls = AwaitControls();
        if (controls.empty()) return;
        if (RandomHand::AreAllExits(controls) &&
            !m_dice.OneIn(3)) {  // it may be a show that leads on by itself
            FollowScreens();
            Pass(3);
            controls = AwaitControls();
            if (controls.empty()) return;
        }
        const auto isHome = [](const Control& control) {
            return control.name == "UIHomeDlg(Clone)/btnAdventure";
        };
        if (std::ranges::any_of(controls, isHome)) m_pressesAway = 0;
        const Aim aim = CurrentAim();
        if (m_isRestless) RedrawAll();
        App::Get().Step(1 / kFramesPerSecond);
        m_hand.Act(controls, aim);
        if (aim == Aim::fight) return Pass(1);
        ++m_pressesAway;
        Pass(m_dice.OneIn(m_given.hurriesEvery) ? 0 : m_dice.OneIn(12) ? 3 : 0.3f);
    }

    static void RedrawAll() {
        for (SubjectWatcher* watcher : Scene::Root()->GetAllInTree<SubjectWatcher>(false))
            if (watcher->IsAlive()) watcher->Notify(nullptr);
    }

    void Remember() {
        if (!m_hand.LastSteps().empty()) m_deeds.push_back({m_hand.LastSteps().back()});
        const auto& requests = static_cast<FakeHttp&>(App::Http()).requests;
        for (; m_packets < requests.size(); ++m_packets) {
            const std::string& packet = requests[m_packets].body;
            uint16_t id = 0;
            std::memcpy(&id, packet.data(), std::min(packet.size(), sizeof id));
            m_deeds.push_back({EnumNameenumHeaderType(static_cast<standin::Id>(id)), packet});
        }
    }

    std::vector<Control> AwaitControls() {
        for (const double start = Time::Now(); Time::Now() < start + kLongestShow; Pass(0.25f)) {
            std::vector<Control> controls = FindControls();
            if (!controls.empty() || App::IsQuitting()) return controls;
            FollowScreens();
            if (m_dice.OneIn(4)) m_hand.TapAnywhere();
        }
        ADD_FAILURE() << "There is nothing to press";
        return {};
    }

    /// Most battles are fought to their end; in the others the player may give up.
    void FollowScreens() {
        m_dialogs = m_sights.LookAround();
        Component* battle = Manager::Instance()->GetSceneLogic();
        if (battle != m_battle.Get()) {
            m_battle = battle;
            m_battleStart = Time::Frame();
            m_isBattleFoughtOut = !m_dice.OneIn(4);
            m_hasBattleEnded = false;
        }
        if (!battle || m_dialogs.find("Result") == std::string::npos) return;
        m_hasBattleEnded = true;
        if (m_isBattleFoughtOut) m_sights.SawTheEndOf(*Manager::Instance()->getStageRecord());
    }

    // What must hold after every press

    void Check() {
        FollowScreens();
        CheckProgress();
        CheckScreens();
        CheckState();
        for (const auto& touch : Input::Touches())
            if (touch.phase != TouchPhase::ended) ADD_FAILURE() << "Finger " << touch.finger << " stays down";
        for (const std::string& complaint : standIn().complaints)
            ADD_FAILURE() << "The stand-in complains about " << complaint;
        for (const auto& [request, code] : std::exchange(standIn().refusals, {}))  // as a careless player is
            m_hand.Note(std::string("the stand-in refused ") + EnumNameenumHeaderType(request) + " with " +
                        EnumNameenumResult(code));
        CheckLog();
    }

    /// The only error that is expected tells of a withdrawal which the stand-in was ordered to refuse.
    void CheckLog() {
        for (const std::string& error : std::exchange(m_errors.errors, {})) {
            if (error != "Fail to WithDraw" || !(m_hasOrderedRefusal || m_wasWithdrawalRefused))
                ADD_FAILURE() << "An error in the log: " << error;
            else if (!std::exchange(m_wasWithdrawalRefused, true))
                ExpectError(error);
        }
        m_log.Clear();
    }

    void CheckProgress() {
        const int32_t step = standIn().account.tutorialStep;
        if (std::exchange(m_tutorialStep, step) != step) m_pressesAway = 0;
        if (m_pressesAway > kLongestOuting + kLongestWayHome) ADD_FAILURE() << "No press leads home";
        if (CurrentAim() == Aim::fight && Time::Frame() - m_battleStart > kLongestBattle * kFramesPerSecond)
            ADD_FAILURE() << "The battle does not end";
    }

    /// The back key would close a screen under the home page, and seem dead to the player.
    void CheckScreens() {
        const UILobbyScene* lobby = UILobbyScene::Instance();
        const UIDialog* home = lobby ? lobby->GetOpenedDlg(DlgPath::kHome) : nullptr;
        if (!UIDialog::IsOpen(home)) return;
        for (const PoolObject<UIDialog>& entry : lobby->getDlgPool()->getActiveList())
            if (UIDialog::IsOpen(entry.model) && !entry.model->IsClosing() &&
                entry.model->Object()->SiblingIndex() < home->Object()->SiblingIndex())
                ADD_FAILURE() << entry.resKey << " is still open under the home page";
    }

    void CheckState() {
        const bool isInGame = Scene::Name() != "LogoScene" && Scene::Name() != "IntroScene";
        if (!isInGame || Server::Instance()->IsBusy()) return;
        int requests = 0;
        for (const auto& [id, count] : standIn().handled) requests += count;
        // A comparison is dear. A difference lasts, so it is enough to look now and then between requests.
        if (std::exchange(m_requests, requests) == requests && !m_dice.OneIn(10)) return;
        for (const std::string& difference : FindDifferences(standIn()))
            ADD_FAILURE() << "Out of step: " << difference;
    }

    void ReportFailure(int presses) {
        std::printf("Seed %d (%s) has failed after %d presses, in %s with%s. Its last steps:\n", m_seed,
                    m_given.account.c_str(), presses, Scene::Name().c_str(), m_dialogs.c_str());
        for (const std::string& step : m_hand.LastSteps()) std::printf("  %s\n", step.c_str());
        Picture("failed");
    }

    static constexpr float kFramesPerSecond = 16;

    const int m_seed;
    const bool m_isRestless;
    Dice m_dice{m_seed};
    const Circumstances m_given{m_seed, m_dice};
    RandomHand m_hand{m_dice, m_given.isClumsy};
    Sights m_sights;
    Log::Capture m_log;
    ErrorWatch m_errors;
    const std::string m_folder = NewTemporaryFolder();
    std::optional<App> m_app;

    std::string m_dialogs;  ///< that are shown
    int m_pressesAway = 0;  ///< since the player was home, or the tutorial went on
    int32_t m_tutorialStep = 0;
    Ref<Component> m_battle;
    int64_t m_battleStart = 0;  ///< the frame
    bool m_isBattleFoughtOut = false, m_hasBattleEnded = false;
    bool m_hasOrderedRefusal = false, m_wasWithdrawalRefused = false;
    int m_requests = 0;  ///< that the stand-in had handled at the last look
    std::vector<Deed> m_deeds;
    size_t m_packets = 0;  ///< that this program has sent so far
};

class RandomPlayerTest : public testing::TestWithParam<int> {};
}  // namespace

TEST_P(RandomPlayerTest, NeverGetsStuckOrOutOfStep) {
    RandomPlayer(GetParam()).Play(Setting("PRESSES", 400));
}

/// What the player sees outlasts a redraw: a choice, a question, a place in a list.
TEST_P(RandomPlayerTest, DoesTheSameWhenEveryScreenIsRedrawnBeforeEachPress) {
    static constexpr int kMostPresses = 1000;  // the long runs above find the rest
    const auto play = [](bool isRestless) {
        RandomPlayer player(GetParam(), isRestless);
        player.Play(std::min(Setting("PRESSES", 400), kMostPresses));
        return player.Deeds();
    };
    const std::vector<Deed> calm = play(false), restless = play(true);
    const auto [first, second] = std::ranges::mismatch(calm, restless);
    if (first == calm.end() && second == restless.end()) return;
    for (auto deed = first - std::min<ptrdiff_t>(first - calm.begin(), 20); deed != first; ++deed)
        std::printf("  %s%s\n", deed->packet.empty() ? "" : "    sends ", deed->name.c_str());
    ADD_FAILURE() << "After a redraw the player did " << (second == restless.end() ? "nothing" : second->name)
                  << " in place of " << (first == calm.end() ? "nothing" : first->name);
}

INSTANTIATE_TEST_SUITE_P(Seeds, RandomPlayerTest,
                         testing::Range(Setting("SEED", 0), Setting("SEED", 0) + Setting("SEEDS", 5)),
                         testing::PrintToStringParamName());

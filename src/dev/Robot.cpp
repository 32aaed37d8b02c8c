/*
 * Plays the game without a person. Play repeats three steps: find the controls, press one that was
 * pressed least, and let game time pass. After enough presses in the lobby, Greet sends a chat
 * line and waits until the chat list changes. Time passes through Step, which also lets Report
 * print what the player owns whenever that or the network's state has changed.
 */
#include "dev/Robot.h"

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstring>
#include <thread>

#include "core/Manager.h"
#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/core/Scene.h"
#include "engine/core/Time.h"
#include "engine/data/Format.h"
#include "engine/input/Input.h"
#include "engine/net/CurlHttp.h"
#include "net/channel/Server.h"
#include "net/chat/SocketMgr.h"
#include "state/account/SaveData_User.h"
#include "state/account/SaveData_Wealth.h"
#include "state/creature/SaveData_Entity.h"
#include "state/item/SaveData_Inven.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/stage/StageTable.h"
#include "ui/cutscene/UICutSceneDlg.h"

namespace {
using namespace std::chrono_literals;
using Names = std::initializer_list<std::string_view>;

// A sixteenth is exact in binary, so Pass adds up its frames without rounding: a pause of 0.5 s is
// 8 frames, one in battle 32.
constexpr float kFrame = 1 / 16.0f, kPause = 0.5f, kPauseInBattle = 2;
/// Game time all but stands while the network works, so that a busy machine plays like an idle one.
constexpr float kWaitingFrame = 1e-5f;
constexpr double kLongestPlay = 3600;   // seconds of game time
constexpr double kLongestBattle = 180;  // then it may give up: two healers can fight for ever
constexpr auto kLongestEcho = 60s;
constexpr const char* kName = "Robot";

// In the intro scene nothing but these is pressed.
const Names kWayIn = {"btnOk",    "btnGuestLogin", "togAgree_1", "togAgree_2", "btnAgree",
                      "btnStart", "btnNext",       "nickname",   "btnCreate"};
const Names kShunned = {"btnLogout", "btnWithdrawal"};
/// These lead into battles, which chance alone rarely finds.
const Names kFavoured = {"btnAdventure", "btnAdvent", "BtnStart", "btnEnter"};

bool IsOneOf(const Control& control, Names names) {
    // Compares only the part after the last slash. Without a slash, npos + 1 wraps to 0 and the
    // whole name is compared.
    return std::ranges::count(names, control.name.substr(control.name.rfind('/') + 1)) > 0;
}

bool IsInLobby() {
    return Scene::Name() == "LobbyScene";
}

void Say(const std::string& line) {
    // Flushed below at once, so that a program reading the output sees each line when it happens.
    std::printf("robot %s\n", line.c_str());
    std::fflush(stdout);
}

std::string Holdings() {
    const SaveData_User& user = *SaveData_User::Instance();
    const SaveData_Wealth& wealth = *SaveData_Wealth::Instance();
    const StageRecord* stage = SaveData_Stage::Instance()->GetClearStage(eSTAGE_TYPE::easy);
    int64_t items = 0, growth = 0;
    // Adds up the counts, so a stack of 20 counts as 20 items.
    for (const auto& item : SaveData_Inven::Instance()->dataList) items += item->count;
    for (const auto& creature : SaveData_Entity::Instance()->dataList) growth += creature->exp;
    return Format("user={0} character={1} ", Server::Instance()->getUserIdx(), Server::Instance()->userCSN) +
           Format("tutorial={0} exp={1} stage={2} ", user.tutoIdx, user.exp, stage ? stage->index : 0) +
           Format("creatures={0} growth={1} ", SaveData_Entity::Instance()->dataList.size(), growth) +
           Format("gold={0} diamonds={1} items={2}", wealth.gold, wealth.cash, items);
}
}  // namespace

bool Robot::Play(int lobbyPresses) {
    // Both conditions must hold, so the loop ends with success only in the lobby.
    while (!IsInLobby() || m_lobbyPresses < lobbyPresses) {
        if (App::IsQuitting() || Time::Now() > kLongestPlay) {
            Log::Error("The robot gets no further than " + Scene::Name());
            return false;
        }
        Act();
        const bool isInBattle = Manager::Ask(&Manager::getLogic) != nullptr;
        // Moves along outside battles and then stands still, so it marks when the battle began.
        if (!isInBattle) m_battleStart = Time::Now();
        Pass(isInBattle ? kPauseInBattle : kPause);
    }
    return Greet();
}

// Pressing

void Robot::Act() {
    const std::vector<Control> controls = FindControls();
    const Control* control = Choose(controls);
    if (!control) {
        // Some shows wait for a touch anywhere.
        if (controls.empty()) Touch({Screen::Width() / 2.0f, Screen::Height() / 2.0f});
        return;
    }
    Say("presses " + control->name + " in " + Scene::Name());
    // Counted before the touch, which may already lead to another scene. Presses during a cutscene
    // do not count.
    if (IsInLobby() && !Scene::Root()->GetInTree<UICutSceneDlg>(false)) ++m_lobbyPresses;
    Touch(control->place);
    // The backspaces first remove up to five characters, so pressing the field again does not give
    // "RobotRobot".
    if (control->isInput) Input::PushText(std::string(std::strlen(kName), '\b') + kName);
}

bool Robot::MayPress(const Control& control) const {
    if (Scene::Name() == "IntroScene") return IsOneOf(control, kWayIn);
    // Outside a battle m_battleStart is recent, so this button is left alone there too.
    if (IsOneOf(control, {"btnPause"})) return Time::Now() - m_battleStart > kLongestBattle;
    return !IsOneOf(control, kShunned);
}

/// Returns one of the allowed controls that were pressed least, or null.
const Control* Robot::Choose(const std::vector<Control>& controls) {
    std::vector<const Control*> allowed;
    for (const Control& control : controls)
        if (MayPress(control)) allowed.push_back(&control);
    if (allowed.empty()) return nullptr;
    // min_element returns the first of equals, so the shuffle decides between them: with counts 3,
    // 0 and 0, either of the last two may win.
    std::ranges::shuffle(allowed, m_chance);
    const bool wantsBattle = IsInLobby() && m_chance() % 2 == 0;
    const Control* chosen = *std::ranges::min_element(allowed, {}, [&](const Control* control) {
        // Counts start at 0, so -1 puts a favoured button ahead of all others. This happens in
        // about half of the choices in the lobby.
        return wantsBattle && IsOneOf(*control, kFavoured) ? -1 : m_pressed[control->name];
    });
    ++m_pressed[chosen->name];
    return chosen;
}

void Robot::Touch(Vec2 place) {
    // Press and release each get a frame of their own, so the game sees one after the other.
    for (const bool isDown : {true, false}) {
        Input::PushPointer(0, place, isDown);
        Pass(kFrame);
    }
}

bool Robot::Greet() {
    const auto& lines = SaveData_Chat::Instance()->dataList;
    // A copy, taken before sending, while `lines` refers to the living list; the loop below ends
    // as soon as the two differ.
    const auto before = lines;
    SocketMgr::Instance()->Send_Chat(ChatData::eCHAT_TYPE::normal, Server::Instance()->userCSN, 1, "Hello",
                                     0);
    // Measured on the real clock, because game time hardly moves here: 60000 waiting steps add
    // only 0.6 s.
    for (const auto end = std::chrono::steady_clock::now() + kLongestEcho; lines == before;) {
        if (std::chrono::steady_clock::now() > end) {
            Log::Error("The robot's line never comes back from the chat");
            return false;
        }
        Step(kWaitingFrame);
        std::this_thread::sleep_for(1ms);
    }
    Say("is done");
    return true;
}

// Time

void Robot::Pass(float seconds) {
    for (float passed = 0; passed < seconds; passed += kFrame) {
        // Waiting for the network is not counted in `passed`, so a slow answer does not shorten
        // the pause.
        for (Step(kFrame); m_http.IsBusy(); Step(kWaitingFrame)) std::this_thread::sleep_for(1ms);
    }
}

void Robot::Step(float seconds) {
    App::Get().Step(seconds);
    Report();
}

/// A request that was made in this frame leaves in the next one, so "asks" always comes before it.
void Robot::Report() {
    const Server& server = *Server::Instance();
    // Whoever has linked the account logs in anew, and has nothing until then.
    const bool hasEntered = Scene::Name() != "LogoScene" && server.userCSN != 0 && server.getUserIdx() != 0;
    // Forgetting the last line makes the next one print even if it is the same.
    if (!m_http.IsBusy() && (!hasEntered || server.IsBusy())) return m_lastReport.clear();
    const std::string report = m_http.IsBusy() ? "asks" : "has " + Holdings();
    // Stores the new line while comparing, so an unchanged state is printed once and not in each
    // frame.
    if (report != std::exchange(m_lastReport, report)) Say(report);
}

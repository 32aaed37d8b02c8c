/*
 * Drives the game through its controls by name. Look lists and numbers the controls in reach,
 * PressAny picks one, and Press adds it to m_route, which GoHome empties, so that it tells the way
 * from the home page. Fight follows a given route and plays the battle. Explore presses one new
 * control per call, and when the current screen has none left it follows a remembered route to
 * another. Start comes first: it heads for the lobby and stores the teams that Fight restores.
 */
#include "Tour.h"

#include <algorithm>

#include "core/Manager.h"
#include "dev/standin/SampleLogin.h"
#include "dev/standin/StandInLink.h"
#include "engine/core/Scene.h"
#include "engine/core/Time.h"
#include "screens/lobby/UILobbyScene.h"
#include "screens/social/island/UIStageReadyDlg_Cragmere.h"
#include "startup/platform/PlatformStandIn.h"
#include "state/device/SaveData_Local.h"
#include "state/device/SaveData_Option.h"
#include "tables/stage/StageTable.h"
#include "ui/base/UIPopup.h"

namespace {
constexpr int kAlikeControls = 8;  // so many cells of a list are pressed
constexpr int kMiddleOfTeam = 5;
constexpr float kGlance = 0.5f, kPatience = 5, kLongestShow = 30, kLongestBattle = 150;  // seconds

/// These leave the account.
const Tour::Route kShunned = {"btnOsSelect", "btnLogout", "btnWithdrawal"};
const Tour::Route kWaysOutOfBattle = {"btnEnter", "btnClose0", "btnOk"};

// Matches whole path parts: "btnOk" fits "UIPopup/btnOk" but neither "xbtnOk" nor the numbered
// "btnOk#2".
bool Is(const std::string& control, const std::string& name) {
    return control == name || control.ends_with("/" + name);
}

bool IsOneOf(const std::string& control, const Tour::Route& names) {
    return std::ranges::any_of(names, [&](const std::string& name) { return Is(control, name); });
}

bool Closes(const std::string& control) {
    return control.find("Close") != control.npos || control.find("Cancel") != control.npos;
}

std::string Numbered(const std::string& name, int number) {
    return number > 1 ? name + "#" + std::to_string(number) : name;
}

bool IsInLobby() {
    return UILobbyScene::Instance() != nullptr;
}
}  // namespace

void Tour::Start() {
    PlatformStandIn::Instance()->SetLastProvider("guest");
    SaveData_Local::Instance()->isAgree_1 = true;
    Scene::Load("LogoScene");
    m_game.Await("the start");
    for (const char* name : {"btnOk", "btnStart"}) {
        // The condition itself presses, so waiting ends at the first success. After 30 seconds of
        // glances the tour goes on without the button.
        for (float waited = 0; waited < kLongestShow && !PressAny({name}); waited += kGlance)
            m_game.Pass(kGlance);
    }
    m_game.Pass(kPatience);
    if (!IsInLobby()) deadEnds.push_back("the start");
    SampleLogin::Run();  // fills the teams of this new device
    for (const eSTAGE_TYPE type : {eSTAGE_TYPE::easy, eSTAGE_TYPE::defence, eSTAGE_TYPE::cragmere})
        m_teams[type] = SaveData_Deck::Instance()->GetSelectLocalGroup(type)->Copy();
    const int64_t guard = StandInLink::Instance()->Get().account.creatures.back().serial;
    UIStageReadyDlg_Cragmere::GetDefenceTeam()->GetDeckData(kMiddleOfTeam)->entitySlot = guard;
    SaveData_Option::Instance()->isAuto = true;
    GoHome();
}

void Tour::GoHome() {
    // A scene logic is taken for a battle under way, which is played out first. It is asked for
    // again below, because PlayBattle may have ended it.
    if (Manager::Instance()->GetSceneLogic()) PlayBattle();
    if (!IsInLobby()) {
        if (!Manager::Instance()->GetSceneLogic()) SampleLogin::Run();
        Manager::Instance()->OpenScene("LobbyScene");
        m_game.Await("going home");
    }
    for (int i = 0; i < 2 && IsInLobby(); ++i) {  // some screens open others as they close
        UIPopup::Instance()->getCommand().Clear();
        UIPopup::Instance()->AllClose();
        UILobbyScene::Instance()->CloseAllDlg();
        UILobbyScene::Instance()->OpenTabDlg(UILobbyScene::kTabHome, true);
        m_game.Await("going home");
    }
    m_route.clear();
}

// Pressing

std::vector<Control> Tour::Look() {
    std::vector<Control> controls;
    std::map<std::string, int> alike;
    for (Control& control : FindControls()) {
        constexpr std::string_view kClone = "(Clone)";
        for (size_t at; (at = control.name.find(kClone)) != std::string::npos;)
            control.name.erase(at, kClone.size());
        // Counted before the filter, so that a number depends only on the order of equal names. Of
        // nine cells called "slot", the first keeps its name, the next become "slot#2" to
        // "slot#8", and the ninth is dropped.
        const int number = ++alike[control.name];
        if (number > kAlikeControls || IsOneOf(control.name, kShunned)) continue;
        control.name = Numbered(control.name, number);
        controls.push_back(std::move(control));
    }
    return controls;
}

void Tour::Press(const Control& control) {
    dialogs.insert(control.name.substr(0, control.name.find('/')));
    m_route.push_back(control.name);
    m_game.Press(control.name, control.place);
}

bool Tour::PressAny(const Route& names) {
    const std::vector<Control> controls = Look();
    // The order of names decides, not that on the screen.
    for (const std::string& name : names) {
        const auto found =
            std::ranges::find_if(controls, [&](const Control& control) { return Is(control.name, name); });
        if (found == controls.end()) continue;
        Press(*found);
        return true;
    }
    return false;
}

bool Tour::AwaitAndPress(const std::string& name) {
    AwaitControls();
    // Makes up to ten tries. From the sixth, at 2.5 seconds, it also clears the way in the lobby.
    // The count covers glances only; game time can run longer, as each press and scene change is
    // waited out.
    for (float waited = 0; waited < kPatience; waited += kGlance) {
        if (PressAny({name})) return true;
        // A gift or a guide may be in the way.
        if (waited >= kPatience / 2 && IsInLobby() && !PressAny({"btnGet"})) UIPopup::Instance()->AllClose();
        m_game.Pass(kGlance);
    }
    return false;
}

void Tour::AwaitControls() {
    for (float waited = 0; waited < kLongestShow && Look().empty(); waited += kGlance) m_game.Pass(kGlance);
}

bool Tour::Follow(const Route& route) {
    GoHome();
    return std::ranges::all_of(route, [this](const std::string& name) { return AwaitAndPress(name); });
}

// Battles

const std::vector<Tour::Route>& Tour::Battles() {
    // A dialog's name in front narrows the match, as for the second btnPvp, which the bare name
    // could not tell from the first.
    static const std::vector<Route> routes = {
        {"btnAdventure", "btnAdvent", "stage3", "BtnStart"},
        {"btnAdventure", "btnDefence", "stage3", "BtnStart"},
        {"btnPvp", "UIPvpSelectDlg/btnPvp", "btnMatching", "UIPvpUserSelectDlg/btnClick", "BtnStart"},
        {"btnPvp", "btnCragmere", "land5", "UICragmereStageDlg/btnStart", "BtnStart"},
        {"btnAdventure", "btnEvolve", "UIDailyDlg/btnStart", "BtnStart"},
        {"btnAdventure", "btnMat", "UIEventDailyDlg/btnStart", "BtnStart"},
        {"btnAdventure", "btnRaid", "BtnStart"},
        {"btnNestStage", "UINestStageDlg/btnStart", "BtnStart"},
        {"btnPvp", "btnEventPvp", "btnMatching", "UIPvpUserSelectDlg/btnClick", "BtnStart"},
        {"btnPvp", "btnRace", "btnMatching", "BtnStart"},
        {"tab5", "btnRaid", "btnMatching", "BtnStart"},
    };
    return routes;
}

void Tour::Fight(const Route& route) {
    // Copied once more, so that the battle changes the live team and not the stored one.
    for (const auto& [type, team] : m_teams)
        SaveData_Deck::Instance()->GetSelectLocalGroup(type)->dataList = team->Copy()->dataList;
    if (Follow(route)) m_game.Pass(kPatience);
    if (IsInLobby()) deadEnds.push_back(m_route.empty() ? "the home page" : m_route.back());
    GoHome();
}

void Tour::PlayBattle() {
    constexpr int kLaneCells = 4;
    PressAny({"btnPause"});
    const double end = Time::Now() + kLongestBattle;
    for (int turn = 0; !IsInLobby() && Time::Now() < end + kLongestShow; ++turn) {
        // Listed backwards: pausing leads to giving up and that to the confirmation, so each turn
        // presses the furthest step in reach. After 30 more seconds the loop ends anyway.
        if (Time::Now() > end && PressAny({"btnOk", "btnAbandonment", "btnPause"})) continue;
        if (PressAny(kWaysOutOfBattle)) continue;
        // Turns 0 to 3 press the plain name, then #2, #3 and #4, and turn 4 begins again.
        if (!PressAny({Numbered("UIEntitySlot_Def", turn % kLaneCells + 1)})) m_game.Pass(kGlance);
    }
    if (!IsInLobby()) deadEnds.push_back(Scene::Name());
}

// Exploring

bool Tour::Explore() {
    if (!IsInLobby()) GoHome();
    AwaitControls();
    std::vector<Control> controls = Look();
    std::string view;
    for (const Control& control : controls) view += control.name;
    // A screen is known by the hash of its control names in order. If it was first reached by four
    // presses and now by two, the shorter way is kept.
    Route& shortest = m_ways.try_emplace(std::hash<std::string>{}(view), m_route).first->second;
    m_route = shortest = m_route.size() < shortest.size() ? m_route : shortest;
    for (const Control& control : controls)
        if (m_seen.insert(control.name).second) m_open[control.name] = m_route;
    // Moves the closing controls to the end, so that the rest of a screen is pressed before it
    // goes away.
    std::ranges::stable_partition(controls, [](const Control& control) { return !Closes(control.name); });
    for (const Control& control : controls) {
        if (!m_open.erase(control.name)) continue;
        Press(control);
        return true;
    }
    if (m_open.empty()) return false;
    // Copies the entry, so name and route stay valid after the erase. Erasing before the attempt
    // keeps a vanished control from being tried forever.
    auto [name, route] = *m_open.begin();
    m_open.erase(name);
    route.push_back(name);
    if (!Follow(route)) ++missed;
    return true;
}

// Leaves dialogs, missed and deadEnds as they are, so those go on adding up across rounds.
void Tour::ForgetControls() {
    m_seen.clear();
    m_open.clear();
    m_ways.clear();
}

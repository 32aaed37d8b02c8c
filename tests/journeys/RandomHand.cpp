/*
 * Plays the game at random, one gesture for each call of Act, with a taste for what is new. Weigh
 * gives each control on the screen an appeal, Learn credits the last pressed control with what it
 * brought to light, and Choose draws by appeal and counts the press. What is learned is kept by
 * name in m_habits, so it outlasts a screen. The gestures then go through WindowTells, Input and
 * App::Step, and Note keeps the latest steps for a report.
 */
#include "RandomHand.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>

#include "../Player.h"
#include "core/GameText.h"
#include "engine/app/App.h"
#include "engine/input/Input.h"

namespace {
constexpr int32_t kTextWithdrawalPhrase = 998, kTextAskQuit = 1244;
constexpr float kStep = 1 / 16.0f;
constexpr float kLongPress = 1.2f;  // seconds
constexpr size_t kStepsKept = 20;

constexpr const char* kLobbyBars = "LobbyScene/";
/// Controls that lead away from a screen, by words in their names.
constexpr const char* kExits[] = {"/btnClose", "/btnCancel", "/btnLobby", "/btnAbandonment", kLobbyBars};
/// Of these a run has a few favourites that it never tires of, so that it gets far in some parts of the game.
constexpr const char* kCrossroads[] = {"UIHomeDlg", "UIBattleSelectDlg", "UIPvpSelectDlg"};
/// Controls that throw away much of what a run has reached.
constexpr const char* kSetbacks[] = {"/btnWithdrawal", "/btnLogout", "/btnLanguage",
                                     "UIAgreeDlg(Clone)/btnClose"};
// The first name stands twice and so has two chances to be picked.
constexpr const char* kWords[] = {"Momo",
                                  "Momo",
                                  "WELCOME",
                                  "달빛 산책",
                                  "<color=#F00>x",
                                  "{0}",
                                  "\b\b\b\b\b\b\b\b\b\b\b\b",
                                  "\n",
                                  "7",
                                  "😀 and a line that is much longer than any field of the game lets it be"};

template <class Words>
bool IsAmong(const std::string& name, const Words& words) {
    return std::ranges::any_of(words, [&](const char* word) { return name.find(word) != name.npos; });
}

// Each finger needs its own id, or the game would take two touches for one.
constexpr int kThumb = 0, kIndex = 1, kPalm = 2;
}  // namespace

void RandomHand::Act(const std::vector<Control>& controls, Aim aim) {
    const std::vector<Option> options = Weigh(controls, aim);
    // Has to come before Choose, which replaces m_lastPressed: Learn still needs the control of
    // the call before.
    if (aim == Aim::explore) Learn(options);
    // The question about quitting is nearly always answered by going back, so that a run does not
    // end there.
    const bool staysIn = Player::Sees(kTextAskQuit) && (aim == Aim::goHome || !m_dice.OneIn(20));
    if (staysIn || m_dice.OneIn(aim == Aim::goHome ? 4 : aim == Aim::explore ? 50 : 0)) return GoBack();
    if (m_dice.OneIn(12)) return Drag(controls);
    if (m_dice.OneIn(50)) return TapAnywhere();
    // The options point into controls, which must therefore live until the gesture is over.
    const Control& control = Choose(options);
    if (m_dice.OneIn(50)) return PressTwo(control, Choose(options));
    Press(control);
}

// Choosing

bool RandomHand::AreAllExits(const std::vector<Control>& controls) {
    // True for an empty list as well. Unlike Habit::isExit this also counts the setbacks whose
    // names match an exit.
    return std::ranges::all_of(controls,
                               [](const Control& control) { return IsAmong(control.name, kExits); });
}

/// The cells of a list share a name. Each is tried for itself, but a long list does not drown the buttons.
std::vector<RandomHand::Option> RandomHand::Weigh(const std::vector<Control>& controls, Aim aim) {
    std::map<std::string, std::vector<const Control*>> namesakes;
    for (const Control& control : controls) namesakes[control.name].push_back(&control);
    std::vector<Option> options;
    for (const auto& [name, cells] : namesakes) {
        // The options and m_lastPressed keep pointers to habits, so m_habits must not move its
        // entries when it grows.
        Habit& habit = HabitOf(name);
        // Only ever grows, so a list that is shorter for a while does not forget its presses.
        habit.presses.resize(std::max(habit.presses.size(), cells.size()));
        // Dividing by the root lets nine equal cells weigh three times as much as one button, not
        // nine times.
        for (size_t i = 0; i < cells.size(); ++i)
            options.push_back({cells[i], &habit, i, Appeal(name, habit, i, aim) / std::sqrt(cells.size())});
    }
    return options;
}

double RandomHand::Appeal(const std::string& name, const Habit& habit, size_t cell, Aim aim) {
    constexpr double kFavourite = 0.3, kExit = 0.02, kWellKnown = 0.005, kSetback = 0.3, kAlmostNever = 1e-9;
    if (aim == Aim::goHome) return habit.isExit ? 1 : kExit;
    // Tiny but not zero, so that Choose still has something to draw from if this is the only
    // control.
    if (aim == Aim::fight && name.ends_with("/btnPause")) return kAlmostNever;
    if (aim == Aim::fight && name.starts_with("UIPauseDlg(Clone)/btnClose")) return kFavourite;  // to go on
    if (habit.isExit) return name.starts_with(kLobbyBars) ? kWellKnown + habit.promise / 4 : kExit;
    if (habit.isFavourite) return kFavourite;
    // Falls with each press of the cell: 1, then 1/4, then 1/9. The promise below can lift a worn
    // control again when it leads to something new.
    const double novelty = 1.0 / ((1 + habit.presses[cell]) * (1 + habit.presses[cell]));
    return IsAmong(name, kSetbacks) ? kSetback * novelty : kWellKnown + std::max(novelty, habit.promise);
}

/// A control promises somewhat less than the best of what it brought to light when it was last pressed.
void RandomHand::Learn(const std::vector<Option>& options) {
    constexpr double kFading = 0.7;
    // Only controls that were not there at the last look count as brought to light, and exits do
    // not count.
    double best = 0;
    for (const Option& option : options)
        if (!option.habit->isExit && option.habit->lastSeen != m_looks) best = std::max(best, option.appeal);
    // A fresh button with an appeal near 1 gives the one before it a promise of about 0.7, and the
    // one before that may get about 0.49. If nothing new appeared, the promise drops to 0. The
    // exchange makes each press count once.
    if (Habit* last = std::exchange(m_lastPressed, nullptr)) last->promise = kFading * best;
    ++m_looks;
    for (const Option& option : options) option.habit->lastSeen = m_looks;
}

// Needs at least one option. With appeals of 1, 0.5 and 0.5 the sums are 1, 1.5 and 2; a draw of
// 1.2 falls to the second.
const Control& RandomHand::Choose(const std::vector<Option>& options) {
    constexpr int kFineness = 1 << 24;
    std::vector<double> sums;
    for (const Option& option : options) sums.push_back((sums.empty() ? 0 : sums.back()) + option.appeal);
    const Option& chosen =
        options[std::ranges::lower_bound(sums, sums.back() * m_dice.Below(kFineness) / kFineness) -
                sums.begin()];
    ++chosen.habit->presses[chosen.cell];
    m_lastPressed = chosen.habit;
    return *chosen.control;
}

RandomHand::Habit& RandomHand::HabitOf(const std::string& name) {
    const auto [found, isNew] = m_habits.try_emplace(name);
    Habit& habit = found->second;
    if (!isNew) return habit;
    // Some setbacks end in /btnClose too. They are kept out here, so that they are not pressed on
    // the way home.
    habit.isExit = IsAmong(name, kExits) && !IsAmong(name, kSetbacks);
    // Thrown once for each name, so a favourite stays one for the whole run.
    habit.isFavourite = !habit.isExit && IsAmong(name, kCrossroads) && m_dice.OneIn(6);
    habit.promise = 1;
    return habit;
}

// Gestures

void RandomHand::Press(const Control& control) {
    const bool isHeld = m_dice.OneIn(20), isDouble = m_dice.OneIn(12);
    Note(control.name + (isHeld ? ", held" : "") + (isDouble ? ", twice" : ""));
    Tap(control.place, isHeld ? kLongPress : 0);
    if (isDouble) Tap(control.place);
    // Typed after the tap, which is what opens the field for text.
    if (control.isInput) Type(control);
}

/// Two fingers come down together and go up in the same frame.
void RandomHand::PressTwo(const Control& first, const Control& second) {
    Note(first.name + " together with " + second.name);
    for (Touched what : {WindowTells::fingerDown, WindowTells::fingerUp}) {
        WindowTells::Of(what, kThumb, first.place);
        WindowTells::Of(what, kIndex, second.place);
        App::Get().Step(kStep);
    }
}

/// Scrolls a list, moves a slider or a map, or carries a creature to another place.
void RandomHand::Drag(const std::vector<Control>& controls) {
    constexpr int kFrames = 3;
    const Control from = m_dice.Pick(controls);
    const bool isOnControl = !m_dice.OneIn(3);
    const Vec2 start = isOnControl ? from.place : Anywhere();
    const Vec2 end = m_dice.OneIn(3) ? m_dice.Pick(controls).place : Anywhere();
    Note(isOnControl ? "drag from " + from.name : "drag");
    Point(WindowTells::fingerDown, start);
    if (m_dice.OneIn(5)) Player::Pass(kLongPress);
    // Moves in thirds of the way, so the last move already reaches the end before the finger goes
    // up.
    for (int i = 1; i <= kFrames; ++i)
        Point(WindowTells::fingerMoved, start + (end - start) * (static_cast<float>(i) / kFrames));
    Point(WindowTells::fingerUp, end);
    if (m_dice.OneIn(5)) Input::PushWheel(static_cast<float>(m_dice.Below(21) - 10));
}

void RandomHand::GoBack() {
    Note("back");
    Input::PushBack();
    App::Get().Step(kStep);
}

void RandomHand::TapAnywhere() {
    Note("tap");
    Tap(Anywhere());
}

void RandomHand::Type(const Control& field) {
    // Half of the time the old text is wiped first; otherwise the new text is added to it.
    if (m_dice.OneIn(2)) Input::PushText(std::string(100, '\b'));
    if (m_isClumsy && m_dice.OneIn(2)) return Compose();
    const bool saysPhrase = field.name.starts_with("UIWithdrawalDlg") && m_dice.OneIn(2);
    // The right phrase is needed now and then, as random words would hardly ever get past this
    // field.
    Input::PushText(saysPhrase ? GetText(kTextWithdrawalPhrase) : m_dice.Pick(kWords));
}

/// The input method holds the last syllable until the field is left.
void RandomHand::Compose() {
    Note("compose");
    for (int i = m_dice.Below(3); i > 0; --i) WindowTells::Typed("한");
    WindowTells::Composing("한");
}

void RandomHand::Point(Touched what, Vec2 place) {
    if (m_isClumsy && m_dice.OneIn(30)) Blunder();
    WindowTells::Of(what, kThumb, place);
    App::Get().Step(kStep);
    // A palm that came down during the gesture goes up one frame after the thumb. Otherwise it
    // would stay down into the next gesture.
    if (what != WindowTells::fingerUp || !std::exchange(m_isPalmDown, false)) return;
    WindowTells::Of(what, kPalm, Anywhere());
    App::Get().Step(kStep);
}

void RandomHand::Tap(Vec2 place, float seconds) {
    Point(WindowTells::fingerDown, place);
    Player::Pass(seconds);
    Point(WindowTells::fingerUp, place);
}

void RandomHand::Blunder() {
    // Only one palm can be down, so a second blunder in the same gesture is a loss of focus.
    // Neither kind steps the game; the caller does.
    if (!m_isPalmDown && m_dice.OneIn(2)) {
        Note("a second finger comes down");
        m_isPalmDown = true;
        return WindowTells::Of(WindowTells::fingerDown, kPalm, Anywhere());
    }
    Note("the window loses the focus, and wins it back");
    WindowTells::FocusLostAndWon();
}

Vec2 RandomHand::Anywhere() {
    return {static_cast<float>(m_dice.Below(Screen::Width())),
            static_cast<float>(m_dice.Below(Screen::Height()))};
}

void RandomHand::Note(const std::string& step) {
    static const bool isTraced = std::getenv("TRACE");
    if (isTraced) std::fprintf(stderr, "%s\n", step.c_str());
    m_lastSteps.push_back(step);
    if (m_lastSteps.size() > kStepsKept) m_lastSteps.pop_front();
}

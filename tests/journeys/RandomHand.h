#pragma once
#include <deque>
#include <map>
#include <random>
#include <string>
#include <vector>

#include "../engine/WindowTells.h"
#include "dev/Controls.h"

/// The random player's own chance, apart from the game's. A seed gives the same numbers on every machine.
class Dice {
public:
    explicit Dice(int seed) : m_numbers(seed) {}

    int Below(size_t limit) { return static_cast<int>(m_numbers() % limit); }
    /// Returns false for 0, which stands for never.
    bool OneIn(int count) { return count > 0 && Below(count) == 0; }
    template <class List>
    auto Pick(const List& list) {
        return list[Below(std::size(list))];
    }

private:
    std::mt19937 m_numbers;
};

/// Presses, drags, types and goes back at random. It prefers what it has tried least and what leads there,
/// and so gets much deeper into the game than pure chance does.
class RandomHand {
public:
    enum class Aim {
        explore,
        fight,   ///< leaves the pause button and the back key alone
        goHome,  ///< prefers what closes a screen, and never quits
    };

    /// A clumsy hand leaves the window in the middle of a gesture, lays a second finger on it, and types with
    /// an input method.
    RandomHand(Dice& dice, bool isClumsy) : m_dice(dice), m_isClumsy(isClumsy) {}

    /// Makes one gesture, mostly on one of these controls.
    void Act(const std::vector<Control>& controls, Aim aim);
    void TapAnywhere();
    static bool AreAllExits(const std::vector<Control>& controls);

    /// Keeps a step for the report of a failure. With TRACE=1 it is printed at once.
    void Note(const std::string& step);
    const std::deque<std::string>& LastSteps() const { return m_lastSteps; }

private:
    /// What the hand knows of the controls of one name.
    struct Habit {
        std::vector<int> presses;  ///< for each of them
        double promise = 0;        ///< how much there is still to try where they lead
        int lastSeen = -1;         ///< the look at which it was last seen
        bool isExit = false, isFavourite = false;
    };
    struct Option {
        const Control* control;
        Habit* habit;
        size_t cell;  ///< among its namesakes
        double appeal;
    };

    std::vector<Option> Weigh(const std::vector<Control>& controls, Aim aim);
    static double Appeal(const std::string& name, const Habit& habit, size_t cell, Aim aim);
    void Learn(const std::vector<Option>& options);
    const Control& Choose(const std::vector<Option>& options);
    Habit& HabitOf(const std::string& name);
    void GoBack();
    void Press(const Control& control);
    void PressTwo(const Control& first, const Control& second);
    void Drag(const std::vector<Control>& controls);
    void Type(const Control& field);
    void Compose();
    Vec2 Anywhere();

    using Touched = WindowTells::Touched;
    void Point(Touched what, Vec2 place);  ///< takes a frame
    void Tap(Vec2 place, float seconds = 0);
    void Blunder();

    Dice& m_dice;
    const bool m_isClumsy;
    bool m_isPalmDown = false;
    std::map<std::string, Habit> m_habits;  ///< by the control's name
    Habit* m_lastPressed = nullptr;
    int m_looks = 0;
    std::deque<std::string> m_lastSteps;
};

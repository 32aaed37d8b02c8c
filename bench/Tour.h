#pragma once
#include <map>
#include <set>
#include <string>
#include <vector>

#include "TimedGame.h"
#include "dev/Controls.h"
#include "state/device/SaveData_Deck.h"

/// Leads the rich account through the real screens with a finger, the same way each time.
class Tour {
public:
    /// The controls to press from the home page on. The end of a name is enough.
    using Route = std::vector<std::string>;

    explicit Tour(TimedGame& game) : m_game(game) {}

    /// Goes from the logo to the lobby.
    void Start();
    /// The routes into each kind of battle.
    static const std::vector<Route>& Battles();
    /// Takes the route, plays the battle at its end, and returns to the home page.
    void Fight(const Route& route);
    /// Presses one control that was seen and not yet pressed. Returns false if none is left.
    bool Explore();
    /// Lets Explore begin anew.
    void ForgetControls();
    void GoHome();

    /// Where Start or Fight found nothing to press.
    std::vector<std::string> deadEnds;
    int missed = 0;                 ///< controls that were gone when Explore came back for them
    std::set<std::string> dialogs;  ///< in which something was pressed

private:
    /// Returns the controls in reach, each with a name of its own.
    static std::vector<Control> Look();
    /// Presses the first of these controls that is in reach. Returns false if none is.
    bool PressAny(const Route& names);
    bool AwaitAndPress(const std::string& name);
    void Press(const Control& control);
    bool Follow(const Route& route);
    void PlayBattle();
    void AwaitControls();

    TimedGame& m_game;
    /// Explore takes teams apart, so each battle starts with those of the beginning.
    std::map<eSTAGE_TYPE, std::shared_ptr<DeckSaveDataGroup>> m_teams;
    Route m_route;                        ///< what was pressed since the home page
    std::map<std::string, Route> m_open;  ///< the controls still to press, and the way to each
    std::map<size_t, Route> m_ways;       ///< by the hash of the controls that are in reach at the end
    std::set<std::string> m_seen;
};

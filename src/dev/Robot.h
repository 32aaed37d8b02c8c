#pragma once
#include <cstdint>
#include <map>
#include <random>
#include <string>

#include "dev/Controls.h"

class CurlHttp;

/// Plays the real program from the logo on, as a guest and as fast as the servers answer. It is random, but
/// never quits or leaves its account. The tests in tests/programs read what it prints:
///
///     robot presses UILoginDlg/btnGuestLogin
///     robot asks                               a request is about to leave
///     robot has user=7 character=8 gold=50     all requests are answered, and this is the client's state
class Robot {
public:
    Robot(const CurlHttp& http, uint64_t seed) : m_http(http), m_chance(seed) {}

    /// Reaches the lobby, presses so often there after the tutorial, and says hello in the chat. Returns
    /// false, and logs why, if it can't.
    bool Play(int lobbyPresses);

private:
    void Act();
    bool MayPress(const Control& control) const;
    const Control* Choose(const std::vector<Control>& controls);
    void Touch(Vec2 place);
    bool Greet();

    void Pass(float seconds);
    void Step(float seconds);
    void Report();

    const CurlHttp& m_http;
    std::mt19937 m_chance;
    std::map<std::string, int> m_pressed;
    int m_lobbyPresses = 0;
    double m_battleStart = 0;
    std::string m_lastReport;
};

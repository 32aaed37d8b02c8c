#pragma once
#include <string>

struct AppOptions;

/// What the program's options say about the stand-in. With an address the game talks to the stand-in program;
/// sample accounts, single screens and stepped runs have a stand-in inside their own process.
class StandInOptions {
public:
    ~StandInOptions();

    // These return false for a value that they can't read.
    bool SetAccount(const std::string& name);
    bool SetClock(const std::string& text);

    /// Call this before the application is made. `isRepeatable` marks a run that must not depend on the date.
    void Prepare(AppOptions& app, bool isRepeatable);
    /// Connects the running application. Returns true if `mayLogIn` and it has logged in to a sample account.
    bool Start(bool mayLogIn);
    /// Returns false if the stage can't be opened.
    bool OpenStage() const;

    std::string address;
    bool isAuto = false;  ///< that stage plays itself
    int stage = 0;        ///< opens at once after the login, if it is not 0

private:
    bool m_hasAccount = false, m_isInside = false;
    std::string m_folder;  ///< for the device files, so that a sample account leaves the player's alone
};

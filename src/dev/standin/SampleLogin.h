#pragma once
#include <optional>
#include <string>

#include "base/DateTime.h"

/// Logs the running game in to the stand-in behind its fakes: at once, without a frame or an intro scene,
/// but through the real chain of requests.
class SampleLogin {
public:
    /// Logs in to the account that the stand-in plays now, and fills the device's empty teams from it.
    /// Returns false if the chain has failed or the account has no character.
    static bool Run();
    /// Makes the sample account named below anew and logs in to it. Templates are shown after this.
    static bool RunSample();

    // What the options of the program have chosen.
    static inline std::string account = "rich";
    static inline std::optional<DateTime> clock;
};

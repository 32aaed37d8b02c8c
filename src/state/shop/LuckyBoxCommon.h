#pragma once
#include <cstdint>

struct LuckyBoxRecord;

/// The lucky box: it fills while the player spends stamina, and a full one has to be opened in time.
struct LuckyBoxCommon {
    LuckyBoxCommon() = default;
    LuckyBoxCommon(int32_t index, int32_t exp, float secondsLeft);

    const LuckyBoxRecord* getRecord() const;
    /// Returns the seconds left to open the box. A full box is lost when they run out.
    float GetRemainTime();
    bool IsEnableOpen();

    int32_t index = 0;
    int32_t exp = 0;
    float time = 0;        ///< seconds left when it was received
    double startTime = 0;  ///< the engine's time then
};

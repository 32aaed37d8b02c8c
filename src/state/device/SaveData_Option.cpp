/*
 * Changes, resets and serializes the player's settings. Setters write the fields and raise
 * m_isChange, and those for language and sound also call SetNotify; Fields both reads and writes,
 * depending on the archive.
 */
#include "state/device/SaveData_Option.h"

#include <algorithm>

#include "core/rules/Define.h"
#include "engine/core/Log.h"
#include "tables/base/TableEnums.h"

void SaveData_Option::SetLanguage(eLANGUAGE picked) {
    language = picked;
    SetNotify(true);
    m_isChange = true;
}

void SaveData_Option::SoundInit() {
    isBgmMute = isFxMute = false;
    bgmVolume = fxVolume = 1;
    quality = 1;
    SetNotify(true);
    m_isChange = true;
}

bool SaveData_Option::IsEnableCountry(eCOUNTRY_TYPE country) {
    switch (country) {
        case eCOUNTRY_TYPE::all:
        case eCOUNTRY_TYPE::kr:
            return true;
        case eCOUNTRY_TYPE::hr:
            return false;
    }
    Log::Error("none code : " + EnumName(country));
    return false;
}

void SaveData_Option::SetPushAgree(bool push, bool adPush, bool adNight, bool callChange) {
    isEnablePush = push;
    isEnablePush_Ad = adPush;
    isEnablePush_AdNight = adNight;
    // With callChange false the values are taken over without marking the settings as changed.
    if (callChange) m_isChange = true;
}

void SaveData_Option::Fields(Archive& a) {
    a("bgmVolume", bgmVolume)("fxVolume", fxVolume)("isBgmMute", isBgmMute)("isFxMute", isFxMute);
    a("quality", quality)("isEnablePush", isEnablePush)("isEnablePush_Ad", isEnablePush_Ad);
    a("isEnablePush_AdNight", isEnablePush_AdNight)("isAuto", isAuto)("gameSpd", gameSpd);
    a("isGameSpd", isGameSpd)("language", language);
    // A stored speed may lie outside the range that is allowed now, so it is corrected on reading
    // only: 0 becomes 1, and a value above Define::maxGameSpd becomes that maximum.
    if (a.IsReading()) gameSpd = std::clamp(gameSpd, 1, Define::maxGameSpd);
}

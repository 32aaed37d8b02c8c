#pragma once
#include "core/Enums.h"
#include "state/SaveData.h"
#include "tables/TableEnums.h"

/// The player's settings.
class SaveData_Option : public SaveData {
public:
    static SaveData_Option* Instance();

    /// The column that texts are taken from: korea, whatever the player chose.
    eLANGUAGE getLanguage() const { return eLANGUAGE::korea; }
    bool IsEnableCountry(eCOUNTRY_TYPE country) const;

    float bgmVolume = 1, fxVolume = 1;
    bool isBgmMute = false, isFxMute = false;
    int quality = 1;
    bool isEnablePush = true, isEnablePush_Ad = true, isEnablePush_AdNight = true;
    bool isAuto = false;
    int gameSpd = 1;
    bool isGameSpd = false;
    eLANGUAGE language = eLANGUAGE::korea;
};

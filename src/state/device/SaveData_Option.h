#pragma once
#include "base/Region.h"
#include "engine/data/Archive.h"
#include "state/base/SaveData.h"

enum class eCOUNTRY_TYPE;

/// The player's settings. Call SetChange after changing a field.
class SaveData_Option : public TSaveData<SaveData_Option>, public Record {
public:
    /// Returns the display language. It is always the first one, whatever the player picked.
    eLANGUAGE getLanguage() const { return eLANGUAGE::korea; }
    void SetLanguage(eLANGUAGE picked);
    void SoundInit();
    /// Returns whether a banner or notice for that country is shown.
    static bool IsEnableCountry(eCOUNTRY_TYPE country);
    void SetPushAgree(bool push, bool adPush, bool adNight, bool callChange);

    void Fields(Archive& a) override;

    float bgmVolume = 1, fxVolume = 1;
    bool isBgmMute = false, isFxMute = false;
    int32_t quality = 1;
    bool isEnablePush = true, isEnablePush_Ad = true, isEnablePush_AdNight = true;
    bool isAuto = false;     ///< battles play themselves
    int32_t gameSpd = 1;     ///< the battle speed picked last
    bool isGameSpd = false;  ///< the picked speed is in use
    eLANGUAGE language = eLANGUAGE::korea;
};

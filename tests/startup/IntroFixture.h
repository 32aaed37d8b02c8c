#pragma once
#include "../PlayFixture.h"
#include "core/GameText.h"
#include "startup/platform/PlatformStandIn.h"
#include "state/device/SaveData_Local.h"

/// The game before its intro, on a new device, with an account that has no character.
class IntroFixture : public PlayFixture {
protected:
    using Call = PlatformStandIn::eOPERATION;
    static constexpr int32_t kTextAskDownload = 1009;

    explicit IntroFixture(AppOptions options = {}) : PlayFixture(std::move(options)) { Use("fresh"); }

    /// Makes this a device on which the player has logged in and accepted the terms.
    void PlayedBefore(const std::string& provider = "guest") {
        platform->SetLastProvider(provider);
        SaveData_Local::Instance()->isAgree_1 = true;
    }
    void OpenIntro() {
        Manager::Instance()->OpenIntroScene();
        Pass(0.1f);
    }
    void OpenIntroAndDownload() {
        OpenIntro();
        Confirm(kTextAskDownload);
    }
    /// Clicks through the cut scene for as long as it asks for clicks.
    void ReadOn() {
        while (IsShown("nextMark")) {
            Press("btnNext");
            Pass(1);
        }
    }
    void Order(Fault::Kind kind, Id request, Code code = {}) {
        standIn().faults.Add({.kind = kind, .id = request, .value = static_cast<int>(code)});
    }

    PlatformStandIn* const platform = PlatformStandIn::Instance();
};

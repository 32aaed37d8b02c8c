/*
 * Drives the option, pause and language dialogs through their buttons and then reads the option
 * record to see what was kept. Each test starts in the lobby, which the fixture's constructor
 * enters, and opens its dialog by path. A switch reaches the record only with btnStorage, while
 * btnInit writes its values at once.
 */
#include "LobbyFixture.h"
#include "core/sound/SoundMgr.h"
#include "screens/lobby/options/UILanguageDlg.h"
#include "screens/lobby/options/UIOptionDlg.h"
#include "screens/lobby/options/UIPauseDlg.h"
#include "startup/platform/PlatformManager.h"
#include "startup/platform/PlatformStandIn.h"
#include "state/device/SaveData_Option.h"

namespace {
class OptionsTest : public LobbyFixture {
protected:
    OptionsTest() { Enter(); }
    static void Open(const char* path) { UIPopup::Instance()->OpenDlg(path); }
    static SaveData_Option& option() { return *SaveData_Option::Instance(); }
};

TEST_F(OptionsTest, SwitchesCountOnlyOnceTheyAreSaved) {
    Open(UIOptionDlg::kPath);
    EXPECT_FALSE(IsShown("btnCoupon"));
    Press("slotBgm");
    // Leaving with the back key drops the press on slotBgm, which is why bgmVolume is still 1
    // below.
    Back();
    WaitForClosed<UIOptionDlg>();
    Open(UIOptionDlg::kPath);
    Press("slotFxSound");
    Press("btnStorage");
    WaitForClosed<UIOptionDlg>();
    EXPECT_EQ(option().bgmVolume, 1);
    EXPECT_EQ(option().fxVolume, 0);

    Open(UIOptionDlg::kPath);
    Press("btnInit");
    EXPECT_EQ(option().fxVolume, 1);
    EXPECT_TRUE(IsShown("slotFxSound/imgSelect"));
    SoundMgr::Instance()->PlayBtn();
    EXPECT_EQ(audio->Voices().rbegin()->second.volume, 1) << "the sound is back at once";
}

TEST_F(OptionsTest, EachConsentNeedsTheOneBefore) {
    // The rows build on each other, as each opening starts from the consents saved before. Row one
    // leaves push on; row two turns it off, so its two further presses change nothing; row three
    // turns push and then ads on again.
    const struct {
        std::vector<const char*> presses;
        std::vector<bool> consents;
    } rows[] = {{{"slot_push_ad"}, {true, false, false}},
                {{"slot_push", "slot_push_ad", "slot_push_adNight"}, {false, false, false}},
                {{"slot_push", "slot_push_ad"}, {true, true, false}},
                {{"slot_push_ad", "btnInit"}, {true, false, false}}};
    PlatformManager::Instance()->Init({});
    Pass(0.2f);
    PlatformSdk::Instance()->Login("guest", [](auto&&...) {});
    for (const auto& [presses, consents] : rows) {
        Open(UIOptionDlg::kPath);
        for (const char* slot : presses) Press(slot);
        Press("btnStorage");
        WaitForClosed<UIOptionDlg>();
        EXPECT_EQ(
            (std::vector{option().isEnablePush, option().isEnablePush_Ad, option().isEnablePush_AdNight}),
            consents);
    }
}

TEST_F(OptionsTest, ThePauseLastsUntilItsDialogIsClosed) {
    Open(UIPauseDlg::kPath);
    EXPECT_TRUE(Manager::Instance()->isPause());
    Press("UIPauseDlg/tab1");
    Press("slotFxSound");
    // The page is left and entered again before saving, so the unsaved switch has to outlive the
    // change of tab.
    Press("UIPauseDlg/tab0");
    Press("UIPauseDlg/tab1");
    Press("btnStorage");
    EXPECT_EQ(option().fxVolume, 0) << "a look at the other page has undone the switch";
    Press("UIPauseDlg/tab0");
    Press("btnClose0");
    EXPECT_FALSE(Manager::Instance()->isPause());
}

TEST_F(OptionsTest, AKoreanClientOffersOnlyKorean) {
    option().language = eLANGUAGE::taiwan;
    Open(UILanguageDlg::kPath);
    EXPECT_FALSE(CanPress("btnTaiwan"));
    Press("btnKorea");
    WaitForClosed<UILanguageDlg>();
    EXPECT_EQ(option().language, eLANGUAGE::korea);
}
}  // namespace

#include <filesystem>

#include "IntroFixture.h"
#include "core/GameText.h"
#include "engine/data/Files.h"
#include "engine/net/FakeHttp.h"
#include "engine/res/Bundle.h"
#include "engine/ui/Button.h"
#include "startup/intro/UILoginDlg.h"
#include "startup/intro/UIMiniGameDlg.h"
#include "startup/intro/UINicknameDlg.h"
#include "startup/intro/UIServerSelectDlg.h"
#include "startup/login/LoginControl.h"
#include "startup/patch/Patch.h"
#include "state/account/SaveData_User.h"

namespace {
constexpr int32_t kTextAskQuit = 1244, kTextNoNetwork = 1011, kTextOutOfService = 1253;
constexpr int32_t kTextBadName = 1018, kTextAskName = 1019, kTextBadWord = 1230;
constexpr int32_t kTextChooseLogin = 40503, kTextCannotSave = 40506, kTextPrivacy = 40513;
}  // namespace

class IntroTest : public IntroFixture {
protected:
    /// Replaces the patch server's answers; the game server stays.
    void ServePatch(const PatchVersion& manifest, const std::string& bundle = "") {
        // The cast relies on the fixture running with the fake HTTP layer; it would be wrong for a
        // fixture with real sockets.
        auto& http = static_cast<FakeHttp&>(App::Http());
        // Captures by value, because the handler is used long after this call and its arguments,
        // often temporaries, are gone. The former handler is kept in others.
        http.answer = [=,
                       others = http.answer](const FakeHttp::Request& request) -> std::optional<HttpAnswer> {
            // Packets to the game server have a body and downloads have none, which is how the two
            // are told apart here.
            if (!request.body.empty()) return others(request);
            // The manifest is asked for without a target file, a bundle with one.
            return HttpAnswer{.body = request.file.empty() ? manifest.Encode() : bundle};
        };
    }
    // The remembered provider and accepted terms skip both dialogs. As the account has no
    // character, the start button leads to the cut scene and then to the name.
    void ReachNaming() {
        PlayedBefore();
        OpenIntroAndDownload();
        Press("btnStart");
        ReadOn();
    }
    void Name(const std::string& name) {
        Type("nickname", name);
        Press("btnCreate");
    }
};

// The platform

struct LaunchCase {
    int32_t error, status, text;  ///< no text: the intro goes on
};
class LaunchTest : public IntroTest, public testing::WithParamInterface<LaunchCase> {};
INSTANTIATE_TEST_SUITE_P(, LaunchTest,
                         testing::Values(LaunchCase{0, 204, 0}, LaunchCase{0, 303, 0},
                                         LaunchCase{0, 205, kTextOutOfService},
                                         LaunchCase{2004, 200, kTextNoNetwork},
                                         LaunchCase{7, 200, kTextOutOfService}));

TEST_P(LaunchTest, APlatformOutOfServiceQuitsTheGame) {
    // The text doubles as the expected outcome: any text means that the game quits before it has a
    // manifest, and 0 that the intro reaches the download question. The row 0, 205 fails by its
    // status alone, while the row 2004, 200 fails by its error.
    auto [error, status, text] = GetParam();
    if (error) platform->FailNext(Call::initialize, error);
    platform->statusCode = status;
    OpenIntro();
    Confirm(text ? text : kTextAskDownload);
    EXPECT_EQ(App::IsQuitting(), text != 0);
    EXPECT_EQ(Patch::Instance()->getPatchVersion() == nullptr, text != 0);
}

TEST_F(IntroTest, OnlyAKickOutQuitsTheGame) {
    // The harmless message goes first, since after the kick-out the game is quitting and could
    // show nothing more.
    platform->Push("maintenanceSoon");
    Pass(0.2f);
    EXPECT_FALSE(App::IsQuitting());
    platform->Push("transferKickout");
    Pass(0.2f);
    EXPECT_TRUE(App::IsQuitting());
}

// The patch

TEST_F(IntroTest, ManifestAndBundleAreTriedUntilTheyArrive) {
    ExpectError("HTTP 500");
    ExpectError("a broken bundle");
    // Faults for the same path strike in the order in which they are added. The first two spoil
    // two attempts at the manifest, so the question about the download appears after two retries.
    standIn().faults.Add({.kind = Fault::loseRequest, .path = "version.bytes"});
    standIn().faults.Add({.kind = Fault::spoil, .path = "version.bytes"});
    standIn().faults.Add({.kind = Fault::status500, .path = ".bundle"});
    standIn().faults.Add({.kind = Fault::spoil, .path = ".bundle"});
    standIn().faults.Add({.kind = Fault::hold, .path = ".bundle"});
    OpenIntro();
    for (int tries = 0; tries < 2; ++tries) Confirm(kTextAskRetry);
    See(kTextAskDownload);
    standIn().faults.Add({.kind = Fault::loseRequest, .path = "version.bytes"});
    // Each confirmation fetches the manifest anew before the bundle. The first loses the manifest,
    // the second gets status 500 for the bundle, the third a spoiled bundle, and the fourth is
    // left waiting for the one on hold.
    for (int tries = 0; tries < 4; ++tries) Confirm(kTextAskDownload);
    EXPECT_EQ(TextOf("textVersion"), "tv." + App::Version());
    EXPECT_TRUE(CanPress("card0")) << "the mini-game passes the time";
    // Lets the held bundle arrive, which ends the mini-game and brings up the login.
    standIn().faults.Release();
    WaitFor<UILoginDlg>();
    WaitForClosed<UIMiniGameDlg>();
}

TEST_F(IntroTest, APatchThatIsReplacedWhileThePlayerWaitsGivesWayToTheNewOne) {
    std::string current = "monday";
    bool isHeld = false;
    auto& http = static_cast<FakeHttp&>(App::Http());
    // Captures current and isHeld by reference, so that changing them below alters the answers to
    // later requests.
    http.answer = [&, others = http.answer](const FakeHttp::Request& request) -> std::optional<HttpAnswer> {
        if (!request.body.empty()) return others(request);
        if (request.file.empty()) {
            PatchVersion manifest("today", standIn().Address(), eIP_TYPE::live, eLANGUAGE::korea);
            manifest.SetFile(std::make_shared<PatchFile>(current, 2048, current));
            manifest.fileList[0]->nameList = {"Note"};
            return HttpAnswer{.body = manifest.Encode()};
        }
        // Returning nothing leaves the request open, as if the download were still running.
        if (isHeld) return std::nullopt;
        // Only the newest patch can be downloaded; a request for an older one gets a 404.
        if (!request.url.ends_with(current)) return HttpAnswer{.failed = true, .status = 404, .error = "404"};
        return HttpAnswer{.body = Bundle::Write({{"Note.txt", current}})};
    };
    OpenIntro();
    See(kTextAskDownload);
    // The question on screen still stems from Monday's manifest. The request checked below must
    // name Tuesday, which shows that confirming asks for the manifest again.
    current = "tuesday";
    isHeld = true;
    Confirm(kTextAskDownload);
    Pass(0.5f);
    EXPECT_TRUE(http.requests.back().url.ends_with("tuesday"));

    ExpectError("tuesday : 404");
    // Tuesday's download is still open when the patch changes once more. It now ends in a 404, and
    // the question returns, with Wednesday's bundle behind it.
    current = "wednesday";
    isHeld = false;
    Confirm(kTextAskDownload);
    WaitFor<UILoginDlg>();
    EXPECT_EQ(Resources::Load<FileAsset>("Note")->bytes, "wednesday");
}

TEST_F(IntroTest, ADeviceThatTakesNoFilesIsNamedAsTheReason) {
    ExpectError("cannot write");
    const std::string folder = App::PersistentFolder() + "/bundles";
    // A plain file where the bundles' folder belongs makes saving fail until it is removed below.
    Files::Write(folder, "in the way");
    OpenIntroAndDownload();
    Confirm(kTextCannotSave);
    std::filesystem::remove(folder);
    Confirm(kTextAskDownload);
    WaitFor<UILoginDlg>();
}

TEST_F(IntroTest, AChangedTableReachesThePlayerThroughThePatch) {
    // The new text has as many bytes as the old one, so nothing else in the table moves.
    std::string old = GetText(kTextChooseLogin), changed(old.size(), 'z');
    std::string table = Resources::Load<FileAsset>("Table/StringTable")->bytes;
    // If the old text were not found, replace would throw, so the test cannot pass on an unchanged
    // table.
    table.replace(table.find(old), old.size(), changed);
    PatchVersion manifest("today", standIn().Address(), eIP_TYPE::review, eLANGUAGE::korea);
    // The size is 2048 KiB and 1023 bytes. The dialog must show "2,048", so the remainder is
    // dropped and not rounded up.
    manifest.SetFile(std::make_shared<PatchFile>("texts", 2097152 + 1023, "new"));
    manifest.fileList[0]->nameList = {"Table/StringTable"};
    ServePatch(manifest, Bundle::Write({{"Table/StringTable.bytes", table}}));

    OpenIntro();
    See("2,048");
    EXPECT_EQ(TextOf("textVersion"), "dv." + App::Version());
    Press("btnOk");
    // The login text is read from the patched table without a restart.
    See(changed);
}

TEST_F(IntroTest, RefusingTheDownloadQuits) {
    OpenIntro();
    See(kTextAskDownload);
    PressText(kTextCancel);
    EXPECT_TRUE(App::IsQuitting());
}

// Login, terms and world

TEST_F(IntroTest, OfTwoWaysToLogInThatArePressedTogetherTheFirstCounts) {
    OpenIntroAndDownload();
    const auto* dialog = WaitFor<UILoginDlg>();
    // Both buttons are invoked directly, with no frame between them, so the second click comes
    // before the dialog can close.
    dialog->btnGuestLogin->Invoke();
    dialog->btnGoogleLogin->Invoke();
    WaitForClosed<UILoginDlg>();
    EXPECT_EQ(SaveData_Local::Instance()->loginKind, eLOGIN_KIND::guest);
}

TEST_F(IntroTest, AFailedLoginEndsAtTheLoginDialog) {
    PlayedBefore();
    // Two faults for the same request: one meets the automatic login, the other the first press of
    // the guest button. The second press then goes through.
    Refuse(Id::eC2S_Login, Code::eLogin_Fail);
    Order(Fault::otherId, Id::eC2S_Login);
    OpenIntroAndDownload();
    Confirm(kTextRequestFailed);
    Press("btnGuestLogin");
    EXPECT_FALSE(IsShown("btnAppleLogin"));
    Press("btnGuestLogin");
    WaitFor<UIServerSelectDlg>();
    EXPECT_FALSE(Shown<UILoginDlg>());
}

TEST_F(IntroTest, ALinkThatOutlastsItsSessionIsNoLogin) {
    Use("mid");
    PlayedBefore();
    OpenIntroAndDownload();
    Press("btnStart");
    WaitForScene("LobbyScene");
    Settle();
    // The platform stops answering, so the link started next stays unfinished when the session
    // ends.
    platform->isSilent = true;
    LoginControl::Instance()->Login(eLOGIN_KIND::mapping_google, {});
    Order(Fault::endSession, Id::eC2S_Lobby);
    Skip(400);  // the player was away, at the provider's page
    Confirm(kTextSessionLost);
    // The automatic login in the new intro meets the link that is still pending and is turned away
    // with this error.
    ExpectError("connecting: login");
    WaitForScene("IntroScene");
    Pass(1);
    // With the platform answering again, the player must be able to log in afresh, and not be held
    // up by the old link.
    platform->isSilent = false;
    Press("btnGoogleLogin");
    Press("btnStart");
    WaitForScene("LobbyScene");
}

TEST_F(IntroTest, ThePlayerCanQuitWhileTheGameServerIsDown) {
    PlayedBefore();
    // The fault strikes once, so the retry at the end gets an answer. Until then the back key must
    // put the question about quitting over the retry message, and cancelling must uncover that
    // message again.
    Order(Fault::loseRequest, Id::eSystem_FirstRequest);
    OpenIntroAndDownload();
    See(kTextAskRetry);
    Back();
    See(kTextAskQuit);
    PressText(kTextCancel);
    EXPECT_FALSE(App::IsQuitting());
    Confirm(kTextAskRetry);
    WaitFor<UIServerSelectDlg>();
}

TEST_F(IntroTest, TheBackKeyAtTheDownloadAsksWhetherToQuitAgain) {
    OpenIntro();
    // The second round shows that cancelling leaves the download question and the back key working
    // as before.
    for (int i = 0; i < 2; ++i) {
        See(kTextAskDownload);
        Back();
        See(kTextAskQuit);
        PressText(kTextCancel);
        EXPECT_FALSE(App::IsQuitting());
    }
}

TEST_F(IntroTest, AManifestForAnotherLanguageDoesNotHangTheLogin) {
    ExpectError("error url : ");
    PlayedBefore();
    // This manifest lists no files and names another language than the korea of the other tests.
    // The error it causes must still lead to a login dialog that can be used.
    ServePatch({"today", standIn().Address(), eIP_TYPE::live, eLANGUAGE::taiwan});
    OpenIntro();
    See("300001");
    Press("btnOk");
    EXPECT_TRUE(CanPress("btnGuestLogin"));
    EXPECT_FALSE(Shown<UIMiniGameDlg>()) << "an empty patch leaves no mini-game open";
}

TEST_F(IntroTest, TheTermsNeedBothTicksAndRefusingThemQuits) {
    // No login is remembered on this device, so the provider button brings up the terms.
    OpenIntroAndDownload();
    Press("btnFacebookLogin");
    PressText(kTextPrivacy);  // the whole row ticks it
    EXPECT_FALSE(CanPress("btnAgree"));
    Press("togAgree_1");
    EXPECT_TRUE(CanPress("btnAgree"));
    // The press on the row had already ticked this box, so this press clears it and the agree
    // button is disabled again.
    Press("togAgree_2");
    EXPECT_FALSE(CanPress("btnAgree"));
    Press("UIAgreeDlg/btnClose0");
    EXPECT_TRUE(App::IsQuitting());
    // Refusing must store nothing, although this box was ticked when the dialog closed.
    EXPECT_FALSE(SaveData_Local::Instance()->isAgree_1);
}

TEST_F(IntroTest, HalfAnAccountDoesNotEnterTheLobby) {
    ExpectError("SendPacket_CharacterInfo_3 Failed");
    Use("mid");
    PlayedBefore();
    // Two requests of the same entry fail, one after the other: first the world refuses the
    // player, then, on the next try, the third part of the character's data comes back under a
    // wrong id. Each failure ends in the retry message, and the third press succeeds.
    Refuse(Id::eC2S_EnterWorld, Code::eNotFind);
    Order(Fault::otherId, Id::eC2S_CharacterInfo_3);
    OpenIntroAndDownload();
    for (int failures = 0; failures < 2; ++failures) {
        Press("btnStart");
        Confirm(kTextAskRetry);
    }
    Press("btnStart");
    WaitForClosed<UIServerSelectDlg>();
    // The entries that broke off must not leave the game's copy of the account different from the
    // server's.
    ExpectInStep();
}

// The name

TEST_F(IntroTest, ANameIsCheckedBeforeItIsSent) {
    ReachNaming();
    // Each row gives the name, the message and what is left in the field. Only the name that is
    // too short stays for editing; the others are cleared. A forbidden word is quoted in brackets
    // before the message. The emoji counts as two units and so passes the minimum length, which is
    // why it gets the message about words.
    const struct {
        const char* name;
        std::string message;
        const char* left;
    } rows[] = {
        {"A", GetText(kTextBadName), "A"},    {"나는바보", "[바보] " + GetText(kTextBadWord), ""},
        {"Mo mo", GetText(kTextBadWord), ""}, {"<b>Mo", GetText(kTextBadWord), ""},
        {"😀", GetText(kTextBadWord), ""},  // two units long
    };
    for (const auto& [name, message, left] : rows) {
        Name(name);
        See(message);
        Press("btnOk");
        EXPECT_EQ(TextOf("nickname/text"), left) << name;
    }
    // All of these names were turned down by the game itself, without a request.
    EXPECT_EQ(standIn().handled[Id::eC2S_CharacterCreate], 0);

    // A name that passes the game's own check can still be taken. The player then sees the message
    // for a bad name after confirming, and can try another.
    Refuse(Id::eC2S_CharacterCreate, Code::eDuplication);
    Name("Momo");
    Confirm(kTextAskName);
    Confirm(kTextBadName);
    // Eleven syllables are typed and the field keeps ten, which is the name the account gets.
    Name("가나다라마바사아자차카");
    Confirm(kTextAskName);
    EXPECT_EQ(account().name, "가나다라마바사아자차");
    WaitForClosed<UINicknameDlg>();
}

struct BrokenNamingCase {
    standin::Id refused;
    bool isSentAgain;  ///< the connection was lost, and that message is still closing
};
class BrokenNamingTest : public IntroTest, public testing::WithParamInterface<BrokenNamingCase> {};
INSTANTIATE_TEST_SUITE_P(, BrokenNamingTest,
                         testing::Values(BrokenNamingCase{standin::Id::eC2S_CharacterInfo_2, false},
                                         BrokenNamingCase{standin::Id::eC2S_CharacterInfo_2, true},
                                         BrokenNamingCase{standin::Id::eC2S_Tutorial, false}));

TEST_P(BrokenNamingTest, TheIntroStartsAnewAndTheTutorialIsNotLost) {
    const auto [refused, isSentAgain] = GetParam();
    ReachNaming();
    // The lost request has to be ordered before the refusal: the first attempt vanishes, and the
    // one sent after the retry is refused.
    if (isSentAgain) Order(Fault::loseRequest, refused);
    Refuse(refused, Code::eNotFind);
    Name("Momo");
    Confirm(kTextAskName);
    if (isSentAgain) Confirm(kTextAskRetry);
    Confirm(kTextBackToIntro);
    // The character exists by now, but the server has no tutorial step. Starting again must
    // therefore set the game to step 1, or the player would miss the tutorial.
    EXPECT_EQ(account().tutorialStep, 0);
    Press("btnStart");
    EXPECT_EQ(SaveData_User::Instance()->tutoIdx, 1);
    ExpectInStep();
}

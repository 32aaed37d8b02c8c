#include "startup/login/LoginControl.h"

#include "IntroFixture.h"
#include "startup/intro/UILoginDlg.h"
#include "startup/platform/PlatformManager.h"
#include "state/device/SaveData_Option.h"

namespace {
using enum eLOGIN_KIND;
using Results = std::vector<eRESULT>;
constexpr int32_t kTextLoginCancelled = 1051, kTextLoginFailed = 1052;
constexpr int32_t kTextAlreadyLinked = 1257, kTextAskSwitchAccount = 1258, kTextLinkFailed = 1259;
const Results kSucc{eRESULT::succ}, kFailed{eRESULT::failed};
}  // namespace

/// An initialised platform, and a scene for the message boxes.
class LoginControlTest : public IntroFixture {
protected:
    LoginControlTest() {
        PlatformManager::Instance()->Init({});
        Manager::Instance()->OpenScene("SampleScene");
        // Gives the platform and the scene time to be ready, as nothing else waits for them.
        Pass(0.25f);
    }

    /// Returns all that the caller is told.
    Results Run(eLOGIN_KIND kind) {
        // The results are a member and not a local because a callback may still come after this
        // function has returned. An empty list means that the caller was told nothing in time.
        m_results.clear();
        login->Login(kind, [this](eRESULT result) { m_results.push_back(result); });
        Pass(0.75f);
        return m_results;
    }
    eLOGIN_KIND Stored() {
        // Reloading makes this the value that was saved, not the one still in memory.
        ReloadFiles();
        return SaveData_Local::Instance()->loginKind;
    }

    LoginControl* const login = LoginControl::Instance();

private:
    Results m_results;
};

TEST_F(LoginControlTest, EachProviderLogsInAndIsTheLastOneThen) {
    EXPECT_EQ(Run(lastLogin), kFailed);
    for (auto [kind, user] :
         {std::pair{guest, "guest"}, {google, "google"}, {apple, "appleid"}, {facebook, "facebook"}}) {
        // The second way must find the provider through the platform's memory, because the local
        // record is cleared before each login.
        for (eLOGIN_KIND way : {kind, lastLogin}) {
            SaveData_Local::Instance()->loginKind = none;
            EXPECT_EQ(Run(way), kSucc) << user;
            EXPECT_EQ(login->getUserIdx(), user);
            EXPECT_EQ(Stored(), kind) << user;
        }
    }
    ExpectError("no login : naver");
    EXPECT_EQ(Run(naver), kFailed);
}

TEST_F(LoginControlTest, AProvidersFailureShowsAMessageAndTellsNobody) {
    // Both errors show a message, but only the real failure shows its number; 3001 is a cancelled
    // login.
    for (auto [error, text] : {std::pair{3001, kTextLoginCancelled}, {3201, kTextLoginFailed}}) {
        platform->FailNext(Call::login, error);
        EXPECT_EQ(Run(google), Results{});
        EXPECT_EQ(Sees("3201"), error == 3201);
        Confirm(text);
    }
    // Neither failure may be stored as the last login.
    EXPECT_EQ(Stored(), none);
    EXPECT_EQ(Run(google), kSucc);
}

TEST_F(LoginControlTest, ASecondLoginWhileOneRunsStartsNothing) {
    ExpectError("connecting: login");
    login->Login(guest, {});
    // One frame gets the guest login under way without finishing it. The Google login is then
    // dropped, and its caller is told that the guest login succeeded.
    app.Step(kFrame);
    EXPECT_EQ(Run(google), kSucc) << "the later caller hears the outcome";
    EXPECT_EQ(login->getUserIdx(), "guest");
}

TEST_F(LoginControlTest, ALinkedProviderLeadsToTheSameAccount) {
    Run(guest);
    // The failure applies to one call, so the same provider can be linked in the loop below.
    platform->FailNext(Call::addMapping, 9);
    EXPECT_EQ(Run(mapping_google), kFailed);
    Confirm(kTextLinkFailed);
    for (eLOGIN_KIND kind : {mapping_google, mapping_apple, mapping_facebook}) {
        EXPECT_EQ(Run(kind), kSucc);
        EXPECT_EQ(Stored(), kind);
    }
    EXPECT_EQ(Run(mapping_google), kFailed);
    Confirm(kTextAlreadyLinked);
    // Apple was linked to the guest account, so logging in with it must give that user and not one
    // of its own.
    Run(apple);
    EXPECT_EQ(login->getUserIdx(), "guest");
}

TEST_F(LoginControlTest, LinkingAProviderWithItsOwnAccountOffersToLogOut) {
    // This first login gives the provider an account of its own, so it can no longer be linked to
    // the guest's. Confirming the offer logs out and returns to the intro.
    Run(google);
    Run(guest);
    EXPECT_EQ(Run(mapping_google), kFailed);
    Confirm(kTextAskSwitchAccount);
    Confirm(kTextAskDownload);
    WaitFor<UILoginDlg>();
    EXPECT_EQ(Stored(), logout);
}

TEST_F(LoginControlTest, WithdrawalDeletesTheAccountItsLinksAndTheDevicesFiles) {
    Use("mid");
    Run(guest);
    Run(mapping_google);
    // A changed option shows whether the device's files were deleted: it must survive the failed
    // attempts and be reset by the withdrawal.
    SaveData_Option::Instance()->isBgmMute = true;
    platform->FailNext(Call::withdraw, 9);
    platform->FailNext(Call::logout, 9);
    EXPECT_EQ(Run(withDraw), kFailed);
    EXPECT_EQ(Run(logout), kFailed);
    EXPECT_TRUE(SaveData_Option::Instance()->isBgmMute && account().HasCharacter());

    EXPECT_EQ(Run(withDraw), kSucc);
    EXPECT_FALSE(SaveData_Option::Instance()->isBgmMute || account().HasCharacter());
    EXPECT_EQ(Stored(), withDraw);
    EXPECT_EQ(Run(lastLogin), kFailed);
    // The link to the guest account is gone as well, so Google now leads to a user of its own.
    Run(google);
    EXPECT_EQ(login->getUserIdx(), "google");
}

TEST_F(LoginControlTest, PushConsentsAreStoredOnlyOnceThePlatformHasThem) {
    platform->FailNext(Call::registerPush, 9);
    // Both rounds ask for the advertising push to be off. The platform refuses the first, so the
    // option stays on; it accepts the second, and only then does the option change.
    for (bool isKept : {true, false}) {
        PlatformManager::Instance()->RegisterPush(true, false, false);
        Pass(0.25f);
        EXPECT_EQ(SaveData_Option::Instance()->isEnablePush_Ad, isKept);
    }
}

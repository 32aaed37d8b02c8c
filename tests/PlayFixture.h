#pragma once
#include "GameFixture.h"
#include "Player.h"
#include "standin/StandIn.h"

/// The running game with the stand-in behind it. The stand-in plays the rich account until told otherwise.
///
///     Use("mid");
///     account().gold = 0;
///     LogIn();
///     OpenScene("LobbyScene");
///     ExpectRefusal(Code::eOutOfGold);
///     Press("btnBuy");
///     ExpectInStep();
///
/// A complaint of the stand-in, or a refusal that was not announced, fails the test.
class PlayFixture : public GameFixture, protected Player {
protected:
    using Code = standin::Code;
    using Fault = standin::Fault;
    using Id = standin::Id;
    /// What a refusal says that neither its request nor the screen has a word for.
    static constexpr int32_t kTextRequestFailed = 1064;

    explicit PlayFixture(AppOptions options = {});
    ~PlayFixture() override;

    standin::StandIn& standIn();
    /// The client learns what a test changes here at its next login.
    standin::Account& account() { return standIn().account; }
    /// Makes a sample account anew, for the present time: "fresh", "mid" or "rich".
    void Use(const std::string& sample);
    /// Changes the client's tables and the stand-in's alike.
    void ChangeTables(const std::function<void(TableMgr&)>& change);

    /// Logs in at once, through the real requests, and fills the device's empty teams.
    void LogIn();
    void LogIn(const std::string& sample);
    /// Logs in unless that is done, loads the scene and lets it arrive.
    void OpenScene(const std::string& name = "LobbyScene");
    /// Forgets the settings, the teams and the last login, and loads them from the device's files.
    void ReloadFiles();
    /// Steps frames until the channel is free, or waits for the player to allow a resend.
    void Settle();

    /// Sets the stand-in's wall clock, which starts on Tuesday 2025-06-17 at 14:30. Use makes its account for
    /// that time, and the client learns it at its next login.
    void SetClock(DateTime wallClock);
    /// Moves the clocks of both sides on, without frames.
    static void Skip(double seconds);

    /// Makes the stand-in answer the next request of that kind, or of any kind, with this code.
    void Refuse(Id request, Code code = Code::eNotFind);
    void RefuseNext(Code code);
    /// Returns how many requests of that kind the stand-in has handled.
    int Handled(Id request) { return standIn().handled[request]; }
    /// Returns how many of that item the client holds.
    static int Have(int32_t item);

    /// One request must be refused with this code before the test ends.
    void ExpectRefusal(Code code) { m_expectedRefusals.push_back(code); }
    void ExpectComplaint() { ++m_expectedComplaints; }
    /// Compares the client's state with the account.
    void ExpectInStep(Where where = Where::current());

    Log::Capture log;

private:
    std::vector<Code> m_expectedRefusals;
    size_t m_expectedComplaints = 0;
    std::shared_ptr<TableMgr> m_ownTables;
};

/*
 * Plays the client's request channel against a scripted server: one request is in flight at a
 * time, and each test decides when and how it is answered. Send reports whether a request was
 * taken, Last and http.requests show what went out, and the Answer and Deliver helpers let the
 * reply arrive. Outcomes gather in results in the order of the callbacks. Sequence numbers,
 * session and queue belong to the shared server object, which InitSaveData and BeginSession bring
 * back to a new session.
 */
#include "ScriptedServer.h"
#include "base/BuildSettings.h"
#include "core/TimeUtil.h"
#include "core/commands/BasicCommands.h"
#include "engine/core/Time.h"
#include "net/channel/RequestCommands.h"
#include "net/requests/AccountRequests.h"
#include "net/requests/GuildRequests.h"
#include "net/requests/LoginRequests.h"
#include "net/requests/StageRequests.h"
#include "net/requests/TamerRequests.h"
#include "protocol/login_generated.h"
#include "protocol/stage_generated.h"
#include "startup/login/LoginControl.h"
#include "state/account/SaveData_Quest.h"
#include "state/account/SaveData_User.h"
#include "state/account/SaveData_Wealth.h"
#include "ui/dialogs/UILoadingDlg.h"

using namespace nsProtocol_HTTP;
using enum eRESULT;

namespace {
class ChannelTest : public ScriptedServer {
protected:
    static bool IsCovered() { return UIDialog::IsOpen(UIPopup::Instance()->GetOpenDlg<UILoadingDlg>()); }
    void AnswerGold(int32_t gold) {
        Answer([gold](Builder& b) { return CreateS2C_StartStage(b, CreateGold_Update(b, gold)); });
    }
    static int64_t Gold() { return SaveData_Wealth::Instance()->gold; }
    // Goes through the command queue instead of Send, so its answer adds nothing to results. The
    // two frames let the queue send the lobby if the channel is free.
    void QueueLobby() {
        server().AddCommnad(std::make_shared<Command_SendPacket>(ePACKET_TYPE::lobby));
        Wait(2 * kFrame);
    }
    void LoseAnswer() { Deliver({.failed = true}); }

    const PacketData_StageStart start{1, false};
    const PacketData_StageEnd end{1, false, {}};
};

// Stands for a screen that sends and may be destroyed before the answer. kept has to point to a
// live optional before the answer arrives, because OnResult writes through it.
struct Asker : UIElement {
    void Ask() { Send(PacketData_StageEnd{7, false, {}}, &Asker::OnResult); }
    void OnResult(eRESULT, const PacketData_StageEnd& data) { *kept = data; }
    std::optional<PacketData_StageEnd>* kept = nullptr;
};
}  // namespace

TEST_F(ChannelTest, ADoubleTapIsDroppedBeforeItTakesASequenceNumber) {
    EXPECT_TRUE(Send(start));
    // With the first start unanswered, both its repeat and a different request that can simply be
    // asked again are turned away.
    EXPECT_FALSE(Send(start));
    EXPECT_FALSE(Send(PacketData_GuildRank{}));
    EXPECT_TRUE(IsCovered());
    EXPECT_EQ(http.requests.at(0).url, "http://game:80");
    AnswerGold(5);
    EXPECT_FALSE(IsCovered());
    EXPECT_EQ(http.requests.size(), 1u);

    // Had the two refused requests used numbers, this one would carry sequence 3 instead of 1.
    Send(start);
    EXPECT_EQ(Last().sequence, 1);
    EXPECT_EQ(Message<C2S_StartStage>(Last().body)->USN(), kUser);
    AnswerGold(6);
    EXPECT_EQ(results, (Results{succ, succ}));
    EXPECT_EQ(Gold(), 6);
}

TEST_F(ChannelTest, ARequestThatMeetsAQueuedOneIsHeldButItsDoubleTapIsNot) {
    QueueLobby();
    // The lobby already occupies the channel, so the start is accepted and held, while its repeat
    // is refused although nothing of it has gone out yet.
    EXPECT_TRUE(Send(start));
    EXPECT_FALSE(Send(start));
    EXPECT_EQ(Last().id, Id::eC2S_Lobby);
    AnswerEmpty();
    EXPECT_EQ(Last().id, Id::eC2S_StartStage);
    AnswerEmpty();
    EXPECT_EQ(results, Results{succ});
    EXPECT_FALSE(server().IsBusy());
}

TEST_F(ChannelTest, WhatNobodyWouldSendAgainWaitsForTheChannelAndGoesOutOnce) {
    Send(start);
    // Stage ends, tutorial steps and the deletion are held behind the running start instead of
    // being refused. A repeat counts as one by its content: tutorial 5 is refused the second time,
    // tutorial 6 is taken.
    EXPECT_TRUE(Send(end));
    EXPECT_FALSE(Send(end));
    EXPECT_TRUE(Send(PacketData_Tuto{5, 1}));
    EXPECT_FALSE(Send(PacketData_Tuto{5, 1}));
    EXPECT_TRUE(Send(PacketData_Tuto{6, 1}));
    EXPECT_TRUE(Send(PacketData_UserDelete{}));
    EXPECT_FALSE(Send(PacketData_UserDelete{}));
    for (Id id : {Id::eC2S_StartStage, Id::eC2S_EndStage, Id::eC2S_Tutorial, Id::eC2S_Tutorial}) {
        EXPECT_EQ(Last().id, id);
        AnswerEmpty();
    }
    EXPECT_EQ(Last().id, Id::eC2S_UserDelete);
    AnswerCode(Code::eSuccess);
    EXPECT_EQ(results, Results(5, succ));
    EXPECT_EQ(SaveData_User::Instance()->subTuto_ClearList, (std::vector{5, 6}));
}

TEST_F(ChannelTest, AFailedPacketIsSentAgainAsItWasAndNothingOvertakesIt) {
    Send(start);
    // Four replies that are no answer of the game: a broken transfer, a web page with status 200,
    // a body with no status set and a 204 without a body. Each has to lead to the same question.
    const HttpAnswer noAnswers[] = {{.failed = true},
                                    {.status = 200, .body = "<html>Log in to this network</html>"},
                                    {.body = "OK"},
                                    {.status = 204}};
    for (size_t sent = 1; const HttpAnswer& answer : noAnswers) {
        Deliver(answer);
        EXPECT_FALSE(IsCovered());
        EXPECT_FALSE(Send(PacketData_GuildRank{}));
        Send(end);
        QueueLobby();
        // sent is compared and then raised, so the passes expect 1, 2, 3 and 4 requests;
        // confirming sends the next copy.
        EXPECT_EQ(http.requests.size(), sent++);
        EXPECT_EQ(Confirm(), GetText(1010));
        EXPECT_EQ(http.requests.back().body, http.requests.front().body);
    }
    AnswerGold(9);
    EXPECT_EQ(Gold(), 9);
    EXPECT_EQ(Last().id, Id::eC2S_EndStage);
    // Five copies of the start went out under sequence 0, so the end gets 1.
    EXPECT_EQ(Last().sequence, 1);
}

TEST_F(ChannelTest, TheQuestionForAResendOutlivesItsScene) {
    Send(start);
    LoseAnswer();
    Scene::Load("Page");
    Wait(4 * kFrame);
    EXPECT_EQ(Confirm(), GetText(1010));
    AnswerEmpty();
    EXPECT_EQ(results, Results{succ});
}

TEST_F(ChannelTest, NothingOfAnOldSessionReachesTheNewOne) {
    for (const bool isLost : {false, true}) {
        Send(start);
        Send(end);
        QueueLobby();
        // The reset drops the running start, the held end and the queued lobby together. The late
        // reply, delivered or lost, then finds no request to belong to and opens no box.
        server().InitSaveData();
        EXPECT_FALSE(IsCovered());
        isLost ? LoseAnswer() : AnswerGold(5);
        EXPECT_EQ(Box(), nullptr);
        BeginSession();
        Wait(4 * kFrame);
    }
    Send(start);
    LoseAnswer();
    server().InitSaveData();
    BeginSession();
    // Confirming after the reset must not resend: the three starts sent so far make three
    // requests.
    Confirm();
    EXPECT_EQ(http.requests.size(), 3u);
    EXPECT_EQ(Gold(), 0);

    Send(start);
    // A new session counts from 0 again, and the single success below shows that no callback of
    // the old one ran.
    EXPECT_EQ(Last().sequence, 0);
    AnswerGold(7);
    EXPECT_EQ(Gold(), 7);
    EXPECT_EQ(results, Results{succ});
}

TEST_F(ChannelTest, CodesThatEndTheSessionShowTheirTextAndDoNotCallBack) {
    // The two codes that quit stand last, so the cases before them can still expect IsQuitting to
    // be false. Where the app quits, the scene stays Page.
    const struct {
        Code code;
        int32_t text;
        bool quits;
    } cases[] = {{Code::eInvalid, 995109},
                 {Code::eDailyReConnect, 1261},
                 {Code::eSystemError, 995109},
                 {Code::eLogin_Inspecting, 995106, true},
                 {Code::eLogin_Block, 995107, true}};
    for (const auto& c : cases) {
        Scene::Load("Page");
        Wait(2 * kFrame);
        Send(start);
        AnswerCode(c.code);
        EXPECT_EQ(Confirm(), GetText(c.text));
        Wait(1);
        EXPECT_EQ(App::IsQuitting(), c.quits);
        EXPECT_EQ(Scene::Name(), c.quits ? "Page" : "IntroScene");
    }
    EXPECT_EQ(results, Results{});
}

TEST_F(ChannelTest, AnAnswerThatCannotBeReadAppliesNothingAndLeadsToTheIntro) {
    const Bytes whole = BytesOf([](Builder& b) { return CreateS2C_StartStage(b, CreateGold_Update(b, 5)); });
    const std::function<void()> answers[] = {
        [&] { AnswerBytes(Id::eSystem_FirstRequest_Need, {}); },
        [&] {
            AnswerBytes(Id::eS2C_StartStage, {whole.begin(), whole.end() - 6});
        },
        [&] {
            AnswerBytes(Id::eS2C_Result, {1, 2});
        },
    };
    for (const auto& answer : answers) {
        Scene::Load("Page");
        Wait(2 * kFrame);
        Send(start);
        answer();
        EXPECT_EQ(Confirm(), GetText(995108));
        Wait(1);
        EXPECT_EQ(Scene::Name(), "IntroScene");
        EXPECT_EQ(Gold(), 0);
        server().InitSaveData();  // as the real intro does
        BeginSession();
    }
    EXPECT_EQ(results, Results{});
}

TEST_F(ChannelTest, AnAnswerWithAnotherIdFails) {
    const std::function<void()> requests[] = {[&] { Send(start); },
                                              [&] { Send(PacketData{ePACKET_TYPE::enterWorld}); },
                                              [&] { Send(PacketData_TamerChange{1}); },
                                              [&] {
                                                  Send(PacketData_CharacterCreate{"Ada", 1});
                                              },
                                              [&] { Send(PacketData_UserDelete{}); }};
    for (const auto& send : requests) {
        send();
        // The body is a sound stage start with gold 5 and just the id is wrong, so the failure
        // must come from comparing ids before the body is applied.
        AnswerBytes(Id::eS2C_Lobby,
                    BytesOf([](Builder& b) { return CreateS2C_StartStage(b, CreateGold_Update(b, 5)); }));
        EXPECT_EQ(std::exchange(results, {}), Results{failed});
    }
    EXPECT_EQ(Gold(), 0);
}

TEST_F(ChannelTest, TheQueueGoesOnWhateverTheAnswerWas) {
    bool isDone = false;
    for (int32_t quest = 1; quest <= 4; ++quest)
        server().AddCommnad(std::make_shared<Command_QuestReward>(std::make_shared<QuestSaveData>(quest)));
    // A reward without a quest has nothing to send and must finish by itself, or the callback
    // behind it would never run.
    server().AddCommnad(std::make_shared<Command_QuestReward>(nullptr));
    server().AddCommnad(std::make_shared<Command_Callback>([&] { isDone = true; }));
    // A refusal, a code that ends the session elsewhere, an answer with a foreign id and an empty
    // success: the next quest follows after each without a box being confirmed.
    const std::function<void()> answers[] = {
        [&] { AnswerCode(Code::eOutOfInven); }, [&] { AnswerCode(Code::eDailyReConnect); },
        [&] { AnswerBytes(Id::eS2C_Lobby, {}); }, [&] { AnswerEmpty(); }};
    size_t quest = 0;
    for (const auto& answer : answers) {
        Wait(8 * kFrame);
        ASSERT_EQ(http.requests.size(), ++quest);
        EXPECT_EQ(Message<C2S_QuestReward>(Last().body)->QuestID(), quest);
        EXPECT_FALSE(isDone);
        answer();
    }
    Wait(4 * kFrame);
    EXPECT_TRUE(isDone);
}

TEST_F(ChannelTest, TheLobbyIsAskedAMinuteAfterEachFullHourWhileAUserIsLoggedIn) {
    const auto pass = [this](float seconds) {
        Time::Advance(seconds);
        for (int i = 0; i < 2; ++i) server().UpdateLogic(), Time::Advance(0);
        return http.requests.size();
    };
    server().SetServerTime((DateTime(2025, 6, 17, 13, 59) - TimeUtil::GetTime_Unix(0)).ticks /
                           TimeSpan::kSecond);
    pass(0);
    // From 13:59 the mark is 14:01, which is 120 seconds away: nothing after 119, one request
    // after 120.
    EXPECT_EQ(pass(119), 0u);
    EXPECT_EQ(pass(1), 1u);
    EXPECT_EQ(Last().id, Id::eC2S_Lobby);
    AnswerEmpty();
    EXPECT_EQ(pass(3599), 1u);
    // The mark of 15:01 passes while no user is set. It is not lost: the lobby goes out one second
    // after the user is back.
    server().SetUserIdx(0);
    EXPECT_EQ(pass(5), 1u);
    server().SetUserIdx(kUser);
    EXPECT_EQ(pass(1), 2u);
    AnswerEmpty();

    // The start itself is request 3 and later 5. Three hours pass during each battle, yet its end
    // releases one lobby, not three, giving 4 and 6.
    for (const size_t battle : {3u, 5u}) {  // while a battle lasts the queue rests, as it does here
        Send(start);
        for (int hour = 0; hour < 3; ++hour) {
            EXPECT_EQ(pass(3600), battle);
            server().OnResume();
        }
        AnswerEmpty();
        EXPECT_EQ(pass(1), battle + 1);
        EXPECT_EQ(Last().id, Id::eC2S_Lobby);
        AnswerEmpty();
    }
    EXPECT_EQ(pass(1), 6u) << "one is enough";
}

TEST_F(ChannelTest, AWidgetGetsItsRecordWithTheAnswerUnlessItIsGone) {
    for (const bool isGone : {true, false}) {
        std::optional<PacketData_StageEnd> kept;
        auto* asker = SceneObject::Create("asker")->Add<Asker>();
        asker->kept = &kept;
        asker->Ask();
        if (isGone) asker->Object()->Destroy();
        Answer([](Builder& b) { return CreateS2C_EndStage(b, 0, 0, 0, 0, 0, 0, 0, 250); });
        ASSERT_EQ(kept.has_value(), !isGone);
        // A second stage end with an empty answer follows, so that a kept record still showing 250
        // proves it does not share its result with the channel's latest answer.
        Send(end);
        AnswerEmpty();
        if (kept) {
            EXPECT_EQ(kept->packetResult->RewardGold(), 250);
        }
    }
}

TEST_F(ChannelTest, ACallbackMaySendTheNextRequestOfItsKind) {
    // The channel has to let go of the first start before it calls back; otherwise the start sent
    // inside would be refused as a double tap. The outer callback records nothing, which leaves
    // one success.
    SendRequest(start, [this](eRESULT) { Send(start); });
    AnswerGold(1);
    AnswerGold(2);
    EXPECT_EQ(results, Results{succ});
    EXPECT_EQ(Gold(), 2);
}

TEST_F(ChannelTest, EveryKindButPingHasASender) {
    constexpr int kUnused = 17;
    for (int kind = 0; kind <= static_cast<int>(ePACKET_TYPE::cragmereReward); ++kind) {
        if (kind == kUnused) continue;
        const auto type = static_cast<ePACKET_TYPE>(kind);
        // Kinds that need a record of their own get a bare PacketData here. SendRequest still
        // accepts them and the missing record is logged, as the stage start shows below.
        EXPECT_EQ(SendRequest(PacketData{type}), type != ePACKET_TYPE::ping) << kind;
        server().InitSaveData();
        BeginSession();
    }
    EXPECT_TRUE(log.Has("error Packet null : ping"));
    EXPECT_TRUE(log.Has("PacketData_StageStart == null"));
}

TEST_F(ChannelTest, ASecondLoginStartsFromNothingAndNoSecretIsLogged) {
    LoginControl::Instance()->SetToken("secret-token");
    for (const bool isRefused : {true, false}) {
        ForgetKeys();
        Send(PacketData{ePACKET_TYPE::first});
        EXPECT_EQ(http.requests.back().url, BuildSettings::GameAddress());
        EXPECT_EQ(http.requests.back().body.substr(6, 6), std::string(6, '\0'));  // sequence and session key
        EXPECT_EQ(Message<C2S_Common>(Last().body)->USN(), 0);
        Answer([](Builder& b) { return CreateS2C_Common(b, 987654321); });
        EXPECT_EQ(Message<C2S_Login>(Last().body)->Token()->str(), "secret-token");
        if (isRefused) {
            AnswerCode(Code::eLogin_Fail);
            continue;
        }
        Answer([](Builder& b) {
            const std::vector worlds{CreateWorldInfoDirect(b, 7, "A", "a", "chat", 1),
                                     CreateWorldInfoDirect(b, 9, "B", "b", "chat", 2)};
            const std::vector ports{33, 44};
            return CreateS2C_LoginDirect(b, 12, 0, &worlds, &ports);
        });
    }
    EXPECT_EQ(results, (Results{failed, succ}));
    EXPECT_EQ(server().getUserIdx(), 12);
    const ServerChannelSaveData& second = SaveData_ServerData::Instance()->dataList.at(1);
    // The second world gets the chat port 33, the first of the list, not 44.
    EXPECT_EQ(std::tuple(second.slot, second.ip, second.port, second.chatTcpPort), std::tuple(1, "b", 2, 33));
    for (const std::string& line : log.Lines())
        for (const char* secret : {"secret-token", "987654321"})
            EXPECT_EQ(line.find(secret), line.npos) << line;
}

TEST_F(ChannelTest, TheChainOfANewCharacterCallsBackOnceAtItsEnd) {
    Send(PacketData{ePACKET_TYPE::enterWorld});
    AnswerEmpty();
    EXPECT_EQ(std::exchange(results, {}), Results{need_nickname});

    SendRequest(PacketData_CharacterCreate{"Ada", 1},
                [this](eRESULT result, const PacketData_CharacterCreate& data) {
                    results.push_back(result);
                    EXPECT_EQ(data.nickname, "Ada");
                    // The callback runs before the tutorials of the last message are applied, so
                    // step 3 is still open here and is done once Answer has returned.
                    EXPECT_FALSE(SaveData_User::Instance()->IsClear_SubTuto(3));
                });
    AnswerCode(Code::eSuccess);
    for (Id id : {Id::eC2S_CharacterInfo, Id::eC2S_CharacterInfo_2, Id::eC2S_CharacterInfo_3}) {
        EXPECT_EQ(Last().id, id);
        AnswerEmpty();
    }
    EXPECT_EQ(results, Results{});
    Answer([](Builder& b) {
        return CreateS2C_CharacterInfo_4(b, 0, 0, 0, 0, 0, 0, b.CreateVector(std::vector{3}));
    });
    EXPECT_EQ(results, Results{succ});
    EXPECT_TRUE(SaveData_User::Instance()->IsClear_SubTuto(3));
}

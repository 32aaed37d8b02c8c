#include "SocialFixture.h"
#include "core/GameText.h"
#include "core/Manager.h"
#include "core/SettingData.h"
#include "engine/input/Input.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"
#include "screens/social/chat/UIChatDlg.h"
#include "screens/social/guild/UIGuildMainDlg.h"
#include "screens/social/guild/UIGuildSelectDlg.h"
#include "state/social/SaveData_Chat.h"
#include "state/social/SaveData_Guild.h"
#include "tables/social/GuildContentsTable.h"
#include "tables/stage/StageTable.h"

namespace {
constexpr int32_t kTextBadWords = 1230, kTextGuildFull = 1287, kTextTooShort = 1300,
                  kTextMembersFailed = 1294;
constexpr int32_t kTextNoticeChanged = 1293, kTextApplied = 1316, kTextJoinFailed = 1317;
constexpr int32_t kTextNoticeFailed = 1319, kTextJoinTypeChanged = 1320, kTextLeft = 1325;
constexpr int32_t kTextCounting = 1336, kTextOpensAtGuildLevel = 1337, kTextDissolved = 1338;
constexpr int32_t kTextNameTaken = 1341, kTextAskPromote = 1346, kTextAskHandOver = 1347;
constexpr int32_t kTextAskDemote = 1348, kTextAskKick = 1349, kTextAskJoin = 1350, kTextAskLeave = 1351;
constexpr int32_t kTextAskDissolve = 1352, kTextAskRefuse = 1353, kTextAskAccept = 1354;
constexpr int32_t kTextTooFast = 1356, kTextEmoticon = 1360, kTextGuildGone = 1021045, kTextNoGuilds = 41304;
constexpr int32_t kTextNoRaid = 41327, kTextAskNewGoods = 10011, kTextTookPart = 1334;

class GuildTest : public SocialFixture {
protected:
    void OpenGuild() {
        Enter();
        Press("naviBar/tab5");
    }
    /// The guild then has a master, a manager, a plain member and the player, who takes this grade.
    void OpenMembersAs(int32_t grade) {
        // The old master steps down first, or the guild would have two of them.
        if (grade == Member::master) guild().members[0].grade = Member::manager;
        guild().Find(account().csn)->grade = grade;
        OpenGuild();
        Press("btnMember");
    }
    /// The first letters of the buttons of each row: kick, up, down and master.
    static std::string Offers() {
        std::string offers;
        // A bar ends each row, even one without buttons, so "|ku|" is a row with no offer followed
        // by one with kick and up. Applicants use the same rows, where up accepts and kick
        // refuses.
        for (size_t i = 0; i < Count("UIGuildMemberSlot"); ++i) {
            for (auto [button, letter] : {std::pair{"btnKickOut", 'k'},
                                          {"btnGradeUp", 'u'},
                                          {"btnGradeDown", 'd'},
                                          {"btnSetMaster", 'm'}})
                if (IsShown(Format("UIGuildMemberDlg/list/#{0}/{1}", i, button))) offers += letter;
            offers += '|';
        }
        return offers;
    }
    static std::string Typed(const std::string& field) {
        return FindAll(field)[0]->Get<InputField>()->GetText();
    }
};

class ChatTest : public GuildTest {
protected:
    void OpenChat() {
        Enter();
        Press("btnChat");
        WaitFor<UIChatDlg>();
    }
    void Write(const std::string& text) {
        Type("inputChat", text);
        Press("btnSend");
    }
    void Hear(const std::string& text, bool isGuild = false) {
        standIn().chat.Say(Other(3), text, isGuild);
        Settle();
    }
    static std::string Line(int row) { return TextOf(Format("UIChatDlg/publicList/#{0}/textOther", row)); }
};
}  // namespace

TEST_F(GuildTest, TheSearchTurnsPagesAndTheRefreshCoolsDown) {
    LeaveGuild();
    // Ten guilds match the search, and each copy needs a gsn of its own to be a separate guild.
    // All ten fit on the first page, so the next one is empty.
    for (int i = 0; i < 10; ++i) {
        standin::Guild copy = account().guilds[1];
        copy.gsn = 500 + i;
        copy.name = Format("달빛{0}", i);
        account().guilds.push_back(copy);
    }
    OpenGuild();
    Type("inputSearch", "달");  // three bytes, but one character
    Press("btnSearch");
    EXPECT_EQ(Typed("inputSearch"), "");
    // The repeated search is not sent, and neither was the one that was too short, so the server
    // has handled a single search.
    for (int twice = 0; twice < 2; ++twice) {
        Type("inputSearch", "달빛");
        Press("btnSearch");
    }
    EXPECT_EQ(Handled(Id::eC2S_GuildFind), 1);
    EXPECT_FALSE(CanPress("btnLastPage"));
    Press("btnNextPage");
    See(kTextNoGuilds);
    EXPECT_FALSE(CanPress("btnNextPage"));
    EXPECT_TRUE(CanPress("btnLastPage"));

    Press("btnReset");
    EXPECT_FALSE(IsShown("pager"));
    Press("btnReset");
    // Opening the page asked for the list once and the first refresh asked again. The immediate
    // repeat is not sent, but after 30 seconds a refresh goes through once more.
    EXPECT_EQ(Handled(Id::eC2S_GuildList), 2);
    Skip(30);
    Press("btnReset");
    EXPECT_EQ(Handled(Id::eC2S_GuildList), 3);
}

TEST_F(GuildTest, EachOutcomeOfJoiningHasOneMessage) {
    LeaveGuild();
    OpenGuild();
    const struct {
        Code code;
        int32_t text;
        bool isSentAgain = false;
    } refusals[] = {{Code::eMaxLimit, kTextGuildFull},
                    {Code::eMaxLimit, kTextGuildFull, true},
                    {Code::eNotFind, kTextJoinFailed}};
    for (const auto& [code, text, isSentAgain] : refusals) {
        // The lost request makes the client offer a retry. The refusal then answers the second
        // sending and has to give the same text as without a retry.
        if (isSentAgain) standIn().faults.Add({.kind = Fault::loseRequest, .id = Id::eC2S_GuildJoin});
        Refuse(Id::eC2S_GuildJoin, code);
        Press("UIGuildSelectDlg/list/#0/btnJoin");
        Confirm(kTextAskJoin);
        if (isSentAgain) Confirm(kTextAskRetry);
        Confirm(text);
        WaitForClosed<UIMsgBoxDlg>();
    }
    Press("UIGuildSelectDlg/list/#2/btnJoin");
    Confirm(kTextAskJoin);
    Confirm(kTextApplied);
    EXPECT_EQ(Count("UIGuildJoinSlot"), 2);
    EXPECT_FALSE(Shown<UIGuildMainDlg>());
    ExpectInStep();
}

TEST_F(GuildTest, WhetherTheGuildConfirmsIsToldByItsAnswerAndNotByAnOldList) {
    LeaveGuild();
    OpenGuild();
    // This makes the list on the screen outdated: row 0 let players in at once and now confirms
    // them.
    for (standin::Guild& any : account().guilds) any.confirms = !any.confirms;
    Press("UIGuildSelectDlg/list/#0/btnJoin");
    Confirm(kTextAskJoin);
    Confirm(kTextApplied);
    // The guild applied to has left the list, so row 1 is the guild that was in row 2. It used to
    // confirm and now lets the player in at once.
    Press("UIGuildSelectDlg/list/#1/btnJoin");
    Confirm(kTextAskJoin);
    WaitFor<UIGuildMainDlg>();
    ExpectInStep();
}

TEST_F(GuildTest, AGuildThatIsNamedBeforeItApprovesIsAppliedTo) {
    LeaveGuild();
    OpenGuild();
    // The join itself goes through, but the question for the guild's info is refused. The client
    // has to take this as a pending application and not as membership.
    Refuse(Id::eC2S_GuildInfo);
    Press("UIGuildSelectDlg/list/#0/btnJoin");
    Confirm(kTextAskJoin);
    Confirm(kTextApplied);
    EXPECT_EQ(Count("UIGuildJoinSlot"), 2);
}

TEST_F(GuildTest, APlayerWhoIsAdmittedWhilePlayingHasTheGuildsChat) {
    LeaveGuild();
    Enter();
    guild().members.emplace_back(account().csn);
    Press("naviBar/tab5");
    Press("btnGuildChat");
    EXPECT_TRUE(IsShown("UIChatDlg/guildList"));
    ExpectInStep();
}

TEST_F(GuildTest, APlayerWhoWasExpelledWhileTheChatWasDownFindsAnotherGuild) {
    OpenGuild();
    // The client is not told here. It first meets the refusal on the members page and gives the
    // news once that page is closed.
    LeaveGuild();
    ExpectRefusal(Code::eNotFind);
    Press("btnMember");
    Confirm(kTextMembersFailed);
    Press("UIGuildMemberDlg/btnClose");
    Confirm(kTextGuildGone);
    Press("naviBar/tab5");
    WaitFor<UIGuildSelectDlg>();
}

TEST_F(GuildTest, ARefusalOnTheRaidsPageLeadsToTheNewsOfAnExpulsion) {
    OpenGuild();
    LeaveGuild();
    ExpectRefusal(Code::eNotFind);
    Press("btnRaid");
    Confirm(kTextMembersFailed);
    Press("UIGuildRaidDlg/btnClose");
    Confirm(kTextGuildGone);
}

TEST_F(GuildTest, AfterAnExpulsionDuringARaidTheNextGuildDoesNotOpenOnItsRaid) {
    LeaveGuild();
    // This is the state that a raid leaves behind. It leads to the guild by itself, so no tab is
    // pressed below, and it must not open the raid once another guild has been joined.
    Manager::Instance()->settingData->SetOpenStage(
        TableMgr::Instance()->stageTable->GetRecordList(eSTAGE_TYPE::guild_raid, 1)[0]);
    Enter();
    Press("UIGuildSelectDlg/list/#0/btnJoin");
    Confirm(kTextAskJoin);
    WaitFor<UIGuildMainDlg>();
    Settle();
    EXPECT_TRUE(Shown<UIGuildMainDlg>());
}

TEST_F(GuildTest, NoQuestionOfTheGuildsMarketOutlivesAnExpulsion) {
    OpenGuild();
    Press("UIGuildMainDlg/btnShop");
    Press("btnReset");
    See(kTextAskNewGoods);
    standIn().chat.Expel();
    Confirm(kTextGuildGone);
    Pass(0.5f);
    EXPECT_FALSE(Sees(kTextAskNewGoods));
}

TEST_F(GuildTest, FoundingNeedsGold) {
    LeaveGuild();
    // One gold short is enough for a refusal, and the client decides it alone, as no request
    // reaches the server.
    account().gold = EtcInt(kEtcGuildCreateGold) - 1;
    OpenGuild();
    Press("btnCreate");
    Type("inputName", "Owls");
    Press("UIGuildCreateDlg/btnCreate");
    See(kTextAskCharge);
    EXPECT_EQ(Handled(Id::eC2S_GuildCreate), 0);
}

TEST_F(GuildTest, AGuildIsFoundedUnderASoundNameAndDissolvedByItsOnlyMember) {
    LeaveGuild();
    OpenGuild();
    Press("btnCreate");
    // The first row names the type and the braced rows after it take it over. The first name has
    // three bytes but one character, so the length has to be counted in characters.
    for (auto [name, text] : {std::pair{"달", kTextTooShort},
                              {"Two words", kTextBadWords},
                              {"MyAdmin", kTextBadWords},
                              {"Lanterns", kTextNameTaken}}) {
        Type("inputName", name);
        Press("UIGuildCreateDlg/btnCreate");
        See(text);
        // The message marks the forbidden word, which the name refused for its space does not
        // have. The std::string is needed because comparing two char pointers would compare
        // addresses.
        EXPECT_EQ(Sees("[ADMIN]"), name == std::string("MyAdmin"));
        Press("btnOk");
    }
    Type("inputName", "Owls");
    Press("joinTypeSlot");
    Press("UIGuildCreateDlg/btnCreate");
    WaitFor<UIGuildMainDlg>();
    Settle();
    EXPECT_TRUE(CanPress("btnRaid") && CanPress("btnShop"));
    EXPECT_TRUE(account().OwnGuild()->confirms);
    ExpectInStep();

    Press("btnMember");
    Press("UIGuildMemberDlg/tab1");
    Press("btnGradeUp");
    Confirm(kTextAskAccept);
    Settle();
    EXPECT_FALSE(IsShown("btnOut")) << "the master is not alone any more";
    Press("UIGuildMemberDlg/tab0");
    Press("btnKickOut");
    Confirm(kTextAskKick);
    Settle();
    // This member joins without the client knowing. The press on btnOut has to find that the
    // master is not alone and show the new row, which the next kick uses.
    account().OwnGuild()->members.emplace_back(Other(0).csn);
    Press("btnOut");
    EXPECT_FALSE(Sees(kTextAskDissolve)) << "somebody has joined meanwhile";
    Press("btnKickOut");
    Confirm(kTextAskKick);
    Press("btnOut");
    Confirm(kTextAskDissolve);
    Confirm(kTextDissolved);
    EXPECT_FALSE(account().OwnGuild());
    Press("naviBar/tab5");
    WaitFor<UIGuildSelectDlg>();
}

TEST_F(GuildTest, TheMarketIsLockedBelowItsLevel) {
    ChangeTables([](TableMgr& tables) {
        for (auto [level, content] : {std::pair{1, GuildContentType::None}, {9, GuildContentType::Shop}})
            tables.guildContentTable->AddRecord(level)->OpenContent = content;
    });
    OpenGuild();
    See(kTextOpensAtGuildLevel);
    EXPECT_FALSE(CanPress("UIGuildMainDlg/btnShop"));
}

TEST_F(GuildTest, APlainMemberDecidesNothingAndCanLeave) {
    OpenMembersAs(Member::plain);
    EXPECT_EQ(Offers(), "||||");
    EXPECT_FALSE(IsShown("UIGuildMemberDlg/tab1"));
    Back();
    WaitFor<UIGuildMainDlg>();
    EXPECT_FALSE(IsShown("btnEditNotice") || IsShown("btnOption"));
    Pass(0.5f);
    Back();
    WaitForClosed<UIGuildMainDlg>();
    Pass(0.5f);
    EXPECT_FALSE(Shown<UIGuildMainDlg>()) << "it was on the way back twice";

    Press("naviBar/tab5");
    Press("btnMember");
    Press("btnOut");
    Confirm(kTextAskLeave);
    Confirm(kTextLeft);
    EXPECT_FALSE(account().OwnGuild() || SaveData_Guild::Instance()->isJoinGuild());
}

TEST_F(GuildTest, AManagerKicksPlainMembersAndAnswersApplicants) {
    guild().applicants = standIn().Now().cast.Applicants();
    OpenMembersAs(Member::manager);
    // The rows are the player, the master, the other manager and the plain member. A manager can
    // kick just the last of them.
    EXPECT_EQ(Offers(), "|||k|");
    Press("btnKickOut");
    Confirm(kTextAskKick);
    See("3/");

    Press("UIGuildMemberDlg/tab1");
    EXPECT_EQ(Offers(), "ku|ku|ku|");
    Press("btnGradeUp");
    Confirm(kTextAskAccept);
    Press("btnKickOut");
    Confirm(kTextAskRefuse);
    EXPECT_EQ(Offers(), "ku|");
    EXPECT_EQ(guild().members.size(), 4);

    SaveData_Guild& state = *SaveData_Guild::Instance();
    // This fills the client's list but not the guild itself. The client has to ask the server
    // again, find room and show the question.
    state.m_MemberList.resize(state.m_GuildInfo->getMaxCnt(), state.m_MemberList[0]);
    Press("btnGradeUp");
    See(kTextAskAccept);  // somebody has left since that list came
    Back();
    // Now the guild is full on the server too, so no acceptance is sent. The two handled requests
    // are the acceptance and the refusal from before.
    guild().members.resize(state.m_GuildInfo->getMaxCnt(), guild().members[0]);
    state.m_MemberList.resize(state.m_GuildInfo->getMaxCnt(), state.m_MemberList[0]);
    Press("btnGradeUp");
    See(kTextGuildFull);
    EXPECT_EQ(Handled(Id::eC2S_GuildJoinCheck), 2);
}

TEST_F(GuildTest, TheMasterChangesGradesAndCanLeaveOnlyAfterHandingOver) {
    OpenMembersAs(Member::master);
    // The player's own row comes first, without buttons. The managers can be demoted or made
    // master, and the plain member can be kicked or promoted.
    EXPECT_EQ(Offers(), "|dm|dm|ku|");
    EXPECT_FALSE(IsShown("btnOut"));
    Press("list/#3/btnGradeUp");
    Confirm(kTextAskPromote);
    Press("list/#1/btnGradeDown");
    Confirm(kTextAskDemote);
    EXPECT_EQ(Offers(), "|ku|dm|dm|");

    Press("list/#3/btnSetMaster");
    Confirm(kTextAskHandOver);
    Settle();
    EXPECT_EQ(Offers(), "||||");
    EXPECT_TRUE(IsShown("btnOut"));
    EXPECT_EQ(guild().members[2].grade, Member::master);
}

TEST_F(GuildTest, AManagerChangesTheNoticeAndTheWayToJoin) {
    guild().Find(account().csn)->grade = Member::manager;
    OpenGuild();
    Press("btnEditNotice");
    Type("inputNotice", "달");
    Press("btnEditNotice");
    Confirm(kTextTooShort);
    EXPECT_EQ(Typed("inputNotice"), guild().notice);

    Type("inputNotice", "Raid at nine");
    // The unsent draft has to survive the reload on the way back, although the guild still has the
    // old notice.
    Press("btnMember");
    Skip(61);  // the guild is asked for again on the way back
    Back();
    WaitFor<UIGuildMainDlg>();
    EXPECT_EQ(Typed("inputNotice"), "Raid at nine");
    Refuse(Id::eC2S_GuildUpdate);
    Press("btnEditNotice");
    Confirm(kTextNoticeFailed);
    Type("inputNotice", "Raid at nine\n");
    Confirm(kTextNoticeChanged);
    EXPECT_EQ(TextOf("textNotice"), "Raid at nine");

    Press("btnOption");
    Press("joinTypeSlot");
    Press("btnSave");
    Confirm(kTextJoinTypeChanged);
    EXPECT_EQ(guild().notice, "Raid at nine");
    EXPECT_TRUE(guild().confirms);
}

TEST_F(GuildTest, TheRaidRestsAtFiveOClock) {
    SetClock({2025, 6, 18, 4, 59});
    // The player has no score yet, so three of the four members have taken part.
    account().raidScore = 0;
    OpenGuild();
    Press("btnRaid");
    EXPECT_EQ(TextOf("textMemberCount"), Format(GetText(kTextTookPart), 3, 4));
    Press("UIGuildRaidDlg/btnClose");
    // The one who goes had a score, so both numbers fall by one, to 2 of 3.
    guild().members.erase(guild().members.begin() + 1);
    Press("btnRaid");
    EXPECT_EQ(TextOf("textMemberCount"), Format(GetText(kTextTookPart), 2, 3)) << "one has left";
    Press("btnMatching");
    // The ready dialog opened at 4:59, but the start is pressed at 5:00 and the server refuses it.
    // From then on btnMatching has to give the same message.
    Skip(60);
    ExpectRefusal(Code::eTimeEnd);
    Press("BtnStart");
    Confirm(kTextCounting);
    Press("UIStageReadyDlg_Renew/btnClose");
    Press("btnMatching");
    See(kTextCounting);
}

TEST_F(GuildTest, ADayWithoutARaidSaysSoAndShowsNoOldScores) {
    ChangeTables([](TableMgr& tables) {
        // The reference has to reach the table's own list, as erasing from a copy would change
        // nothing. GetRecordList() hands it out as const, hence the cast. Day 3 is Wednesday.
        const auto& raids = tables.stageTable->GetRecordList(eSTAGE_TYPE::guild_raid, 1);
        std::erase_if(const_cast<std::vector<const StageRecord*>&>(raids),
                      [](const StageRecord* raid) { return raid->GetModValue(eStageMod::day) == 3; });
    });
    SetClock({2025, 6, 18, 5, 59});  // Wednesday begins in a minute.
    OpenGuild();
    Press("btnRaid");
    // These rows still belong to Tuesday. They have to go at 6:00, when the raid's day turns,
    // because Wednesday has no raid to show scores for.
    EXPECT_EQ(Count("UIGuildRaidSlot"), 4);
    Press("UIGuildRaidDlg/btnClose");
    Skip(60);
    Press("btnRaid");
    See(kTextNoRaid);
    EXPECT_EQ(Count("UIGuildRaidSlot"), 0);
    EXPECT_FALSE(CanPress("btnMatching") || CanPress("btnDeck"));
    Picture("no raid");
}

TEST_F(GuildTest, WhateverOthersCallThemselvesStaysInItsPlace) {
    LeaveGuild();
    MakeOthersRogues();
    OpenGuild();
    ExpectRoguesFit("UIGuildSelectDlg");
    Press("UIGuildSelectDlg/list/#0/btnJoin");
    ExpectRoguesFit("UIMsgBoxDlg");
    Press("btnOk");
    ExpectRoguesFit("UIGuildMainDlg");
    for (auto [button, page] : {std::pair{"btnMember", "UIGuildMemberDlg"},
                                {"btnRank", "UIGuildRankDlg"},
                                {"btnRaid", "UIGuildRaidDlg"}}) {
        Press(button);
        ExpectRoguesFit(page);
        Press(Format("{0}/btnClose", page));
    }
}

TEST_F(ChatTest, EnterSendsALineAndKeepsTheFieldForTheNext) {
    OpenChat();
    Type("inputChat", "one\n");
    // The text is pushed without selecting the field again, so it arrives only if Enter has left
    // the field active.
    Input::PushText("two\n");
    WaitUntil("both lines", [&] { return Count("sideMine") == 2; });
}

TEST_F(ChatTest, LinesAreFilteredAndShownOnlyWhenTheyComeBack) {
    OpenChat();
    Write("oh shit");
    See("oh ****");
    EXPECT_EQ(Count("sideMine"), 1);

    Press("btnMacroIcon");
    Press("macroIcon/#1");
    EXPECT_EQ(Typed("inputChat"), "/laugh");
    Press("btnSend");
    WaitUntil("the emoticon", [] { return IsShown("emoticonMine"); });

    standIn().chat.Drop();
    Write("not lost");
    See("not lost");
    Press("btnMacroText");
    Press("macroText/#0");
    Press("btnSend");
    WaitUntil("a line after the reconnection", [] { return Count("sideMine") == 4; });
}

TEST_F(ChatTest, EmptyLinesCountTowardsTheBanWhichEmptiesTheInput) {
    OpenChat();
    // Lines a full interval apart do not count. If these eight did, the quick ones after them
    // would pass the limit, and the check that there is no ban yet would fail.
    for (int i = 0; i < 8; ++i) {
        Press("btnSend");
        Pass(EtcFloat(kEtcChatFastSeconds));
    }
    for (int i = 0; i < EtcInt(kEtcChatFastLines); ++i) {
        Press("btnSend");
        Pass(EtcFloat(kEtcChatFastSeconds) / 2);
    }
    EXPECT_FALSE(UIChatDlg::IsBanned());
    Write("one more");
    Confirm(kTextTooFast);
    EXPECT_EQ(Typed("inputChat"), "");
    Press("btnMacroText");
    EXPECT_FALSE(IsShown("macroText"));
    EXPECT_TRUE(SaveData_Chat::Instance()->dataList.empty());
}

TEST_F(ChatTest, TenLinesAreKeptAndAReaderOfOldOnesIsToldOfANewOne) {
    OpenChat();
    for (int i = 0; i < 11; ++i) Hear(std::to_string(i));
    Press("attachChannel/#0");
    EXPECT_EQ(Count("UIChatSlot"), 10);
    EXPECT_EQ(Line(0), "1");
    EXPECT_FALSE(IsShown("btnNewChat"));

    // Position 1 is the top of the list, so the reader is away from the newest line and gets a
    // notice instead of being moved.
    FindAll("publicList")[0]->Get<ScrollView>()->SetVerticalPosition(1);
    Hear("/cry");
    EXPECT_EQ(TextOf("textNewChat"), GetText(kTextEmoticon));
    Hear(Repeat("달", 30));
    // Lengths are in characters and not in bytes. The notice keeps 19 and adds dots, while the row
    // breaks after 20 and shows all 30.
    EXPECT_EQ(TextOf("textNewChat"), Repeat("달", 19) + "...");
    EXPECT_EQ(Line(9), Repeat("달", 20) + "\n" + Repeat("달", 10));
    Press("btnNewChat");
    EXPECT_FALSE(IsShown("btnNewChat"));
}

TEST_F(ChatTest, WhateverOthersWriteStaysInItsRow) {
    OpenChat();
    standin::Player rogue = Other(0);
    // The name carries markup, a line break and a byte that is not valid in UTF-8. It has to show
    // the markup as plain text, a space for the break and a replacement character for the byte.
    rogue.name = Repeat("<color=bad>W\n\xff", 200);
    rogue.tamer = 200;
    standIn().chat.Say(rogue, Repeat("\n\xe4\xb8國國", 3000));
    Settle();
    Picture("a rogue's line");
    EXPECT_TRUE(TextOf("nameOther").starts_with("<color=bad>W \uFFFD"));
    const Area view = FindAll("publicList")[0]->GetRect()->WorldBounds();
    const Area bubble = FindAll("bubbleOther")[0]->GetRect()->WorldBounds();
    EXPECT_LT(bubble.Right(), view.Right());
    EXPECT_GT(bubble.y, view.y);
    for (const char* text : {"nameOther", "textOther"}) {
        SceneObject& shown = *FindAll(text)[0];
        EXPECT_LE(shown.Get<Text>()->ShownArea().width, shown.GetRect()->Width()) << text;
        EXPECT_LE(shown.Get<Text>()->ShownArea().height, shown.GetRect()->Height()) << text;
    }
}

TEST_F(ChatTest, TheGuildsChannelShowsItsHistoryUntilThePlayerIsExpelled) {
    OpenChat();
    Hear("first", true);
    Hear("second", true);
    // The public channel is open, so the guild's lines are kept without being shown until the
    // guild's channel is chosen.
    EXPECT_EQ(Count("UIChatSlot"), 0);
    Press("attachChannel/#1");
    See("second");
    EXPECT_EQ(TextOf("guildList/#0/textOther"), "first");

    standIn().chat.Expel();
    Confirm(kTextGuildGone);
    EXPECT_FALSE(Shown<UIChatDlg>());
    Press("btnChat");
    EXPECT_EQ(Count("UIChatChannerSlot"), 1);
    ExpectInStep();
}

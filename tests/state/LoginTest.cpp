/*
 * Checks that the answers to a login end up in the SaveData singletons. One test turns the
 * serialized messages of SampleAccount into answers, hands them to ApplyCharacterInfo and reads
 * one or more values back from each part of the state. The other hands over answers built without
 * any field.
 */
#include "SampleAccount.h"
#include "StateFixture.h"
#include "net/requests/CharacterInfo.h"
#include "state/account/SaveData_Attendance.h"
#include "state/account/SaveData_Post.h"
#include "state/account/SaveData_Quest.h"
#include "state/account/SaveData_User.h"
#include "state/account/SaveData_Wealth.h"
#include "state/creature/SaveData_Entity.h"
#include "state/creature/SaveData_Tamer.h"
#include "state/item/SaveData_Inven.h"
#include "state/social/SaveData_Cragmere.h"
#include "state/social/SaveData_Pvp.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/base/EtcTable.h"
#include "tables/base/TableEnums.h"

using namespace nsProtocol_HTTP;

class LoginTest : public StateFixture {};

TEST_F(LoginTest, TheFourAnswersFillTheWholeAccount) {
    const SampleAccount account(3, 4);
    // The sizes checked below are those of a single login. Lists that were added to instead of
    // replaced would show here, for instance as four quests instead of two.
    for (int login = 0; login < 2; ++login) {  // the second replaces the first
        ApplyCharacterInfo(*Message<S2C_CharacterInfo>(account.info));
        ApplyCharacterInfo(*Message<S2C_CharacterInfo_2>(account.info2));
        ApplyCharacterInfo(*Message<S2C_CharacterInfo_3>(account.info3));
        ApplyCharacterInfo(*Message<S2C_CharacterInfo_4>(account.info4));
    }
    EXPECT_EQ(Unix(Server::Instance()->getNowTime()), 1709600000);
    EXPECT_EQ(Server::Instance()->userCSN, 77);
    EXPECT_EQ(SaveData_User::Instance()->nickName, "Ada");
    EXPECT_EQ(SaveData_Tamer::Instance()->GetSelectTamerData()->GetItemSlot(0), 100);
    const SaveData_Wealth& wealth = *SaveData_Wealth::Instance();
    EXPECT_EQ(std::tie(wealth.gold, wealth.cash, wealth.point, wealth.zibsoul, wealth.heart, wealth.mileage),
              std::tuple(1000, 50, 5, 7, 30, 60));
    EXPECT_EQ(SaveData_Stage::Instance()->GetPlayCnt(eSTAGE_TYPE::pvp), 2);
    EXPECT_EQ(SaveData_Stage::Instance()->GetPlayCnt(eSTAGE_TYPE::event_Pvp), 1);
    EXPECT_EQ(SaveData_Quest::Instance()->dataList.size(), 2u);
    // One entry each from the boards, events and stamps of the first answer.
    EXPECT_EQ(SaveData_Attendance::Instance()->dataList.size(), 3u);
    // The inventory and creature counts are the two arguments given to SampleAccount, 4 items and
    // 3 creatures.
    EXPECT_EQ(SaveData_Inven::Instance()->dataList.size(), 4u);
    EXPECT_EQ(SaveData_Entity::Instance()->dataList.size(), 3u);
    EXPECT_EQ(SaveData_Post::Instance()->dataList.size(), 1u);
    SaveData_Pvp& ladders = *SaveData_Pvp::Instance();
    EXPECT_TRUE(ladders.GetDataInfo(ePVP_TYPE::pvp).IsRecive);
    EXPECT_FALSE(ladders.GetDataInfo(ePVP_TYPE::event_pvp).IsRecive);
    EXPECT_EQ(ladders.GetPoint(ePVP_TYPE::event_pvp), 1200);
    EXPECT_EQ(SaveData_Cragmere::Instance()->getZibSoul(), 40);
}

TEST_F(LoginTest, AnswersMayLackTheirRecords) {
    // The points of the event ladder fall back on this record when the fourth answer brings no
    // event record, hence the 1000 expected below.
    Record(Tables()->etcTable, 10024).etcData = 1000;
    // A FlatBuffers table or vector that was not written reads as null, so ApplyCharacterInfo has
    // to cope with null for the lists and nested records.
    ApplyCharacterInfo(*Answer<S2C_CharacterInfo>([](Builder& b) { return CreateS2C_CharacterInfo(b); }));
    ApplyCharacterInfo(*Answer<S2C_CharacterInfo_3>([](Builder& b) { return CreateS2C_CharacterInfo_3(b); }));
    ApplyCharacterInfo(*Answer<S2C_CharacterInfo_4>([](Builder& b) { return CreateS2C_CharacterInfo_4(b); }));
    EXPECT_EQ(SaveData_Pvp::Instance()->GetPoint(ePVP_TYPE::event_pvp), 1000);
    EXPECT_EQ(SaveData_Cragmere::Instance()->m_battleReward, nullptr);
}

/*
 * Checks how the state is written to files on the device and read back. Changes are made on the
 * SaveData singletons, Wait lets time pass so that pending notices and writes happen, and the
 * files are then read or replaced directly. Server::LoadFile brings the files back into the
 * singletons, while InitSaveData and ClearFileSaveData empty the state to different degrees.
 * Looking at a file right after a change, without a Wait, would be too early.
 */
#include <filesystem>

#include "StateFixture.h"
#include "core/files/StringEasyFileSave.h"
#include "state/account/SaveData_User.h"
#include "state/creature/SaveData_Entity.h"
#include "state/device/SaveData_Deck.h"
#include "state/device/SaveData_Local.h"
#include "state/device/SaveData_Option.h"
#include "state/social/CragmereRecords.h"
#include "tables/base/TableEnums.h"

class SaveDataTest : public StateFixture {
protected:
    /// What the device keeps under that name; "" without a file.
    std::string File(const std::string& name) { return files.Load(files.GetPath(name)).value_or(""); }
    // Goes past the singletons: they learn of the text at the next LoadFile.
    void Put(const std::string& name, const std::string& text) { files.Save(files.GetPath(name), text); }
    StringEasyFileSave files;
};

TEST_F(SaveDataTest, ManyChangesInAFrameAreToldAndWrittenOnce) {
    SaveData_Option& option = *SaveData_Option::Instance();
    Watcher watcher(&option);
    // Time alone writes nothing, as long as nothing has changed.
    Wait(1);
    EXPECT_EQ(File("option"), "");
    option.SoundInit();
    option.SetLanguage(eLANGUAGE::hongkong);
    Wait(1);
    EXPECT_EQ(File("option"),
              R"({"bgmVolume":1.0,"fxVolume":1.0,"isBgmMute":false,"isFxMute":false,"quality":1,)"
              R"("isEnablePush":true,"isEnablePush_Ad":true,"isEnablePush_AdNight":true,"isAuto":false,)"
              R"("gameSpd":1,"isGameSpd":false,"language":2})");
    // With the file gone, a second write in the next second would bring it back and be noticed.
    // Both changes thus led to one write and one notice.
    std::filesystem::remove(files.GetPath("option"));
    Wait(1);
    EXPECT_EQ(watcher.count, 1);
    EXPECT_EQ(File("option"), "");
}

TEST_F(SaveDataTest, AFailedWriteIsTriedAgainAfterAPause) {
    // A directory that is not empty stands where the file should go, so the write has to fail.
    std::filesystem::create_directories(files.GetPath("option") + "/in the way");
    SaveData_Option::Instance()->SoundInit();
    Wait(0.1f);
    EXPECT_TRUE(log.Has("save error : option"));
    std::filesystem::remove_all(files.GetPath("option"));
    // The way is free again, but the next try waits for its pause. It is still missing after 0.1
    // seconds and has come once 10 more have passed.
    Wait(0.1f);
    EXPECT_EQ(File("option"), "");
    Wait(10);
    EXPECT_NE(File("option"), "");
}

TEST_F(SaveDataTest, WhatAFileLacksKeepsItsDefaultAndNonsenseIsMended) {
    // The unknown key is passed over, the absent ones keep their defaults, and a speed of 9 is
    // brought down to 2.
    Put("option", R"({"unknown":7,"isAuto":true,"gameSpd":9})");
    // The text breaks off inside a value, so it cannot be parsed and isAgree_1 stays false.
    Put("local", R"({"isAgree_1":tru)");
    Server::Instance()->LoadFile();
    const SaveData_Option& option = *SaveData_Option::Instance();
    EXPECT_TRUE(option.isAuto);
    EXPECT_TRUE(option.isEnablePush_AdNight);
    EXPECT_EQ(option.bgmVolume, 1);
    EXPECT_EQ(option.gameSpd, 2);
    EXPECT_TRUE(log.Has("load error : local"));
    EXPECT_FALSE(SaveData_Local::Instance()->isAgree_1);
}

TEST_F(SaveDataTest, ADeckFileWithAHoleInAListIsRefused) {
    // The first hole is a null among the groups. The second is a number where the innermost list
    // needs a deck.
    for (const char* text : {R"({"deckList":[null]})", R"({"deckList":[{"dataList":[{"dataList":[3]}]}]})"}) {
        Put("deck", text);
        // Without this the error of the first text would satisfy the check for the second.
        log.Clear();
        Server::Instance()->LoadFile();
        EXPECT_TRUE(log.Has("load error : deck"));
        // A refused file must still leave a usable group for the callers.
        EXPECT_TRUE(SaveData_Deck::Instance()->GetSelectDeckGroup(eSTAGE_TYPE::easy));
    }
}

TEST_F(SaveDataTest, SerialsComeBackFromTheDeviceToTheLastDigit) {
    constexpr int64_t kSerial = 9007199254740993;  // one more than a double can tell apart
    SaveData_Deck& decks = *SaveData_Deck::Instance();
    // As a double this serial would come back as 9007199254740992 and no longer match.
    decks.GetSelectDeckGroup(eSTAGE_TYPE::defence)->GetDeckData(5)->entitySlot = kSerial;
    decks.SetTypicalEntitiy(100);
    const auto map = std::make_shared<CragmereMapInfo>(3);
    map->m_CSN = kSerial;
    map->m_ZsnList = {kSerial, 1};
    SaveData_Local::Instance()->SetCragmereInfo({map});
    Wait(1);
    Server::Instance()->LoadFile();
    const auto deck = decks.GetSelectDeckGroup(eSTAGE_TYPE::defence);
    EXPECT_EQ(deck->GetDeckData_EntitySlot(kSerial)->slot, 5);
    ASSERT_EQ(SaveData_Local::Instance()->cragmereInfos.size(), 1u);
    EXPECT_EQ(SaveData_Local::Instance()->cragmereInfos[0]->m_CSN, kSerial);
    EXPECT_EQ(SaveData_Local::Instance()->cragmereInfos[0]->m_ZsnList, map->m_ZsnList);
}

TEST_F(SaveDataTest, ANewSessionEmptiesAllButWhatTheDeviceKeeps) {
    SaveData_User* user = SaveData_User::Instance();
    user->SetNickName("Ada");
    SaveData_Local::Instance()->loginKind = eLOGIN_KIND::guest;
    Watcher watcher(user);
    // The singletons are emptied in place, so pointers to them stay good, but their watchers are
    // dropped: the change to Bea below is not told.
    Server::Instance()->InitSaveData();
    EXPECT_EQ(SaveData_User::Instance(), user);
    EXPECT_EQ(user->nickName, "");
    user->SetNickName("Bea");
    Wait(1);
    EXPECT_EQ(watcher.count, 0);
    EXPECT_EQ(SaveData_Local::Instance()->loginKind, eLOGIN_KIND::guest);
}

TEST_F(SaveDataTest, AWithdrawnAccountLeavesNothingOnTheDevice) {
    SaveData_Local::Instance()->loginKind = eLOGIN_KIND::google;
    // Unlike a new session, this also resets what the device keeps, such as the login kind. The
    // files are not removed but written again with default or empty contents.
    Server::Instance()->ClearFileSaveData();
    Wait(1);
    EXPECT_NE(File("option"), "");
    EXPECT_EQ(File("local"),
              R"({"patchVersion":0,"isAgree_1":false,"loginKind":0,"cragmereInfos":[],"rewardList":[]})");
    EXPECT_EQ(File("deck"), R"({"deckList":[],"typicalIdx":0})");
}

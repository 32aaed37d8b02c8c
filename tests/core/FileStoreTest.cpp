/*
 * Saves and loads real files in a temporary folder to check the stores and the helpers of
 * FileUtil. The plain store keeps readable text, the closed one hides it, and both work on the
 * same kind of path, so a test can write with one and read with the other. FileUtil adds records
 * as JSON, with or without a key, and typed class files. Failures come back as empty results or
 * false, and the captured log shows which of them are also reported.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "base/BuildSettings.h"
#include "core/files/FileUtil.h"
#include "core/files/StringEasyFileSave.h"
#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/data/Files.h"

namespace {
// Fields names each member once, and both saving and loading go through it.
struct Version : Record {
    int32_t version = 1;
    std::string name;
    void Fields(Archive& a) override { a("version", version)("name", name); }
};

class FileStoreTest : public testing::Test {
protected:
    // The process number keeps test processes that run at the same time out of each other's
    // folder.
    FileStoreTest() : folder(std::filesystem::temp_directory_path() / ("store-" + std::to_string(getpid()))) {
        std::filesystem::create_directories(folder);
        AppOptions options;
        // GetPath builds its paths under this folder, so it must be set before the App is made.
        options.persistent = folder;
        app = std::make_unique<App>(options);
    }
    ~FileStoreTest() override { std::filesystem::remove_all(folder); }

    std::string folder;
    std::unique_ptr<App> app;
    StringFileSave plain;
    StringEasyFileSave closed;
    Log::Capture log;
};
}  // namespace

TEST_F(FileStoreTest, TheLastSavedTextComesBack) {
    for (StringFileSave* store : std::initializer_list<StringFileSave*>{&plain, &closed}) {
        std::string path = store->GetPath("option");
        EXPECT_EQ(path, folder + "/option.bytes");
        EXPECT_TRUE(store->Save(path, "the first, longer text"));
        // Shorter than the text before it, so remains of the first save would show up at the end.
        EXPECT_TRUE(store->Save(path, "{\"사과\":1}\n"));
        EXPECT_EQ(store->Load(path), "{\"사과\":1}\n");
        EXPECT_FALSE(store->Save(path, std::nullopt));
        EXPECT_TRUE(log.Has("null == object : " + path));
        // A refused save leaves the earlier content in place.
        EXPECT_EQ(store->Load(path), "{\"사과\":1}\n");
        // Both stores use the same path, so the message of the first would satisfy the check for
        // the second.
        log.Clear();
    }
}

TEST_F(FileStoreTest, MissingFilesAreNewsForThePlainStoreOnly) {
    std::string path = plain.GetPath("none");
    // The silent store goes first, while the log is still empty.
    EXPECT_EQ(closed.Load(path), std::nullopt);
    EXPECT_EQ(log.Lines().size(), 0u);
    EXPECT_EQ(plain.Load(path), std::nullopt);
    EXPECT_TRUE(log.Has("LoadClass() [file no exists] path : " + path));
}

TEST_F(FileStoreTest, AForeignTextIsNoDeviceFile) {
    std::string path = plain.GetPath("local");
    plain.Save(path, "{}");
    EXPECT_EQ(closed.Load(path), std::nullopt);
    ASSERT_EQ(log.Lines().size(), 1u);
    EXPECT_TRUE(log.Lines()[0].starts_with("[ load failed : ")) << log.Lines()[0];
    EXPECT_TRUE(log.Lines()[0].ends_with(" : " + path)) << log.Lines()[0];
}

TEST_F(FileStoreTest, ASaveThatFailsSaysSo) {
    std::string path = closed.GetPath("no/such/folder");
    EXPECT_FALSE(closed.Save(path, "text"));
    EXPECT_FALSE(plain.Save(path, "text"));
    // Two saves failed but one line was written: the closed store reports the failure, the plain
    // one just returns false.
    ASSERT_EQ(log.Lines().size(), 1u);
    EXPECT_EQ(log.Lines()[0], path + "[ save failed : No such file or directory");
}

TEST_F(FileStoreTest, DeviceFilesShowNeitherTheirTextNorTheirPassword) {
    std::string path = closed.GetPath("deck");
    closed.Save(path, "a text that nobody may read");
    // Reads the raw bytes past the store, as they lie on the disk.
    std::string bytes = *Files::Read(path);
    EXPECT_EQ(bytes.find("nobody"), std::string::npos);
    EXPECT_EQ(bytes.find(BuildSettings::DeviceFilePassword()), std::string::npos);
}

TEST_F(FileStoreTest, RecordsAreKeptAsOneLineInTheClearOrUnderAKey) {
    Version version;
    version.version = 12;
    // The line break must be escaped in the file, or the record would take two lines.
    version.name = "spring\n";
    std::string path = FileUtil::GetFilePath("version", "json");
    EXPECT_TRUE(FileUtil::SaveJson(version, path));
    EXPECT_EQ(*Files::Read(path), "{\"version\":12,\"name\":\"spring\\n\"}\n");
    EXPECT_EQ(FileUtil::LoadJson<Version>(path)->version, 12);
    EXPECT_EQ(FileUtil::LoadJson<Version>(path, "acorn-42"), nullptr) << "it is in the clear";
    EXPECT_TRUE(FileUtil::SaveJson(version, path, "acorn-42"));
    EXPECT_EQ(FileUtil::LoadJson<Version>(path, "acorn-42")->name, "spring\n");
    // Needed because the next check looks at the first line of the log.
    log.Clear();
    EXPECT_EQ(FileUtil::LoadJson<Version>(path), nullptr);
    EXPECT_EQ(log.Lines()[0], "LoadClass() path : " + path + " exception : not JSON at line 1, column 1");
    EXPECT_EQ(FileUtil::LoadJson<Version>(path + "x"), nullptr);
    EXPECT_TRUE(log.Has("LoadJson() [file no exists] path : " + path + "x"));
}

TEST_F(FileStoreTest, ClassFilesHoldWhatTheyAreAskedFor) {
    std::string path = FileUtil::GetFilePath("words", "bytes"), error;
    EXPECT_TRUE(FileUtil::SaveClass(path, std::vector<std::string>{"A", "B"}));
    EXPECT_EQ(FileUtil::LoadClass<std::vector<std::string>>(path)->size(), 2u);
    // The file holds a list, so asking for a string gives null and puts the reason into error.
    EXPECT_EQ(FileUtil::LoadClass<std::string>(path, &error), nullptr);
    EXPECT_EQ(error, "no text");
}

TEST_F(FileStoreTest, ASaveRemovesWhatKilledSavesLeftBehind) {
    const std::string path = plain.GetPath("option");
    // Temporary files are named after the target and the number of the process that writes them.
    // The parent process is surely alive during the test, so its file must survive; the other
    // number stands for a process that is gone.
    const std::string killed = path + ".2000000000.new",
                      running = path + "." + std::to_string(getppid()) + ".new";
    for (const std::string& file : {killed, running}) Files::Write(file, "half");
    EXPECT_TRUE(plain.Save(path, "whole"));
    EXPECT_FALSE(Files::Exists(killed));
    EXPECT_TRUE(Files::Exists(running));
}

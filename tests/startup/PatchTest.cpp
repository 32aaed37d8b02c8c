/*
 * Drives the patcher's check and download against a fake server held in memory. Offer puts a
 * bundle into the served files and lists it in the manifest; Check encodes that manifest and lets
 * the patcher read it, so a later change of the manifest needs another Check. Download then
 * fetches what is lacking, and the tests compare the transfers, the log and the asset "Note" with
 * what they expect. Restart replaces the patcher while the files on the device stay.
 */
#include "startup/patch/Patch.h"

#include "../GameFixture.h"
#include "core/TimeUtil.h"
#include "core/Util.h"
#include "core/rules/Define.h"
#include "engine/data/Files.h"
#include "engine/net/FakeHttp.h"
#include "engine/res/Bundle.h"
#include "startup/patch/BundleCache.h"

/// A patch server with the files that the test puts there.
class PatchTest : public GameFixture {
protected:
    PatchTest() : GameFixture({.http = std::make_shared<FakeHttp>()}) {
        http.answer = [this](const FakeHttp::Request& request) {
            std::string name = request.url.substr(Define::GetPatchUrl().size());
            // Only requests with a target file are recorded, and before the lookup, so that a
            // bundle answered with 404 is listed as well.
            if (!request.file.empty()) downloads.push_back(name);
            if (!served.contains(name)) return HttpAnswer{.failed = true, .status = 404, .error = "404"};
            return HttpAnswer{.body = served[name]};
        };
    }

    /// Offers a bundle in which the asset "Note" has this text. Without a size, the manifest tells the right
    /// one.
    PatchFile& Offer(const std::string& name, const std::string& note, int32_t size = 0) {
        served[name] = Bundle::Write({{"Note.txt", note}});
        // Only 0 is replaced by the real size; a negative size goes into the manifest as it is.
        if (size == 0) size = static_cast<int32_t>(served[name].size());
        // The hash follows the text and not the served bytes. A new note thus makes a changed
        // entry, while a test can swap the bytes on the server and leave the entry alone.
        auto file = std::make_shared<PatchFile>(name, size, "hash of " + note);
        file->nameList = {"NOTE"};
        manifest.SetFile(file);
        return *file;
    }
    bool Check(const std::string& text) {
        served["version.bytes"] = text;
        return Outcome([&](Patch::Complete done) { patch->CheckPatch(done); });
    }
    bool Check() { return Check(manifest.Encode()); }
    bool Download() {
        downloads.clear();
        return Outcome([&](Patch::Complete done) { patch->DownPatch(done, {}); });
    }
    /// What the next start of the application has: the files, and nothing in memory.
    void Restart() { patch = SceneObject::Create("patch")->Add<Patch>(); }
    static std::string Note() {
        auto note = Resources::Load<FileAsset>("note");
        return note ? note->bytes : "none";
    }

    using Names = std::vector<std::string>;
    Log::Capture log;
    // The base class is constructed first and gets a FakeHttp, so the cast holds when this member
    // is initialized.
    FakeHttp& http = static_cast<FakeHttp&>(App::Http());
    Patch* patch = Patch::Instance();
    PatchVersion manifest;
    std::map<std::string, std::string> served;
    Names downloads;

private:
    // The callback has to come during Wait. If it does not, value() throws and the test fails,
    // instead of taking silence for a false result.
    bool Outcome(const std::function<void(Patch::Complete)>& start) {
        std::optional<bool> outcome;
        start([&](bool isSucc) { outcome = isSucc; });
        Wait(0.25f);
        return outcome.value();
    }
};

TEST_F(PatchTest, OnlyWhatChangedIsCountedAndTransferred) {
    const int32_t both = Offer("a", "first").fileSize + Offer("b", "second").fileSize;
    ASSERT_TRUE(Check());
    // The count is in bytes, whatever the method's name says: it equals the sum of the two file
    // sizes.
    EXPECT_EQ(patch->GetPatchMegaByte(), both);
    ASSERT_TRUE(Download());
    EXPECT_EQ(downloads, (Names{"a", "b"}));
    EXPECT_EQ(Note(), "first") << "the bundle that was loaded first wins";
    EXPECT_FALSE(Resources::Exists("Note", ".border"));
    EXPECT_TRUE(log.Lines().empty()) << "not everything has a border";

    Restart();
    // The server has no "B", so the download would fail if a name that differs only in case were
    // taken for another bundle.
    manifest.fileList[1]->fileName = "B";
    ASSERT_TRUE(Check() && Download());
    EXPECT_EQ(patch->GetPatchMegaByte(), 0);
    EXPECT_EQ(downloads, Names{});

    auto shown = Resources::Load<FileAsset>("Note");
    // The path is taken while the manifest still holds the old entry; the Offer below replaces it.
    std::string oldFile = BundleCache::FileOf(*manifest.fileList[0]);
    const int32_t changed = Offer("a", "FIRST").fileSize;
    ASSERT_TRUE(Check() && Download());
    EXPECT_EQ(patch->GetPatchMegaByte(), changed);
    EXPECT_EQ(downloads, Names{"a"});
    EXPECT_EQ(Note(), "FIRST");
    // An asset that is already loaded keeps its text; only a new Load sees the new bundle.
    EXPECT_EQ(shown->bytes, "first");
    EXPECT_FALSE(Files::Exists(oldFile));
}

TEST_F(PatchTest, ABundleThatWasDroppedMeanwhileCountsWhenItComesBack) {
    const PatchFile event = Offer("event", "today");
    ASSERT_TRUE(Check() && Download());
    // An empty manifest drops the bundle, so the full size is due again once the entry is back.
    const auto listed = std::exchange(manifest.fileList, {});
    ASSERT_TRUE(Check() && Download());
    manifest.fileList = listed;
    ASSERT_TRUE(Check());
    EXPECT_EQ(patch->GetPatchMegaByte(), event.fileSize);
}

TEST_F(PatchTest, WithoutAnyAnswerTheOtherBundlesAreNotTried) {
    for (const char* name : {"a", "b", "c", "d"}) Offer(name, name);
    ASSERT_TRUE(Check());
    const auto serve = http.answer;
    http.answer = [&](const FakeHttp::Request& request) {
        const auto answer = serve(request);
        // The request is recorded by serve before the comparison: "a" makes the size 1 and is
        // answered, "b" makes it 2 and times out. The missing status tells a timeout from a 404,
        // after which the other bundles are still tried.
        return downloads.size() < 2 ? answer : HttpAnswer{.failed = true, .error = "timeout"};
    };
    EXPECT_FALSE(Download());
    EXPECT_EQ(downloads, (Names{"a", "b"}));
    http.answer = serve;
    EXPECT_TRUE(Download());
    EXPECT_EQ(downloads, (Names{"b", "c", "d"})) << "what has come is kept";
}

TEST_F(PatchTest, ABundleOfAnotherSizeServesOnlyThisRun) {
    const int32_t size = Offer("a", "the new story").fileSize;
    // The entry keeps the size of a bundle with 13 characters of text, while the server hands out
    // one with 16.
    const std::string latest = std::exchange(served["a"], Bundle::Write({{"Note.txt", "the story so far"}}));
    ASSERT_TRUE(Check() && Download());
    EXPECT_EQ(Note(), "the story so far");
    ASSERT_TRUE(Check() && Download()) << "as on each return to the title";
    EXPECT_EQ(patch->GetPatchMegaByte(), 0);
    EXPECT_EQ(downloads, Names{});

    served["a"] = latest;
    // The first restart does not accept the cached bundle of the wrong size and fetches the right
    // one; the second finds that one in place.
    for (const bool isKept : {false, true}) {
        Restart();
        ASSERT_TRUE(Check() && Download());
        EXPECT_EQ(patch->GetPatchMegaByte(), isKept ? 0 : size);
        EXPECT_EQ(downloads, isKept ? Names{} : Names{"a"});
        EXPECT_EQ(Note(), "the new story");
    }
}

TEST_F(PatchTest, ABundleMayBeSomewhatLongerThanAnnounced) {
    constexpr int64_t kMegabyte = 1 << 20;
    Offer("a", "1", 1536);
    Offer("b", "2", -1);
    ASSERT_TRUE(Check() && Download());
    // Request 0 was the manifest. A known size gets 16 MiB of slack, here 1536 + 16777216 bytes,
    // and a negative one falls back to a limit of 2048 MiB.
    EXPECT_EQ(http.requests.at(1).longest, 1536 + 16 * kMegabyte);
    EXPECT_EQ(http.requests.at(2).longest, 2048 * kMegabyte);
}

TEST_F(PatchTest, ABundleThatFailsIsNotInstalledAndTheOthersAre) {
    // The sizes 1, 20, 300 and 4000 each fill a digit of their own, so the 4321 at the end says
    // that exactly these four are still due, while "good.1..2" and "mute" count as installed
    // despite their complaints.
    Offer("lost & found/50%25#1", "1", 1);
    Offer("broken", "2", 20);
    Offer("../above", "3", 300);
    Offer("/root", "4", 4000);
    Offer("good.1..2", "5").nameList.push_back("Nota");
    Offer("mute", "6").nameList.clear();
    served["broken"].back() ^= 1;
    ASSERT_TRUE(Check());
    EXPECT_FALSE(Download());
    // Spaces, percent signs and hashes are escaped in the address. The server looks up the escaped
    // name, which it does not have, hence the 404. The two names that lead out of the folder are
    // refused before any request.
    EXPECT_EQ(downloads, (Names{"lost%20&%20found/50%25%231", "broken", "good.1..2", "mute"}));
    EXPECT_EQ(log.Lines(),
              (Names{"lost & found/50%25#1 : 404", "broken : a broken bundle",
                     "not a bundle's name : ../above", "not a bundle's name : /root",
                     "good.1..2 : it has no Nota", "mute : the manifest names none of its assets"}));
    EXPECT_EQ(Note(), "5");

    Restart();
    ASSERT_TRUE(Check());
    EXPECT_EQ(patch->GetPatchMegaByte(), 4321);
}

TEST_F(PatchTest, ADamagedCacheIsFetchedAgain) {
    Files::Write(App::PersistentFolder() + "/PatchVersion.bytes", "{broken");
    std::string file = BundleCache::FileOf(Offer("a", "first"));
    ASSERT_TRUE(Check() && Download());
    // No Check comes in between, so Download itself has to notice that the file no longer fits.
    Files::Write(file, "damaged");
    ASSERT_TRUE(Download());
    EXPECT_EQ(downloads, Names{"a"});
    EXPECT_EQ(Note(), "first");
}

TEST_F(PatchTest, SizesAddUpBeyond32BitsWithoutNegativeAndNullEntries) {
    Offer("a", "1", INT32_MAX);
    Offer("b", "2", INT32_MAX);
    Offer("c", "3", -5);
    manifest.fileList.insert(manifest.fileList.begin(), nullptr);
    ASSERT_TRUE(Check() && Download());
    // The sum is 4294967294, which needs 64 bits; the size of -5 and the null entry add nothing.
    EXPECT_EQ(patch->GetPatchMegaByte(), 2LL * INT32_MAX);
}

TEST_F(PatchTest, OnlyAReadableManifestTakesEffect) {
    auto sealed = [](const char* json) { return *Util::Encrypt(json, Define::GetPatchCry()); };
    // The last two are properly encrypted, but hold no object or JSON that breaks off.
    for (const std::string& text : Names{"", "<html>", "AAAAAAAAAAA=", sealed("null"), sealed("{\"ip\":")})
        EXPECT_FALSE(Check(text)) << text;
    EXPECT_EQ(patch->getPatchVersion(), nullptr);

    ASSERT_TRUE(Check(sealed(R"({"ip": "http://game", "ipType": 2, "language": 2})")));
    EXPECT_EQ(patch->getPatchVersion()->ip, "http://game");
    EXPECT_EQ(patch->getPatchVersion()->ipType, eIP_TYPE::review);
    EXPECT_EQ(TimeUtil::addTime, 28800);
    ASSERT_TRUE(Check("\xEF\xBB\xBF" + sealed(R"({"language": 1})"))) << "after a byte order mark";
    EXPECT_EQ(TimeUtil::addTime, 32400);
    EXPECT_TRUE(Download()) << "an empty list is a whole patch";
}

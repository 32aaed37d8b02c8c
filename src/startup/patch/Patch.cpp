/*
 * Brings the game's bundles up to date in two steps. CheckPatch fetches and decodes the manifest
 * into m_updatePatchVersion and then adds up what the cache lacks. DownPatch walks that manifest,
 * takes each bundle from the cache or the server, and publishes it to Resources as soon as it is
 * loaded. m_havePatchVersion records what is installed and is written to disk at the end of a
 * download. Both steps share m_complete, so they are meant to run one after the other.
 */
#include "startup/patch/Patch.h"

#include "core/TimeUtil.h"
#include "core/rules/Define.h"
#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/core/Routine.h"
#include "engine/data/Files.h"
#include "engine/data/JsonArchive.h"
#include "engine/net/Http.h"
#include "engine/res/Bundle.h"
#include "engine/res/Resources.h"
#include "startup/patch/BundleCache.h"
#include "startup/platform/PluginMgr.h"

namespace {
/// An answer that a routine waits for. The client may deliver it after the routine has ended.
class AwaitedAnswer {
public:
    // The callback holds its own share of the slot, so a late answer still has somewhere to go.
    HttpClient::Done Receiver() const {
        return [answer = m_answer](HttpAnswer given) { *answer = std::move(given); };
    }
    Routine::Pause Arrival() const {
        return Routine::Until([answer = m_answer] { return answer->has_value(); });
    }
    // Valid only after Arrival has been awaited; until then the slot is empty.
    const HttpAnswer* operator->() const { return &**m_answer; }

private:
    std::shared_ptr<std::optional<HttpAnswer>> m_answer = std::make_shared<std::optional<HttpAnswer>>();
};

std::string InstalledFile() {
    return App::PersistentFolder() + "/PatchVersion.bytes";
}

std::optional<PatchVersion> ReadInstalled() {
    std::optional<std::string> text = Files::Read(InstalledFile());
    PatchVersion installed;
    // Only the first line is read, which is why Download ends the JSON with a line break. A text
    // without one is taken whole.
    if (text && FromJson(text->substr(0, text->find('\n')), installed)) return installed;
    return std::nullopt;
}

/// A name must not lead out of the patch address.
bool IsAllowedName(const std::string& name) {
    // The added slashes let one search catch ".." at the start, middle or end: ".." becomes "/../"
    // and is refused, while "a..b" becomes "/a..b/" and passes.
    return !name.empty() && !name.starts_with('/') && ("/" + name + "/").find("/../") == name.npos;
}

/// The name as part of an address. What is escaped in it already stays so.
std::string Escaped(const std::string& name) {
    constexpr std::string_view kNotAllowed = "\"#<>\\^`{|}", kDigits = "0123456789ABCDEF";
    std::string address;
    for (const char c : name) {
        const auto byte = static_cast<uint8_t>(c);
        // The percent sign is not in the list, so "%20" passes unchanged. A space is byte 32,
        // which gives 2 and 0 and so becomes "%20"; bytes from 0x7F up are escaped too.
        if (byte > ' ' && byte < 0x7F && kNotAllowed.find(c) == kNotAllowed.npos)
            address += c;
        else
            address += {'%', kDigits[byte / 16], kDigits[byte % 16]};
    }
    return address;
}

/// Only the assets that the manifest names reach the game, so a mistake there would go unseen.
void CheckNames(const PatchFile& file, const Bundle& bundle) {
    // Mismatches are only logged; the bundle is used all the same.
    if (file.nameList.empty()) Log::Error(file.fileName + " : the manifest names none of its assets");
    for (const std::string& name : file.nameList)
        if (!bundle.Has(name)) Log::Error(file.fileName + " : it has no " + name);
}

/// Where a download ends at the latest. The manifest's sizes are not exact.
int64_t LongestSize(const PatchFile& file) {
    constexpr int64_t kMegabyte = 1 << 20;
    // A size of 1,000,000 allows 17,777,216 bytes. An unknown size allows 2,147,483,648, one more
    // than 32 signed bits can hold, hence the 64-bit type.
    return file.fileSize > 0 ? file.fileSize + 16 * kMegabyte : 2048 * kMegabyte;
}
}  // namespace

Patch* Patch::Instance() {
    PluginMgr* plugins = PluginMgr::Instance();
    return plugins ? plugins->getPatch() : nullptr;
}

void Patch::OnCreate() {
    TimeUtil::addTime = GetAddTime();
}

// Before the first manifest this is korea, so OnCreate sets a provisional time offset that
// FetchManifest sets again.
eLANGUAGE Patch::getLanguage() const {
    return m_updatePatchVersion ? m_updatePatchVersion->language : eLANGUAGE::korea;
}

int64_t Patch::GetAddTime() const {
    return getLanguage() == eLANGUAGE::hongkong ? TimeUtil::kAddTime_HongKong : TimeUtil::kAddTime;
}

std::string Patch::GetUrl() const {
    return Define::GetPatchUrl();
}

std::string Patch::GetVersionUrl() const {
    return GetUrl() + Define::GetPatchFilename();
}

void Patch::Finish(bool isSucc) const {
    if (Complete complete = m_complete) complete(isSucc);  // the copy lets it start the next run
}

// The manifest

void Patch::CheckPatch(Complete complete) {
    m_complete = std::move(complete);
    StartRoutine(FetchManifest());
}

Routine Patch::FetchManifest() {
    AwaitedAnswer answer;
    App::Http().Get(GetVersionUrl(), answer.Receiver());
    co_await answer.Arrival();

    if (answer->failed) Log::Warning(GetVersionUrl() + " : " + answer->error);
    std::optional<PatchVersion> version = answer->failed ? std::nullopt : PatchVersion::Decode(answer->body);
    // A failed request and an unreadable text end alike, and a manifest from an earlier check
    // stays in place.
    if (!version) co_return Finish(false);
    // A new object replaces the old one instead of changing it, so a download that holds the
    // earlier manifest is not disturbed.
    m_updatePatchVersion = std::make_shared<PatchVersion>(std::move(*version));
    TimeUtil::addTime = GetAddTime();
    Finish(true);
    // The first check fills m_havePatchVersion only here, after the callback. A DownPatch called
    // from inside that callback would therefore finish with false.
    ResetNeedDownFile();
}

void Patch::ResetNeedDownFile() {
    // Done once per object, before this run has fetched anything. Repeating it would delete fresh
    // bundles whose size differs from the manifest's.
    if (!m_havePatchVersion) {
        m_havePatchVersion = ReadInstalled().value_or(m_updatePatchVersion->WithoutFiles());
        BundleCache::DropMisfits(*m_updatePatchVersion);
    }
    m_byte = 0;
    // Negative sizes count as zero: with 300 and -1 missing and 500 cached, the sum is 300.
    for (const auto& file : m_updatePatchVersion->fileList)
        if (!BundleCache::Has(*file)) m_byte += std::max(file->fileSize, 0);
}

// The bundles

void Patch::DownPatch(Complete complete, Progress progress) {
    m_complete = std::move(complete);
    m_progress = std::move(progress);
    if (!m_havePatchVersion) return Finish(false);
    StartRoutine(Download(m_updatePatchVersion));
}

Routine Patch::Download(std::shared_ptr<const PatchVersion> version) {
    // The list must start empty, because its length later tells whether the patch is whole.
    ClearBundleGroup();
    m_cannotWrite = false;
    ReportProgress(*version);
    for (const std::shared_ptr<PatchFile>& file : version->fileList) {
        if (!IsAllowedName(file->fileName)) {
            Log::Error("not a bundle's name : " + file->fileName);
            continue;
        }
        std::shared_ptr<Bundle> bundle = BundleCache::Load(*file);
        if (!bundle) {
            AwaitedAnswer answer;
            App::Http().Download(GetUrl() + Escaped(file->fileName), BundleCache::FileOf(*file),
                                 LongestSize(*file), {}, answer.Receiver());
            co_await answer.Arrival();
            if (answer->failed) Log::Error(file->fileName + " : " + answer->error);
            // Collected over all files, so a later success doesn't hide an earlier write failure.
            m_cannotWrite |= answer->cannotWrite;
            // A file answered with status 404, say, is passed over and the loop goes on; only a
            // failure without any status ends it.
            if (answer->failed && answer->status == 0) break;  // nor would the others be answered
            // The download went straight to the cache file, so a fresh bundle passes the same
            // reading and the same removal of broken files as a cached one.
            bundle = BundleCache::Load(*file);
        }
        if (!bundle) continue;
        CheckNames(*file, *bundle);
        m_bundleGroupList.emplace_back(bundle, file);
        m_havePatchVersion->SetFile(file);
        PublishBundles();
        ReportProgress(*version);
        co_await Routine::FrameEnd();
    }

    // Written after an incomplete run too, so the bundles that did arrive are on record.
    if (!Files::Write(InstalledFile(), ToJson(*m_havePatchVersion) + "\n"))
        Log::Error("cannot write : " + InstalledFile());
    // Skipped and failed files add no group: two loaded out of three is not whole, and earlier
    // bundles then stay. An empty manifest counts as whole and empties the cache.
    bool isWhole = m_bundleGroupList.size() >= version->fileList.size();
    if (isWhole) BundleCache::KeepOnly(*version);
    Finish(isWhole);
}

// Counts loaded bundles, not files visited, so a skipped file leaves the total unreached.
void Patch::ReportProgress(const PatchVersion& version) const {
    if (m_progress)
        m_progress(static_cast<int32_t>(m_bundleGroupList.size()),
                   static_cast<int32_t>(version.fileList.size()));
}

// Assets own their bytes, so those on screen outlive their bundle.
void Patch::ClearBundleGroup() {
    if (m_bundleGroupList.empty()) return;
    m_bundleGroupList.clear();
    PublishBundles();
}

void Patch::PublishBundles() {
    Resources::SetBundles([self = Ref<Patch>(this)](const std::string& path, std::string_view endings) {
        // The group is looked up anew at each request, so the callback keeps no pointer into the
        // list. The first group that lists the path decides; if its bundle lacks the asset, later
        // groups are not tried.
        const BundleGroup* group = self ? self->GetGroup(path) : nullptr;
        return group ? group->Load(path, endings) : std::nullopt;
    });
}

// The result points into m_bundleGroupList. Don't keep it across a download, which clears the list
// and lets it grow again.
const BundleGroup* Patch::GetGroup(const std::string& name) const {
    for (const BundleGroup& group : m_bundleGroupList)
        if (group.IsHaveName(name)) return &group;
    return nullptr;
}

#pragma once
#include <memory>
#include <string>

class Bundle;
struct PatchFile;
struct PatchVersion;

/// The downloaded bundles on the device. A file is named by a digest of its entry's name and hash, so nothing
/// that a manifest says becomes part of a path.
class BundleCache {
public:
    static std::string FileOf(const PatchFile& entry);
    static bool Has(const PatchFile& entry);
    /// Returns null when the entry is not in the cache. A file that is no bundle is named in the log and
    /// removed.
    static std::shared_ptr<Bundle> Load(const PatchFile& entry);
    /// Removes the bundles of another size than the manifest tells. They may belong to an earlier version, so
    /// they serve only the run that has fetched them.
    static void DropMisfits(const PatchVersion& version);
    /// Removes the bundles of earlier versions.
    static void KeepOnly(const PatchVersion& version);
};

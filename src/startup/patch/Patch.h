#pragma once
#include <functional>

#include "engine/core/Component.h"
#include "startup/patch/BundleGroup.h"
#include "startup/patch/PatchVersion.h"

/// Fetches the version manifest and the bundles that it lists. What the loaded bundles hold replaces the
/// built-in assets.
class Patch : public Component {
public:
    using Complete = std::function<void(bool isSucc)>;
    using Progress = std::function<void(int32_t current, int32_t total)>;

    static Patch* Instance();

    void OnCreate() override;
    virtual void UpdateLogic() {}

    /// Fetches the manifest. The size of the patch is known only after `complete` has returned.
    void CheckPatch(Complete complete);
    /// Loads every bundle of the manifest; only those that the cache lacks are transferred.
    void DownPatch(Complete complete, Progress progress);
    /// The last download failed, or a part of it, because this device takes no more files.
    bool getCannotWrite() const { return m_cannotWrite; }

    /// What has to be downloaded, in bytes.
    virtual int64_t GetPatchMegaByte() const { return m_byte; }
    /// The downloaded manifest; null until a check has succeeded.
    const PatchVersion* getPatchVersion() const { return m_updatePatchVersion.get(); }
    eLANGUAGE getLanguage() const;
    /// The seconds by which the server's region is ahead of UTC.
    int64_t GetAddTime() const;
    /// The first loaded bundle that lists the resource path, or null.
    const BundleGroup* GetGroup(const std::string& name) const;

    virtual std::string GetUrl() const;
    virtual std::string GetVersionUrl() const;

private:
    Routine FetchManifest();
    void ResetNeedDownFile();
    Routine Download(std::shared_ptr<const PatchVersion> version);
    void ClearBundleGroup();
    void PublishBundles();
    void ReportProgress(const PatchVersion& version) const;
    void Finish(bool isSucc) const;

    std::optional<PatchVersion> m_havePatchVersion;  ///< what is installed; read with the first manifest
    std::shared_ptr<PatchVersion> m_updatePatchVersion;
    std::vector<BundleGroup> m_bundleGroupList;
    int64_t m_byte = 0;
    bool m_cannotWrite = false;
    Complete m_complete;
    Progress m_progress;
};

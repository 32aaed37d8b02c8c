#include "startup/patch/BundleGroup.h"

#include "engine/core/Log.h"
#include "engine/res/Bundle.h"
#include "engine/res/Resources.h"
#include "startup/patch/PatchVersion.h"

BundleGroup::BundleGroup(std::shared_ptr<Bundle> loaded, std::shared_ptr<const PatchFile> entry)
    : bundle(std::move(loaded)), file(std::move(entry)) {
    for (const std::string& name : file->nameList) m_nameList.insert(Resources::Fold(name));
}

bool BundleGroup::IsHaveName(const std::string& name) const {
    return m_nameList.contains(Resources::Fold(name));
}

std::optional<std::string> BundleGroup::Load(const std::string& path, std::string_view endings) const {
    std::optional<std::string> bytes = bundle ? bundle->Find(path, endings) : std::nullopt;
    // A picture without a border, or a template beside a picture of its name, is no mistake.
    if (!bytes && (!bundle || !bundle->Has(path))) Log::Error("error : " + path);
    return bytes;
}

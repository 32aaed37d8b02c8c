/*
 * Answers small questions that depend on the build, the device's options or a creature's facing:
 * whether a feature is open, which language folder and patch address apply, and which animation or
 * skin name to use.
 */
#include "core/rules/Define.h"

#include "base/BuildSettings.h"
#include "engine/anim/Skeleton.h"
#include "startup/platform/PlatformManager.h"
#include "state/device/SaveData_Option.h"
#include "tables/TableMgr.h"
#include "tables/event/ContentsTable.h"

bool Define::IsContents(int idx) {
    const ContentsRecord* contents = TableMgr::Instance()->contentsTable->GetRecord(idx);
    return contents && contents->IsOpen;
}

std::string Define::GetLanguagePath() {
    const SaveData_Option* option = SaveData_Option::Instance();
    // Korean is the fallback while no options exist; a language without a case gives an empty
    // string.
    switch (option ? option->language : eLANGUAGE::korea) {
        case eLANGUAGE::korea:
            return "kr";
        case eLANGUAGE::taiwan:
        case eLANGUAGE::hongkong:
            return "hr";
    }
    return {};
}

std::string Define::GetPatchUrl() {
    const PlatformManager* platform = PlatformManager::Instance();
    // Without a platform manager only "/and/" is left.
    return (platform ? platform->getServerAdress() : std::string()) + "/and/";
}

std::string Define::GetPatchCry() {
    return BuildSettings::ManifestKey();
}

std::string Define::GetPatchIp(eIP_TYPE ip, eLANGUAGE country) {
    return BuildSettings::PatchAddress(country, ip);
}

std::string Define::GetSpineAniName(bool isInverse, const std::string& aniName) {
    return isInverse ? "r-" + aniName : aniName;
}

std::string Define::GetSpineAniName(eANIMATION_TYPE aniType, const std::string& aniName, bool isInverse) {
    // Facing changes the name only for these two types: "idle" becomes "r-idle" when inverse. For
    // `skin` the name stays and the skin alone changes, while `skin_ani` changes both.
    bool named = aniType == eANIMATION_TYPE::ani || aniType == eANIMATION_TYPE::skin_ani;
    return GetSpineAniName(named && isInverse, aniName);
}

void Define::SetSpineAniSkin(Skeleton* skeleton, bool isInverse) {
    if (skeleton) skeleton->SetSkin(isInverse ? "R" : "L");
}

void Define::SetSpineAniSkin(Skeleton* skeleton, eANIMATION_TYPE aniType, bool isInverse) {
    if (aniType == eANIMATION_TYPE::skin || aniType == eANIMATION_TYPE::skin_ani)
        SetSpineAniSkin(skeleton, isInverse);
}

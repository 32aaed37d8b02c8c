#pragma once
#include <cstdint>
#include <string>

#include "base/AssetKind.h"
#include "base/CreatureEnums.h"
#include "base/Region.h"
#include "base/SaveList.h"
#include "engine/core/Math.h"

class EntitySaveData;
class ItemSaveData;
class Skeleton;
enum class ePOSITION_TYPE;
enum class eSET_TYPE;
enum class eSTAGE_TYPE;
struct BuffRecord;
struct EntityRecord;
enum class eSTAT;
enum class eSTAT_USE_TYPE;

/// Holds the game's fixed limits, its speed, the formulas that screens and battles share, and the names and
/// icons of its enums. Unknown values give empty strings.
class Define {
public:
    static constexpr int maxSkillCnt = 5;         ///< of a creature
    static constexpr float damageMaxTime = 0.1f;  ///< seconds between two damage numbers over a creature
    static constexpr int playMpMaxLv = 10;        ///< of the team in a lane battle
    static constexpr int gachaEffectRare = 1;     ///< from this rarity on a draw is revealed grandly
    static constexpr int minEvolutionGrade = 2;   ///< the form that names the pieces of a creature
    static constexpr int limitDefAutoGrade = 4;   ///< from here on a creature keeps its skill in lane battles
    /// After so many seconds in the background the game contacts the server.
    static constexpr float second_SendPing = 300;
    static constexpr int maxDecompo = 50;  ///< items taken apart at once
    static constexpr int maxItemLvPerGrade = 10;
    static constexpr int maxGameSpd = 2;
    static constexpr int updateNoti_Time = 60;
    static constexpr int updateGuildReset = 30;  ///< seconds between two looks at the guild list
    static constexpr int itemMaxCnt = 9999;
    static constexpr int newChatTextLimit = 20;  ///< a preview of this length is cut

    /// The game speed: 0 while paused, up to maxGameSpd. Command waits, loading and sound ignore it.
    static inline float m_timeScale = 1;

    /// Returns whether that feature is switched on.
    static bool IsContents(int idx);
    /// Returns the folder of the language's own pictures.
    static std::string GetLanguagePath();

    static std::string GetPatchUrl();
    static std::string GetPatchFilename() { return "version.bytes"; }
    /// Returns the key of the version manifest.
    static std::string GetPatchCry();
    static std::string GetPatchIp(eIP_TYPE ip, eLANGUAGE country);

    static Vec3 GetSortZPos(Vec3 pos, float sortZ) { return {pos.x, pos.y, sortZ}; }

    // Returns the animation name for a creature that may face the other way.
    static std::string GetSpineAniName(bool isInverse, const std::string& aniName);
    static std::string GetSpineAniName(eANIMATION_TYPE aniType, const std::string& aniName, bool isInverse);
    static void SetSpineAniSkin(Skeleton* skeleton, bool isInverse);
    static void SetSpineAniSkin(Skeleton* skeleton, eANIMATION_TYPE aniType, bool isInverse);

    // Returns a stat of one of the player's creatures, including equipment, sets and passive skills.
    // `changeItemList` replaces the worn items for a preview; set bonuses still come from the worn ones.
    static float GetEffectedStatValue(const EntitySaveData& entity, eSTAT stat,
                                      const SaveList<ItemSaveData>* changeItemList = nullptr,
                                      bool isDefence = false);
    static float GetEffectedBaseStatValue(const EntitySaveData& entity, eSTAT stat, bool isDefence = false);
    static float CalEquipItemEffect(eSTAT stat, const EntityRecord* entityRecord,
                                    const BuffRecord* buffRecord, int32_t lv, eSTAT_USE_TYPE useType);
    /// Returns the creature's combat power.
    static float GetEntityTotalAtk(const EntitySaveData& entity,
                                   const SaveList<ItemSaveData>* changeItemList = nullptr,
                                   bool isDefence = false);
    /// Returns whether the owner's attribute beats the target's.
    static bool IsUseAttri(eATTRI target, eATTRI owner);

    // These give the team's MP values in a lane battle, by MP level.
    static float GetMpAddSpeed(int32_t lv);
    static float GetMpMax(int32_t lv);
    static int32_t GetMpUpCost(int32_t lv);
    static int32_t getDefInitMp();
    static constexpr float getNeedBattleEvoMp = 100;  ///< the MP that an evolution costs in a turn battle

    static int32_t GetStrenCost(int32_t grade);
    static float GetMaxHeart();        ///< the stamina up to which it comes back by itself
    static float GetFuillHeartTime();  ///< seconds for one point of it
    static int32_t maxTeamEntityCount();
    static int32_t invenMaxCnt();
    static int32_t GetTeamMaxCnt(eSTAGE_TYPE stageType);

    // These return display names.
    static std::string GetKindText(eATTRI attri);
    static std::string GetAttribute(eATTRI attri);
    static std::string GetGradeText(int32_t grade);
    static std::string GetEvolutionText(int32_t evolutionGrade);  ///< from 2 to 6
    static std::string GetDropField(eSET_TYPE setType);
    static std::string GetPositionName(ePOSITION_TYPE position);
    static std::string GetStatName(eSTAT stat);
    static std::string GetItemName(int32_t idx);
    static std::string GetTimeText(int64_t seconds);  ///< leaves out units that are 0

    // These return picture paths.
    static std::string GetAttiIconPath(eATTRI attri);
    static std::string GetZibbetFieldIconPath(eSET_TYPE setType);
    static std::string GetPositionType(ePOSITION_TYPE position);
    static std::string GetStatIcon(eSTAT stat);
    static std::string GetWealthIconPath(eASSET_KIND kind);
    static std::string GetRaceIcon(int32_t race);
    static std::string GetLobbyBackIconPath(int32_t number);
    static std::string GetBackGroundIconPath(eATTRI attri);
    static std::string GetEmptySlotIconPath() { return "icon/UI/UI_Common_AttendanceBox_01"; }

    static Color GetColor(float r, float g, float b, float a) { return {r, g, b, a}; }
    static Color SetGradeColor(int32_t grade);
};

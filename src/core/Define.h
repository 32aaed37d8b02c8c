#pragma once
#include <string>

#include "core/Enums.h"
#include "engine/core/Math.h"

class Skeleton;

/// The game's fixed limits, its speed, and what is looked up by one short rule.
class Define {
public:
    static constexpr int maxSkillCnt = 5;         ///< of a creature
    static constexpr float damageMaxTime = 0.1f;  ///< seconds between two damage numbers over a creature
    static constexpr int playMpMaxLv = 10;        ///< of the team in a lane battle
    static constexpr int gachaEffectRare = 1;     ///< from this rarity on a draw is revealed grandly
    static constexpr int minEvolutionGrade = 2;   ///< the form that names the pieces of a creature
    static constexpr int limitDefAutoGrade = 4;   ///< from here on a creature keeps its skill in lane battles
    static constexpr float second_SendPing = 300;  ///< away from the game for longer, it asks the server
    static constexpr int maxDecompo = 50;          ///< items taken apart at once
    static constexpr int maxItemLvPerGrade = 10;
    static constexpr int maxGameSpd = 2;
    static constexpr int updateNoti_Time = 60;
    static constexpr int updateGuildReset = 30;  ///< seconds between two looks at the guild list
    static constexpr int itemMaxCnt = 9999;
    static constexpr int newChatTextLimit = 20;  ///< a preview of this length is cut

    /// The speed of the game's own time: 0 in a pause, up to maxGameSpd. Waits of commands, loading and sound
    /// don't follow it.
    static inline float m_timeScale = 1;

    /// The switch of a part of the game.
    static bool IsContents(int idx);
    /// The names of an attribute, and of a step of evolution from 2 to 6.
    static std::string GetAttribute(eATTRI attri);
    static std::string GetEvolutionText(int evolutionGrade);
    /// The folder of the language's own pictures.
    static std::string GetLanguagePath();

    static std::string GetPatchUrl();
    static std::string GetPatchFilename() { return "version.bytes"; }
    /// The key of the version manifest.
    static std::string GetPatchCry();
    static std::string GetPatchIp(eIP_TYPE ip, eLANGUAGE country);

    static Vec3 GetSortZPos(Vec3 pos, float sortZ) { return {pos.x, pos.y, sortZ}; }

    // Creatures that face the other way.
    static std::string GetSpineAniName(bool isInverse, const std::string& aniName);
    static std::string GetSpineAniName(eANIMATION_TYPE aniType, const std::string& aniName, bool isInverse);
    static void SetSpineAniSkin(Skeleton* skeleton, bool isInverse);
    static void SetSpineAniSkin(Skeleton* skeleton, eANIMATION_TYPE aniType, bool isInverse);
};

#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"
#include "engine/data/Format.h"

/// Small helpers that everybody uses: number texts, chance, curves and angles, names, the text cipher.
class Util {
public:
    static std::string GetGoldText(FormatValue n) { return FormatList("{0:#,#0}", {n}); }  ///< "1,234,567"
    static std::string GetGoldText_T1(FormatValue n) { return GetGoldText(n); }
    /// Abbreviates a number with one letter for each factor of 1,000: "1.2a" is 1,200 and "25.6b" is
    /// 25,600,000.
    static std::string GetGoldText_T2(int64_t n);

    /// Picks a random index by weight. Returns 0 if there is none.
    static int32_t GetRandomIdx(const std::vector<int32_t>& weights);

    static Vec3 GetBezier3(Vec3 p1, Vec3 p2, Vec3 p3, float t);
    static Vec3 GetBezier4(Vec3 p1, Vec3 p2, Vec3 p3, Vec3 p4, float t);
    static Vec3 GetCatmullRomSpline(Vec3 p0, Vec3 p1, Vec3 p2, Vec3 p3, float t);

    /// Returns on which side of `fwd` the direction lies: 1, -1 or 0.
    static int32_t AngleDir(Vec3 fwd, Vec3 targetDir, Vec3 up);
    /// Returns the angle from one direction to the other, counter-clockwise on the screen, from 0 to 360
    /// degrees.
    static float UpAngle(Vec3 fwd, Vec3 targetDir);
    static float ContAngle(Vec3 fwd, Vec3 targetDir) { return UpAngle(fwd, targetDir); }
    static float ClampAngle(float angle, float min, float max);
    /// Returns whether the target is less than `fAngle` degrees off the way that `rot` looks.
    static bool IsSightDetect(Vec3 posCur, Quat rot, Vec3 posTarget, float fAngle);
    static bool IsInAngle(Vec3 posCur, Quat rot, Vec3 posTarget, float fAngle) {
        return IsSightDetect(posCur, rot, posTarget, fAngle);
    }
    // Returns the distance on the ground, ignoring height.
    static float GetVecDic_DY(Vec3 pos1, Vec3 pos2) { return GetVecDir_DY(pos1, pos2).Length(); }
    static Vec3 GetVecDir_DY(Vec3 pos1, Vec3 pos2) { return {pos1.x - pos2.x, 0, pos1.z - pos2.z}; }

    static std::string colorToHex(Color color);  ///< "FF8000"
    /// Parses "#FF8000" or "0xFF800080". Returns nullopt for anything else.
    static std::optional<Color> hexToColor(std::string_view hex);

    static float GetPercentage(float value, float percent, float percentRatio) {
        return value * percent / percentRatio;
    }

    // For building up to a grade, these return the price of the last step, the price of all steps, and the
    // success chance out of 10,000.
    static int64_t GetBuildUpCost(int32_t grade);
    static int64_t GetBuildUpSell(int32_t grade);
    static int64_t GetTotalCost(int32_t grade);
    static int64_t GetTotalSell(int32_t grade);
    static int32_t GetBuildUpRate(int32_t grade);

    /// These encrypt and decrypt the version manifest as Base64 text. They return nullopt if the key is not 8
    /// characters long or is wrong.
    static std::optional<std::string> Encrypt(std::string_view text, std::string_view key);
    static std::optional<std::string> Decrypt(std::string_view text, std::string_view key);

    /// Returns whether a name or a notice has only letters that the game allows; `isEmptySpace` forbids
    /// blanks.
    static bool CheckLangPattern(std::string_view msg, bool isEmptySpace);
    static bool IsValidEmail(std::string_view email);
};

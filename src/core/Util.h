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
    /// With a letter for each thousandfold: "1.2a" is 1,200 and "25.6b" is 25,600,000.
    static std::string GetGoldText_T2(int64_t n);

    /// An index, each with the chance of its weight; 0 when there is none.
    static int32_t GetRandomIdx(const std::vector<int32_t>& weights);

    static Vec3 GetBezier3(Vec3 p1, Vec3 p2, Vec3 p3, float t);
    static Vec3 GetBezier4(Vec3 p1, Vec3 p2, Vec3 p3, Vec3 p4, float t);
    static Vec3 GetCatmullRomSpline(Vec3 p0, Vec3 p1, Vec3 p2, Vec3 p3, float t);

    /// On which side of `fwd` the direction lies: 1, -1 or 0.
    static int32_t AngleDir(Vec3 fwd, Vec3 targetDir, Vec3 up);
    /// Degrees from one direction to the other, counter-clockwise on the screen, from 0 to 360.
    static float UpAngle(Vec3 fwd, Vec3 targetDir);
    static float ContAngle(Vec3 fwd, Vec3 targetDir) { return UpAngle(fwd, targetDir); }
    static float ClampAngle(float angle, float min, float max);
    /// Whether the target is less than `fAngle` degrees off the way that `rot` looks.
    static bool IsSightDetect(Vec3 posCur, Quat rot, Vec3 posTarget, float fAngle);
    static bool IsInAngle(Vec3 posCur, Quat rot, Vec3 posTarget, float fAngle) {
        return IsSightDetect(posCur, rot, posTarget, fAngle);
    }
    // On the ground, whatever the heights.
    static float GetVecDic_DY(Vec3 pos1, Vec3 pos2) { return GetVecDir_DY(pos1, pos2).Length(); }
    static Vec3 GetVecDir_DY(Vec3 pos1, Vec3 pos2) { return {pos1.x - pos2.x, 0, pos1.z - pos2.z}; }

    static std::string colorToHex(Color color);  ///< "FF8000"
    /// Reads "#FF8000" and "0xFF800080"; nothing when it is no colour.
    static std::optional<Color> hexToColor(std::string_view hex);

    static float GetPercentage(float value, float percent, float percentRatio) {
        return value * percent / percentRatio;
    }

    // Building a thing up to a grade: the price of the last step, of all steps, and the chance of 10,000.
    static int64_t GetBuildUpCost(int32_t grade);
    static int64_t GetBuildUpSell(int32_t grade);
    static int64_t GetTotalCost(int32_t grade);
    static int64_t GetTotalSell(int32_t grade);
    static int32_t GetBuildUpRate(int32_t grade);

    /// The cipher of the version manifest: Base64 text of the enciphered UTF-8. Nothing comes back for a key
    /// that has not 8 characters, or that is not the right one.
    static std::optional<std::string> Encrypt(std::string_view text, std::string_view key);
    static std::optional<std::string> Decrypt(std::string_view text, std::string_view key);

    /// Whether a name or a notice has only letters that the game allows; `isEmptySpace` forbids blanks.
    static bool CheckLangPattern(std::string_view msg, bool isEmptySpace);
    static bool IsValidEmail(std::string_view email);
};

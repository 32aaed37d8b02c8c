/*
 * Holds helpers for number texts, weighted choice, curves, angles, colours, build-up prices and
 * text checks. UpAngle and IsSightDetect share Angle, the single prices come from BuildUp, and the
 * totals add them up grade by grade. hexToColor and the cipher functions report failure as
 * nullopt.
 */
#include "core/Util.h"

#include <charconv>
#include <cmath>
#include <cstring>
#include <numeric>

#include "core/GameText.h"
#include "engine/core/Time.h"
#include "engine/data/Cipher.h"
#include "engine/data/Format.h"
#include "engine/data/Pattern.h"

namespace {
constexpr int32_t kTextNamePattern = 501;

constexpr size_t kMaxName = 4000, kMaxEmail = 320;  // bytes; nothing longer is worth matching

float Angle(Vec3 a, Vec3 b) {
    float dot = Vec3::Dot(a.Normalized(), b.Normalized());
    // Rounding can push the dot product of two unit vectors just past 1, where acos would give
    // NaN.
    return std::acos(std::clamp(dot, -1.0f, 1.0f)) * 180 / kPi;
}

int64_t BuildUp(int32_t grade, int32_t price) {
    // The cast drops the fraction: grades 1, 2 and 3 at price 50 give 166, 333 and 500, so their
    // total is 999.
    return grade <= 0 ? 0 : static_cast<int64_t>(grade * 3.3333333333333335 * price);
}

int64_t Total(int32_t grade, int64_t (*price)(int32_t)) {
    int64_t total = 0;
    for (int32_t i = 1; i <= grade; ++i) total += price(i);
    return total;
}
}  // namespace

std::string Util::GetGoldText_T2(int64_t n) {
    int64_t unit = 1;
    char letter = 'a' - 1;
    // For 1,234,567 the loop ends with unit 1,000,000 and letter b, and the text becomes 1.2b.
    for (; n / unit >= 1000; ++letter) unit *= 1000;
    if (unit == 1) return std::to_string(n);
    double rest = std::nearbyint(static_cast<double>(n % unit) / static_cast<double>(unit / 1000));
    std::string text = std::to_string(n / unit);
    // A remainder just below a full unit can round to 1000; min then keeps the digit at 9 instead
    // of 10.
    if (rest >= 100) text += Format(".{0}", std::min(static_cast<int>(rest) / 100, 9));
    return text + letter;
}

int32_t Util::GetRandomIdx(const std::vector<int32_t>& weights) {
    int64_t total = std::accumulate(weights.begin(), weights.end(), int64_t{0});
    int r = Random::Range(0, static_cast<int>(std::min<int64_t>(total, INT32_MAX)));
    // With weights 2 and 3, r values 0 and 1 turn negative at index 0, and 2 to 4 at index 1.
    for (size_t i = 0; i < weights.size(); ++i)
        if ((r -= weights[i]) < 0) return static_cast<int32_t>(i);
    return 0;
}

Vec3 Util::GetBezier3(Vec3 p1, Vec3 p2, Vec3 p3, float t) {
    float s = 1 - t;
    return p1 * (s * s) + p2 * (2 * t * s) + p3 * (t * t);
}

Vec3 Util::GetBezier4(Vec3 p1, Vec3 p2, Vec3 p3, Vec3 p4, float t) {
    float s = 1 - t;
    return p1 * (s * s * s) + p2 * (3 * t * s * s) + p3 * (3 * t * t * s) + p4 * (t * t * t);
}

Vec3 Util::GetCatmullRomSpline(Vec3 p0, Vec3 p1, Vec3 p2, Vec3 p3, float t) {
    // The curve runs from p1 at t = 0 to p2 at t = 1; p0 and p3 only shape its direction there.
    return (p1 * 2 + (p2 - p0) * t + (p0 * 2 - p1 * 5 + p2 * 4 - p3) * (t * t) +
            (p1 * 3 - p0 - p2 * 3 + p3) * (t * t * t)) *
           0.5f;
}

int32_t Util::AngleDir(Vec3 fwd, Vec3 targetDir, Vec3 up) {
    float side = Vec3::Dot(Vec3::Cross(fwd, targetDir), up);
    return (side > 0) - (side < 0);
}

float Util::UpAngle(Vec3 fwd, Vec3 targetDir) {
    float angle = Angle(fwd, targetDir);
    // Angle gives at most 180, so a target on the clockwise side takes the rest of the turn: 90
    // becomes 270.
    if (AngleDir(fwd, targetDir, {0, 0, 1}) == -1) angle = 360 - angle;
    return angle > 359.9999f ? 0 : angle;
}

float Util::ClampAngle(float angle, float min, float max) {
    if (angle < -360) angle += 360;
    // At most one turn is added or removed before the clamp, so 400 becomes 40.
    if (angle > 360) angle -= 360;
    return std::clamp(angle, min, max);
}

bool Util::IsSightDetect(Vec3 posCur, Quat rot, Vec3 posTarget, float fAngle) {
    return Angle(rot * Vec3(0, 0, 1), posTarget - posCur) < fAngle;
}

std::string Util::colorToHex(Color color) {
    std::string hex;
    for (float part : {color.r, color.g, color.b}) {
        int byte = static_cast<int>(std::lround(Clamp01(part) * 255));
        for (int digit : {byte / 16, byte % 16}) hex += "0123456789ABCDEF"[digit];
    }
    return hex;
}

std::optional<Color> Util::hexToColor(std::string_view hex) {
    std::string digits(hex);
    for (const char* mark : {"0x", "#"})
        for (size_t at; (at = digits.find(mark)) != std::string::npos;) digits.erase(at, std::strlen(mark));
    // FF8000 becomes FF8000FF, with full alpha, while FFF ends up five characters long and fails
    // the length check below.
    if (digits.size() != 8) digits = digits.substr(0, 6) + "FF";
    uint32_t rgba = 0;
    // from_chars stops at the first character that is no hex digit, so its end pointer shows
    // whether all eight were read.
    bool ok = digits.size() == 8 &&
              std::from_chars(digits.data(), digits.data() + 8, rgba, 16).ptr == digits.data() + 8;
    return ok ? std::optional(Color::FromRgba(rgba)) : std::nullopt;
}

int64_t Util::GetBuildUpCost(int32_t grade) {
    return BuildUp(grade, 50);
}

int64_t Util::GetBuildUpSell(int32_t grade) {
    return BuildUp(grade, 60);
}

int64_t Util::GetTotalCost(int32_t grade) {
    return Total(grade, GetBuildUpCost);
}

int64_t Util::GetTotalSell(int32_t grade) {
    return Total(grade, GetBuildUpSell);
}

int32_t Util::GetBuildUpRate(int32_t grade) {
    // Grade 10 gives 8700. From grade 77 on the subtraction falls below 1 and the floor holds;
    // capping the grade keeps the product from overflowing.
    return grade <= 0 ? 10000 : std::max(1, 10000 - 130 * std::min(grade, 100));
}

std::optional<std::string> Util::Encrypt(std::string_view text, std::string_view key) {
    std::optional<std::string> bytes = Cipher::DesEncrypt(text, key);
    return bytes ? std::optional(Cipher::ToBase64(*bytes)) : std::nullopt;
}

std::optional<std::string> Util::Decrypt(std::string_view text, std::string_view key) {
    std::optional<std::string> bytes = Cipher::FromBase64(text);
    return bytes ? Cipher::DesDecrypt(*bytes, key) : std::nullopt;
}

bool Util::CheckLangPattern(std::string_view msg, bool isEmptySpace) {
    if (isEmptySpace && msg.find(' ') != std::string_view::npos) return false;
    return msg.size() <= kMaxName && Pattern::Matches(GetText(kTextNamePattern), msg);
}

bool Util::IsValidEmail(std::string_view email) {
    static constexpr std::string_view pattern =
        R"(\A(?:[a-z0-9!#$%&'*+/=?^_`{|}~-]+(?:\.[a-z0-9!#$%&'*+/=?^_`{|}~-]+)*)"
        R"(@(?:[a-z0-9](?:[a-z0-9-]*[a-z0-9])?\.)+[a-z0-9](?:[a-z0-9-]*[a-z0-9])?)\Z)";
    return email.size() <= kMaxEmail && Pattern::Matches(pattern, email, true);
}

#pragma once
#include <algorithm>
#include <cmath>
#include <cstdint>

constexpr float kPi = 3.14159265358979f;

inline float Clamp01(float v) {
    return std::clamp(v, 0.0f, 1.0f);
}
inline float Lerp(float a, float b, float t) {
    return a + (b - a) * t;
}

struct Vec2 {
    float x = 0, y = 0;

    Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    Vec2 operator*(float s) const { return {x * s, y * s}; }
    Vec2 operator*(Vec2 o) const { return {x * o.x, y * o.y}; }
    Vec2 operator-() const { return {-x, -y}; }
    Vec2& operator+=(Vec2 o) { return *this = *this + o; }
    float Length() const { return std::sqrt(x * x + y * y); }
    /// Compares with a tolerance: the squared distance must be below 1e-10.
    bool operator==(Vec2 o) const {
        Vec2 d = *this - o;
        return d.x * d.x + d.y * d.y < 1e-10f;
    }
};

/// Returns a vector's component by axis: 0 is x, 1 is y.
inline float& Along(Vec2& v, int axis) {
    return axis == 0 ? v.x : v.y;
}
inline float Along(const Vec2& v, int axis) {
    return axis == 0 ? v.x : v.y;
}

struct Vec3 {
    float x = 0, y = 0, z = 0;

    constexpr Vec3() = default;
    constexpr Vec3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    constexpr Vec3(Vec2 v, float z = 0) : x(v.x), y(v.y), z(z) {}

    Vec3 operator+(Vec3 o) const { return {x + o.x, y + o.y, z + o.z}; }
    Vec3 operator-(Vec3 o) const { return {x - o.x, y - o.y, z - o.z}; }
    Vec3 operator*(float s) const { return {x * s, y * s, z * s}; }
    Vec3 operator-() const { return {-x, -y, -z}; }
    Vec3& operator+=(Vec3 o) { return *this = *this + o; }
    Vec3& operator-=(Vec3 o) { return *this = *this - o; }
    Vec2 Xy() const { return {x, y}; }
    float Length() const { return std::sqrt(Dot(*this, *this)); }
    /// Returns the unit vector. The zero vector stays zero.
    Vec3 Normalized() const {
        float length = Length();
        return length > 1e-5f ? *this * (1 / length) : Vec3();
    }
    /// Compares with a tolerance: the squared distance must be below 1e-10.
    bool operator==(Vec3 o) const {
        Vec3 d = *this - o;
        return Dot(d, d) < 1e-10f;
    }

    static float Dot(Vec3 a, Vec3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
    static Vec3 Cross(Vec3 a, Vec3 b) {
        return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
    }
    static Vec3 Lerp(Vec3 a, Vec3 b, float t) { return a + (b - a) * Clamp01(t); }
    /// Critically damped smoothing toward `target`; `velocity` is its state between frames.
    static Vec3 SmoothDamp(Vec3 current, Vec3 target, Vec3& velocity, float smoothTime, float dt);
};

/// A rotation. Angles are in degrees; about z they turn counter-clockwise on the screen.
struct Quat {
    float x = 0, y = 0, z = 0, w = 1;

    static Quat AboutAxis(Vec3 axis, float degrees);
    static Quat AboutZ(float degrees) { return AboutAxis({0, 0, 1}, degrees); }
    static Quat AboutUp(float degrees) { return AboutAxis({0, 1, 0}, degrees); }
    static Quat LookAlong(Vec3 forward, Vec3 up = {0, 1, 0});
    static Quat Slerp(Quat a, Quat b, float t);

    Quat operator*(Quat o) const;
    Vec3 operator*(Vec3 v) const;
    Quat Inverse() const { return {-x, -y, -z, w}; }
    float DegreesAboutZ() const;
};

struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    bool operator==(const Color&) const = default;
    static Color Lerp(Color a, Color b, float t) {
        return {::Lerp(a.r, b.r, t), ::Lerp(a.g, b.g, t), ::Lerp(a.b, b.b, t), ::Lerp(a.a, b.a, t)};
    }
    /// Takes 0xRRGGBBAA.
    static Color FromRgba(uint32_t rgba) {
        return {((rgba >> 24) & 255) / 255.0f, ((rgba >> 16) & 255) / 255.0f, ((rgba >> 8) & 255) / 255.0f,
                (rgba & 255) / 255.0f};
    }
};

/// Tints that leave a picture as it is, and that make it look switched off.
constexpr Color kTintOn{1, 1, 1, 1}, kTintOff{0.5f, 0.5f, 0.5f, 1};

/// An axis-aligned rectangle: its lower left corner and its size.
struct Area {
    float x = 0, y = 0, width = 0, height = 0;

    float Right() const { return x + width; }
    float Top() const { return y + height; }
    Vec2 Center() const { return {x + width / 2, y + height / 2}; }
    bool Contains(Vec2 p) const { return p.x >= x && p.x < Right() && p.y >= y && p.y < Top(); }
    Area Intersect(const Area& o) const {
        float left = std::max(x, o.x), bottom = std::max(y, o.y);
        return {left, bottom, std::max(0.0f, std::min(Right(), o.Right()) - left),
                std::max(0.0f, std::min(Top(), o.Top()) - bottom)};
    }
};

/// An affine placement: three axes and an origin.
struct Matrix {
    Vec3 right{1, 0, 0}, up{0, 1, 0}, forward{0, 0, 1}, origin;

    static Matrix Place(Vec3 position, Quat rotation, Vec3 scale);
    Vec3 Point(Vec3 p) const { return right * p.x + up * p.y + forward * p.z + origin; }
    Vec3 Direction(Vec3 d) const { return right * d.x + up * d.y + forward * d.z; }
    Matrix operator*(const Matrix& inner) const {
        return {Direction(inner.right), Direction(inner.up), Direction(inner.forward), Point(inner.origin)};
    }
    /// Returns the inverse. An axis with a scale of zero stays zero.
    Matrix Inverse() const;
};

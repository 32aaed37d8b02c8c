/*
 * Eases positions towards a target, builds and blends rotations, and composes and inverts
 * transforms. Rotating a vector relies on quaternions of length 1, which Slerp restores after
 * blending. Place turns a rotation and a scale into three axes, and Inverse works on such axes
 * whatever they came from.
 */
#include "engine/core/Math.h"

// Follows a damped spring. The caller must keep the velocity from one call to the next, or the
// movement starts from rest each time.
Vec3 Vec3::SmoothDamp(Vec3 current, Vec3 target, Vec3& velocity, float smoothTime, float dt) {
    if (dt <= 0) return current;
    float omega = 2 / std::max(0.0001f, smoothTime);
    float x = omega * dt;
    // Approximates e to the power of -x: for x = 1 it gives 1 / 2.715, about 0.368.
    float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    Vec3 change = current - target;
    Vec3 step = (velocity + change * omega) * dt;
    velocity = (velocity - step * omega) * decay;
    Vec3 result = target + (change + step) * decay;
    if (Dot(target - current, result - target) > 0) {  // it would shoot past the target
        velocity = {};
        return target;
    }
    return result;
}

Quat Quat::AboutAxis(Vec3 axis, float degrees) {
    // A quaternion holds half the angle, in radians: 90 degrees become a quarter of pi.
    float half = degrees * kPi / 360;
    Vec3 a = axis.Normalized() * std::sin(half);
    return {a.x, a.y, a.z, std::cos(half)};
}

Quat Quat::LookAlong(Vec3 forward, Vec3 up) {
    Vec3 f = forward.Normalized();
    if (f == Vec3()) return {};
    Vec3 r = Vec3::Cross(up, f).Normalized();
    // With forward along up, the cross product is zero and tells no right side.
    if (r == Vec3()) r = {1, 0, 0};
    Vec3 u = Vec3::Cross(f, r);
    // from the rotation's matrix with the columns r, u, f
    float trace = r.x + u.y + f.z;
    // Each case divides by four times a component that is large enough. A half turn about y has a
    // trace of -1 and takes the third case, where s is 4 and y is 1.
    if (trace > 0) {
        float s = std::sqrt(trace + 1) * 2;
        return {(u.z - f.y) / s, (f.x - r.z) / s, (r.y - u.x) / s, s / 4};
    }
    if (r.x > u.y && r.x > f.z) {
        float s = std::sqrt(1 + r.x - u.y - f.z) * 2;
        return {s / 4, (u.x + r.y) / s, (f.x + r.z) / s, (u.z - f.y) / s};
    }
    if (u.y > f.z) {
        float s = std::sqrt(1 + u.y - r.x - f.z) * 2;
        return {(u.x + r.y) / s, s / 4, (f.y + u.z) / s, (f.x - r.z) / s};
    }
    float s = std::sqrt(1 + f.z - r.x - u.y) * 2;
    return {(f.x + r.z) / s, (f.y + u.z) / s, s / 4, (r.y - u.x) / s};
}

Quat Quat::Slerp(Quat a, Quat b, float t) {
    t = Clamp01(t);
    float dot = a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
    // A quaternion and its negative are the same rotation; turning one round takes the shorter
    // way.
    if (dot < 0) {
        b = {-b.x, -b.y, -b.z, -b.w};
        dot = -dot;
    }
    float wa = 1 - t, wb = t;
    // For nearly equal rotations the sine is close to 0, so the plain weights stay.
    if (dot < 0.9995f) {
        float angle = std::acos(dot);
        wa = std::sin(wa * angle) / std::sin(angle);
        wb = std::sin(wb * angle) / std::sin(angle);
    }
    Quat q{a.x * wa + b.x * wb, a.y * wa + b.y * wb, a.z * wa + b.z * wb, a.w * wa + b.w * wb};
    float length = std::sqrt(q.x * q.x + q.y * q.y + q.z * q.z + q.w * q.w);
    return {q.x / length, q.y / length, q.z / length, q.w / length};
}

Quat Quat::operator*(Quat o) const {
    return {w * o.x + x * o.w + y * o.z - z * o.y, w * o.y - x * o.z + y * o.w + z * o.x,
            w * o.z + x * o.y - y * o.x + z * o.w, w * o.w - x * o.x - y * o.y - z * o.z};
}

Vec3 Quat::operator*(Vec3 v) const {
    Vec3 axis{x, y, z};
    Vec3 t = Vec3::Cross(axis, v) * 2;
    return v + t * w + Vec3::Cross(axis, t);
}

// Measures where the x axis ends up in the xy plane, from -180 to 180.
float Quat::DegreesAboutZ() const {
    Vec3 right = *this * Vec3(1, 0, 0);
    return std::atan2(right.y, right.x) * 180 / kPi;
}

Matrix Matrix::Place(Vec3 position, Quat rotation, Vec3 scale) {
    if (rotation.x == 0 && rotation.y == 0 && rotation.z == 0)
        return {{scale.x, 0, 0}, {0, scale.y, 0}, {0, 0, scale.z}, position};
    return {rotation * Vec3(scale.x, 0, 0), rotation * Vec3(0, scale.y, 0), rotation * Vec3(0, 0, scale.z),
            position};
}

Matrix Matrix::Inverse() const {
    Vec3 a = Vec3::Cross(up, forward), b = Vec3::Cross(forward, right), c = Vec3::Cross(right, up);
    float volume = Vec3::Dot(right, a);
    // A flattened matrix has no inverse and yields zeros instead of infinities. A scale of 0.00005
    // on all axes has a volume of 1.25e-13 and counts as flat too.
    float s = std::abs(volume) > 1e-12f ? 1 / volume : 0;
    Matrix m;
    m.right = Vec3(a.x, b.x, c.x) * s;
    m.up = Vec3(a.y, b.y, c.y) * s;
    m.forward = Vec3(a.z, b.z, c.z) * s;
    // This needs the three inverted axes, so it comes last.
    m.origin = -m.Direction(origin);
    return m;
}

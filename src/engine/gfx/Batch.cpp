/*
 * Collects the triangles for one target and merges consecutive ones into commands. Begin must come
 * first: it empties the lists and seeds the clip and mask stacks, so that Add finds a top on both.
 * Pushes and pops move these tops, and Add stamps them on its command. Popped masks stay in
 * m_allMasks, since commands and inner masks refer to them by position.
 */
#include "engine/gfx/Batch.h"

#include "engine/gfx/Sprite.h"

Batch::Box Batch::Box::Intersect(const Box& o) const {
    return {std::max(left, o.left), std::max(top, o.top), std::min(right, o.right),
            std::min(bottom, o.bottom)};
}

float Batch::Mask::Axis::operator()(float at) const {
    // With border 10 and middle 80, at 50 gives inner 40, so 10 units count at the border's scale.
    // Past 90 inner stays at 80 and the far border moves on.
    float inner = std::clamp(at - border, 0.0f, middle);
    return start + inner * middleScale + (at - inner) * borderScale;
}

void Batch::Begin(int width, int height) {
    m_corners.clear();
    m_indices.clear();
    m_commands.clear();
    m_allMasks.clear();
    m_clips.assign(1, {0, 0, width, height});
    m_masks.assign(1, -1);
}

void Batch::PushClip(Vec2 low, Vec2 high) {
    // Clamping comes first because casting a float outside the range of int is undefined.
    auto pixel = [](float at) { return static_cast<int>(std::round(std::clamp(at, -1e6f, 1e6f))); };
    m_clips.push_back(m_clips.back().Intersect({pixel(low.x), pixel(low.y), pixel(high.x), pixel(high.y)}));
}

void Batch::PushMask(Mask mask) {
    mask.texture->Use();
    mask.outer = m_masks.back();
    m_masks.push_back(static_cast<int>(m_allMasks.size()));
    m_allMasks.push_back(mask);
}

void Batch::Add(const Texture* texture, std::span<const Corner> corners,
                std::span<const uint16_t> triangles) {
    const Box& clip = m_clips.back();
    if (clip.IsEmpty() || corners.empty()) return;
    bool joins = !m_commands.empty();
    if (joins) {
        const Command& last = m_commands.back();
        joins = last.texture == texture && last.mask == m_masks.back() && last.clip == clip &&
                m_corners.size() - last.base + corners.size() <= 0xffff;
    }
    if (!joins) {
        if (texture) texture->Use();
        // Indices have 16 bits, so a base serves until its corners would pass 65535. With base 0,
        // 65000 corners and 1000 more, the new command starts at base 65000.
        uint32_t base = m_commands.empty() ? 0 : m_commands.back().base;
        if (m_corners.size() - base + corners.size() > 0xffff) base = static_cast<uint32_t>(m_corners.size());
        m_commands.push_back(
            {texture, clip, m_masks.back(), base, static_cast<uint32_t>(m_indices.size()), 0});
    }
    Command& command = m_commands.back();
    auto offset = static_cast<uint16_t>(m_corners.size() - command.base);
    m_corners.insert(m_corners.end(), corners.begin(), corners.end());
    for (uint16_t index : triangles) m_indices.push_back(static_cast<uint16_t>(index + offset));
    command.count += static_cast<uint32_t>(triangles.size());
}

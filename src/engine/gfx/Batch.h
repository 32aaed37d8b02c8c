#pragma once
#include <cstdint>
#include <span>
#include <vector>

#include "engine/core/Math.h"

class Texture;

/// Holds what one camera draws as triangles in pixel coordinates (y down), grouped by texture, clip and mask
/// as far as the draw order allows. It is independent of the backend.
class Batch {
public:
    /// A vertex. Colours are premultiplied bytes, red first; a colour with zero alpha blends additively.
    struct Corner {
        Vec2 position, uv;
        uint32_t color;
    };
    struct Box {
        int left, top, right, bottom;
        bool IsEmpty() const { return left >= right || top >= bottom; }
        Box Intersect(const Box& o) const;
        bool operator==(const Box&) const = default;
    };
    /// A picture whose alpha multiplies everything that is drawn under it.
    struct Mask {
        /// Maps one axis of the mask to its texture: two fixed borders and a stretched middle.
        struct Axis {
            float length, border, middle;           ///< in units of the mask: all, the first part, the second
            float start, borderScale, middleScale;  ///< in texture coordinates, and these for each unit
            float operator()(float at) const;
        };
        const Texture* texture;
        int outer;                 ///< the mask around it, or -1
        Vec2 right, down, origin;  ///< pixels to units of the mask
        Axis x, y;
    };
    struct Command {
        const Texture* texture;  ///< null: plain colour
        Box clip;
        int mask;               ///< the position of its mask, or -1
        uint32_t base;          ///< the corner that index 0 means
        uint32_t first, count;  ///< a range of indices
    };

    /// Clears the batch for a target of this size.
    void Begin(int width, int height);

    void Add(const Texture* texture, std::span<const Corner> corners, std::span<const uint16_t> triangles);
    /// Clips and masks hold for what is added until they are popped. `low` and `high` are corners in pixels.
    void PushClip(Vec2 low, Vec2 high);
    void PopClip() { m_clips.pop_back(); }
    void PushMask(Mask mask);
    void PopMask() { m_masks.pop_back(); }
    /// Returns whether the rectangle between these corners is entirely clipped.
    bool Hides(Vec2 low, Vec2 high) const {
        const Box& clip = m_clips.back();
        return !(low.x < clip.right && high.x > clip.left && low.y < clip.bottom && high.y > clip.top);
    }

    const std::vector<Corner>& Corners() const { return m_corners; }
    const std::vector<uint16_t>& Indices() const { return m_indices; }
    const std::vector<Command>& Commands() const { return m_commands; }
    const std::vector<Mask>& Masks() const { return m_allMasks; }

private:
    std::vector<Corner> m_corners;
    std::vector<uint16_t> m_indices;
    std::vector<Command> m_commands;
    std::vector<Mask> m_allMasks;
    std::vector<Box> m_clips;
    std::vector<int> m_masks;
};

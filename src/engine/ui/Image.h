#pragma once
#include <memory>

#include "engine/ui/EventSystem.h"
#include "engine/ui/Graphic.h"

class Sprite;
class Texture;

/// A picture in its object's rectangle: plain, with borders that keep their size, partly filled, or as a mask
/// for the object's children. Without a sprite it is a plain rectangle of its colour.
class Image : public Graphic, public PointerGate {
public:
    enum class Fill { none, right, left, up, down, radial };  ///< where a growing fill runs to

    const std::shared_ptr<Sprite>& GetSprite() const { return m_sprite; }
    void SetSprite(std::shared_ptr<Sprite> sprite);
    float FillAmount() const { return m_amount; }
    void SetFillAmount(float amount);  ///< 0 to 1
    bool IsMask() const { return m_masks; }
    /// Returns the size at which it is drawn, before the object's scale. An image without a Rect stands in
    /// the world, centred on its object; as for a skeleton, a hundred units of its drawing are one there.
    Vec2 Size() const;

    void Read(NodeReader& node) override;  ///< sprite, fill, amount, mask, keepShape, flip
    void CopyFrom(const Component& other) override;
    void Draw(Painter& painter) override;
    bool Frames() const override { return true; }
    void BeginChildren(Painter& painter) override;
    void EndChildren(Painter& painter) override;
    bool LetsIn(Vec2 point) const override {
        return !m_masks || Object()->GetRect()->Local().Contains(point);
    }

private:
    void Show(Painter& painter, const Sprite& sprite, const Area& area, bool sliced) const;
    Area Shape() const;  ///< the rectangle, or the largest part of it with the sprite's shape

    std::shared_ptr<Sprite> m_sprite;
    Fill m_fill = Fill::none;
    float m_amount = 1;
    bool m_masks = false, m_keepShape = false, m_flip = false;
};

/// Shows a texture as it stands: what a camera has drawn.
class RawImage : public Graphic {
public:
    void SetTexture(std::shared_ptr<Texture> texture) { m_texture = std::move(texture); }
    void Draw(Painter& painter) override;

private:
    std::shared_ptr<Texture> m_texture;
};

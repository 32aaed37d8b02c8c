#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Math.h"
#include "engine/res/Resources.h"

/// Pixels that the renderer draws from: red, green, blue and alpha bytes, premultiplied, top row first.
class Texture {
public:
    Texture(int width, int height) : width(width), height(height), pixels(ByteCount()) {}
    virtual ~Texture();

    /// Makes sure that the pixels are there for this frame. A batch calls it for all that it draws.
    virtual void Use() const {}
    size_t ByteCount() const { return static_cast<size_t>(width) * height * 4; }

    /// Writes a PNG file; false when that fails.
    bool Save(const std::string& file) const;
    /// Returns the mip level that suits drawing `shrink` times smaller.
    const Texture* ForShrink(float shrink) const;

    const int width, height;
    mutable std::vector<uint8_t> pixels;
    uint32_t version = 1;  ///< raised whenever the pixels change
    bool shrinks = false;  ///< its pixels stay as they are, so that smaller ones can be made of them

    struct Loaded;  ///< what a backend keeps of it
    mutable std::shared_ptr<Loaded> loaded;

protected:
    Texture(int width, int height, std::vector<uint8_t> pixels)
        : width(width), height(height), pixels(std::move(pixels)) {}

private:
    void Halve(uint8_t* to) const;

    mutable std::shared_ptr<const Texture> m_half;
};

/// A region of a texture, with its size in canvas units and its nine-slice borders.
class Sprite : public Asset {
public:
    /// The build packs its pictures; downloaded ones may be plain PNG.
    static constexpr const char* kEndings = ".pix .png";
    static std::shared_ptr<Sprite> Load(std::string bytes, const std::string& path);

    std::shared_ptr<Texture> texture;
    Area uv{0, 0, 1, 1};                             ///< its region of the texture, y down from the top row
    Vec2 size;                                       ///< its natural size in canvas units
    float left = 0, top = 0, right = 0, bottom = 0;  ///< borders that keep their size, in canvas units
};

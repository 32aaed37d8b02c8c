/*
 * Loads a picture as a sprite and makes the smaller copies that are drawn when it is shrunk.
 * Sprite::Load tries the packed format first and falls back to PNG; a packed picture stays packed
 * inside a callback given to a LazyTexture, while a PNG is decoded at once. ForShrink walks a
 * chain of halved textures, each filled by Halve from the one before it. Code that reads pixels
 * here calls Use first, since a lazy texture may not have them yet.
 */
#include "engine/gfx/Sprite.h"

#include <png.h>

#include <sstream>

#include "engine/core/Log.h"
#include "engine/gfx/Backend.h"
#include "engine/gfx/LazyTexture.h"
#include "engine/gfx/PackedPicture.h"

namespace {
/// Pictures are stored finer than the canvas, for sharp screens.
constexpr float kPixelsPerUnit = 2;
// Checked before pixels are allocated. At this limit a texture takes 4096 * 4096 * 4 bytes, which
// is 64 MiB.
constexpr png_uint_32 kLargest = 4096;

/// The small file beside a picture that tells its borders: one number, or left, top, right, bottom.
class Borders : public Asset {
public:
    static constexpr const char* kEndings = ".border";
    static std::shared_ptr<Borders> Load(std::string bytes, const std::string& path) {
        auto borders = std::make_shared<Borders>();
        std::istringstream in(bytes);
        // Counts the numbers that could be read and stops at four. "8" gives 8 on all sides, while
        // "8 4" stops at two and is refused.
        int count = 0;
        while (count < 4 && in >> borders->sides[count]) ++count;
        if (count == 1) {
            std::fill_n(borders->sides, 4, borders->sides[0]);
        } else if (count != 4) {
            Log::Error("bad borders : " + path);
            return nullptr;
        }
        return borders;
    }
    float sides[4] = {};
};

std::shared_ptr<Texture> ReadPng(const std::string& bytes, std::string& error) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    std::shared_ptr<Texture> texture;
    if (png_image_begin_read_from_memory(&image, bytes.data(), bytes.size())) {
        if (image.width > kLargest || image.height > kLargest) {
            error = "too large";
        } else {
            // The texture holds width * height * 4 bytes, just what libpng writes for RGBA with a
            // row stride of 0.
            texture = std::make_shared<Texture>(image.width, image.height);
            texture->shrinks = true;
            image.format = PNG_FORMAT_RGBA;
            if (png_image_finish_read(&image, nullptr, texture->pixels.data(), 0, nullptr))
                PackedPicture::Premultiply(texture->pixels);
            else
                texture = nullptr;
        }
    }
    // A picture that is too large has set its own error; otherwise libpng's message tells what
    // failed.
    if (!texture && error.empty()) error = image.message;
    // A picture refused for its size never reaches png_image_finish_read, so its reading state
    // must be released here.
    png_image_free(&image);
    return texture;
}

// The bytes must already have passed PackedPicture::Open, because the result is used without a
// check.
std::shared_ptr<Texture> KeepPacked(std::string bytes, const std::string& path, std::string& error) {
    const PackedPicture picture = *PackedPicture::Open(bytes);
    if (picture.width > kLargest || picture.height > kLargest) {
        error = "too large";
        return nullptr;
    }
    // The callback owns the bytes and the path, as it can run after this function has returned.
    // Broken runs therefore show up only then, when the sprite has long been loaded.
    return std::make_shared<LazyTexture>(picture.width, picture.height,
                                         [bytes = std::move(bytes), path](std::span<uint8_t> pixels) {
                                             if (!PackedPicture::Open(bytes)->Unpack(pixels))
                                                 Log::Error("bad picture : " + path + " : broken runs");
                                         });
}
}  // namespace

Texture::~Texture() = default;

const Texture* Texture::ForShrink(float shrink) const {
    // Sampling mixes only neighbouring pixels, so a texture that is shrunk further would flicker.
    if (!shrinks || shrink < 2.4f || width < 2 || height < 2) return this;
    // The half is made once and never renewed here, so `shrinks` may be set only on pixels that
    // stay the same. A shrink of 5 asks the half for 2.5, and that one decides by the same test.
    if (!m_half)
        m_half = std::make_shared<LazyTexture>((width + 1) / 2, (height + 1) / 2,
                                               [this](std::span<uint8_t> half) { Halve(half.data()); });
    return m_half->ForShrink(shrink / 2);
}

void Texture::Halve(uint8_t* to) const {
    Use();
    const size_t row = static_cast<size_t>(width) * 4;
    for (int y = 0; y < height; y += 2) {
        for (int x = 0; x < width; x += 2) {
            const uint8_t* from = pixels.data() + y * row + x * 4;
            // At an odd edge the offset is 0, so the last pixel stands in for its missing
            // neighbour. A width of 5 gives 3 columns, the last made from x = 4 alone.
            const size_t right = x + 1 < width ? 4 : 0, below = y + 1 < height ? row : 0;
            for (int i = 0; i < 4; ++i, ++from)
                *to++ =
                    static_cast<uint8_t>((from[0] + from[right] + from[below] + from[right + below] + 2) / 4);
        }
    }
}

bool Texture::Save(const std::string& file) const {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = width;
    image.height = height;
    image.format = PNG_FORMAT_RGBA;
    Use();
    std::vector<uint8_t> plain = pixels;
    // PNG wants colours that are not premultiplied: 64 at alpha 128 becomes 64 * 255 / 128 = 127.
    // Alpha 0 is skipped, as it would divide by zero.
    for (uint8_t *p = plain.data(), *end = p + plain.size(); p < end; p += 4)
        for (int i = 0; i < 3 && p[3]; ++i) p[i] = static_cast<uint8_t>(std::min(255, p[i] * 255 / p[3]));
    return png_image_write_to_file(&image, file.c_str(), 0, plain.data(), 0, nullptr) != 0;
}

std::shared_ptr<Sprite> Sprite::Load(std::string bytes, const std::string& path) {
    std::string error;
    std::shared_ptr<Texture> texture =
        PackedPicture::Open(bytes) ? KeepPacked(std::move(bytes), path, error) : ReadPng(bytes, error);
    if (!texture) {
        Log::Error("bad picture : " + path + " : " + error);
        return nullptr;
    }
    auto sprite = std::make_shared<Sprite>();
    // A picture of 200 by 100 pixels measures 100 by 50 canvas units. The borders below are not
    // scaled, for their file already counts in canvas units.
    sprite->size =
        Vec2{static_cast<float>(texture->width), static_cast<float>(texture->height)} * (1 / kPixelsPerUnit);
    sprite->texture = std::move(texture);
    if (auto borders = Resources::Load<Borders>(path)) {
        sprite->left = borders->sides[0];
        sprite->top = borders->sides[1];
        sprite->right = borders->sides[2];
        sprite->bottom = borders->sides[3];
    }
    return sprite;
}

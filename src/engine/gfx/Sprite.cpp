#include "engine/gfx/Sprite.h"

#include <png.h>

#include <sstream>

#include "engine/core/Log.h"
#include "engine/gfx/Backend.h"

namespace {
/// Pictures are stored finer than the canvas, for sharp screens.
constexpr float kPixelsPerUnit = 2;
constexpr png_uint_32 kLargest = 4096;
bool g_skipPixels = false;

/// The small file beside a picture that tells its borders: one number, or left, top, right, bottom.
class Borders : public Asset {
public:
    static constexpr const char* kEndings = ".border";
    static std::shared_ptr<Borders> Load(std::string bytes, const std::string& path) {
        auto borders = std::make_shared<Borders>();
        std::istringstream in(bytes);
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

std::shared_ptr<Texture> ReadPng(const std::string& bytes, Vec2& size, std::string& error) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    std::shared_ptr<Texture> texture;
    if (png_image_begin_read_from_memory(&image, bytes.data(), bytes.size())) {
        size = {static_cast<float>(image.width), static_cast<float>(image.height)};
        if (image.width > kLargest || image.height > kLargest) {
            error = "too large";
        } else if (g_skipPixels) {
            texture = std::make_shared<Texture>(1, 1);
        } else {
            texture = std::make_shared<Texture>(image.width, image.height);
            image.format = PNG_FORMAT_RGBA;
            if (!png_image_finish_read(&image, nullptr, texture->pixels.data(), 0, nullptr))
                texture = nullptr;
        }
    }
    if (!texture && error.empty()) error = image.message;
    png_image_free(&image);
    return texture;
}
}  // namespace

Texture::~Texture() = default;

const Texture* Texture::ForShrink(float shrink) const {
    // Between two pixels up to some two of them are mixed; beyond that, small things would flicker.
    if (!shrinks || shrink < 2.4f || width < 2 || height < 2) return this;
    if (!m_half) {
        auto half = std::make_shared<Texture>((width + 1) / 2, (height + 1) / 2);
        half->shrinks = true;
        uint8_t* to = half->pixels.data();
        for (int y = 0; y < half->height; ++y)
            for (int x = 0; x < half->width; ++x, to += 4) {
                auto at = [&](int right, int down) {
                    int column = std::min(2 * x + right, width - 1), row = std::min(2 * y + down, height - 1);
                    return pixels.data() + (static_cast<size_t>(row) * width + column) * 4;
                };
                const uint8_t *a = at(0, 0), *b = at(1, 0), *c = at(0, 1), *d = at(1, 1);
                for (int i = 0; i < 4; ++i) to[i] = static_cast<uint8_t>((a[i] + b[i] + c[i] + d[i] + 2) / 4);
            }
        m_half = std::move(half);
    }
    return m_half->ForShrink(shrink / 2);
}

bool Texture::Save(const std::string& file) const {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = width;
    image.height = height;
    image.format = PNG_FORMAT_RGBA;
    std::vector<uint8_t> plain = pixels;
    for (uint8_t *p = plain.data(), *end = p + plain.size(); p < end; p += 4)
        for (int i = 0; i < 3 && p[3]; ++i) p[i] = static_cast<uint8_t>(std::min(255, p[i] * 255 / p[3]));
    return png_image_write_to_file(&image, file.c_str(), 0, plain.data(), 0, nullptr) != 0;
}

void Sprite::SkipPixels(bool skip) {
    g_skipPixels = skip;
}

std::shared_ptr<Sprite> Sprite::Load(std::string bytes, const std::string& path) {
    std::string error;
    Vec2 pixels;
    std::shared_ptr<Texture> texture = ReadPng(bytes, pixels, error);
    if (!texture) {
        Log::Error("bad picture : " + path + " : " + error);
        return nullptr;
    }
    texture->shrinks = true;
    for (uint8_t *p = texture->pixels.data(), *end = p + texture->pixels.size(); p < end; p += 4)
        for (int i = 0; i < 3; ++i) p[i] = static_cast<uint8_t>((p[i] * p[3] + 127) / 255);
    auto sprite = std::make_shared<Sprite>();
    sprite->size = pixels * (1 / kPixelsPerUnit);
    sprite->texture = std::move(texture);
    if (auto borders = Resources::Load<Borders>(path)) {
        sprite->left = borders->sides[0];
        sprite->top = borders->sides[1];
        sprite->right = borders->sides[2];
        sprite->bottom = borders->sides[3];
    }
    return sprite;
}

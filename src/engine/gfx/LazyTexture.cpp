/*
 * Fills a texture's pixels on first use and keeps all such textures within one shared byte budget.
 * Use stamps the frame and, if the pixels are gone, makes room before it allocates, counts and
 * fills.
 */
#include "engine/gfx/LazyTexture.h"

#include <algorithm>

#include "engine/core/Time.h"

namespace {
std::vector<const LazyTexture*> g_filled;
size_t g_bytes = 0;
}  // namespace

LazyTexture::LazyTexture(int width, int height, Fill fill)
    : Texture(width, height, {}), m_fill(std::move(fill)) {
    shrinks = true;
}

LazyTexture::~LazyTexture() {
    if (!pixels.empty()) GiveUp();
}

void LazyTexture::Use() const {
    m_lastFrame = Time::Frame();
    if (!pixels.empty()) return;
    MakeRoom(ByteCount());
    pixels.resize(ByteCount());
    g_bytes += ByteCount();
    g_filled.push_back(this);
    m_fill(pixels);
}

size_t LazyTexture::BytesInUse() {
    return g_bytes;
}

/// What the last frame showed stays as well, because this frame may not have come to it yet.
void LazyTexture::MakeRoom(size_t bytes) {
    while (g_bytes + bytes > kRoom && !g_filled.empty()) {
        const LazyTexture* oldest = std::ranges::min(g_filled, {}, &LazyTexture::m_lastFrame);
        // If even the oldest was used in this frame or the last, all were, so the budget is
        // exceeded instead of a shown picture being dropped.
        if (oldest->m_lastFrame >= Time::Frame() - 1) return;
        oldest->GiveUp();
    }
}

void LazyTexture::GiveUp() const {
    g_bytes -= ByteCount();
    std::erase(g_filled, this);
    pixels = std::vector<uint8_t>();
    loaded = nullptr;
}

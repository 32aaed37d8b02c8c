/*
 * Loads fuzz bytes as a sprite and, if that succeeds, uses its texture; Resources begins once,
 * before the first load.
 */
#include "engine/core/Log.h"
#include "engine/gfx/Sprite.h"

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    static const bool begun = (Resources::Begin({}), true);
    Log::Capture log;
    const auto sprite = Sprite::Load(std::string(reinterpret_cast<const char*>(data), size), "picture");
    if (begun && sprite) sprite->texture->Use();
    return 0;
}

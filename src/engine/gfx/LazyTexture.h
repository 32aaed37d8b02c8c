#pragma once
#include <functional>
#include <span>

#include "engine/gfx/Sprite.h"

/// A texture that makes its pixels when it is drawn, and gives them up when newer ones need the room. Screens
/// that rest in their pools can therefore keep their pictures at little cost.
class LazyTexture : public Texture {
public:
    /// The bytes that all of them share. Only what is on the screen at one time may exceed it.
    static constexpr size_t kRoom = 64 << 20;
    using Fill = std::function<void(std::span<uint8_t> pixels)>;

    LazyTexture(int width, int height, Fill fill);
    ~LazyTexture() override;

    void Use() const override;
    static size_t BytesInUse();

private:
    static void MakeRoom(size_t bytes);
    void GiveUp() const;

    Fill m_fill;
    mutable int64_t m_lastFrame = 0;
};

#pragma once
#include <memory>

#include "engine/gfx/Batch.h"
#include "engine/gfx/Sprite.h"

class Window;

/// Turns batches into pixels.
class Backend {
public:
    virtual ~Backend() = default;
    virtual void SetSize(int width, int height) = 0;
    /// Draws on a texture or, when it is null, on the screen. `clear` forgets what was there: the screen
    /// becomes black, a texture transparent.
    virtual void Draw(const Batch& batch, Texture* target, bool clear) = 0;
    /// Presents the frame in the window, if there is one.
    virtual void Show() = 0;
    /// Returns whether the frame can still be read back after Show.
    virtual bool KeepsShown() const { return true; }
    virtual std::shared_ptr<Texture> Read() = 0;
};

/// Creates the software rasteriser, which draws the same picture as GL on any machine. Without a window it
/// draws into memory.
std::unique_ptr<Backend> MakeSoftBackend(Window* window);
/// Returns null when there is no GL.
std::unique_ptr<Backend> MakeGlBackend(Window* window);

/// What a backend keeps of a texture. It may outlive the backend.
struct Texture::Loaded {
    virtual ~Loaded() = default;
};

#pragma once
#include <memory>
#include <string>

class Texture;

/// Draws the scene as its cameras see it.
class Renderer {
public:
    virtual ~Renderer() = default;
    virtual void DrawFrame() = 0;
    /// What the last frame looked like; null when nothing is drawn at all.
    virtual std::shared_ptr<Texture> Picture() = 0;
    /// Writes the last frame as a PNG file.
    bool Save(const std::string& file);
};

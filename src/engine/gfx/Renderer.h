#pragma once
#include <memory>
#include <string>

class Texture;
class Window;
enum class RendererKind;

/// Draws the scene as its cameras see it.
class Renderer {
public:
    virtual ~Renderer() = default;
    /// For the window or, when it is null, in memory. Without GL the processor draws.
    static std::unique_ptr<Renderer> Create(RendererKind kind, Window* window);

    virtual void DrawFrame() = 0;
    /// What the last frame looked like; null when nothing is drawn at all.
    virtual std::shared_ptr<Texture> Picture() = 0;
    /// Writes the last frame as a PNG file.
    bool Save(const std::string& file);
};

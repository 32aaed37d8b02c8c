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
    /// Creates a renderer for the window or, if it is null, for memory. It falls back to software if there is
    /// no GL.
    static std::unique_ptr<Renderer> Create(RendererKind kind, Window* window);

    virtual void DrawFrame() = 0;
    /// Returns the last frame, or null if the renderer draws nothing.
    virtual std::shared_ptr<Texture> Picture() = 0;
    /// Writes the last frame as a PNG file.
    bool Save(const std::string& file);
};

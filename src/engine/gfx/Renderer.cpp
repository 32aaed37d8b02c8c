/*
 * Renders each shown camera into a batch and hands it to a backend, OpenGL or the processor.
 * Cameras with a texture as target go first; if no camera draws to the screen, the scene is drawn
 * there with a default view. DrawFrame also shows the result, while Picture reads it back.
 */
#include "engine/gfx/Renderer.h"

#include "engine/app/App.h"
#include "engine/app/Window.h"
#include "engine/core/Log.h"
#include "engine/gfx/Backend.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/Font.h"
#include "engine/gfx/SceneWalk.h"

namespace {
class SceneRenderer : public Renderer {
public:
    SceneRenderer(std::unique_ptr<Backend> backend) : m_backend(std::move(backend)) {}

    void DrawFrame() override {
        Render();
        m_backend->Show();
    }

    std::shared_ptr<Texture> Picture() override {
        // A backend that does not keep its picture once shown needs the frame drawn again before
        // it can be read.
        if (!m_backend->KeepsShown()) Render();
        return m_backend->Read();
    }

private:
    void Render() {
        Font::Tidy();
        m_backend->SetSize(Screen::Width(), Screen::Height());
        std::vector<Camera*> cameras = Camera::Shown();
        // What a camera draws into a texture is seen by the others.
        std::stable_partition(cameras.begin(), cameras.end(),
                              [](Camera* c) { return c->Target() != nullptr; });
        bool first = true;
        for (Camera* camera : cameras) {
            Vec2 size = camera->PixelSize();
            m_batch.Begin(static_cast<int>(size.x), static_cast<int>(size.y));
            m_walk.Draw(m_batch, *camera);
            // A texture is cleared for its camera and leaves `first` alone; on the screen only the
            // first camera clears, so later ones draw over it.
            bool clear = camera->Target() || std::exchange(first, false);
            m_backend->Draw(m_batch, camera->Target().get(), clear);
        }
        // `first` is still true when no camera drew to the screen.
        if (!first) return;
        m_batch.Begin(Screen::Width(), Screen::Height());
        m_walk.Draw(m_batch, {static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())});
        m_backend->Draw(m_batch, nullptr, true);
    }

    std::unique_ptr<Backend> m_backend;
    Batch m_batch;
    SceneWalk m_walk;
};

class NoRenderer : public Renderer {
public:
    void DrawFrame() override {}
    std::shared_ptr<Texture> Picture() override { return nullptr; }
};
}  // namespace

std::unique_ptr<Renderer> Renderer::Create(RendererKind kind, Window* window) {
    if (kind == RendererKind::none) return std::make_unique<NoRenderer>();
    std::unique_ptr<Backend> backend;
    if (kind == RendererKind::gl) {
        backend = MakeGlBackend(window);
        if (!backend) Log::Warning("no GL here : drawing with the processor");
    }
    // Reached both when GL was not asked for and when it could not start.
    if (!backend) backend = MakeSoftBackend(window);
    return std::make_unique<SceneRenderer>(std::move(backend));
}

bool Renderer::Save(const std::string& file) {
    auto picture = Picture();
    return picture && picture->Save(file);
}

// Drawing 2,000 sprites, beside the media library's own renderer on the same driver. Frames of GL
// are read back, since a driver may leave one undone that nobody looks at.
#include <SDL.h>
#include <benchmark/benchmark.h>

#include <map>

#include "Aim.h"
#include "engine/app/App.h"
#include "engine/core/Scene.h"
#include "engine/core/Time.h"
#include "engine/gfx/Batch.h"
#include "engine/gfx/Renderer.h"
#include "engine/gfx/SceneWalk.h"
#include "engine/gfx/Sprite.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"

namespace {
constexpr int kWidth = 1280, kHeight = 720, kSprites = 2000;
constexpr const char* kPictures[] = {"Star",     "Lock",       "Dot",  "RoundCalm",
                                     "ToggleOn", "SliderKnob", "Slot", "Button"};

// One sprite in a form that both the scene and the media library can be fed from.
struct Placed {
    std::shared_ptr<Sprite> sprite;
    Vec2 middle;  ///< on the canvas, y up
    float size, degrees;
    Color color;
};

// Seeds the generator itself, so that Ours and Theirs draw the same sprites at the same places.
// Even ones are turned and odd ones stay upright. As there are eight pictures, a picture keeps its
// kind: "Star" (0, 8, 16...) is always turned, "Lock" (1, 9, 17...) never.
std::vector<Placed> Sprites(int count) {
    Random::Seed(1);
    std::vector<Placed> all;
    for (int i = 0; i < count; ++i) {
        auto sprite = Resources::Load<Sprite>(std::string("UI/Kit/") + kPictures[i % std::size(kPictures)]);
        Vec2 middle{Random::Range(-600.0f, 600.0f), Random::Range(-320.0f, 320.0f)};
        float size = Random::Range(48.0f, 80.0f), degrees = i % 2 ? 0 : Random::Range(0.0f, 360.0f);
        all.push_back({sprite, middle, size, degrees, {1, Random::Value(), Random::Value(), 0.9f}});
    }
    return all;
}

// Puts the sprites under one canvas as images, and returns their objects for callers that want to
// move them.
std::vector<SceneObject*> FillScene(int count) {
    SceneObject* canvas = SceneObject::Create("Canvas");
    canvas->Add<Canvas>();
    std::vector<SceneObject*> objects;
    for (const Placed& placed : Sprites(count)) {
        SceneObject* object = objects.emplace_back(SceneObject::Create("sprite", canvas));
        auto* rect = object->Add<Rect>();
        rect->SetSize({placed.size, placed.size});
        rect->SetAnchoredPosition(placed.middle);
        object->SetLocalRotation(Quat::AboutZ(placed.degrees));
        auto* image = object->Add<Image>();
        image->SetSprite(placed.sprite);
        image->SetColor(placed.color);
    }
    return objects;
}

/// The first frame is left out: the driver compiles its shaders in it.
void MeasureWarm(benchmark::State& state, const std::function<void()>& draw) {
    draw();
    for (auto _ : state) draw();
}

void Ours(benchmark::State& state, RendererKind kind) {
    App app({.width = kWidth, .height = kHeight, .renderer = kind});
    FillScene(kSprites);
    // One step brings the new scene up to date, so that the loop times the drawing alone.
    app.Step(0.01f);
    MeasureWarm(state, [kind] {
        App::Graphics().DrawFrame();
        if (kind == RendererKind::gl) benchmark::DoNotOptimize(App::Graphics().Picture());
    });
}

void Theirs(benchmark::State& state, const char* driver) {
    // This app draws nothing here; it is there to load the sprites and their textures.
    App app({.width = kWidth, .height = kHeight});
    std::vector<Placed> sprites = Sprites(kSprites);
    // Both hints must be set early: SDL reads the driver when it creates the renderer, and the
    // scale quality when it creates a texture.
    SDL_SetHint(SDL_HINT_RENDER_DRIVER, driver);
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    SDL_InitSubSystem(SDL_INIT_VIDEO);
    SDL_Window* window = SDL_CreateWindow("", 0, 0, kWidth, kHeight, SDL_WINDOW_HIDDEN);
    SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, 0);
    if (!renderer) return state.SkipWithError(SDL_GetError());
    std::map<Sprite*, SDL_Texture*> textures;
    for (const Placed& p : sprites) {
        // A new key starts as null, and the reference lets the texture be stored in place. Sprites
        // that share a Sprite object share its texture.
        SDL_Texture*& texture = textures[p.sprite.get()];
        if (texture) continue;
        const Texture& from = *p.sprite->texture;
        from.Use();
        texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, from.width,
                                    from.height);
        // The last argument is the length of a row in bytes, at four bytes a pixel.
        SDL_UpdateTexture(texture, nullptr, from.pixels.data(), from.width * 4);
        SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
    }
    std::vector<uint8_t> pixels(kWidth * kHeight * 4);
    // SDL queues its draw calls, and reading pixels makes it carry them out. One pixel is enough
    // for that in software; null reads the whole picture, as Ours does with GL. The driver is
    // compared as a std::string because == on two char pointers would compare addresses.
    const SDL_Rect pixel{0, 0, 1, 1}, *read = driver == std::string("software") ? &pixel : nullptr;
    MeasureWarm(state, [&] {
        SDL_RenderClear(renderer);
        for (const Placed& p : sprites) {
            SDL_Texture* texture = textures[p.sprite.get()];
            // Maps 0 to 1 onto 0 to 255 and cuts off the fraction: 0.9 gives 229.
            auto byte = [](float v) { return static_cast<Uint8>(v * 255); };
            SDL_SetTextureColorMod(texture, byte(p.color.r), byte(p.color.g), byte(p.color.b));
            SDL_SetTextureAlphaMod(texture, byte(p.color.a));
            // The canvas has its origin in the middle with y up, the window at the top left with y
            // down. A sprite of size 60 at (100, 50) lands at x = 640 + 100 - 30 = 710 and y = 360
            // - 50 - 30 = 280. The angle changes its sign for the same reason, since SDL turns
            // clockwise.
            SDL_FRect to{kWidth / 2 + p.middle.x - p.size / 2, kHeight / 2 - p.middle.y - p.size / 2, p.size,
                         p.size};
            SDL_RenderCopyExF(renderer, texture, nullptr, &to, -p.degrees, nullptr, SDL_FLIP_NONE);
        }
        SDL_RenderReadPixels(renderer, read, SDL_PIXELFORMAT_RGBA32, pixels.data(), kWidth * 4);
        SDL_RenderPresent(renderer);
    });
    // Textures go before the renderer that owns them, and the renderer before its window.
    for (auto [sprite, texture] : textures) SDL_DestroyTexture(texture);
    SDL_DestroyRenderer(renderer);
    SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

/// Everything but the pixels, for objects that all moved.
void UpdateAndBatch5000Objects(benchmark::State& state) {
    App app({.width = kWidth, .height = kHeight});
    std::vector<SceneObject*> objects = FillScene(5000);
    Batch batch;
    SceneWalk walk;
    for (auto _ : state) {
        // Marks the objects as moved without changing their places, so that each round has the
        // same work to do.
        for (SceneObject* object : objects) object->MarkMoved();
        app.Step(0.01f);
        batch.Begin(kWidth, kHeight);
        walk.Draw(batch, {kWidth, kHeight});
        benchmark::DoNotOptimize(batch.Corners().data());
    }
}
}  // namespace

// The processor time covers all threads of the process here, but because of UseRealTime() the aims
// compare the time on the wall.
BENCHMARK_CAPTURE(Ours, 2000SpritesGl, RendererKind::gl)
    ->Unit(benchmark::kMillisecond)
    ->MeasureProcessCPUTime()
    ->UseRealTime();
BENCHMARK_CAPTURE(Theirs, 2000SpritesGl, "opengles2")
    ->Unit(benchmark::kMillisecond)
    ->MeasureProcessCPUTime()
    ->UseRealTime();
BENCHMARK_CAPTURE(Ours, 2000SpritesSoft, RendererKind::soft)
    ->Unit(benchmark::kMillisecond)
    ->MeasureProcessCPUTime()
    ->UseRealTime();
BENCHMARK_CAPTURE(Theirs, 2000SpritesSoft, "software")
    ->Unit(benchmark::kMillisecond)
    ->MeasureProcessCPUTime()
    ->UseRealTime();
BENCHMARK(UpdateAndBatch5000Objects)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();

// BENCHMARK_CAPTURE joins the function and the case with a slash, which gives the names used here.
const Aim kGlAim("2,000 sprites with GL, beside the media library", {"Ours/2000SpritesGl"}, 1,
                 {"Theirs/2000SpritesGl"});
const Aim kSoftAim("2,000 sprites in software, beside the media library", {"Ours/2000SpritesSoft"}, 0.1,
                   {"Theirs/2000SpritesSoft"});
// If the GL frame takes 2 ms, updating and batching may take 0.2 ms.
const Aim kBatchAim("updating and batching 5,000 objects, beside drawing 2,000 sprites",
                    {"UpdateAndBatch5000Objects"}, 0.1, {"Ours/2000SpritesGl"});

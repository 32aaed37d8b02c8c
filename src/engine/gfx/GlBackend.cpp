/*
 * Draws batches with GL ES 2, into a window or, without one, into a texture in memory.
 * MakeGlBackend finds the functions and tests a shader before it hands out a backend. SetSize must
 * come before drawing on the screen or reading it; Draw then uploads a batch and walks its
 * commands, changing program, masks and corner base where they differ. Load gives textures their
 * copy on the card when they are first bound. The vertical direction differs between window and
 * texture, which Draw and Read take into account.
 */
#include <cstddef>
#include <string>

#include "engine/app/Window.h"
#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "engine/gfx/Backend.h"
#include "engine/gfx/Gl.h"

namespace {
// The fragment shader takes four vec3 for each mask, so four masks need 16 uniform vectors, the
// number that ES 2 guarantees. A higher limit also needs another block in the shader's main, where
// the masks are written out one by one.
constexpr int kMaxMasks = 4;

// Both shaders are compiled once for each number of masks, with MASKS defined in front of the
// source. The way from pixels to a mask is linear, so it is enough to compute it at the corners
// and let GL interpolate.
constexpr const char* kVertexShader = R"(
attribute vec2 position, uv;
attribute vec4 color;
uniform vec2 scale, shift;
varying vec2 at;
varying vec4 tint;
#if MASKS > 0
uniform vec3 toMaskX[MASKS], toMaskY[MASKS];
varying vec2 onMask[MASKS];
#endif
void main() {
    at = uv;
    tint = color;
#if MASKS > 0
    for (int i = 0; i < MASKS; ++i)
        onMask[i] = vec2(dot(toMaskX[i], vec3(position, 1.0)), dot(toMaskY[i], vec3(position, 1.0)));
#endif
    gl_Position = vec4(position * scale + shift, 0.0, 1.0);
}
)";

// Along one axis a mask is: length, border, middle; start, scale of the border, scale of the middle.
constexpr const char* kFragmentShader = R"(
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
#else
precision mediump float;
#endif
uniform sampler2D picture;
varying vec2 at;
varying vec4 tint;
#if MASKS > 0
uniform sampler2D masks[MASKS];
uniform vec3 axisX[MASKS], axisY[MASKS], textureX[MASKS], textureY[MASKS];
varying vec2 onMask[MASKS];
float along(float p, vec3 axis, vec3 texture) {
    float inner = clamp(p - axis.y, 0.0, axis.z);
    return texture.x + inner * texture.z + (p - inner) * texture.y;
}
float opacity(sampler2D mask, vec2 p, vec3 x, vec3 y, vec3 u, vec3 v) {
    vec2 inside = step(vec2(0.0), p) * step(p, vec2(x.x, y.x));
    return texture2D(mask, vec2(along(p.x, x, u), along(p.y, y, v))).a * inside.x * inside.y;
}
#endif
void main() {
    vec4 color = texture2D(picture, at) * tint;
#if MASKS > 0
    color *= opacity(masks[0], onMask[0], axisX[0], axisY[0], textureX[0], textureY[0]);
#endif
#if MASKS > 1
    color *= opacity(masks[1], onMask[1], axisX[1], axisY[1], textureX[1], textureY[1]);
#endif
#if MASKS > 2
    color *= opacity(masks[2], onMask[2], axisX[2], axisY[2], textureX[2], textureY[2]);
#endif
#if MASKS > 3
    color *= opacity(masks[3], onMask[3], axisX[3], axisY[3], textureX[3], textureY[3]);
#endif
    gl_FragColor = color;
}
)";

/// A texture on the graphics card, and the frame buffer for drawing on it.
struct GlTexture : Texture::Loaded {
    std::shared_ptr<Gl> gl;  ///< emptied when the context goes
    GLuint texture = 0, frame = 0;
    uint32_t version = 0;

    // No smaller levels are uploaded, so the minifying filter must not ask for them, as GL's
    // default does. ES 2 needs clamping for sizes that are not powers of two. The new texture
    // stays bound, which Load relies on.
    explicit GlTexture(std::shared_ptr<Gl> functions) : gl(std::move(functions)) {
        gl->GenTextures(1, &texture);
        gl->BindTexture(GL_TEXTURE_2D, texture);
        gl->TexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
        gl->TexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
        gl->TexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        gl->TexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    }
    ~GlTexture() override {
        // The backend has emptied the shared table, and the names went with the context.
        if (!gl->DeleteTextures) return;
        gl->DeleteTextures(1, &texture);
        if (frame) gl->DeleteFramebuffers(1, &frame);
    }
};

class GlBackend : public Backend {
public:
    GlBackend(std::unique_ptr<Window> own, Window& window, const Gl& gl)
        : m_own(std::move(own)), m_window(window), m_gl(std::make_shared<Gl>(gl)), m_white(1, 1) {
        std::fill(m_white.pixels.begin(), m_white.pixels.end(), uint8_t{255});
        m_gl->Enable(GL_BLEND);
        // For premultiplied colours: the source is added whole, and the target is weakened by the
        // source's alpha. Alpha 0 thus adds light.
        m_gl->BlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
        m_gl->Enable(GL_SCISSOR_TEST);
        GLuint buffers[2];
        m_gl->GenBuffers(2, buffers);
        // Both buffers stay bound from here on. Draw refills them, and the offsets given to
        // VertexAttribPointer and DrawElements count from their start.
        m_gl->BindBuffer(GL_ARRAY_BUFFER, buffers[0]);
        m_gl->BindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
        for (GLuint i = 0; i < 3; ++i) m_gl->EnableVertexAttribArray(i);
    }
    ~GlBackend() override {
        // These two give back their GL objects while the functions are still there; emptying the
        // table comes last.
        m_white.loaded = nullptr;
        m_screen = nullptr;
        *m_gl = {};  // textures that outlive the backend see that GL is gone
    }

    void SetSize(int width, int height) override {
        // An unchanged size keeps the picture. With a window the texture supplies just the size
        // and is not drawn on.
        if (!m_screen || m_screen->width != width || m_screen->height != height)
            m_screen = std::make_unique<Texture>(width, height);
    }

    void Draw(const Batch& batch, Texture* target, bool clear) override {
        bool toWindow = !target && !m_own;
        int width = target ? target->width : m_screen->width,
            height = target ? target->height : m_screen->height;
        // Frame 0 is the window's own. Other pictures go into the frame buffer of their texture.
        m_gl->BindFramebuffer(GL_FRAMEBUFFER, toWindow ? 0 : FrameOf(target ? *target : *m_screen));
        m_gl->Viewport(0, 0, width, height);
        if (clear) {
            // The scissor test also limits Clear, so a rectangle left by an earlier command would
            // leave part of the old picture.
            m_gl->Scissor(0, 0, width, height);
            // A texture starts transparent, so that it can be laid over other things; the screen
            // starts opaque black.
            m_gl->ClearColor(0, 0, 0, target ? 0.0f : 1.0f);
            m_gl->Clear(GL_COLOR_BUFFER_BIT);
        }
        m_gl->BufferData(GL_ARRAY_BUFFER, batch.Corners().size() * sizeof(Batch::Corner),
                         batch.Corners().data(), GL_STREAM_DRAW);
        m_gl->BufferData(GL_ELEMENT_ARRAY_BUFFER, batch.Indices().size() * sizeof(uint16_t),
                         batch.Indices().data(), GL_STREAM_DRAW);
        // Textures have their top row first; a window has its first row at the bottom.
        m_scale = {2.0f / width, (toWindow ? -2.0f : 2.0f) / height};
        // In a window 600 pixels high, y 0 becomes 1 and y 600 becomes -1. In a texture y 0
        // becomes -1, its first row.
        m_shift = {-1, toWindow ? 1.0f : -1.0f};
        // Scale and shift may differ from the last call, so the first command must set its program
        // again. The impossible base does the same for the corner pointers, since a batch's first
        // command has base 0.
        m_program = nullptr;
        int mask = -1;
        uint32_t base = ~0u;
        for (const Batch::Command& command : batch.Commands()) {
            if (!m_program || command.mask != mask) UseMasks(batch, mask = command.mask);
            if (command.base != base) UseCorners(base = command.base);
            const Batch::Box& clip = command.clip;
            // Scissor counts from the first row of the target, in a window the lowest. At height
            // 600 a clip from 100 to 150 starts at 450. Batch::Add drops empty clips, so width and
            // height are positive.
            m_gl->Scissor(clip.left, toWindow ? height - clip.bottom : clip.top, clip.right - clip.left,
                          clip.bottom - clip.top);
            // Plain colour uses a white pixel, which leaves the tint unchanged, so it needs no
            // shader of its own.
            Bind(0, command.texture ? *command.texture : m_white);
            // The offset is in bytes within the bound index buffer, hence the factor.
            m_gl->DrawElements(GL_TRIANGLES, static_cast<GLsizei>(command.count), GL_UNSIGNED_SHORT,
                               reinterpret_cast<const void*>(command.first * sizeof(uint16_t)));
        }
    }

    void Show() override {
        if (!m_own) m_window.Swap();
    }
    // The texture in memory keeps its picture after Show, while a window's back buffer is
    // undefined after a swap.
    bool KeepsShown() const override { return m_own != nullptr; }

    std::shared_ptr<Texture> Read() override {
        auto picture = std::make_shared<Texture>(m_screen->width, m_screen->height);
        // With a window this reads the back buffer, so call it after Draw and before Show.
        m_gl->BindFramebuffer(GL_FRAMEBUFFER, m_own ? FrameOf(*m_screen) : 0);
        m_gl->ReadPixels(0, 0, picture->width, picture->height, GL_RGBA, GL_UNSIGNED_BYTE,
                         picture->pixels.data());
        if (m_own) return picture;
        size_t row = static_cast<size_t>(picture->width) * 4;
        // ReadPixels starts with a window's lowest row, so rows are swapped from both ends. With 3
        // rows, the first and the last change places and the middle one stays.
        for (int y = 0; y < picture->height / 2; ++y)
            std::swap_ranges(picture->pixels.begin() + y * row, picture->pixels.begin() + (y + 1) * row,
                             picture->pixels.end() - (y + 1) * row);
        return picture;
    }

    // Tries the program without masks, the simplest variant; it stays compiled for Draw.
    bool Works() { return Compile(0).id != 0; }

private:
    struct Program {
        // Stays 0 until linking succeeds, which marks the entry in m_programs as usable.
        GLuint id = 0;
        GLint scale, shift;
        struct Mask {
            GLint toMaskX, toMaskY, axisX, axisY, textureX, textureY;
        } masks[kMaxMasks];
    };

    // Returns the program for this number of masks and builds it on first use. After a failed link
    // the id is still 0, so the next call tries again.
    Program& Compile(int masks) {
        Program& program = m_programs[masks];
        if (program.id) return program;
        GLuint id = m_gl->CreateProgram();
        std::string defines = "#define MASKS " + std::to_string(masks) + "\n";
        for (auto [kind, source] :
             {std::pair(GL_VERTEX_SHADER, kVertexShader), {GL_FRAGMENT_SHADER, kFragmentShader}}) {
            const char* texts[] = {defines.c_str(), source};
            GLuint shader = m_gl->CreateShader(kind);
            m_gl->ShaderSource(shader, 2, texts, nullptr);
            m_gl->CompileShader(shader);
            m_gl->AttachShader(id, shader);
            // GL merely marks an attached shader here and frees it together with the program.
            m_gl->DeleteShader(shader);
        }
        // Locations take effect at linking, so they must be set before it. They match the indices
        // in UseCorners and the three arrays enabled in the constructor.
        m_gl->BindAttribLocation(id, 0, "position");
        m_gl->BindAttribLocation(id, 1, "uv");
        m_gl->BindAttribLocation(id, 2, "color");
        m_gl->LinkProgram(id);
        GLint linked = 0;
        m_gl->GetProgramiv(id, GL_LINK_STATUS, &linked);
        if (!linked) {
            Log::Error("GL refuses our shaders");
            return program;
        }
        program.id = id;
        // Uniform1i writes to the program in use, so this has to come before the samplers are set.
        m_gl->UseProgram(id);
        program.scale = m_gl->GetUniformLocation(id, "scale");
        program.shift = m_gl->GetUniformLocation(id, "shift");
        for (int i = 0; i < masks; ++i) {
            auto find = [&](const char* name) {
                return m_gl->GetUniformLocation(id, Format("{0}[{1}]", name, i).c_str());
            };
            // Mask 0 reads unit 1, mask 1 unit 2 and so on. Unit 0 belongs to the picture, whose
            // sampler keeps its initial value 0. Samplers stay with the program, so once is
            // enough.
            m_gl->Uniform1i(find("masks"), i + 1);
            program.masks[i] = {find("toMaskX"), find("toMaskY"),  find("axisX"),
                                find("axisY"),   find("textureX"), find("textureY")};
        }
        return program;
    }

    /// The program for a mask and those around it. Past the fourth, outer ones only clip.
    void UseMasks(const Batch& batch, int mask) {
        int count = 0;
        const Batch::Mask* masks[kMaxMasks];
        // Walks from the innermost mask outwards. A mask of -1 ends the loop at once and selects
        // the program without masks.
        for (int i = mask; i >= 0 && count < kMaxMasks; i = batch.Masks()[i].outer)
            masks[count++] = &batch.Masks()[i];
        m_program = &Compile(count);
        m_gl->UseProgram(m_program->id);
        // Uniforms belong to a program, so scale and shift are set again with each change.
        m_gl->Uniform2f(m_program->scale, m_scale.x, m_scale.y);
        m_gl->Uniform2f(m_program->shift, m_shift.x, m_shift.y);
        for (int i = 0; i < count; ++i) {
            const Batch::Mask& m = *masks[i];
            const Program::Mask& to = m_program->masks[i];
            // The shader multiplies this row by (x, y, 1). For an unturned mask that starts at
            // pixel 100, the row is (1, 0, -100), and pixel 130 lies at 30 on the mask.
            m_gl->Uniform3f(to.toMaskX, m.right.x, m.down.x, m.origin.x);
            m_gl->Uniform3f(to.toMaskY, m.right.y, m.down.y, m.origin.y);
            // From here on the order must match the shader's `along`, which repeats the formula of
            // Batch::Mask::Axis.
            m_gl->Uniform3f(to.axisX, m.x.length, m.x.border, m.x.middle);
            m_gl->Uniform3f(to.axisY, m.y.length, m.y.border, m.y.middle);
            m_gl->Uniform3f(to.textureX, m.x.start, m.x.borderScale, m.x.middleScale);
            m_gl->Uniform3f(to.textureY, m.y.start, m.y.borderScale, m.y.middleScale);
            Bind(i + 1, *m.texture);
        }
    }

    // DrawElements in ES 2 cannot add a base to its indices, so the attribute pointers move
    // instead. This lets 16-bit indices reach corners beyond 65535.
    void UseCorners(uint32_t base) {
        auto part = [&](GLuint index, GLint size, GLenum type, size_t offset) {
            // Bytes are normalized, so a colour byte of 255 arrives in the shader as 1.0.
            m_gl->VertexAttribPointer(index, size, type, type == GL_UNSIGNED_BYTE, sizeof(Batch::Corner),
                                      reinterpret_cast<const void*>(base * sizeof(Batch::Corner) + offset));
        };
        part(0, 2, GL_FLOAT, offsetof(Batch::Corner, position));
        part(1, 2, GL_FLOAT, offsetof(Batch::Corner, uv));
        part(2, 4, GL_UNSIGNED_BYTE, offsetof(Batch::Corner, color));
    }

    GlTexture& Load(const Texture& texture) {
        auto* loaded = dynamic_cast<GlTexture*>(texture.loaded.get());
        // A texture may still carry the copy of an earlier backend. Its name means nothing in this
        // context, so it is replaced.
        if (!loaded || loaded->gl != m_gl) {
            auto fresh = std::make_shared<GlTexture>(m_gl);
            loaded = fresh.get();
            texture.loaded = std::move(fresh);
        } else {
            m_gl->BindTexture(GL_TEXTURE_2D, loaded->texture);
        }
        // Pixels are uploaded when the version has changed. For a texture that was drawn on, a new
        // version replaces the drawing with its `pixels`, because drawing changes the card's copy
        // alone.
        if (loaded->version != texture.version) {
            loaded->version = texture.version;
            m_gl->TexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, texture.width, texture.height, 0, GL_RGBA,
                             GL_UNSIGNED_BYTE, texture.pixels.data());
        }
        return *loaded;
    }
    void Bind(int unit, const Texture& texture) {
        m_gl->ActiveTexture(GL_TEXTURE0 + unit);
        Load(texture);
    }
    GLuint FrameOf(const Texture& texture) {
        m_gl->ActiveTexture(GL_TEXTURE0);
        GlTexture& loaded = Load(texture);
        // Made when a texture is first drawn on, so those that are merely shown need no frame
        // buffer.
        if (!loaded.frame) {
            m_gl->GenFramebuffers(1, &loaded.frame);
            m_gl->BindFramebuffer(GL_FRAMEBUFFER, loaded.frame);
            m_gl->FramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, loaded.texture,
                                       0);
        }
        return loaded.frame;
    }

    std::unique_ptr<Window> m_own;  ///< only for its context: we draw in memory
    Window& m_window;
    std::shared_ptr<Gl> m_gl;
    Texture m_white;
    std::unique_ptr<Texture> m_screen;
    // Indexed by the number of masks, from 0 to kMaxMasks, hence one more entry.
    Program m_programs[kMaxMasks + 1];
    Program* m_program = nullptr;
    Vec2 m_scale, m_shift;
};
}  // namespace

std::unique_ptr<Backend> MakeGlBackend(Window* window) {
    std::unique_ptr<Window> own;
    if (!window) {
        // Without a window we open a small one for its context. Its size does not limit the
        // picture, which goes into m_screen.
        own = Window::Open("", 16, 16, true, true);
        window = own.get();
    }
    Gl gl{};
    // Null tells the caller that GL cannot be used; a window opened here closes again on return.
    if (!window || !window->HasGl() || !gl.Find(*window)) return nullptr;
    // Moving `own` passes on the ownership and leaves the window where it is, so the reference
    // stays valid.
    auto backend = std::make_unique<GlBackend>(std::move(own), *window, gl);
    return backend->Works() ? std::move(backend) : nullptr;
}

/*
 * Draws batches with the processor, two pixels at a time. Prepare turns a batch's triangles into
 * shapes with their rows, slopes and colours; the workers then draw bands of rows, each going
 * through the shapes in order, so later ones lie over earlier ones. In a band DrawRow finds the
 * span that a shape covers, DrawSpan samples the texture and Lay blends the result into the
 * target. Bands share no rows and only read the batch and the shapes, so they need no locks.
 */
#include <cstring>

#include "engine/app/Window.h"
#include "engine/gfx/Backend.h"
#include "engine/gfx/Workers.h"

namespace {
// Two neighbouring pixels side by side, 16 bits for each of their colours: one step of arithmetic works on
// all eight.
typedef uint8_t Bytes __attribute__((vector_size(8)));
typedef uint16_t Pair __attribute__((vector_size(16)));

// Eight bytes are read, so two whole pixels must lie at the address; it need not be aligned.
Pair Load(const uint8_t* pixels) {
    typedef uint8_t Row __attribute__((vector_size(16)));
    typedef uint64_t Halves __attribute__((vector_size(16)));
    uint64_t both;
    std::memcpy(&both, pixels, 8);
    // Interleaving the bytes with zeros widens them to 16 bits.
    return (Pair)__builtin_shufflevector((Row)Halves{both, 0}, Row{}, 0, 16, 1, 17, 2, 18, 3, 19, 4, 20, 5,
                                         21, 6, 22, 7, 23);
}
// Keeps the low byte of each lane, so values must be 255 at most.
void Store(uint8_t* pixels, Pair colors) {
    Bytes bytes = __builtin_convertvector(colors, Bytes);
    std::memcpy(pixels, &bytes, 8);
}
Pair All(int value) {
    return Pair{} + static_cast<uint16_t>(value);
}
Pair Each(int first, int second) {
    constexpr uint64_t kFour = 0x0001000100010001;
    typedef uint64_t Halves __attribute__((vector_size(16)));
    // The product copies a number into four lanes: 3 and 7 give 3 3 3 3 7 7 7 7.
    return (Pair)Halves{static_cast<uint64_t>(first) * kFour, static_cast<uint64_t>(second) * kFour};
}
/// From 0 to 255 becomes from 0 to 256, so that a division becomes a shift.
Pair Share(Pair value) {
    // Adds one from 128 on: 127 stays, 128 becomes 129 and 255 becomes 256.
    return value + (value >> 7);
}
Pair Mix(Pair a, Pair b, Pair share) {
    // `share` runs from 0 to 256, and the largest sum, 255 * 256 + 128 = 65408, still fits in 16
    // bits.
    return (a * (256 - share) + b * share + 128) >> 8;
}
Pair Tint(Pair colors, Pair share) {
    return (colors * share + 128) >> 8;
}
/// Lays premultiplied colours over others.
Pair Over(Pair colors, Pair below) {
    // Lanes 3 and 7 hold the alphas. For white at half alpha over white, 128 at alpha 128 leaves
    // 127 of the 255 below, and the sum is 255.
    Pair rest = Share(255 - __builtin_shufflevector(colors, colors, 3, 3, 3, 3, 7, 7, 7, 7));
    Pair sum = colors + Tint(below, rest);
    typedef int16_t Signed __attribute__((vector_size(16)));  // signed lanes compare in one instruction
    // Additive colours can pass 255, and storing the low byte alone would make them wrap to dark.
    return (Signed)sum > 255 ? All(255) : sum;
}

/// Reads a texture between its pixels; positions are 16.16 fixed point, 0 is the middle of the first pixel.
struct Sampler {
    const uint8_t* pixels;
    int width, height;
    size_t row;

    explicit Sampler(const Texture& t)
        : pixels(t.pixels.data()), width(t.width), height(t.height), row(static_cast<size_t>(t.width) * 4) {}

    // Column also reads the right neighbour and the row below, so the last column and row do not
    // count as inside.
    bool Holds(int u, int v) const { return u >= 0 && v >= 0 && u >> 16 < width - 1 && v >> 16 < height - 1; }
    /// The pixel at a position and its right neighbour, each mixed with the one below it.
    Pair Column(int u, int v) const {
        const uint8_t* at = pixels + (v >> 16) * row + (u >> 16) * 4;
        // The whole texel picks the row and the top eight bits of the fraction the share: 1.5
        // mixes rows 1 and 2 with 128.
        return Mix(Load(at), Load(at + row), All(v >> 8 & 255));
    }
    /// The same beyond the edges, where the texture goes on with its last pixels.
    Pair ColumnAnywhere(int u, int v) const {
        // The shift rounds down, so -0.5 gives columns -1 and 0, and both become 0 here.
        int left = std::clamp(u >> 16, 0, width - 1), right = std::clamp((u >> 16) + 1, 0, width - 1);
        int top = std::clamp(v >> 16, 0, height - 1), bottom = std::clamp((v >> 16) + 1, 0, height - 1);
        auto load = [&](int y) {
            uint8_t both[8];
            std::memcpy(both, pixels + y * row + left * 4, 4);
            std::memcpy(both + 4, pixels + y * row + right * 4, 4);
            return Load(both);
        };
        return Mix(load(top), load(bottom), All(v >> 8 & 255));
    }
    /// Mixes two pairs of neighbouring pixels horizontally, each at its own position, into two colours.
    static Pair Across(Pair first, int u, Pair second, int nextU) {
        return Mix(__builtin_shufflevector(first, second, 0, 1, 2, 3, 8, 9, 10, 11),
                   __builtin_shufflevector(first, second, 4, 5, 6, 7, 12, 13, 14, 15),
                   Each(u >> 8 & 255, nextU >> 8 & 255));
    }
};

/// A value that changes evenly over the screen.
struct Slope {
    float start = 0, right = 0, down = 0;
    float At(float x, float y) const { return start + x * right + y * down; }
};

/// A triangle, or two that form one parallelogram of one colour.
struct Shape {
    // Points into the batch, so shapes are good only until the batch changes.
    const Batch::Command* command;
    Vec2 points[4];
    int count;
    int top, bottom;
    Slope u, v;
    // If set, `color` holds for the whole shape and `colors` is not filled.
    bool flat;
    Pair color;
    Slope colors[4];
};

Pair Unpack(uint32_t color) {
    uint8_t both[8];
    std::memcpy(both, &color, 4);
    std::memcpy(both + 4, &color, 4);
    return Load(both);
}

class SoftBackend : public Backend {
public:
    explicit SoftBackend(Window* window) : m_window(window) {}

    void SetSize(int width, int height) override {
        if (!m_screen || m_screen->width != width || m_screen->height != height)
            m_screen = std::make_shared<Texture>(width, height);
    }
    // A copy, so later frames do not change what the caller holds.
    std::shared_ptr<Texture> Read() override { return std::make_shared<Texture>(*m_screen); }
    void Show() override {
        if (m_window) m_window->Show(*m_screen);
    }

    void Draw(const Batch& batch, Texture* target, bool clear) override {
        Texture& to = target ? *target : *m_screen;
        Prepare(batch);
        constexpr int kRows = 24;
        // Rounds up so that the rest gets a band: 50 rows make bands of 24, 24 and 2.
        m_workers.Run((to.height + kRows - 1) / kRows, [&](int part) {
            Band band(batch, to, part * kRows, std::min(to.height, (part + 1) * kRows));
            // A texture starts transparent, the screen opaque black.
            if (clear) band.Clear(target ? 0 : 255);
            band.Draw(m_shapes);
        });
        ++to.version;
    }

private:
    /// Some rows of the target; each is drawn by one thread.
    class Band {
    public:
        Band(const Batch& batch, Texture& to, int top, int bottom)
            : m_batch(batch), m_to(to), m_top(top), m_bottom(bottom) {}

        void Clear(uint8_t alpha) {
            const uint8_t black[] = {0, 0, 0, alpha};
            uint8_t* pixels = m_to.pixels.data();
            for (size_t i = static_cast<size_t>(m_top) * m_to.width;
                 i < static_cast<size_t>(m_bottom) * m_to.width; ++i)
                std::memcpy(pixels + i * 4, black, 4);
        }

        void Draw(const std::vector<Shape>& shapes) {
            for (const Shape& shape : shapes) {
                int top = std::max(shape.top, m_top), bottom = std::min(shape.bottom, m_bottom);
                if (top >= bottom) continue;
                if (shape.command->mask >= 0) PrepareMask(shape.command->mask);
                for (int y = top; y < bottom; ++y) DrawRow(shape, y);
            }
        }

    private:
        /// How much each pixel of the band shows under a mask and those around it.
        void PrepareMask(int number) {
            if (m_mask == number) return;
            m_mask = number;
            m_coverage.assign(static_cast<size_t>(m_to.width) * (m_bottom - m_top), 255);
            // Multiplies the mask with each one around it, until `outer` is negative.
            for (int i = number; i >= 0; i = m_batch.Masks()[i].outer) {
                const Batch::Mask& mask = m_batch.Masks()[i];
                Sampler sampler(*mask.texture);
                uint8_t* coverage = m_coverage.data();
                for (int y = m_top; y < m_bottom; ++y)
                    for (int x = 0; x < m_to.width; ++x, ++coverage)
                        if (*coverage)
                            *coverage = *coverage * Opacity(mask, sampler, x + 0.5f, y + 0.5f) / 255;
            }
        }
        static int Opacity(const Batch::Mask& mask, const Sampler& sampler, float x, float y) {
            // Turns the pixel's middle into a position in the masked area, counted from its
            // corner; outside it nothing shows.
            Vec2 at = mask.right * x + mask.down * y + mask.origin;
            if (at.x < 0 || at.y < 0 || at.x >= mask.x.length || at.y >= mask.y.length) return 0;
            int u = Fixed(mask.x(at.x) * sampler.width), v = Fixed(mask.y(at.y) * sampler.height);
            Pair column = sampler.ColumnAnywhere(u, v);
            return Sampler::Across(column, u, column, u)[3];
        }
        static int Fixed(float texel) {
            // Half a texel is taken off because 0 is the middle of the first one: 2.5 becomes 2 *
            // 65536. The limit of 16000 keeps the product within an int.
            return static_cast<int>(std::clamp(texel - 0.5f, -16000.0f, 16000.0f) * 65536);
        }

        void DrawRow(const Shape& shape, int y) {
            float middle = y + 0.5f, low = INFINITY, high = -INFINITY;
            for (int i = 0; i < shape.count; ++i) {
                Vec2 a = shape.points[i], b = shape.points[i + 1 == shape.count ? 0 : i + 1];
                // An edge counts if its ends lie on different sides of the row's middle. A corner
                // exactly on it belongs to one side, so it is not counted twice, and level edges
                // never reach the division.
                if ((a.y <= middle) == (b.y <= middle)) continue;
                float x = a.x + (middle - a.y) * (b.x - a.x) / (b.y - a.y);
                low = std::min(low, x);
                high = std::max(high, x);
            }
            const Batch::Box& clip = shape.command->clip;
            // Both ends use the same rounding, so shapes that share an edge neither overlap nor
            // leave a gap: from 2.5 to 5.5 are pixels 2, 3 and 4. A row without crossings has
            // infinite ends and comes out empty.
            int left = std::max(clip.left, First(low)), right = std::min(clip.right, First(high));
            if (left >= right) return;
            uint8_t* to = m_to.pixels.data() + (static_cast<size_t>(y) * m_to.width + left) * 4;
            const uint8_t* coverage =
                shape.command->mask < 0
                    ? nullptr
                    : m_coverage.data() + static_cast<size_t>(y - m_top) * m_to.width + left;
            if (shape.flat && !coverage)
                return DrawSpan(shape, left, y, right - left, to,
                                [color = shape.color](int, int) { return color; });
            DrawSpan(shape, left, y, right - left, to, [&](int i, int next) {
                Pair color = shape.color;
                // Lanes 0 to 3 are the colours of pixel `i`, 4 to 7 those of `next`; `c & 3` picks
                // the channel.
                for (int c = 0; c < 8 && !shape.flat; ++c) {
                    float x = left + (c < 4 ? i : next) + 0.5f;
                    color[c] = static_cast<uint16_t>(
                        std::clamp(shape.colors[c & 3].At(x, middle), 0.0f, 255.0f) + 0.5f);
                }
                return coverage ? Tint(color, Share(Each(coverage[i], coverage[next]))) : color;
            });
        }
        /// The first pixel whose middle is not left of `x`.
        static int First(float x) { return static_cast<int>(std::ceil(std::clamp(x, -1e6f, 1e6f) - 0.5f)); }

        template <class ColorOf>
        void DrawSpan(const Shape& shape, int x, int y, int count, uint8_t* to, ColorOf colorOf) {
            if (!shape.command->texture) return Lay(to, 0, count, colorOf);
            Sampler sampler(*shape.command->texture);
            int u = Fixed(shape.u.At(x + 0.5f, y + 0.5f)), v = Fixed(shape.v.At(x + 0.5f, y + 0.5f));
            // Fixed takes off half a texel, which is right for a position but not for a step, so
            // it is added first.
            int du = Fixed(shape.u.right + 0.5f), dv = Fixed(shape.v.right + 0.5f);
            auto draw = [&](int first, int end, auto column) {
                Lay(to, first, end, [&](int i, int next) {
                    int u1 = u + du * i, u2 = u + du * next;
                    return Tint(Sampler::Across(column(u1, v + dv * i), u1, column(u2, v + dv * next), u2),
                                Share(colorOf(i, next)));
                });
            };
            // Positions change evenly, so if both ends of a stretch are inside, all between are,
            // and it can be read without clamping.
            auto inside = [&](int i) { return sampler.Holds(u + du * i, v + dv * i); };
            auto anywhere = [&](int atU, int atV) { return sampler.ColumnAnywhere(atU, atV); };
            int first = 0, end = count;  // only the ends of a row can lie on the texture's edges
            while (first < end && !inside(first)) ++first;
            while (first < end && !inside(end - 1)) --end;
            draw(0, first, anywhere);
            if (dv == 0)  // as most pictures stand, the whole row mixes the same two rows
                draw(first, end,
                     [upper = sampler.pixels + (v >> 16) * sampler.row, row = sampler.row,
                      share = All(v >> 8 & 255)](int atU, int) {
                         const uint8_t* at = upper + (atU >> 16) * 4;
                         return Mix(Load(at), Load(at + row), share);
                     });
            else
                draw(first, end, [&](int atU, int atV) { return sampler.Column(atU, atV); });
            draw(end, count, anywhere);
        }

        /// `colors` gives those of two pixels of the span, the second of which may be the first again.
        template <class Colors>
        static void Lay(uint8_t* to, int first, int end, Colors colors) {
            int i = first;
            to += i * 4;
            for (; i + 1 < end; i += 2, to += 8) Store(to, Over(colors(i, i + 1), Load(to)));
            if (i == end) return;
            // An odd last pixel goes through a buffer of two, so that nothing past the span is
            // read or written; `next` is `i` for the same reason.
            uint8_t both[8] = {};
            std::memcpy(both, to, 4);
            Store(both, Over(colors(i, i), Load(both)));
            std::memcpy(to, both, 4);
        }

        const Batch& m_batch;
        Texture& m_to;
        const int m_top, m_bottom;
        std::vector<uint8_t> m_coverage;
        int m_mask = -1;
    };

    void Prepare(const Batch& batch) {
        m_shapes.clear();
        for (const Batch::Command& command : batch.Commands()) {
            const uint16_t* index = batch.Indices().data() + command.first;
            const Batch::Corner* corners = batch.Corners().data() + command.base;
            for (uint32_t i = 0; i + 2 < command.count; i += 3) {
                const Batch::Corner *a = corners + index[i], *b = corners + index[i + 1],
                                    *c = corners + index[i + 2];
                // Painter lays quads as 0 1 2, 0 2 3.
                const Batch::Corner* d = nullptr;
                if (i + 5 < command.count && index[i + 3] == index[i] && index[i + 4] == index[i + 2]) {
                    d = corners + index[i + 5];
                    // Diagonals with the same middle make a parallelogram: a + c equals b + d. If
                    // the texture positions agree in the same way, one pair of slopes fits both
                    // triangles, and a row needs one span instead of two.
                    bool even = a->position + c->position == b->position + d->position &&
                                a->uv + c->uv == b->uv + d->uv && a->color == b->color &&
                                a->color == c->color && a->color == d->color;
                    if (even)
                        i += 3;
                    else
                        d = nullptr;
                }
                Prepare(command, *a, *b, *c, d);
            }
        }
    }

    void Prepare(const Batch::Command& command, const Batch::Corner& a, const Batch::Corner& b,
                 const Batch::Corner& c, const Batch::Corner* d) {
        Vec2 ab = b.position - a.position, ac = c.position - a.position;
        // Twice the area, with a sign for the direction of the corners. The slopes divide by it
        // too, so either direction works.
        float area = ab.x * ac.y - ac.x * ab.y;
        // Written as a negation so that NaN is dropped as well.
        if (!(std::abs(area) > 1e-6f)) return;
        Shape& shape = m_shapes.emplace_back();
        shape.command = &command;
        shape.count = d ? 4 : 3;
        shape.points[0] = a.position;
        shape.points[1] = b.position;
        shape.points[2] = c.position;
        if (d) shape.points[3] = d->position;
        float low = INFINITY, high = -INFINITY;
        for (int i = 0; i < shape.count; ++i) {
            low = std::min(low, shape.points[i].y);
            high = std::max(high, shape.points[i].y);
        }
        // Limits the rows as floats, because far corners could exceed an int in the cast.
        shape.top = static_cast<int>(std::max<float>(command.clip.top, std::floor(low)));
        shape.bottom = static_cast<int>(std::min<float>(command.clip.bottom, std::ceil(high)));
        auto slope = [&](float atA, float atB, float atC) {
            Slope s;
            // Solves for the plane through the three values. With corners (0,0), (10,0), (0,10)
            // and values 0, 20, 0 the area is 100 and `right` is 20 * 10 / 100 = 2.
            s.right = ((atB - atA) * ac.y - (atC - atA) * ab.y) / area;
            s.down = ((atC - atA) * ab.x - (atB - atA) * ac.x) / area;
            // The value at the target's top left corner, from which At counts.
            s.start = atA - a.position.x * s.right - a.position.y * s.down;
            return s;
        };
        if (const Texture* texture = command.texture) {
            float w = static_cast<float>(texture->width), h = static_cast<float>(texture->height);
            shape.u = slope(a.uv.x * w, b.uv.x * w, c.uv.x * w);
            shape.v = slope(a.uv.y * h, b.uv.y * h, c.uv.y * h);
        }
        shape.color = Unpack(a.color);
        // A fourth corner needs no test, since it is passed only if all four colours agree.
        shape.flat = a.color == b.color && a.color == c.color;
        if (!shape.flat) {
            Pair second = Unpack(b.color), third = Unpack(c.color);
            for (int i = 0; i < 4; ++i) shape.colors[i] = slope(shape.color[i], second[i], third[i]);
        }
    }

    Window* m_window;
    std::shared_ptr<Texture> m_screen;
    std::vector<Shape> m_shapes;
    Workers m_workers;
};
}  // namespace

std::unique_ptr<Backend> MakeSoftBackend(Window* window) {
    return std::make_unique<SoftBackend>(window);
}

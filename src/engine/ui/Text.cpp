/*
 * Lays out a string in its rectangle and draws it as textured quads. Layout breaks the lines,
 * shrinks or cuts them as the overflow mode asks and keeps the pen positions in m_glyphs, which
 * the queries and Draw share. The setters for text, size and font drop that result, and a changed
 * rectangle makes Layout build it again. Draw then fetches glyphs for the present scale, with the
 * outline beneath the letters.
 */
#include "engine/ui/Text.h"

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "engine/data/Json.h"
#include "engine/gfx/Font.h"
#include "engine/gfx/Painter.h"
#include "engine/res/Template.h"
#include "engine/res/Theme.h"
#include "engine/ui/TextLayout.h"

namespace {
const Registered<Text> registered("text");
constexpr float kSmallest = 16;  ///< a shrinking text stays readable
constexpr float kLastLine = 1;   ///< what the last line needs of its height
std::function<std::string(int)> g_source;

/// Leaves the first lines and ends the last of them in dots; `width` is for letters of size 1.
void CutOff(Letters& letters, std::vector<TextLine>& lines, size_t room, float width, int font) {
    // Needs a room of at least 1, as the last remaining line takes the dots.
    lines.resize(room);
    TextLine& last = lines.back();
    float dots = Font::Advance(U'…', font);
    while (last.last > last.first && last.width > width - dots)
        last.width -= Font::Advance(letters.codes[--last.last], font);
    letters.codes.resize(last.last);
    // One entry more than the letters remain, so the dots have a colour: that of the first letter
    // left out.
    letters.colorOf.resize(last.last + 1);
    letters.codes.push_back(U'…');
    ++last.last;
    last.width += dots;
}
}  // namespace

struct Text::Glyphs {
    struct Glyph {
        char32_t code;
        int color;
        Vec2 pen;
    };
    // `area` is the rectangle the layout was made for, and Layout compares it to see whether the
    // result still holds; `shown` is what the text covers in it.
    Area area, shown;
    float size;
    bool overflows;
    std::vector<Glyph> glyphs;
    std::vector<Color> colors;
    // Where it was drawn last. While it moves it is not fitted to the pixels, which would make it tremble.
    Vec2 place{NAN, NAN};
    float scale = 0;
};

void Text::SetTextSource(std::function<std::string(int)> source) {
    // Read asks the source once and keeps the string, so it has to be set before texts with
    // numbers are read.
    g_source = std::move(source);
}

void Text::SetText(const std::string& text) {
    // Setting the same text again keeps the finished layout.
    if (m_text == text) return;
    m_text = text;
    m_glyphs = nullptr;
}

void Text::SetFontSize(float size) {
    m_size = size;
    m_glyphs = nullptr;
}

void Text::SetFont(const std::string& name) {
    int font = Font::Number(name);
    if (font < 0) return Log::Warning("no font : " + name);
    m_font = font;
    m_glyphs = nullptr;
}

void Text::Read(NodeReader& node) {
    Graphic::Read(node);
    int align = static_cast<int>(m_align), overflow = static_cast<int>(m_overflow);
    if (const Json* text = node.Raw("text")) {
        int id = static_cast<int>(text->AsInteger());
        // A number is looked up in the text source; without a source, 12 shows as [12].
        m_text = text->IsInteger() ? g_source ? g_source(id) : Format("[{0}]", id) : text->AsText();
    }
    node("letters", m_size)("align", align, {"left", "center", "right"});
    node("valign", m_vertical, {"top", "middle", "bottom"})("wrap", m_wrap);
    node("overflow", overflow, {"shrink", "cut", "grow"})("tags", m_tags)("outline", m_outline);
    if (const Json* font = node.Raw("font")) SetFont(font->AsText());
    // The theme's colour comes first so that the node's own "edge" can replace it.
    Theme::FindColor("ground", m_edge);
    node("edge", m_edge);
    m_align = static_cast<Align>(align);
    m_overflow = static_cast<Overflow>(overflow);
}

void Text::CopyFrom(const Component& other) {
    Graphic::CopyFrom(other);
    const auto& from = static_cast<const Text&>(other);
    m_text = from.m_text;
    m_size = from.m_size;
    m_font = from.m_font;
    m_align = from.m_align;
    m_vertical = from.m_vertical;
    m_wrap = from.m_wrap;
    m_tags = from.m_tags;
    m_outline = from.m_outline;
    m_edge = from.m_edge;
    m_overflow = from.m_overflow;
}

Vec2 Text::PreferredSize(float width) const {
    // An empty text still asks for the height of one line.
    if (m_text.empty()) return {0, m_size * Font::kLineHeight};
    // Lines are measured for letters of size 1, so a width of 300 at size 20 is passed as 15. The
    // result is for the set size, not a shrunk one.
    TextLines lines(Letters(m_text, m_tags).codes, width / m_size, m_font);
    return {std::ceil(lines.Width() * m_size), std::ceil(lines.lines.size() * Font::kLineHeight * m_size)};
}

bool Text::Overflows() const {
    Layout();
    return m_glyphs->overflows;
}

float Text::ShownSize() const {
    Layout();
    return m_glyphs->size;
}

Area Text::ShownArea() const {
    Layout();
    return m_glyphs->shown;
}

float Text::WidthOf(std::string_view line) const {
    float width = 0;
    // Tags are not interpreted here, so their characters count towards the width.
    for (char32_t code : Letters(line, false).codes) width += Font::Advance(code, m_font);
    return width * m_size;
}

void Text::Layout() const {
    const Rect* rect = Object()->GetRect();
    Area area = rect ? rect->Local() : Area();
    if (m_glyphs && m_glyphs->area.width == area.width && m_glyphs->area.height == area.height &&
        m_glyphs->area.x == area.x && m_glyphs->area.y == area.y)
        return;
    m_glyphs = std::make_shared<Glyphs>();
    Letters letters(m_text, m_tags);

    // A width of 0 stands for no wrapping.
    auto breakAt = [&](float size) {
        return TextLines(letters.codes, m_wrap ? area.width / size : 0, m_font);
    };
    // The last line counts only kLastLine, without the gap to a next one. Needs at least one line,
    // since `lines - 1` is unsigned.
    auto height = [](size_t lines, float size) {
        return (static_cast<float>(lines - 1) * Font::kLineHeight + kLastLine) * size;
    };
    auto fits = [&](const TextLines& text, float size) {
        if (!rect) return true;
        // A split word counts as not fitting, so a shrinking text gets smaller before it breaks a
        // word. The half unit allows for rounding.
        return !text.splitsWord && text.Width() * size < area.width + 0.5f &&
               height(text.lines.size(), size) < area.height + 0.5f;
    };
    float size = m_size;
    TextLines text = breakAt(size);
    // Goes down in steps of 1 and breaks the lines anew each time, as smaller letters wrap
    // elsewhere: 17.5, 16.5, then 16. A text set smaller than kSmallest keeps its size.
    while (m_overflow == Overflow::shrink && size > kSmallest && !fits(text, size)) {
        size = std::max(kSmallest, size - 1);
        text = breakAt(size);
    }
    if (m_wrap && m_align == Align::center && text.lines.size() > 1)
        text = TextLines::Even(letters.codes, area.width / size, m_font);
    m_glyphs->overflows = !m_text.empty() && m_overflow != Overflow::grow && !fits(text, size);
    if (m_glyphs->overflows && m_overflow == Overflow::cut) {
        // One line stays even if the rectangle is too low for it.
        size_t room = 1;
        while (room < text.lines.size() && height(room + 1, size) < area.height + 0.5f) ++room;
        if (room < text.lines.size() || text.lines[room - 1].width * size >= area.width + 0.5f)
            CutOff(letters, text.lines, room, area.width / size, m_font);
        // A cut text counts as fitting, so Draw does not report it.
        m_glyphs->overflows = false;
    }

    float lineHeight = Font::kLineHeight * size, all = text.lines.size() * lineHeight;
    // For two lines of 30 in an area from 0 to 100, the first line's upper edge is at 100 for top,
    // 80 for middle and 60 for bottom.
    float top = m_vertical == 0 ? area.Top() : m_vertical == 1 ? area.Center().y + all / 2 : area.y + all;
    float widest = text.Width() * size, inked = height(text.lines.size(), size);
    // The alignment, 0 to 2, halved is the share of the free width on the left: with 80 free, 0,
    // 40 or 80. This has to come before the loop, which lowers `top`.
    m_glyphs->shown = {area.x + (area.width - widest) * static_cast<float>(m_align) / 2,
                       top - (all + inked) / 2, widest, inked};
    for (const TextLine& line : text.lines) {
        float rest = area.width - line.width * size;
        Vec2 pen{area.x + (m_align == Align::left     ? 0
                           : m_align == Align::center ? rest / 2
                                                      : rest),
                 top - lineHeight / 2 - Font::kMiddle * size};
        for (size_t i = line.first; i < line.last; ++i) {
            m_glyphs->glyphs.push_back({letters.codes[i], letters.colorOf[i], pen});
            pen.x += Font::Advance(letters.codes[i], m_font) * size;
        }
        top -= lineHeight;
    }
    m_glyphs->area = area;
    m_glyphs->size = size;
    m_glyphs->colors = std::move(letters.colors);
}

void Text::Draw(Painter& painter) {
    if (!m_enabled || m_text.empty()) return;
    Layout();
    Glyphs& text = *m_glyphs;
    if (text.overflows && !m_told) {
        // It is logged once, and without its words, which another player may have written.
        m_told = true;
        std::string path;
        for (const SceneObject* o = Object(); o->Parent(); o = o->Parent()) path = "/" + o->Name() + path;
        Log::Warning("a text overflows : " + path);
    }
    float scale = painter.Scale();
    Vec2 place = painter.ToPixels({});
    // The place is NAN until the first draw, so a fresh layout counts as still and is fitted to
    // the pixels at once.
    bool moves = !std::isnan(text.place.x) && (!(text.place == place) || text.scale != scale);
    text.place = place;
    text.scale = scale;
    int pixels = std::max(1, static_cast<int>(std::lround(text.size * scale)));
    if (scale <= 0) return;
    // The size of one glyph pixel in local units. At rest it matches a screen pixel; in motion it
    // keeps the exact size, so 20.3 at scale 1 draws the 20 pixel glyph with a unit of 1.015.
    float unit = moves || pixels > Font::kLargest ? text.size / pixels : 1 / scale;

    struct Quad {
        const Font::Glyph* glyph;
        Vec2 pen;
        Color color;
    };
    // Both keep their memory between calls; each pass empties the quads at its start and the mesh
    // at its end.
    static thread_local std::vector<Quad> quads;
    static thread_local Mesh mesh;
    auto flush = [&](const Texture* texture) {
        painter.DrawMesh(texture, mesh);
        mesh.Clear();
    };
    auto draw = [&](int edge, float drop, auto colorOf) {
        quads.clear();
        for (const Glyphs::Glyph& g : text.glyphs) {
            const Font::Glyph& glyph = Font::Get(g.code, pixels, edge, m_font);
            if (glyph.texture)
                quads.push_back({&glyph, moves ? g.pen : painter.Snap(g.pen), colorOf(g.color)});
        }
        // Grouping by texture saves draw calls, and the stable sort keeps the letters of one
        // texture in order.
        std::stable_sort(quads.begin(), quads.end(),
                         [](const Quad& a, const Quad& b) { return a.glyph->texture < b.glyph->texture; });
        const Texture* texture = nullptr;
        for (const auto& [glyph, pen, color] : quads) {
            if (glyph->texture != texture || mesh.IsFull()) flush(texture);
            texture = glyph->texture;
            // `drop` is in glyph pixels and lowers the quad, as Y points up.
            Vec2 low = pen + (glyph->corner - Vec2{0, drop}) * unit, high = low + glyph->size * unit;
            mesh.AddQuad({low, {high.x, low.y}, high, {low.x, high.y}}, glyph->uv, color);
        }
        flush(texture);
    };
    Color own = Shown();
    if (m_outline > 0 && m_outlined) {
        Color dark = m_edge.WithAlpha(own.a * 0.85f);
        int edge = std::max(1, static_cast<int>(std::lround(m_outline * scale)));
        // The outline goes first so that the letters cover it. An edge of 3 is lowered by 2
        // pixels.
        draw(edge, static_cast<float>((edge + 1) / 2), [&](int) { return dark; });
    }
    // Colour 0 is the text's own; the others take over its alpha, so coloured words fade with the
    // rest.
    draw(0, 0, [&](int color) { return color == 0 ? own : text.colors[color].WithAlpha(own.a); });
}

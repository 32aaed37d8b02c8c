/*
 * Draws letters with FreeType into texture pages and remembers where each one lies. The static
 * functions of Font pass to one Letters, made on first use and dropped by End. Get looks up a
 * glyph by letter, font, size and edge; if it is new, Find picks the face, Draw makes the bitmap
 * and Store copies it to a page. Glyphs point into the pages, so Tidy clears both together and
 * what Get returned before is then invalid.
 */
#include "engine/gfx/Font.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H
#include FT_STROKER_H

#include <algorithm>
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/core/Log.h"
#include "engine/core/Scene.h"
#include "engine/gfx/Sprite.h"
#include "engine/res/Theme.h"

namespace {
constexpr int kPageSize = 512;
// A page takes 512 × 512 × 4 bytes, which is 1 MiB, so Tidy starts afresh at about 24 MiB.
constexpr size_t kPages = 24;

/// One texture that is filled with glyphs, row by row.
struct Page : Texture {
    Page() : Texture(kPageSize, kPageSize) {}

    // Fills rows from left to right and leaves one pixel between glyphs, so that linear filtering
    // does not mix neighbours. After a glyph 20 wide at x 1, the next starts at 22. It returns
    // false when the page is full, and the caller goes on with a new page.
    bool Place(int w, int h, int& left, int& top) {
        if (x + w + 1 > kPageSize) {
            x = 1;
            y += rowHeight + 1;
            rowHeight = 0;
        }
        if (y + h + 1 > kPageSize) return false;
        left = x;
        top = y;
        x += w + 1;
        rowHeight = std::max(rowHeight, h);
        return true;
    }
    int x = 1, y = 1, rowHeight = 0;
};

class Letters {
public:
    Letters() {
        FT_Init_FreeType(&m_library);
        FT_Stroker_New(m_library, &m_stroker);
        for (const Theme::Font& font : Theme::Fonts()) {
            // Several files may share a name and thus a number. The name is entered before the
            // file is opened, so it has a number even if the file is missing.
            if (Number(font.name) < 0) m_names.push_back(font.name);
            FT_Face face;
            if (FT_New_Face(m_library, font.file.c_str(), font.face, &face) == 0)
                m_faces.push_back({face, font.bolder, Number(font.name)});
        }
        // Named fonts come first, so that the common ones only fill their gaps.
        std::stable_partition(m_faces.begin(), m_faces.end(),
                              [](const Face& face) { return face.font != 0; });
        if (!IsAvailable()) Log::Error("no font of the theme is installed");
    }
    ~Letters() {
        // The stroker belongs to the library and goes first. FT_Done_FreeType then also frees the
        // faces, so m_faces needs no cleanup of its own.
        FT_Stroker_Done(m_stroker);
        FT_Done_FreeType(m_library);
    }

    // The common fonts were sorted to the end, so looking at the last face is enough.
    bool IsAvailable() const { return !m_faces.empty() && m_faces.back().font == 0; }

    int Number(std::string_view name) const {
        auto found = std::find(m_names.begin(), m_names.end(), name);
        return found == m_names.end() ? -1 : static_cast<int>(found - m_names.begin());
    }

    float Advance(char32_t letter, int font) { return Find(letter, font).advance; }

    const Font::Glyph& Get(char32_t letter, int pixels, int edge, int font) {
        // Packs the request into one number: letter and font in the upper half, size and edge in
        // the lower. 'A' in font 1 at 20 pixels with edge 2 gives 0x0100004100001402. The edge has
        // eight bits, which the clamp in Font::Get ensures.
        auto [known, isNew] = m_glyphs.try_emplace(static_cast<uint64_t>(Key(letter, font)) << 32 |
                                                   static_cast<uint32_t>(pixels) << 8 | edge);
        if (!isNew) return known->second;
        // If nothing can be drawn, the empty glyph stays in the map, so later calls do not try
        // again. References into an unordered_map survive its growth, so returned glyphs hold
        // until Tidy or End.
        if (const Face* face = Find(letter, font).face) Draw(known->second, *face, letter, pixels, edge);
        return known->second;
    }

    void Tidy() {
        if (m_pages.size() < kPages && m_scene == Scene::Name()) return;
        m_scene = Scene::Name();
        // m_known stays, because faces and advances depend neither on the pages nor on the size.
        m_pages.clear();
        m_glyphs.clear();
    }

private:
    struct Face {
        FT_Face face;
        float bolder;
        int font;
    };

    struct Known {
        // Points into m_faces, which must not change after the constructor. Without any face the
        // pen still moves by half the size.
        const Face* face = nullptr;
        float advance = 0.5f;
    };

    // Unicode letters need 21 bits, so the font's number fits above bit 24.
    static char32_t Key(char32_t letter, int font) { return letter | static_cast<char32_t>(font) << 24; }

    const Known& Find(char32_t letter, int font) {
        auto [known, isNew] = m_known.try_emplace(Key(letter, font));
        if (!isNew) return known->second;
        // Full-width signs look as the Han letters beside them do.
        bool wideSign = (letter > 0x3000 && letter < 0x3040) || (letter >= 0xff00 && letter < 0xff61);
        bool blank = letter <= ' ' || letter == 0xa0 || letter == 0x3000;
        for (const Face& face : m_faces) {
            if (face.font != 0 && face.font != font) continue;
            bool has = FT_Get_Char_Index(face.face, letter) != 0;
            if (wideSign) has = has && FT_Get_Char_Index(face.face, U'中') != 0;
            // The last face is taken even if it lacks the letter; FreeType then loads its sign for
            // missing glyphs.
            if ((!has && &face != &m_faces.back()) || FT_Load_Char(face.face, letter, FT_LOAD_NO_SCALE))
                continue;
            const FT_GlyphSlot glyph = face.face->glyph;
            // FT_LOAD_NO_SCALE gives font units, so an advance of 1024 at 2048 units per em
            // becomes 0.5. The entry is set before the outline is checked: if no later face does
            // better, this one remains.
            known->second = {&face, static_cast<float>(glyph->advance.x) / face.face->units_per_EM};
            if (face.font != 0) known->second.advance += face.bolder;  // thickened letters need more room
            if (blank || glyph->outline.n_points > 0) break;  // some fonts list letters that they don't draw
        }
        return known->second;
    }

    void Draw(Font::Glyph& glyph, const Face& face, char32_t letter, int pixels, int edge) {
        FT_Set_Pixel_Sizes(face.face, 0, pixels);
        if (FT_Load_Char(face.face, letter, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP)) return;
        FT_GlyphSlot slot = face.face->glyph;
        if (slot->format != FT_GLYPH_FORMAT_OUTLINE) return;
        // FreeType counts in 64ths of a pixel: a bolder of 0.02 at 50 pixels gives 64, one whole
        // pixel.
        FT_Pos bolder = std::lround(face.bolder * pixels * 64);
        FT_Outline_Embolden(&slot->outline, bolder);
        // Emboldening grows the outline to the right and up; moving it back by half keeps the
        // letter centred.
        FT_Outline_Translate(&slot->outline, -bolder / 2, -bolder / 2);
        FT_Glyph shape;
        if (FT_Get_Glyph(slot, &shape)) return;
        if (edge > 0) {
            FT_Stroker_Set(m_stroker, edge * 64, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
            // Takes the outer border, which is the letter grown by the edge on all sides, and
            // replaces the shape, freeing the old one.
            FT_Glyph_StrokeBorder(&shape, m_stroker, false, true);
        }
        if (FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, nullptr, true) == 0)
            Store(glyph, *reinterpret_cast<FT_BitmapGlyph>(shape));
        // A successful conversion has put the bitmap in place of the outline, so this frees
        // whichever of the two is left.
        FT_Done_Glyph(shape);
    }

    void Store(Font::Glyph& glyph, const FT_BitmapGlyphRec& drawn) {
        const FT_Bitmap& from = drawn.bitmap;
        int w = static_cast<int>(from.width), h = static_cast<int>(from.rows), left = 0, top = 0;
        // Blank letters and those too large for a page keep a null texture. The limit of 510 makes
        // sure that the second Place, on an empty page, succeeds.
        if (w == 0 || h == 0 || w > kPageSize - 2 || h > kPageSize - 2) return;
        if (m_pages.empty() || !m_pages.back()->Place(w, h, left, top)) {
            m_pages.push_back(std::make_unique<Page>());
            m_pages.back()->Place(w, h, left, top);
        }
        Page& page = *m_pages.back();
        for (int y = 0; y < h; ++y) {
            uint8_t* to = page.pixels.data() + (static_cast<size_t>(top + y) * kPageSize + left) * 4;
            // Coverage goes into all four channels, which is premultiplied white; the corner's
            // colour then tints it.
            for (int x = 0; x < w; ++x, to += 4) std::fill_n(to, 4, from.buffer[y * from.pitch + x]);
        }
        // The backend compares versions and uploads the page again when it is next bound.
        ++page.version;
        constexpr float part = 1.0f / kPageSize;
        glyph.texture = &page;
        glyph.uv = {left * part, top * part, w * part, h * part};
        // FreeType gives the height of the top row above the baseline. A top of 14 with 18 rows
        // puts the lower edge at -4, below the baseline.
        glyph.corner = {static_cast<float>(drawn.left), static_cast<float>(drawn.top - h)};
        glyph.size = {static_cast<float>(w), static_cast<float>(h)};
    }

    FT_Library m_library = nullptr;
    FT_Stroker m_stroker = nullptr;
    std::vector<Face> m_faces;
    std::vector<std::string> m_names{""};
    std::unordered_map<char32_t, Known> m_known;
    std::unordered_map<uint64_t, Font::Glyph> m_glyphs;
    // Held by pointer, so that the glyphs' texture pointers survive when the vector grows.
    std::vector<std::unique_ptr<Page>> m_pages;
    std::string m_scene;  ///< for which the pages were filled
};

std::unique_ptr<Letters> g_letters;

Letters& All() {
    if (!g_letters) g_letters = std::make_unique<Letters>();
    return *g_letters;
}
}  // namespace

int Font::Number(std::string_view name) {
    return All().Number(name);
}

bool Font::IsAvailable() {
    return All().IsAvailable();
}

float Font::Advance(char32_t letter, int font) {
    return All().Advance(letter, font);
}

const Font::Glyph& Font::Get(char32_t letter, int pixels, int edge, int font) {
    // Clamping here bounds the size of the bitmaps and keeps both numbers within their bits of the
    // glyph key.
    return All().Get(letter, std::clamp(pixels, 1, kLargest), std::clamp(edge, 0, 32), font);
}

void Font::Tidy() {
    // Does not create Letters, so no fonts are opened just to tidy up.
    if (g_letters) g_letters->Tidy();
}

void Font::End() {
    g_letters.reset();
}

#pragma once
#include <functional>
#include <memory>
#include <string>

#include "engine/ui/Graphic.h"

/// A text in its object's rectangle.
class Text : public Graphic {
public:
    enum class Align { left, center, right };
    /// What happens to a text that does not fit: it shrinks, ends in dots, or overflows.
    enum class Overflow { shrink, cut, grow };

    const std::string& GetText() const { return m_text; }
    void SetText(const std::string& text);
    float FontSize() const { return m_size; }
    void SetFontSize(float size);
    /// Takes a font that the theme names, such as "heavy"; the empty name is the common font.
    void SetFont(const std::string& name);
    /// Returns the size of the letters as drawn: less than `FontSize` if the text had to shrink.
    float ShownSize() const;
    /// Returns the box around the drawn lines, in the object's own coordinates.
    Area ShownArea() const;
    /// Returns how wide a plain line would be in this text's font and size, trailing blanks included.
    float WidthOf(std::string_view line) const;
    /// Returns the text's unconstrained size, wrapped at `width` if that is given.
    Vec2 PreferredSize(float width = 0) const;
    /// Turns the template's outline on or off.
    void SetOutlined(bool on) { m_outlined = on; }
    /// Returns true if the text does not fit even after its overflow rule was applied.
    bool Overflows() const;

    /// Sets the function that resolves a template's "text": 1061. The game passes its text table.
    static void SetTextSource(std::function<std::string(int id)> source);

    /// text, letters (their size), font, align, valign, wrap, overflow, tags, outline, edge
    void Read(NodeReader& node) override;
    void CopyFrom(const Component& other) override;
    void Draw(Painter& painter) override;

private:
    void Layout() const;

    std::string m_text;
    float m_size = 24;
    int m_font = 0;
    Align m_align = Align::center;
    int m_vertical = 1;  ///< top, middle, bottom
    bool m_wrap = true, m_outlined = true;
    /// Enables tags like "<color=#FF0000>red</color>". Never enable it for what other players write.
    bool m_tags = false;
    float m_outline = 0;
    Color m_edge;  ///< the outline's colour
    Overflow m_overflow = Overflow::shrink;
    bool m_told = false;  ///< the log has been told that it overflows

    // The glyphs are laid out once for a text and a rectangle.
    struct Glyphs;
    mutable std::shared_ptr<Glyphs> m_glyphs;
};

#pragma once
#include <string>
#include <vector>

#include "engine/ui/Rect.h"

/// Tells the surrounding layout the object's preferred size, its minimum size and its share of the spare
/// room.
class LayoutElement : public Component {
public:
    float PreferredWidth() const { return m_preferred[0]; }
    void SetPreferredWidth(float width) { m_preferred[0] = width; }

    /// Reads prefer, least and share. An element that shares or shrinks prefers the size in its template.
    void Read(NodeReader& node) override;
    void CopyFrom(const Component& other) override;

private:
    friend class Layout;
    float m_preferred[2] = {-1, -1};  ///< less than 0: the object's own size
    float m_least[2] = {-1, -1};      ///< less than 0: it never shrinks
    float m_share = 0;
};

/// Base of what places its object's children or fits its object around its content; the object needs a Rect.
/// It works in every frame before drawing; `Now` does it at once. Hidden children take no room.
class Layout : public Component {
public:
    /// Lays out the object with all around it and below it, so that their sizes can be read.
    static void Now(SceneObject* object);

    /// Returns the room that the content takes: its width, and then for that width its height.
    virtual float Preferred(int axis) const = 0;

    void Read(NodeReader& node) override;  ///< fit, spacing, padding, align, valign, stretch
    void CopyFrom(const Component& other) override;
    unsigned Phases() const override { return kPhaseLayout; }
    void OnLayout() override;

protected:
    struct Item {
        Rect* rect;
        float size, least, share;
    };
    virtual void Place(int /*axis*/) {}

    std::vector<Item> Items(int axis) const;
    float Inner(int axis) const;  ///< the rectangle's size without the padding
    /// Puts a child inside the padding, `at` from the left or from the top.
    void Put(const Item& item, int axis, float at) const;

    /// Each array is indexed by axis: horizontal, then vertical.
    struct Style {
        bool fit[2] = {false, false};
        bool stretch = false;
        float spacing[2] = {0, 0};
        float before[2] = {0, 0}, after[2] = {0, 0};  ///< padding: left and top, right and bottom
        float align[2] = {0, 0};  ///< of room that is left: 0 left or top, 1 right or bottom
        float Padding(int axis) const { return before[axis] + after[axis]; }
    } m_style;

private:
    static void Settle(SceneObject* object, bool placed);
    bool IsPlaced() const;  ///< returns whether a layout around it places it, and so lays it out too
    void Run();
    void Arrange(int axis);
    static float SizeOf(const Rect& rect, int axis);
};

/// Children beside each other ("row") or below each other ("column").
class LineLayout : public Layout {
public:
    explicit LineLayout(int along) : m_along(along) {}
    float Preferred(int axis) const override;

protected:
    void Place(int axis) override;

private:
    const int m_along;
};
class RowLayout : public LineLayout {
public:
    RowLayout() : LineLayout(0) {}
};
class ColumnLayout : public LineLayout {
public:
    ColumnLayout() : LineLayout(1) {}
};

/// Children in rows of equal cells: as many columns as are asked for, or as fit.
class GridLayout : public Layout {
public:
    float Preferred(int axis) const override;
    void Read(NodeReader& node) override;  ///< as all layouts; cell, columns
    void CopyFrom(const Component& other) override;

protected:
    void Place(int axis) override;

private:
    float Cell(int axis) const;
    float OwnCell(int axis) const;  ///< the size of a cell before it is stretched
    int Columns() const;
    float Extent(int axis, int columns) const;  ///< the size of all cells in so many columns

    Vec2 m_cell;  ///< 0: as large as the first child
    int m_columns = 0;
};

/// Fits its object around the text on it.
class TextFit : public Layout {
public:
    TextFit() { m_style.fit[0] = m_style.fit[1] = true; }
    float Preferred(int axis) const override;

private:
    struct Measured {
        std::string text;
        float letters = 0, width = 0, size = 0;
    };
    mutable Measured m_measured[2];  ///< by axis; measuring letters takes time
};

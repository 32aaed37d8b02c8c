/*
 * Sizes and places the children of rows, columns and grids, and fits objects around their content.
 * A pass handles one axis for a whole tree of nested layouts: sizes are asked for from the inside
 * out through Preferred, then set from the outside in by Arrange, Place and Put. The width pass
 * has to be complete before the height pass, because the height of a text or the number of a
 * grid's rows can depend on the width. In each frame only a layout whose parent has none starts a
 * run; the nested ones are arranged by their parents.
 */
#include "engine/ui/Layout.h"

#include <limits>

#include "engine/data/Json.h"
#include "engine/res/Template.h"
#include "engine/res/Theme.h"
#include "engine/ui/Text.h"

namespace {
const Registered<LayoutElement> registeredElement("element");
const Registered<RowLayout> registeredRow("row");
const Registered<ColumnLayout> registeredColumn("column");
const Registered<GridLayout> registeredGrid("grid");
const Registered<TextFit> registeredFit("fit");

/// One value for all, or one for each: a number, or a size of the theme.
void ReadSizes(NodeReader& node, const char* key, std::initializer_list<float*> values) {
    const Json* json = node.Raw(key);
    if (!json) return;
    const Json::Array& each = json->Items();
    size_t i = 0;
    for (float* value : values) {
        // A list of the right length gives each value its own item; anything else is used whole
        // for all of them. For padding, 8 sets all four sides, while [1, 2, 3, 4] sets left, top,
        // right and bottom.
        const Json& item = each.size() == values.size() ? each[i++] : *json;
        if (item.IsNumber())
            *value = static_cast<float>(item.AsNumber());
        else if (!Theme::FindSize(item.AsText(), *value))
            return node.Problem(std::string(key) + " takes one size or " + std::to_string(values.size()));
    }
}
}  // namespace

void LayoutElement::Read(NodeReader& node) {
    ReadSizes(node, "prefer", {&m_preferred[0], &m_preferred[1]});
    ReadSizes(node, "least", {&m_least[0], &m_least[1]});
    node("share", m_share);
    for (int axis : {0, 1}) {
        // An element that shares the spare room also shrinks when there is too little.
        if (m_share > 0 && m_least[axis] < 0) m_least[axis] = 0;
        // The size has to be fixed now, because Put overwrites the Rect's size later. Otherwise an
        // element shrunk from 100 to 60 would count as 60 in the next run and not grow back.
        if (m_preferred[axis] < 0 && m_least[axis] >= 0 && Object()->GetRect())
            // It prefers its size in the template.
            m_preferred[axis] = Along(Object()->GetRect()->Size(), axis);
    }
}

void LayoutElement::CopyFrom(const Component& other) {
    const auto& from = static_cast<const LayoutElement&>(other);
    std::copy_n(from.m_preferred, 2, m_preferred);
    std::copy_n(from.m_least, 2, m_least);
    m_share = from.m_share;
}

// Layout

void Layout::Now(SceneObject* object) {
    // The search goes on past parents without a layout, since a layout further out can still
    // decide the sizes in between.
    SceneObject* outermost = object;
    for (SceneObject* o = object->Parent(); o; o = o->Parent())
        if (o->Get<Layout>()) outermost = o;
    Settle(outermost, false);
}

void Layout::Settle(SceneObject* object, bool placed) {
    auto* layout = object->Get<Layout>();
    if (layout && !placed) layout->Run();
    // A child whose parent has a layout was arranged in that parent's run, so only its own
    // children are still looked at. Parents come first, as a child's size can depend on theirs.
    for (int i = 0; i < object->ChildCount(); ++i)
        if (SceneObject* child = object->Child(i); child->IsActive()) Settle(child, layout);
}

void Layout::OnLayout() {
    if (!IsPlaced()) Run();
}

bool Layout::IsPlaced() const {
    const SceneObject* parent = Object()->Parent();
    return parent && parent->Get<Layout>();
}

void Layout::Run() {
    Arrange(0);
    Arrange(1);
}

void Layout::Arrange(int axis) {
    Rect* rect = Object()->GetRect();
    if (!rect) return;
    if (m_style.fit[axis]) {
        Vec2 size = rect->Size();
        float preferred = Preferred(axis);
        // Setting an equal size would mark the object as moved in every frame. The fitting itself
        // has to come before Place, which divides up the size found here.
        if (Along(size, axis) != preferred) {
            Along(size, axis) = preferred;
            rect->SetSize(size);
        }
    }
    Place(axis);
    for (int i = 0; i < Object()->ChildCount(); ++i)
        if (const SceneObject* child = Object()->Child(i); child->IsActive())
            if (auto* layout = child->Get<Layout>()) layout->Arrange(axis);
}

// A nested layout that fits its content has not been arranged yet when its parent asks, so its
// Rect may still hold an old size; its content is measured instead.
float Layout::SizeOf(const Rect& rect, int axis) {
    if (auto* layout = rect.Get<Layout>(); layout && layout->m_style.fit[axis])
        return layout->Preferred(axis);
    return Along(rect.Size(), axis);
}

std::vector<Layout::Item> Layout::Items(int axis) const {
    std::vector<Item> items;
    for (int i = 0; i < Object()->ChildCount(); ++i) {
        const SceneObject* child = Object()->Child(i);
        Rect* rect = child->GetRect();
        if (!child->IsActive() || !rect) continue;
        auto* element = child->Get<LayoutElement>();
        bool prefers = element && element->m_preferred[axis] >= 0;
        float size = prefers ? element->m_preferred[axis] : SizeOf(*rect, axis);
        // An item that may not shrink gets its size as its least, so it adds nothing to what
        // LineLayout::Place can take away.
        bool shrinks = element && element->m_least[axis] >= 0;
        items.push_back(
            {rect, size, shrinks ? element->m_least[axis] : size, element ? element->m_share : 0});
    }
    return items;
}

float Layout::Inner(int axis) const {
    return Along(Object()->GetRect()->Size(), axis) - m_style.Padding(axis);
}

void Layout::Put(const Item& item, int axis, float at) const {
    Rect& rect = *item.rect;
    Vec2 size = rect.Size(), position = rect.AnchoredPosition();
    // With both anchors at the parent's top left corner, positions count from there and the size
    // delta is the size. The size was read before this, because new anchors change what the old
    // delta means.
    if (!(rect.AnchorMin() == Vec2{0, 1} && rect.AnchorMax() == Vec2{0, 1})) {
        rect.SetAnchors({0, 1}, {0, 1});
        rect.SetSizeDelta(size);
    }
    at += m_style.before[axis];
    float pivot = Along(rect.Pivot(), axis);
    // The position is that of the pivot, and y points up. With at 10, size 40 and pivot 0.5 the
    // result is 30 across and -30 down.
    float place = axis == 0 ? at + item.size * pivot : -at - item.size * (1 - pivot);
    if (Along(size, axis) != item.size) {
        Along(size, axis) = item.size;
        rect.SetSizeDelta(size);
    }
    if (Along(position, axis) != place) {
        Along(position, axis) = place;
        rect.SetAnchoredPosition(position);
    }
}

void Layout::Read(NodeReader& node) {
    // The fit is packed as 1 for width and 2 for height, in the order of the names below. It
    // starts from the present style, so a TextFit keeps fitting both ways when the template has no
    // such key.
    int fit = m_style.fit[0] + 2 * m_style.fit[1], align = 0, valign = 0;
    node("fit", fit, {"none", "width", "height", "both"})("stretch", m_style.stretch);
    node("align", align, {"left", "center", "right"})("valign", valign, {"top", "middle", "bottom"});
    m_style.fit[0] = fit & 1;
    m_style.fit[1] = fit & 2;
    m_style.align[0] = static_cast<float>(align) / 2;
    m_style.align[1] = static_cast<float>(valign) / 2;
    ReadSizes(node, "spacing", {&m_style.spacing[0], &m_style.spacing[1]});
    ReadSizes(node, "padding",
              {&m_style.before[0], &m_style.before[1], &m_style.after[0], &m_style.after[1]});
}

void Layout::CopyFrom(const Component& other) {
    m_style = static_cast<const Layout&>(other).m_style;
}

// Row and column

float LineLayout::Preferred(int axis) const {
    float sum = 0, most = 0;
    std::vector<Item> items = Items(axis);
    for (const Item& item : items) {
        sum += item.size + m_style.spacing[axis];
        most = std::max(most, item.size);
    }
    // Spacing stands only between items: sizes 30 and 50 with spacing 10 make 90.
    if (!items.empty()) sum -= m_style.spacing[axis];
    return m_style.Padding(axis) + (axis == m_along ? sum : most);
}

void LineLayout::Place(int axis) {
    std::vector<Item> items = Items(axis);
    float inner = Inner(axis);
    if (axis != m_along) {
        for (Item& item : items) {
            if (m_style.stretch) item.size = inner;
            Put(item, axis, (inner - item.size) * m_style.align[axis]);
        }
        return;
    }
    // The maximum keeps the unsigned count from wrapping round when there are no items.
    float room = inner - m_style.spacing[axis] * static_cast<float>(std::max<size_t>(items.size(), 1) - 1);
    float shares = 0, gives = 0;
    for (const Item& item : items) {
        room -= item.size;
        shares += item.share;
        gives += item.size - item.least;
    }
    // With 80 to spare and shares of 1 and 3, the items grow by 20 and 60. Without shares the room
    // stays, and align decides on which side.
    if (room > 0 && shares > 0) {
        for (Item& item : items) item.size += room * item.share / shares;
        room = 0;
    } else if (room < 0 && gives > 0) {
        // Each item gives the same part of what it can. If 30 is missing and an item of 100 with
        // least 40 is the only one that shrinks, the part is 0.5 and it becomes 70. If even the
        // least sizes are too large, room stays below 0 and the items run over the edge.
        float part = std::min(1.0f, -room / gives);
        for (Item& item : items) item.size -= (item.size - item.least) * part;
        room += gives * part;
    }
    float at = room * m_style.align[axis];
    for (const Item& item : items) {
        Put(item, axis, at);
        at += item.size + m_style.spacing[axis];
    }
}

// Grid

float GridLayout::Cell(int axis) const {
    if (axis == 1 || !m_style.stretch) return OwnCell(axis);
    // Stretched cells share the width without the gaps: 320 with three columns and spacing 10
    // gives 100 each.
    auto columns = static_cast<float>(Columns());
    return (Inner(0) - (columns - 1) * m_style.spacing[0]) / columns;
}

float GridLayout::OwnCell(int axis) const {
    if (Along(m_cell, axis) > 0) return Along(m_cell, axis);
    std::vector<Item> items = Items(axis);
    return items.empty() ? 0 : items[0].size;
}

int GridLayout::Columns() const {
    if (m_columns > 0) return m_columns;
    // This has to use OwnCell, since Cell asks for the columns itself. One spacing is added to the
    // width because the last column needs none: cells of 100 with spacing 10 in 320 give 330 / 110
    // = 3. The small extra absorbs rounding, and the result is at least 1, as Place divides by it.
    float pitch = OwnCell(0) + m_style.spacing[0];
    return pitch > 0 ? std::max(1, static_cast<int>((Inner(0) + m_style.spacing[0] + 0.01f) / pitch)) : 1;
}

float GridLayout::Extent(int axis, int columns) const {
    int count = static_cast<int>(Items(axis).size());
    // Rows are rounded up: 7 cells in 3 columns take 3. The huge column count from Preferred comes
    // only with axis 0, where the sum that it would overflow is not computed.
    int lines = axis == 0 ? std::min(columns, count) : (count + columns - 1) / columns;
    float pitch = Cell(axis) + m_style.spacing[axis];
    return lines > 0 ? static_cast<float>(lines) * pitch - m_style.spacing[axis] : 0;
}

float GridLayout::Preferred(int axis) const {
    // A grid that fits its width around its cells has them all in one row.
    int columns = axis == 0 && m_columns == 0 ? std::numeric_limits<int>::max() : Columns();
    return m_style.Padding(axis) + Extent(axis, columns);
}

void GridLayout::Place(int axis) {
    std::vector<Item> items = Items(axis);
    int columns = Columns();
    float cell = Cell(axis);
    float start = std::max(0.0f, Inner(axis) - Extent(axis, columns)) * m_style.align[axis];
    for (size_t i = 0; i < items.size(); ++i) {
        int line = static_cast<int>(i) % columns;
        if (axis == 1) line = static_cast<int>(i) / columns;
        items[i].size = cell;
        Put(items[i], axis, start + static_cast<float>(line) * (cell + m_style.spacing[axis]));
    }
}

void GridLayout::Read(NodeReader& node) {
    Layout::Read(node);
    node("cell", m_cell)("columns", m_columns);
}

void GridLayout::CopyFrom(const Component& other) {
    Layout::CopyFrom(other);
    m_cell = static_cast<const GridLayout&>(other).m_cell;
    m_columns = static_cast<const GridLayout&>(other).m_columns;
}

// Text

float TextFit::Preferred(int axis) const {
    auto* text = Get<Text>();
    if (!text) return 0;
    // The height depends on the width that the first pass has set, so the width is part of what a
    // stored measurement must match. The text is measured again only when it, its font size or
    // that width changes.
    float width = axis == 0 ? 0 : Object()->GetRect()->Width();
    Measured& known = m_measured[axis];
    if (known.text != text->GetText() || known.letters != text->FontSize() || known.width != width)
        known = {text->GetText(), text->FontSize(), width, Along(text->PreferredSize(width), axis)};
    return known.size;
}

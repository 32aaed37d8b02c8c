/*
 * Builds small trees from JSON, lays them out and compares where the children end up. Laid makes a
 * tree and runs the layout at once, and Places turns the result into short texts. Some tests then
 * change a size and step a frame, to see the layout follow by itself.
 */
#include "UiFixture.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"

namespace {
class LayoutTest : public UiFixture {
protected:
    /// "x y width height" of each child, from the parent's upper left corner.
    std::vector<std::string> Places(SceneObject* object) {
        std::vector<std::string> places;
        Area outer = object->GetRect()->Local();
        for (int i = 0; i < object->ChildCount(); ++i) {
            Rect* rect = object->Child(i)->GetRect();
            Area area = rect->Local();
            Vec2 at = rect->Object()->LocalPosition().Xy();
            std::ostringstream out;
            // Positions run upwards from the parent's origin, so the vertical one is turned round
            // by subtracting the child's top from the parent's. The first number needs no turn.
            out << at.x + area.x - outer.x << " " << outer.Top() - at.y - area.Top() << " " << area.width
                << " " << area.height;
            places.push_back(out.str());
        }
        return places;
    }
    SceneObject* Laid(const std::string& node) {
        SceneObject* object = Make(node);
        Layout::Now(object);
        return object;
    }
};
using Texts = std::vector<std::string>;
}  // namespace

TEST_F(LayoutTest, LinesPlaceTheirChildren) {
    const std::string two = "'children': [ { 'size': [50, 20] }, { 'size': [30, 40] } ] }";
    struct {
        std::string node;
        Texts places;
    } rows[] = {
        {"{ 'size': [200, 100], 'type': 'row', 'spacing': 10, 'padding': [5, 6, 7, 8], ",
         {"5 6 50 20", "65 6 30 40"}},
        {"{ 'size': [200, 100], 'type': 'row', 'align': 'right', 'valign': 'middle', ",
         {"120 40 50 20", "170 30 30 40"}},
        {"{ 'size': [200, 100], 'type': 'column', 'align': 'center', 'valign': 'bottom', ",
         {"75 40 50 20", "85 60 30 40"}},
        {"{ 'size': [200, 100], 'type': 'column', 'stretch': true, ", {"0 0 200 20", "0 20 200 40"}},
        {"{ 'size': [1, 1], 'type': 'column', 'fit': 'both', 'padding': 3, ", {"3 3 50 20", "3 23 30 40"}},
    };
    // The children take 80 x 40 in a row and 50 x 60 in a column. Aligned right in 200, the row
    // starts at 120. At the bottom of 100, the column starts at 40.
    for (const auto& row : rows) EXPECT_EQ(Places(Laid(row.node + two)), row.places) << row.node;
}

TEST_F(LayoutTest, ElementsAskForASizeShareTheRoomAndGiveWay) {
    SceneObject* row = Laid(R"({ 'size': [300, 50], 'type': 'row', 'children': [
        { 'size': [50, 50] },
        { 'size': [10, 50], 'type': 'element', 'prefer': [80, -1] },
        { 'size': [10, 50], 'type': 'element', 'share': 1 },
        { 'size': [10, 50], 'active': false } ] })");
    // The row has 300: 50 and the preferred 80 go first, and the element with a share gets the
    // remaining 170. The inactive child takes nothing. With 100 preferred, 150 remain.
    EXPECT_EQ(Places(row)[2], "130 0 170 50");
    row->Child(1)->Get<LayoutElement>()->SetPreferredWidth(100);
    app.Step(kFrame);
    EXPECT_EQ(Places(row)[2], "150 0 150 50");

    SceneObject* tight = Laid(R"({ 'size': [100, 50], 'type': 'row', 'children': [
        { 'size': [80, 50], 'type': 'element', 'least': [20, -1] }, { 'size': [60, 50] } ] })");
    // 140 are wanted and 100 are there. The first child may shrink to 20 and gives up the missing
    // 40, the plain one keeps its 60.
    EXPECT_EQ(Places(tight), Texts({"0 0 40 50", "40 0 60 50"}));
}

TEST_F(LayoutTest, GridsHaveAsManyColumnsAsFit) {
    const std::string cells = "'children': [ {'size': [50, 30]}, {'size': [50, 30]}, {'size': [50, 30]} ] }";
    SceneObject* grid =
        Laid("{ 'size': [170, 10], 'type': 'grid', 'spacing': [10, 5], 'align': 'center', 'fit': 'height', " +
             cells);
    // Three columns need 3 * 50 + 2 * 10 = 170, which just fits.
    EXPECT_EQ(Places(grid), Texts({"0 0 50 30", "60 0 50 30", "120 0 50 30"}));
    grid->GetRect()->SetSize({130, 10});
    app.Step(kFrame);
    // In 130 two columns fit and take 110, so centring moves them by 10. The last cell starts at
    // the left of that block, and the height becomes 30 + 5 + 30 = 65.
    EXPECT_EQ(Places(grid), Texts({"10 0 50 30", "70 0 50 30", "10 35 50 30"}));
    EXPECT_EQ(grid->GetRect()->Height(), 65);
    grid =
        Laid("{ 'size': [220, 90], 'type': 'grid', 'columns': 2, 'spacing': 20, 'stretch': true, " + cells);
    // Stretched cells share what the gap leaves: (220 - 20) / 2 = 100. Their height stays 30.
    EXPECT_EQ(Places(grid), Texts({"0 0 100 30", "120 0 100 30", "0 50 100 30"}));
}

TEST_F(LayoutTest, HeightsOfTextsAreKnownAtOnce) {
    SceneObject* row = Make(R"({ 'size': [200, 10], 'type': 'column', 'fit': 'height', 'children': [
        { 'name': 'line', 'size': [200, 10], 'type': ['text', 'fit'], 'fit': 'height', 'text': 'short' },
        { 'size': [200, 50] } ] })");
    // A single call has to settle the text's height first and then the column's, which depends on
    // it.
    Layout::Now(row);
    float one = row->GetRect()->Height();
    row->Find("line")->Get<Text>()->SetText(
        "a line that is far too long for the width that it has been given");
    Layout::Now(row);
    // The box below the text takes 50, so the line must have outgrown the 10 it was given.
    EXPECT_GT(one, 60);
    EXPECT_GE(row->GetRect()->Height(), one + 24) << "at least one more line";
}

TEST_F(LayoutTest, MarginsLeaveTheSizeAloneInADirectionThatIsNotFilled) {
    SceneObject* box = Make(R"({'size': [400, 300], 'children': [
        {'at': 'fill', 'margins': [10, 20, 30, 40]},
        {'at': 'fillTop', 'size': [0, 50], 'margins': [10, 20, 30, 40]},
        {'at': 'fillBottom', 'size': [0, 50], 'pos': [0, 5], 'margins': [10, 0, 30, 0]},
        {'at': 'fillLeft', 'size': [50, 0], 'margins': [10, 20, 30, 40]}]})");
    // Margins go left, top, right, bottom: 400 - 10 - 30 = 360 wide and 300 - 20 - 40 = 240 high.
    // Along an edge the given 50 stays, and a position of 5 lifts the third child to 300 - 50 - 5
    // = 245.
    EXPECT_EQ(Places(box),
              std::vector<std::string>({"10 20 360 240", "10 20 360 50", "10 245 360 50", "10 20 50 240"}));
}

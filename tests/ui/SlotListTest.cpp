/*
 * Checks the plain slot list, which makes cells on request and keeps them, and the recycling list,
 * which shows thousands of entries with a few cells. The recycling tests open a grid, move or
 * resize its view, call UpdateLogic and ask SeenAt which entry stands at a point. The callback
 * given to the list writes the entry's number into the cell's IndexSlot, and SeenAt reads it back
 * from there.
 */
#include "ui/lists/UISlotList.h"

#include "ScreenFixture.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "ui/lists/RecycleScrollList.h"

namespace {
constexpr const char* kCell =
    "{'class': 'UISlot', 'type': 'button', 'size': [100, 100], 'children': [{'name': 'imgSelect'}]}";

class SlotListTest : public ScreenFixture {
protected:
    SlotListTest() { Write("UI/Cell", kCell); }
};
}  // namespace

TEST_F(SlotListTest, CellsAreMadeWhenAskedForAndKept) {
    UISlot* clicked = nullptr;
    UISlotList<UISlot> list(nullptr, canvas, "UI/Cell", [&](UISlot* slot) { clicked = slot; });
    UISlot* cell = list.GetSlot(3);
    ASSERT_TRUE(cell);
    EXPECT_EQ(cell->IndexSlot, 3);
    // GetSlot goes by position once the cell exists, while IndexSlot keeps the 3 that was asked
    // for. A request past the end adds one cell, not four.
    EXPECT_EQ(list.GetSlot(0), cell) << "it fills no gaps";
    UISlot* next = list.GetSlot(1);
    EXPECT_NE(next, cell);
    next->btnClick->Invoke();
    EXPECT_EQ(clicked, next);

    EXPECT_EQ(list.getSelectIdx(), -1);
    list.SetSelect(next);
    list.SetSelect(cell);
    EXPECT_TRUE(cell->isSelect() && !next->isSelect());
    EXPECT_EQ(list.getSelectIdx(), 3);

    list.CloseSlotList();
    EXPECT_EQ(list.GetOpenSlotCount(), 0);
    EXPECT_EQ(list.getSlotList().size(), 2u);
    EXPECT_FALSE(list.GetSlot(0)->isOpen());
    list.GetSlot(0)->Open();
    EXPECT_EQ(list.getActiveSlotList(), std::vector<UISlot*>{cell});
    // The Ref turns empty when its object is destroyed, which tells ClearSlotList from
    // CloseSlotList, where the cells live on.
    Ref<SceneObject> object = cell->Object();
    list.ClearSlotList();
    EXPECT_TRUE(!object && list.getSlotList().empty() && !list.getSelect());

    EXPECT_EQ(list.GetSlot(-1), nullptr);
    EXPECT_EQ(UISlotList<UISlot>(nullptr, canvas, "UI/None").GetSlot(0), nullptr);
}

TEST_F(SlotListTest, AListBringsACellIntoView) {
    struct {
        const char *scrolls, *layout;
        int cell;
        float x, y;  // where the cell's middle comes to, from the view's lower left corner
    } rows[] = {{"vertical", "column", 3, 50, 250},  // its top to the top
                {"vertical", "column", 9, 50, 50},   // the last ones stay at the end
                {"horizontal", "row", 4, 150, 250},  // in a row to the middle
                {"horizontal", "row", 0, 50, 250}};
    // Ten cells of 100 in a view of 300 scroll by at most 700. Cell 9 begins at 900, so it stops
    // 200 below the top with its middle at 300 - 250 = 50. Cell 4 of the row has its middle at 450
    // and comes to 150 after a scroll of 300; cell 0 would need -100 and stays at 50.
    for (auto& row : rows) {
        auto* view =
            Make<ScrollView>("{'type': 'scroll', 'scrolls': '" + std::string(row.scrolls) +
                             "', 'pivot': [0, 0], 'size': [300, 300], 'children': [{'name': 'content', "
                             "'type': '" +
                             row.layout + "', 'at': 'topLeft', 'fit': 'both'}]}");
        UISlotList<UISlot> list(nullptr, view->Content()->Object(), "UI/Cell", {}, view);
        for (int i = 0; i < 10; ++i) list.GetSlot(i)->Open();
        list.CentorOnSlot(list.GetSlot(row.cell));
        Wait(1);
        Vec2 at;
        view->Object()->GetRect()->FromWorld(list.GetSlot(row.cell)->getRectTr()->WorldBounds().Center(), at);
        EXPECT_NEAR(at.x, row.x, 0.5f) << row.scrolls << row.cell;
        EXPECT_NEAR(at.y, row.y, 0.5f) << row.scrolls << row.cell;

        // 1.5 is limited to 1, and the axis that does not scroll stays at 0; the bool compares as
        // that 1 or 0.
        list.SetScrollValue(1.5f, eSCROLL_TYPE::both);
        EXPECT_EQ(view->VerticalPosition(), view->IsVertical());
        EXPECT_EQ(view->HorizontalPosition(), view->IsHorizontal());
    }
}

namespace {
/// A grid in a view of that size, whose cells tell which entry they show.
class RecycleTest : public SlotListTest {
protected:
    void Open(Vec2 size, int entries) {
        view = Make<ScrollView>(
            "{'type': 'scroll', 'size': [1, 1], 'children': [{'name': 'content', 'at': 'fillTop'}]}");
        view->Object()->GetRect()->SetSize(size);
        // Must be set before init, because the callback below compares with it. An index at or
        // past count closes its cell, so a reused cell does not go on showing an old entry.
        count = entries;
        list = {nullptr, view->Content()->Object(), "UI/Cell", {}, view, [this](int index, UISlot* slot) {
                    ++filled;
                    slot->IndexSlot = index;
                    index < count ? slot->Open() : slot->Close();
                }};
        list.CloseSlotList();
        list.init(entries);
    }
    /// The entry that the player sees at a point of the view, counted from its upper left corner; else -1.
    int SeenAt(Vec2 point) {
        Area area = view->Object()->GetRect()->WorldBounds();
        float unit = canvas->LocalScale().x;
        // World y grows upwards while the point counts down from the top; unit turns canvas units
        // into world units.
        Vec2 world{area.x + point.x * unit, area.Top() - point.y * unit};
        for (UISlot* slot : list.getActiveSlotList())
            if (slot->getRectTr()->WorldBounds().Contains(world)) return slot->IndexSlot;
        return -1;
    }
    ScrollView* view = nullptr;
    RecycleScrollList<UISlot> list;
    int count = 0, filled = 0;
};
}  // namespace

TEST_F(RecycleTest, AGridThatRestsFillsNoCells) {
    Open({600, 300}, 500);
    for (float way = 0; way < 500; way += 3) {
        view->Content()->SetAnchoredPosition({0, way});
        // Three updates let the cells settle, and the next three must fill none. A row handed back
        // and forth between top and bottom at some position would show up here.
        for (int i = 0; i < 3; ++i) list.UpdateLogic();
        filled = 0;
        for (int i = 0; i < 3; ++i) list.UpdateLogic();
        EXPECT_EQ(filled, 0) << "at " << way;
    }
}

TEST_F(RecycleTest, AViewIsFullOfItsEntriesWhereverItStands) {
    for (float height : {300.0f, 340.0f, 460.0f}) {
        Open({600, height}, 5000);
        size_t cells = list.getSlotList().size();
        // A row takes 115, a gap of 15 and a cell of 100, and 5000 entries in 5 columns count as
        // 5000 / 5 + 1 = 1001 rows. The speeds lead at most to 105200, short of end, and the last
        // one runs back to 0.
        float pitch = 115, end = 15 + 1001 * pitch - height;
        float way = 0;
        // Steps of 450 and 5000 pass a whole view of 300 in one frame, so a single UpdateLogic has
        // to replace all visible rows.
        for (float speed : {37.0f, 100.0f, -61.0f, 450.0f, -300.0f, -5000.0f}) {
            for (int frame = 0; frame < 200; ++frame) {
                way = std::clamp(way + speed, 0.0f, end);
                view->Content()->SetAnchoredPosition({0, way});
                list.UpdateLogic();
                for (float y = 0; y < height; y += 7) {
                    int row = static_cast<int>((way + y) / pitch);
                    float within = way + y - static_cast<float>(row) * pitch;
                    if (within < 16 || within > 114) continue;
                    ASSERT_EQ(SeenAt({30, y}), row * 5) << height << " at " << way << " + " << y;
                }
            }
        }
        EXPECT_EQ(list.getSlotList().size(), cells);
        EXPECT_LT(cells, 50u);
    }
}

TEST_F(RecycleTest, AResizedViewIsLaidOutAgainAndKeepsItsPlace) {
    Open({720, 300}, 500);
    view->Content()->SetAnchoredPosition({0, 10 * 115});
    list.UpdateLogic();
    ASSERT_EQ(SeenAt({30, 30}), 60);
    // 720 / 115 gives 6 columns, so entry 60 begins row 10. With 480 there are 4 columns and 60
    // begins row 15, so the content itself has to move to keep the place.
    view->Object()->GetRect()->SetSize({480, 300});
    list.UpdateLogic();
    EXPECT_EQ(SeenAt({30, 30}), 60);
    EXPECT_EQ(SeenAt({450, 30}), 63);
    EXPECT_EQ(SeenAt({30, 145}), 64);
    EXPECT_EQ(SeenAt({530, 30}), -1);
}

TEST_F(RecycleTest, AGridSpreadsItsCellsAndKnowsItsEnds) {
    struct {
        float width;
        int entries, columns;
        float first, height;  // the middle of the first cell, and the content
    } rows[] = {
        {600, 12, 5, 66.667f, 360}, {460, 10, 4, 62, 360}, {460, 0, 4, 62, 130}, {100, 10, 0, 0, 300}};
    // The columns follow from width / 115: 460 gives 4, 100 gives none. The spare width is shared
    // by the gaps, (600 - 500) / 6 = 16.667, and half a cell more is the first middle, 66.667. The
    // height is 15 + 115 * (entries / columns + 1): 12 entries in 5 columns give 360, no entries
    // give 130. Without columns it is the view's 300.
    for (auto& row : rows) {
        Open({row.width, 300}, row.entries);
        EXPECT_EQ(list.GetOpenSlotCount(), std::min(row.entries, row.columns * 5)) << row.width;
        EXPECT_NEAR(view->Content()->Height(), row.height, 0.1f);
        if (row.entries && row.columns) {
            EXPECT_EQ(SeenAt({row.first, 20}), 0);
            EXPECT_EQ(SeenAt({row.first - 50.5f, 20}), -1);
            EXPECT_EQ(SeenAt({row.width - row.first, 20}), row.columns - 1);
            // The second row begins at 15 + 115 = 130, so 135 lies just inside it.
            EXPECT_EQ(SeenAt({row.first, 135}), row.columns);
        }
        view->SetVerticalPosition(0);
        for (int i = 0; i < 5; ++i) list.UpdateLogic();
        EXPECT_LE(list.GetOpenSlotCount(), row.entries);
        list.CloseSlotList();
        list.UpdateLogic();
        EXPECT_EQ(list.GetOpenSlotCount(), 0) << "a closed list stays closed";
        EXPECT_EQ(view->Content()->Height(), 300);
    }
}

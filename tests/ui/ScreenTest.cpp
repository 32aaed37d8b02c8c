/*
 * Checks how a widget follows a replaceable set of player state, how a template without a required
 * widget is refused and how a slot list is filled from a container. PurseView is made from
 * templates by its registered class name and counts its creations and redraws; the tests compare
 * these counters after a Notify or a refused Create.
 */
#include "ui/Screen.h"

#include "ScreenFixture.h"
#include "base/Subject.h"

namespace {
/// A set of player state that a test can replace or take away, as the end of a session does.
struct Purse : Subject {
    static Purse* Instance() { return current; }
    static inline Purse* current = nullptr;
};

class PurseView : public UIBase {
public:
    void Widgets(Binder& bind) override { bind("textGold", textGold); }
    void OnCreate() override {
        ++created;
        Watch<Purse>();
    }
    void ResetData() override { ++redrawn; }

    Ref<Text> textGold;
    int redrawn = 0;
    static inline int created = 0;
};
const Registered<PurseView> registered("PurseView");

using ScreenTest = ScreenFixture;
}  // namespace

TEST_F(ScreenTest, AWidgetWatchesTheCurrentSetOnlyWhileItIsShown) {
    Purse first, second;
    Purse::current = &first;
    auto* view =
        Make<PurseView>("{'class': 'PurseView', 'children': [{'name': 'textGold', 'type': 'text'}]}");
    first.Notify();
    EXPECT_EQ(view->redrawn, 1);
    view->Close();
    first.Notify();
    Purse::current = nullptr;
    view->Open();
    first.Notify();
    EXPECT_EQ(view->redrawn, 1);
    view->Close();
    // The set is swapped while the view is closed, so Open has to ask Instance again. Opening does
    // not redraw by itself: the single Notify takes the count from 1 to 2.
    Purse::current = &second;
    view->Open();
    second.Notify();
    EXPECT_EQ(view->redrawn, 2);
    view->Object()->Destroy();
    second.Notify();
    EXPECT_EQ(view->redrawn, 2);
    // The pointer is static and the purses live on this stack, so it must not outlast the test.
    Purse::current = nullptr;
}

TEST_F(ScreenTest, ATemplateThatLacksARequiredWidgetIsNotMade) {
    PurseView::created = 0;
    // The first child has another name, the second has the right name but no text component; both
    // leave textGold unbound.
    for (std::string child : {"{'name': 'textGlod', 'type': 'text'}", "{'name': 'textGold'}"}) {
        Write("UI/Purse", "{'children': [{'class': 'PurseView', 'children': [" + child + "]}]}");
        Resources::Forget("UI/Purse");
        log.Clear();
        EXPECT_EQ(ResUtil::Create("UI/Purse", canvas), nullptr);
        EXPECT_NE(log.Lines().at(0).find("textGold"), std::string::npos);
    }
    EXPECT_EQ(PurseView::created, 0);
    EXPECT_EQ(canvas->ChildCount(), 0);
}

TEST_F(ScreenTest, FillOpensACellForEachEntryAndSurvivesABrokenTemplate) {
    Write("UI/Cell", "{'class': 'UISlot'}");
    std::string opened;
    auto open = [&](UISlot& slot, char entry) {
        slot.Open();
        opened += entry;
    };
    UISlotList<UISlot> list(nullptr, canvas, "UI/Cell");
    list.Fill(std::string("abc"), open);
    // One entry after three: a kept cell is used again, and the other two stay as closed children.
    list.Fill(std::string("d"), open);
    EXPECT_EQ(list.GetOpenSlotCount(), 1);
    EXPECT_EQ(canvas->ChildCount(), 3);
    UISlotList<UISlot>(nullptr, canvas, "UI/Typo").Fill(std::string("ef"), open);
    EXPECT_EQ(opened, "abcd");
}

/*
 * Checks two widgets that turn under a finger: a pager that stops at its first and last page, and
 * a banner carousel that goes round and also turns by itself. Swipe sends the drag, and the tests
 * then compare the page or banner in view with the marked progress dot. The carousel is advanced
 * through Run, which calls its UpdateLogic before each frame, so its timing depends on that
 * helper.
 */
#include "ScreenFixture.h"
#include "tables/TableMgr.h"
#include "tables/base/EtcTable.h"
#include "tables/event/BannerTable.h"
#include "ui/lists/UISwipe.h"
#include "ui/lists/UISwipeBanner.h"

namespace {
class SwipeTest : public ScreenFixture {
protected:
    SwipeTest() {
        Write("UI/Page", "{'class': 'UISlot', 'at': 'fill'}");
        Write("UI/Slot/UIProgressSlot", "{'class': 'UIProgressSlot', 'children': [{'name': 'imgSelect'}]}");
        Write("UI/Slot/UIProgressSlot_Banner", "{'from': 'UI/Slot/UIProgressSlot'}");
    }
    /// A quick swipe; the last movement decides.
    void Swipe(Vec2 way, Vec2 last) {
        Vec2 middle{640, 360};
        Drag({middle, middle + way, middle + way + last});
    }
    template <class TSlot>
    static int Marked(const UISlotList<TSlot>& dots) {
        int marked = -1;
        for (TSlot* dot : dots.getSlotList())
            if (dot->isOpen() && dot->isSelect()) marked = dot->IndexSlot;
        return marked;
    }
};
}  // namespace

TEST_F(SwipeTest, APagerTurnsOnePageAndStopsAtItsEnds) {
    auto* pager = Make<UISwipe>(
        "{'class': 'UISwipe', 'at': 'fill', 'set': {'SlotPath': 'UI/Page'}, 'children': ["
        "{'name': 'Attach', 'at': 'fill'}, {'name': 'Attach_Progress', 'at': 'fillBottom'}]}");
    auto fill = [&](int count) {
        pager->Open(nullptr);
        // Pages of an earlier filling are kept and closed, so a smaller count leaves spare cells
        // behind the last page.
        pager->CloseSlotList();
        pager->SetProgressSlot(count);
        for (int i = 0; i < count; ++i) pager->GetSlot<UISlot>(i)->Close();
        pager->GetSlot<UISlot>(0)->Open();
        pager->SetSelectSlot(pager->GetSlot<UISlot>(0));
    };
    struct {
        int pages;
        Vec2 way, last;
        int seen;
    } rows[] = {
        {4, {200, 0}, {20, 0}, 0},    // before the first
        {0, {-200, 0}, {-20, 0}, 1},  // 0: goes on with the pages that there are
        {0, {300, 0}, {-5, 0}, 2},    // the last movement decides
        {0, {-200, 0}, {0, 30}, 2},   // and this one went nowhere
        {0, {-200, 0}, {-20, 0}, 3}, {0, {-200, 0}, {-20, 0}, 3},
        {2, {-200, 0}, {-20, 0}, 1},  // fewer pages than before
        {0, {-200, 0}, {-20, 0}, 1},
    };
    // A row with 0 pages goes on from the state before it. All four cells are checked even after
    // the refill with 2, which shows that the pager ends at the given count and not at the last
    // kept cell.
    for (auto& row : rows) {
        if (row.pages) fill(row.pages);
        Swipe(row.way, row.last);
        for (int i = 0; i < 4; ++i) EXPECT_EQ(pager->GetSlot<UISlot>(i)->isOpen(), i == row.seen) << i;
        EXPECT_EQ(Marked(pager->slotList_Progress), row.seen);
    }
    // The cell exists but is a plain UISlot; asking for it as another type gives null and a line
    // in the log.
    EXPECT_EQ(pager->GetSlot<UIProgressSlot>(0), nullptr);
    EXPECT_EQ(log.Lines().back(), "Different Slot Type : UIProgressSlot - UISlot");
}

namespace {
class BannerTest : public SwipeTest {
protected:
    BannerTest() {
        Write("UI/Slot/UIBannerSlot_Renew",
              "{'class': 'UIBannerSlot', 'size': [200, 100], 'children': ["
              "{'name': 'scrollTweener', 'at': 'fill', 'tweenPosition': {'ease': 'linear'}}]}");
        // The base constructor has already run the frame in which the tables load, so this record
        // is added after that.
        TableMgr::Instance()->etcTable->AddRecord(10002)->etcData = 5;
    }
    UISwipeBanner* Open(const std::string& set, int banners) {
        // The records must be there before the carousel opens. Their indexes start at 1, which
        // leaves 0 free for Seen to say that no banner is in the middle.
        for (int i = 1; i <= banners; ++i) TableMgr::Instance()->bannerTable->AddRecord(i);
        auto* carousel =
            Make<UISwipeBanner>("{'class': 'UISwipeBanner', 'at': 'fill', 'set': " + set +
                                ", 'children': [{'name': 'attach_Slot'}, {'name': 'attach_Progress'}]}");
        carousel->Open(nullptr);
        return carousel;
    }
    /// The banner in the middle and where it is on its way there.
    std::pair<int, Vec2> Seen(UISwipeBanner* carousel) {
        // The slot itself stands at its place at once; the movement is in its scrollTweener child,
        // whose position tells how far the banner still has to go.
        for (auto* banner : carousel->Object()->GetAllInTree<UIBannerSlot>(false))
            if (banner->getRectTr()->AnchoredPosition() == Vec2())
                return {banner->getRecord()->index,
                        banner->Object()->Find("scrollTweener")->GetRect()->AnchoredPosition()};
        return {0, {}};
    }
    int Dot(UISwipeBanner* carousel) {
        // IndexSlot counts from 0 and the banners from 1, so 1 is added to compare the two.
        for (auto* dot : carousel->Object()->GetAllInTree<UIProgressSlot>())
            if (dot->isSelect()) return dot->IndexSlot + 1;
        return 0;
    }
    void Run(UISwipeBanner* carousel, float seconds) {
        for (float t = 0; t < seconds; t += kFrame) {
            carousel->UpdateLogic();
            app.Step(kFrame);
        }
    }
};
}  // namespace

TEST_F(BannerTest, BannersGoRoundUnderTheFingerAndByThemselves) {
    auto* carousel = Open("{'directType': 1, 'tweenPos': 200}", 3);
    EXPECT_EQ(Seen(carousel).first, 1);
    struct {
        Vec2 way, last;
        int seen;
        float from;
    } rows[] = {{{100, 0}, {9, 0}, 2, -200},  // the next one comes after the finger
                {{-100, 0}, {-9, 0}, 1, 200},
                {{-100, 0}, {-9, 0}, 3, 200},
                {{-100, 0}, {0, 9}, 3, 0}};
    // To the right the number rises and the banner comes in from -200, to the left it falls and
    // comes from 200; from 1 it goes round to 3. The last row ends with a movement across, so
    // nothing turns and nothing slides.
    for (auto& row : rows) {
        Swipe(row.way, row.last);
        EXPECT_EQ(Seen(carousel).first, row.seen);
        EXPECT_NEAR(Seen(carousel).second.x, row.from, 0.1f);
        EXPECT_EQ(Dot(carousel), row.seen);
        Run(carousel, 0.3f);
        EXPECT_EQ(Seen(carousel).second, Vec2());
    }
    // 0.3 + 4 s after the last drag banner 3 still stands; one second more and the carousel has
    // turned once by itself, down to 2.
    Run(carousel, 4);
    EXPECT_EQ(Seen(carousel).first, 3);
    Run(carousel, 1);
    EXPECT_EQ(Seen(carousel).first, 2) << "also after a drag that went nowhere";

    Touch({640, 360});
    Touch({700, 360});
    Run(carousel, 6);
    EXPECT_EQ(Seen(carousel).first, 2) << "a finger holds it";
    carousel->Object()->SetActive(false);
    app.Step(kFrame);
    // The finger lifts while the carousel is inactive. Closing has to end the hold, or the banners
    // would not turn again after the carousel is back.
    Release({700, 360});
    carousel->Object()->SetActive(true);
    Run(carousel, 6);
    EXPECT_EQ(Seen(carousel).first, 1) << "also when the screen closed under the finger";
}

TEST_F(BannerTest, ALoneBannerStays) {
    auto* carousel = Open("{}", 1);
    // 6 s is longer than the carousel above needed to turn by itself, yet a single banner neither
    // changes nor slides.
    Run(carousel, 6);
    EXPECT_EQ(Seen(carousel), (std::pair(1, Vec2())));
}

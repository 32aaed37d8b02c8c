/*
 * Checks the book of creatures and gear, both as a popup and as the tabbed UIBookDlg, along with
 * the category filters that fill its cells. What is locked follows from the middle account, which
 * owns the second of Glim's three forms. The last test builds the filters by hand and needs no
 * open book.
 */
#include "RosterFixture.h"
#include "screens/collection/book/SpeciesRows.h"
#include "screens/collection/book/UIBookCategory.h"
#include "screens/collection/book/UIBookDlg.h"
#include "screens/collection/book/UIZibbetBookDlg.h"
#include "screens/collection/roster/UIZibbetDlg.h"
#include "state/device/SaveData_Deck.h"

namespace {
class BookTest : public RosterFixture {};
}  // namespace

TEST_F(BookTest, TheBookLocksLaterFormsAndLeadsToTheirSkills) {
    OpenScene();
    UIPopup::Instance()->OpenDlg(UIZibbetBookDlg::kPath);
    std::vector<bool> locks;
    for (const UIEntitySlot* cell : WaitFor<UIZibbetBookSlot>()->Object()->GetAllInTree<UIEntitySlot>())
        locks.push_back(cell->isLock());
    // Owning the second form also opens the first, while the third stays locked.
    EXPECT_EQ(locks, (std::vector{false, false, true}));

    Press("UIZibbetBookSlot/UIEntitySlot");
    // The locked third form can be previewed too. Closing the preview returns to the same row of
    // forms, from which the first is then picked.
    for (int32_t i : {2, 0}) {
        Press(Format("UIShowEntityDlg/attach/#{0}", i));
        EXPECT_EQ(NameInPreview(), Form(kGlim + i)->getName());
        Press("UIShowSkillDlg/btnClose");
    }
}

TEST_F(BookTest, TheTabbedBookReopensOnItsLastTabWithThePresentState) {
    OpenScene();
    UILobbyScene::Instance()->OpenDlg<UIBookDlg>(0);
    Press("UIEquipBookSlot/UIItemSlot");
    Press("UIEquipItemInfoDlg/btnClose");
    Press("UIBookDlg/tab1");
    Press("UIEquipBookSlot/UIItemSlot");
    Press("UIEquipTamerInfoDlg/btnClose");
    Press("UIBookDlg/tab2");
    const auto isLastFormLocked = [] {
        return Shown<UIZibbetBookSlot>()->Object()->GetAllInTree<UIEntitySlot>().back()->isLock();
    };
    EXPECT_TRUE(isLastFormLocked());
    Press("UIBookDlg/btnClose");
    WaitForClosed<UIBookDlg>();

    // Evolves the creature in the client while the book is closed. Reopened by path, without a tab
    // number, the book must return to tab 2 and draw the lock from the new state, not from its old
    // cells.
    Owned(kGlimmer)->tableIdx = kGlimmane;
    Pass(0.1f);
    UILobbyScene::Instance()->OpenDlg(UIBookDlg::kPath);
    WaitFor<UIZibbetBookSlot>();
    EXPECT_FALSE(isLastFormLocked());
}

TEST_F(BookTest, ABookCategoryListsTheFormsOfItsTab) {
    OpenScene();
    // The list is hung on the popup layer and the filters get null for their other parts, so a tab
    // with just its index is enough to drive them.
    UISlotList<UIBookSlot> cells(nullptr, UIPopup::Instance()->Object(), "UI/Slot/UIBookSlot");
    UITabBtn tab;
    tab.index = 4;
    UIBookCategory_evolve byGrade(&cells, nullptr, nullptr, nullptr);
    byGrade.OnClickTab(&tab);
    Forms forms;
    for (const UIBookSlot* cell : cells.getActiveSlotList()) forms.push_back(cell->getEntityRecord()->index);
    EXPECT_EQ(forms, (Forms{10152, 10153, 10154}));

    tab.index = 0;
    UIBookCategory_attri byAttribute(&cells, nullptr, nullptr, nullptr);
    byAttribute.OnClickTab(&tab);
    EXPECT_TRUE(byAttribute.IsCategoryEntity(Form(10032)));
    EXPECT_FALSE(byAttribute.IsCategoryEntity(Form(kGlim)));
    EXPECT_FALSE(byAttribute.IsCategoryEntity(Form(20032)));  // a monster
}

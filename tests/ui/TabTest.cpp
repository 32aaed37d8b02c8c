/*
 * Checks which tab of a group is marked and when the group's owner is called, for two kinds of
 * group, and then how a tab without a group answers clicks.
 */
#include "ScreenFixture.h"
#include "engine/ui/Button.h"
#include "ui/lists/UITabGroup.h"
#include "ui/lists/UITabSlot.h"

namespace {
class TabTest : public ScreenFixture {
protected:
    TabTest() {
        Write("UI/Tab", "{'type': 'button', 'class': 'UITabBtn', 'children': [{'name': 'imgSelect'}]}");
    }
};
}  // namespace

TEST_F(TabTest, AtMostOneTabIsSelectedAndItsOwnerHearsOfIt) {
    for (const char* kind : {"UITabGroup", "UIRetryTabGroup"}) {
        auto* bar =
            Make<UITabGroup>("{'class': '" + std::string(kind) +
                             "', 'children': [{'name': 'tab0', 'from': 'UI/Tab'},"
                             "{'name': 'tab1', 'from': 'UI/Tab'}, {'name': 'tab2', 'from': 'UI/Tab'}]}");
        std::string told;
        bar->clickTab = [&](UITabBtn* tab) { told += std::to_string(tab->index); };
        auto marks = [&] {
            std::string on;
            // An x needs both the state and the visible picture; either alone gives a dot.
            for (UITabBtn* tab : bar->tabBtns) on += tab->isOn() && tab->imgSelect->IsActive() ? 'x' : '.';
            return on;
        };
        EXPECT_EQ(marks(), "...");
        EXPECT_EQ(bar->getSelect(), -1);
        bar->SetSelect(1, false);
        EXPECT_EQ(marks() + told, ".x.");
        bar->SetSelect(2, true);
        EXPECT_EQ(marks() + told, "..x2");
        // Indices just outside 0 to 2 must leave the selection alone and call nobody.
        for (int none : {-1, 3}) bar->SetSelect(none, true);
        EXPECT_EQ(marks() + told, "..x2");

        bar->tabBtns[0]->btnClick->Invoke();
        bar->tabBtns[0]->btnClick->Invoke();
        // The 2 is left from SetSelect above; a second click on the selected tab is told again
        // only by UIRetryTabGroup.
        EXPECT_EQ(marks() + told, std::string(kind) == "UITabGroup" ? "x..20" : "x..200");
        told.clear();
        bar->ClearSelect();
        EXPECT_EQ(marks() + told, "...");
        // Tab 0 was the last one selected, so this shows that clearing also forgets the old
        // choice.
        bar->SetSelect(0, true);
        EXPECT_EQ(marks() + told, "x..0");
    }
}

TEST_F(TabTest, ATabAloneGoesOnAndOff) {
    auto* tab = Make<UITabBtn>("{'from': 'UI/Tab'}");
    for (bool on : {true, false, true}) {
        tab->btnClick->Invoke();
        EXPECT_EQ(tab->isOn(), on);
    }
}

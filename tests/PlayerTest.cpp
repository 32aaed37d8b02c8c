/*
 * Checks the Player helper itself against a small popup that the fixture writes as a template and
 * opens through Gallery. The popup holds a list of cells, an input field and a button that is
 * switched off, so one screen offers controls to scroll to, type into and be refused by.
 */
#include "Player.h"

#include <gtest/gtest-spi.h>

#include "GameFixture.h"
#include "dev/Gallery.h"
#include "engine/ui/Button.h"
#include "ui/base/UIPopup.h"

/// The other tests trust that a press only works where a player's would.
class PlayerTest : public GameFixture, protected Player {
protected:
    PlayerTest() {
        std::string cells = "{'from': 'UI/Kit/Cell', 'class': 'UISlot'}";
        // Each round doubles the string: 1, 2, 4, 8, then 16 cells, so the valid indices run from
        // #0 to #15.
        for (int i = 0; i < 4; ++i) cells += "," + cells;
        Write("UI/Tried",
              "{'from': 'UI/Frame/Popup', 'children': ["
              "{'name': 'list', 'from': 'UI/Kit/List', 'at': 'fill', 'children': [{'name': 'content', "
              "'children': [" +
                  cells +
                  "]}]},"
                  "{'name': 'buttons', 'children': [{'name': 'input', 'from': 'UI/Kit/Input'},"
                  "{'name': 'btnOff', 'from': 'UI/Kit/ButtonMain', 'interactable': false}]}]}");
        Gallery::Open("UI/Tried");
    }
};

TEST_F(PlayerTest, ACellIsScrolledIntoViewAndPressed) {
    int pressed = 0;
    FindAll("list/#14").at(0)->Get<Button>()->AddListener([&] { ++pressed; });
    Press("Tried/#14");
    EXPECT_EQ(pressed, 1);
    Type("input", "first");
    // Typing a second time shows that the old content is replaced and not added to.
    Type("input", "second");
    EXPECT_EQ(TextOf("input"), "second");
}

TEST_F(PlayerTest, WhatIsCoveredOffOrAbsentCannotBePressed) {
    EXPECT_TRUE(CanPress("input"));
    EXPECT_FALSE(CanPress("btnOff"));
    // One past the last cell, so the path finds nothing.
    EXPECT_FALSE(CanPress("list/#16"));
    UIPopup::Instance()->OpenMsg_Ok("3 apples left");
    See("{0} apples");
    EXPECT_FALSE(Sees("{0} pears"));
    // Press waits its full patience, then reports one non-fatal failure and throws. The inner
    // macro takes the exception, and the outer one checks that the report names the dialog lying
    // over the field.
    EXPECT_NONFATAL_FAILURE(EXPECT_ANY_THROW(Press("input")), "UIConfirmDlg");
}

/*
 * Stacks three templates and checks, by the paths of the object created from the last, where the
 * children added at each level end up.
 */
#include "../GameFixture.h"
#include "engine/res/Template.h"
#include "engine/ui/Text.h"

using FrameTest = GameFixture;

TEST_F(FrameTest, WhatATemplateAddsStandsWhereTheFrameWantsItAndNamesMeetOnlyWhatTheFrameHas) {
    Write("UI/Frame", "{'into': 'body', 'children': [{'name': 'title', 'type': 'text'}, {'name': 'body'}]}");
    Write("UI/Box", "{'from': 'UI/Frame', 'into': 'list', 'children': [{'name': 'list'}]}");
    // 'title' is found in the frame and changed there. 'first' and the outer 'icon' are new and go
    // to body/list, so that 'icon' is not merged with the one under 'first'.
    Write("UI/Dlg",
          "{'from': 'UI/Box', 'children': [{'name': 'title', 'text': 'Mail'},"
          "{'name': 'first', 'children': [{'name': 'icon'}]}, {'name': 'icon', 'children': [{'name': "
          "'dot'}]}]}");
    SceneObject* dialog = Resources::Load<Template>("UI/Dlg")->Create(nullptr);
    EXPECT_EQ(dialog->FindPath("title")->Get<Text>()->GetText(), "Mail");
    EXPECT_TRUE(dialog->FindPath("body/list/first/icon"));
    EXPECT_TRUE(dialog->FindPath("body/list/icon/dot"));
    EXPECT_FALSE(dialog->FindPath("body/list/first/icon/dot"));
}

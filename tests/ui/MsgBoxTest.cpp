/*
 * Opens message boxes through UIPopup and checks what they show, how they grow and which of their
 * callbacks run, and in which order. The fixture loads a small page and steps one frame before it
 * asks for the popup layer. Most callbacks write into one shared string, so a single comparison
 * covers both their number and their order. Tests that need bare buttons or a slow exit write a
 * template of their own and name it when they open the box.
 */
#include "../Fingers.h"
#include "../GameFixture.h"
#include "core/GameText.h"
#include "core/commands/DialogCommands.h"
#include "engine/gfx/Sprite.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Rect.h"
#include "engine/ui/Text.h"
#include "ui/base/UIPopup.h"
#include "ui/base/UIScene.h"
#include "ui/dialogs/UIPurchaseDlg.h"

namespace {
class MsgBoxTest : public GameFixture, protected Fingers {
protected:
    MsgBoxTest() {
        Write("Scene/Page", "{'children': [{'name': 'UI', 'from': 'UI/Frame/Scene', 'class': 'UIScene'}]}");
        // Takes a second to leave.
        Write(
            "UI/Slow",
            "{'class': 'UIMsgBoxDlg', 'at': 'fill', 'set': {'tweenKind': 1}, 'tweenAlpha': {'from': 0, "
            "'time': 1}, 'children': [{'name': 'btnOk', 'type': 'button', 'at': 'center', 'size': [200, 80]},"
            "{'name': 'btnClose', 'type': 'button', 'at': 'topRight'}]}");
        Scene::Load("Page");
        app.Step(kFrame);
        popup = UIPopup::Instance();
        // Drops the sounds of loading, so that a test can compare the whole list.
        audio->played.clear();
    }
    /// The texts and pictures that a box shows, from top to bottom of its template.
    static std::vector<std::string> Shown(const UIDialog* box) {
        std::vector<std::string> shown;
        for (Text* text : box->Object()->GetAllInTree<Text>(false)) shown.push_back(text->GetText());
        return shown;
    }
    std::function<void()> Tell(const char* what) {
        // Appends instead of assigning, so a callback that runs twice shows up as "ok ok ".
        return [this, what] { told += what; };
    }

    Log::Capture log;
    UIPopup* popup = nullptr;
    std::string told;
};
}  // namespace

TEST_F(MsgBoxTest, EachKindShowsWhatItIsGiven) {
    const std::string ok = GetText(1), cancel = GetText(2), star = "UI/Kit/Star";
    // All ten boxes are opened while this table is built, and none is closed in between, so each
    // row must get a box of its own.
    struct {
        UIMsgBoxDlg* box;
        std::vector<std::string> texts;
        bool hasIcon;
    } rows[] = {
        {popup->OpenMsg_Ok("dest", {}, "title"), {"title", "dest", ok}, false},
        {popup->OpenMsg_OkCancel("dest", {}, "title"), {"title", "dest", ok, cancel}, false},
        {popup->OpenMsg_OkCancel("dest", {}, "", "yes", "no"), {"dest", "yes", "no"}, false},
        {popup->OpenMsg_OkCancel("dest", {}, "", "", ""), {"dest"}, false},
        {popup->OpenMsg_notify("dest", "title"), {"title", "dest"}, false},
        {popup->OpenMsg_notifytip("dest", "title"), {"title", "dest"}, false},
        {popup->OpenImgNotify(star, "title"), {"title"}, true},
        {popup->OpenImgDestNotify(star, "title", "dest"), {"title", "dest"}, true},
        {popup->OpenMsg_icon("dest", star, "x 3", "title"), {"title", "dest", "x 3", ok, cancel}, true},
        {popup->OpenMsg_purchase("dest", star, "reward", "120", "title"),
         {"title", "reward", "dest", "120", ok, cancel},
         true},
    };
    for (auto& [box, texts, hasIcon] : rows) {
        ASSERT_NE(box, nullptr);
        SCOPED_TRACE(box->Object()->Name());
        std::vector<std::string> shown = Shown(box);
        // Both sides are sorted, because the rows list their texts in another order than the
        // templates may. Duplicates still count.
        std::sort(shown.begin(), shown.end());
        std::sort(texts.begin(), texts.end());
        EXPECT_EQ(shown, texts);
        // A row without an icon passes if the box has no icon field, if the icon is inactive or if
        // it has no sprite.
        EXPECT_EQ(box->icon && box->icon->Object()->IsActive() && box->icon->GetSprite(), hasIcon);
    }
    // One sound for each row, and no other sound in between.
    EXPECT_EQ(audio->played, std::vector<std::string>(std::size(rows), "Sound/fx/pop_up"));
    // The last argument is the template's path. An empty one gives null and a line in the log.
    EXPECT_EQ(popup->OpenMsgBox("", "", "", "", {}, {}, {}, {}, ""), nullptr);
    EXPECT_EQ(log.Lines().back(), "no path");
}

TEST_F(MsgBoxTest, ABoxGrowsWithItsText) {
    // The long text has eight line breaks and so nine lines, seven of them empty.
    const std::string line = "one line", lines = line + std::string(8, '\n') + line;
    const std::function<UIMsgBoxDlg*(const std::string&)> kinds[] = {
        [&](const std::string& text) { return popup->OpenMsg_OkCancel(text, {}, "title"); },
        [&](const std::string& text) { return popup->OpenMsg_notify(text, "title"); }};
    std::vector<float> heights;
    // The heights are stored in the order short, long, short: places 0 to 2 belong to the box with
    // buttons, 3 to 5 to the notice.
    for (const auto& open : kinds)
        for (const std::string& text : {line, lines, line}) {
            UIMsgBoxDlg* box = open(text);
            // The box is measured a frame after it opens, when the layout has taken up the new
            // text.
            app.Step(kFrame);
            EXPECT_FALSE(box->textDest->Overflows());
            heights.push_back(box->Object()->Find("panel")->GetRect()->Height());
            // Closing and waiting frees the box for the next round. The third opening thus shows
            // that a box that has grown shrinks again.
            box->Close();
            Wait(1);
        }
    EXPECT_GT(heights[1], heights[0]);
    EXPECT_EQ(heights[2], heights[0]) << "the same box, used again";
    EXPECT_GT(heights[4], heights[3]);
    EXPECT_LT(heights[3], heights[0]) << "a notice keeps no room for buttons";
}

TEST_F(MsgBoxTest, OkActsAndThenClosesAndEveryOtherWayClosesAndThenActs) {
    Write("UI/Box",
          "{'class': 'UIMsgBoxDlg', 'at': 'fill', 'children': [{'name': 'btnOk', 'type': 'button'},"
          "{'name': 'btnClose', 'type': 'button'}]}");
    UIMsgBoxDlg* box = nullptr;
    // Box is captured by reference, because the callback is made before the box exists and reads
    // it only when it runs.
    auto note = [&](const char* what) {
        return [this, what, &box] { told += what + std::string(box->isOpen() ? " open" : " closed"); };
    };
    struct {
        std::function<void()> leave;
        const char* told;
    } rows[] = {{[&] { box->btnOk->Invoke(); }, "ok open"},
                {[&] { box->btnClose[0]->Invoke(); }, "cancel closed"},
                {[&] { popup->AllClose(); }, "cancel closed"}};
    for (const auto& row : rows) {
        told = "";
        // Both actions are given, so the string shows which one ran and whether the box was still
        // open at that moment.
        box = popup->OpenMsg_OkCancel("", note("ok"), "", {}, {}, note("cancel"), "UI/Box");
        row.leave();
        EXPECT_EQ(told, row.told);
    }
    told = "";
    // No cancel action can be passed here, so closing has to fall back on the one for OK.
    box = popup->OpenMsg_Ok("", note("ok"), "", {}, {}, "UI/Box");
    box->OnClick_Close();
    EXPECT_EQ(told, "ok closed") << "a box with one answer gets it in any case";
}

TEST_F(MsgBoxTest, AnOpeningHasOneOutcome) {
    auto open = [&] {
        return popup->OpenMsg_OkCancel("", Tell("ok "), "", {}, {}, Tell("cancel "), "UI/Slow");
    };
    UIMsgBoxDlg* box = open();
    Wait(1);
    // The centre of the screen, where the template puts btnOk.
    Click({640, 360});
    Click({640, 360});  // while it leaves
    // The box needs a second to fade out. Neither the second click, the close button nor AllClose
    // may add an outcome in that time.
    box->OnClick_Close();
    popup->AllClose();
    EXPECT_EQ(told, "ok ");
    ASSERT_TRUE(box->isOpen());

    // The box is opened again in the middle of leaving. That starts a new opening with an outcome
    // of its own, so the next click counts.
    box->Open("", "", "", "", {}, {}, Tell("again "), {});
    Click({640, 360});
    EXPECT_EQ(told, "ok again ");

    told = "";
    // OK acts while its box is still open, so AllClose reaches the box that is just handling the
    // click. The outcome is already settled, and cancel must stay silent.
    box = popup->OpenMsg_OkCancel(
        "", [&] { popup->AllClose(); }, "", {}, {}, Tell("cancel "), "UI/Slow");
    box->OnClick_Ok();
    EXPECT_EQ(told, "") << "the action closes everything, this box too";
}

TEST_F(MsgBoxTest, AWithdrawalWaitsForItsWord) {
    const std::string word = GetText(998);
    UIMsgBoxDlg* box = popup->OpenMsg_Withdrawal(Tell("gone"));
    // Right and wrong words take turns, so the button must also go off again. A trailing blank and
    // a mere beginning of the word both fail.
    struct {
        std::string typed;
        bool ok;
    } rows[] = {{"", false}, {word, true}, {word + " ", false}, {word, true}, {word.substr(0, 3), false}};
    for (const auto& [typed, ok] : rows) {
        box->inputfield->SetText(typed);
        EXPECT_EQ(box->btnOk->IsInteractable(), ok) << typed;
    }
    // The box is closed with the right word still in the field. The same box comes back at the
    // next opening, and its button must be off again.
    box->inputfield->SetText(word);
    box->OnClick_Close();
    Wait(0.5f);
    EXPECT_EQ(popup->OpenMsg_Withdrawal({}), box);
    EXPECT_FALSE(box->btnOk->IsInteractable());
}

TEST_F(MsgBoxTest, QueuedBoxesWaitForEachOther) {
    popup->getCommand().Add(std::make_shared<Command_OpenNotifyDlg>("one"));
    popup->getCommand().Add(std::make_shared<Command_OpenNormalDlg>("two", "title", Tell("ok ")));
    // This command takes the title first and the text second, unlike the one before it.
    popup->getCommand().Add(std::make_shared<Command_OpenIconNotifyDlg>("title", "three", "UI/Kit/Star"));
    // Each turn closes its box with OK, and the wait at the start of the next turn gives that box
    // time to leave and the next command time to open.
    for (const char* text : {"one", "two", "three"}) {
        Wait(1);
        auto* box = popup->GetOpenDlg<UIMsgBoxDlg>();
        ASSERT_NE(box, nullptr) << text;
        EXPECT_EQ(box->textDest->GetText(), text);
        box->OnClick_Ok();
    }
    Wait(1);
    EXPECT_EQ(told, "ok ");
    EXPECT_TRUE(popup->getCommand().IsEmpty());
}

TEST_F(MsgBoxTest, AFullInventoryIsSaid) {
    // Zero and a million lie far on either side of the limit, so the test does not depend on its
    // exact value.
    EXPECT_FALSE(popup->OpenFullInvenDlg(0));
    EXPECT_EQ(popup->GetOpenDlg<UIMsgBoxDlg>(), nullptr);
    ASSERT_TRUE(popup->OpenFullInvenDlg(1000000));
    EXPECT_EQ(popup->GetOpenDlg<UIMsgBoxDlg>()->textOk->GetText(), GetText(96));
}

TEST_F(MsgBoxTest, APurchaseClosesBeforeItActs) {
    Write("UI/Buy",
          "{'class': 'UIPurchaseDlg', 'at': 'fill', 'children': [{'name': 'textTitle', 'type': 'text'},"
          "{'name': 'textReward', 'type': 'text'}, {'name': 'textDest', 'type': 'text'},"
          "{'name': 'textCost', 'type': 'text'}, {'name': 'imgCost', 'type': 'image'},"
          "{'name': 'btnOk', 'type': 'button', 'children': [{'type': 'text'}]}]}");
    auto* box = popup->GetDlg<UIPurchaseDlg>("UI/Buy");
    // The action notes whether the box is still open. The order is the reverse of a message box,
    // whose OK acts first and then closes.
    box->Open(
        "reward", "120", "UI/Kit/Star", {}, "dest", {}, {}, [&] { told += box->isOpen() ? "open" : "ok"; },
        Tell("cancel"));
    // Compared in template order, without sorting. No title and no button label were given, so the
    // box fills in texts of its own.
    EXPECT_EQ(Shown(box), (std::vector<std::string>{GetText(38), "reward", "dest", "120", GetText(1)}));
    box->btnOk->Invoke();
    // The second press comes after the box has closed and must not buy again.
    box->btnOk->Invoke();
    EXPECT_EQ(told, "ok");
}

/*
 * Drives UIPopup over a bare page and checks how it reuses dialogs, what the back key closes,
 * where the touch effect appears and when the loading sign shows. The fixture writes two plain
 * templates and opens a page; a test may call Open again for another scene class, which also
 * fetches the popup anew. Input is pushed first and takes effect in the next frame, so a step
 * follows each push. Top and Hidden read the outcome from the dialog pool.
 */
#include "../GameFixture.h"
#include "core/commands/BasicCommands.h"
#include "engine/input/Input.h"
#include "engine/net/FakeHttp.h"
#include "engine/ui/Button.h"
#include "screens/lobby/UILobbyScene.h"
#include "ui/base/UIPopup.h"
#include "ui/dialogs/UILoadingDlg.h"
#include "ui/dialogs/UITuochEffectDlg.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
class PopupTest : public GameFixture {
protected:
    PopupTest() {
        Write("UI/Plain", "{'class': 'UIDialog', 'at': 'fill'}");
        Write("UI/Box", "{'class': 'UIMsgBoxDlg', 'at': 'fill', 'set': {'isSound': false}}");
        Open("UIScene");
    }
    /// A scene whose root is of that class.
    void Open(const std::string& root) {
        Write("Scene/Page",
              "{'children': [{'name': 'Camera', 'type': 'camera', 'sees': 'UI'},"
              "{'name': 'UI', 'from': '" +
                  std::string(root == "UILobbyScene" ? "UI/Frame/Lobby" : "UI/Frame/Scene") +
                  "', 'class': '" + root +
                  "', 'children': [{'name': 'btnPause', 'type': 'button', 'at': 'topRight'}]}]}");
        // Each call writes the same path. Without this the load could bring back the template kept
        // from the last call, with the old root class.
        Resources::Forget("Scene/Page");
        Scene::Load("Page");
        app.Step(kFrame);
        popup = UIPopup::Instance();
    }
    void PressBack() {
        Input::PushBack();
        app.Step(kFrame);
    }
    /// The newest dialog that is open.
    std::string Top() {
        std::string top;
        // New entries stand at the end, so the last open one wins. Closed dialogs can still be in
        // the list and are skipped. The keys are in lower case, hence "ui/plain" for "UI/Plain".
        for (const auto& entry : popup->getDlgPool()->getActiveList())
            if (UIDialog::IsOpen(entry.model)) top = entry.resKey;
        return top;
    }
    size_t Hidden() { return popup->getDlgPool()->getHideList().size(); }

    Log::Capture log;
    UIPopup* popup = nullptr;
};
}  // namespace

TEST_F(PopupTest, TenClosedDialogsWaitToBeOpenedAgain) {
    // Eleven is one more than the pool keeps, so after closing ten are hidden and one is gone.
    for (int i = 0; i < 11; ++i) popup->OpenDlg("UI/Plain");
    EXPECT_EQ(popup->getDlgPool()->getActiveList().size(), 11u) << "one that is open is never reused";
    popup->AllClose();
    // Closed dialogs are counted as hidden after a frame has passed.
    app.Step(kFrame);
    EXPECT_EQ(Hidden(), 10u);
    popup->OpenDlg("UI/Plain");
    EXPECT_EQ(Hidden(), 9u);
}

TEST_F(PopupTest, AnOpenDialogIsFoundByItsPathAndByItsExactClass) {
    UIDialog* box = popup->OpenDlg("UI/Box");
    // The open box derives from UIDialog but does not count as one, for the class must match
    // exactly.
    EXPECT_EQ(popup->GetOpenDlg<UIDialog>(), nullptr);
    UIDialog* plain = popup->OpenDlg("UI/Plain");
    EXPECT_EQ(popup->GetOpenDlg<UIDialog>(), plain);
    EXPECT_EQ(popup->GetOpenDlg<UIMsgBoxDlg>(), box);
    EXPECT_EQ(popup->GetOpenedDlg("ui/plain"), plain);
    // The template exists but holds another class, which gives null and a line in the log.
    EXPECT_EQ(popup->GetDlg<UILoadingDlg>("UI/Plain"), nullptr);
    EXPECT_EQ(log.Lines().back(), " null == UILoadingDlg");
}

TEST_F(PopupTest, WhatOpensWhileAllCloseStays) {
    // AllClose counts as a cancel, so this action opens a dialog while the closing is still under
    // way. That dialog must survive.
    popup->OpenMsg_OkCancel(
        "", {}, "", {}, {}, [&] { popup->OpenDlg("UI/Plain"); }, "UI/Box");
    popup->OpenDlg("UI/Box");
    popup->AllClose();
    EXPECT_EQ(Top(), "ui/plain");
    EXPECT_FALSE(UIDialog::IsOpen(popup->GetOpenDlg<UIMsgBoxDlg>()));
}

TEST_F(PopupTest, EveryTouchIsAnsweredWhereItIs) {
    for (Vec2 at : {Vec2{100, 600}, Vec2{640, 360}}) {
        Input::PushPointer(0, at, true);
        app.Step(kFrame);
        ASSERT_EQ(Top(), "ui/popup/uituocheffectdlg");
        auto* effect = popup->getDlgPool()->getActiveList().back().model.Get();
        // Measured from the centre of the screen, where 720 pixels make 10 world units. The touch
        // at {100, 600} lies (-540, 240) pixels from it, which is (-7.5, 3.33) in the world.
        EXPECT_EQ(effect->Object()->Position().Xy(), (at - Vec2{640, 360}) * (10 / 720.0f));
        Input::PushPointer(0, at, false);
        app.Step(kFrame);
    }
    // The first effect is still playing when the second touch comes, so each touch has its own.
    EXPECT_EQ(popup->getDlgPool()->getActiveList().size(), 2u);
    Wait(1);
    EXPECT_EQ(Top(), "");
    EXPECT_EQ(Hidden(), 2u) << "they are used again";
}

TEST_F(PopupTest, TheBackKeyAsksBeforeItLeavesTheGame) {
    // The intro waits for its manifest, and so opens no box of its own.
    static_cast<FakeHttp&>(App::Http()).answer = [](const FakeHttp::Request&) { return std::nullopt; };
    Scene::Load("IntroScene");
    app.Step(kFrame);
    popup = UIPopup::Instance();
    PressBack();
    EXPECT_EQ(Top(), "ui/popup/uinormaldlg");
    // The second press closes the question that the first one raised, without leaving the game.
    PressBack();
    Wait(0.5f);
    EXPECT_EQ(Top(), "");
    // The next question gets the same box, and the key must not answer that.
    popup->OpenMsg_OkCancel("", {}, "", {}, {}, [] { ADD_FAILURE(); });
    PressBack();
    EXPECT_FALSE(App::IsQuitting());
    // The newest entry is the question that the key has just opened on top of the other box. Its
    // OK is what quits.
    auto* quit = dynamic_cast<UIMsgBoxDlg*>(popup->getDlgPool()->getActiveList().back().model.Get());
    quit->btnOk->Invoke();
    EXPECT_TRUE(App::IsQuitting());
}

TEST_F(PopupTest, TheBackKeyGoesBackThroughTheLobby) {
    Open("UILobbyScene");
    app.Step(kFrame);  // the lobby starts
    int reopened = 0;
    // A command waiting in the lobby's queue serves as the page to go back to, and the counter
    // tells when the key gets that far.
    Manager::Instance()->GetUI<UILobbyScene>()->getCommand().Add(
        std::make_shared<Command_Callback>([&] { ++reopened; }));
    popup->OpenDlg("UI/Plain");
    popup->OpenDlg("UI/Box");
    PressBack();
    EXPECT_EQ(Top(), "ui/plain") << "the newest dialog first";
    PressBack();
    EXPECT_EQ(Top(), "");
    EXPECT_EQ(reopened, 0);
    PressBack();
    EXPECT_EQ(reopened, 1) << "then the last page";
    PressBack();
    EXPECT_TRUE(UILobbyScene::Instance()->isOpen(DlgPath::kHome)) << "then the home page";
    PressBack();
    EXPECT_EQ(Top(), "ui/popup/uinormaldlg") << "and at last it asks";
}

TEST_F(PopupTest, TheBackKeySkipsTheTouchEffect) {
    Open("UILobbyScene");
    UIDialog* dialog = popup->OpenDlg("UI/Plain");
    // The effect is now the newest open dialog, yet the key must pass it by and close the one
    // beneath.
    popup->OpenDlg(popup->fxTouch);
    PressBack();
    EXPECT_FALSE(dialog->isOpen());
}

TEST_F(PopupTest, TheBackKeyWaitsWithThePlayer) {
    Open("UILobbyScene");
    auto* loading = popup->GetDlg<UILoadingDlg>("UI/Popup/UILoadingDlg");
    // While this dialog is open the key does nothing, not even to a dialog that was opened after
    // it.
    loading->Open(false);
    popup->OpenDlg("UI/Plain");
    PressBack();
    EXPECT_EQ(Top(), "ui/plain");
    EXPECT_TRUE(loading->isOpen());
    loading->Close();
    PressBack();
    EXPECT_EQ(Top(), "");
}

TEST_F(PopupTest, ALongWaitIsShownAfterTwoSeconds) {
    auto open = [&](bool isShow) {
        auto* loading = popup->GetDlg<UILoadingDlg>("UI/Popup/UILoadingDlg");
        loading->Open(isShow);
        return loading;
    };
    auto spins = [](UILoadingDlg* loading) { return loading->select->isOpen(); };

    auto* first = open(true);
    // Stops just short of two seconds, so the sign was about to appear when the dialog closes.
    Wait(1.9f);
    EXPECT_FALSE(spins(first));
    first->Close();
    app.Step(kFrame);
    // The same dialog comes back, this time asked not to show. Time left over from the first
    // opening must not bring up the sign.
    auto* hidden = open(false);
    ASSERT_EQ(hidden, first);
    Wait(3);
    EXPECT_FALSE(spins(hidden)) << "nor does it show for the last one's sake";
    hidden->Close();
    app.Step(kFrame);

    auto* shown = open(true);
    Wait(2.05f);
    ASSERT_TRUE(spins(shown));
    const int pictures = static_cast<int>(shown->select->imgList.size());
    std::vector<int> seen{shown->select->index};
    // Gathers two rounds of pictures, so the step from the last one back to the first is sure to
    // be among them. With 4 pictures that is 8 entries and 7 steps.
    while (seen.size() < 2u * pictures) {
        app.Step(kFrame);
        // A picture may stay for several frames, so only changes are noted.
        if (shown->select->index != seen.back()) seen.push_back(shown->select->index);
    }
    for (size_t i = 1; i < seen.size(); ++i) EXPECT_EQ(seen[i], (seen[i - 1] + 1) % pictures);
}

/*
 * Runs whole scenes frame by frame and checks what their root offers: the cover between pictures,
 * the margins beside a screen cut-out and the search for a control by name or path. Open loads a
 * scene and runs one frame; the tests then reach fade, popup and canvas through Root. Waits end a
 * little before or after a change, so the checks do not hang on the exact frame.
 */
#include "../GameFixture.h"
#include "engine/ui/Image.h"
#include "engine/ui/Rect.h"
#include "ui/base/UIFade.h"
#include "ui/base/UIPopup.h"
#include "ui/base/UIScene.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
class SceneRootTest : public GameFixture {
protected:
    void Open(const std::string& scene) {
        Scene::Load(scene);
        app.Step(kFrame);
    }
    UIScene* Root() { return Manager::Instance()->getUI(); }
    float Cover() { return Root()->fade->isOpen() ? Root()->fade->Get<Image>()->Alpha() : 0; }
    Log::Capture log;
};
}  // namespace

TEST_F(SceneRootTest, TheLogosGoOnToTheIntro) {
    Open("LogoScene");
    EXPECT_TRUE(Root()->uiCamera && Root()->canvas && Root()->popup);
    auto* logos = Root()->Object()->GetInTree<UIImgSelect>();
    struct {
        float until;
        int logo;
        bool covered;
    } course[] = {{1.9f, 0, false}, {2.5f, 0, true}, {3.1f, 1, false}, {4.9f, 1, false}, {5.5f, 1, true}};
    EXPECT_EQ(Cover(), 1) << "the scene is revealed";
    float now = 0;
    // The times count from the first frame, so a pass waits for the difference, such as 2.5 - 1.9
    // = 0.6 s. Index 0 still stands at 2.5 under full cover and index 1 at 3.1 without it, so the
    // picture changes while it is hidden.
    for (auto [until, logo, covered] : course) {
        Wait(until - now);
        now = until;
        EXPECT_EQ(logos->index, logo) << until;
        EXPECT_NEAR(Cover(), covered, 0.1f) << until;
    }
    Wait(0.2f);
    EXPECT_EQ(Scene::Name(), "IntroScene");
}

TEST_F(SceneRootTest, AFadeTellsItsEndAndMayStartTheNextOne) {
    Open("IntroScene");
    UIFade* fade = Root()->fade;
    std::string told;
    fade->FadeIn(
        [&] {
            told += "in ";
            fade->FadeOut([&] { told += "out"; }, 0.25f);
        },
        0.25f);
    Wait(0.2f);
    EXPECT_EQ(told, "");
    // 0.2 + 0.4 = 0.6 s is past both fades of 0.25 s, the second of which begins inside the
    // callback of the first.
    Wait(0.4f);
    EXPECT_EQ(told, "in out");
    EXPECT_TRUE(fade->isOpen()) << "it stays until its owner closes it";
    // The fade is open, so this 0 is the image's own alpha and not Cover's answer for a closed
    // fade.
    EXPECT_EQ(Cover(), 0);
}

TEST_F(SceneRootTest, AWidgetKeepsClearOfTheCutOut) {
    Open("IntroScene");
    SceneObject* object = SceneObject::Create("widget", Root()->Object());
    auto* rect = object->Add<Rect>();
    rect->SetAnchors({0, 0}, {1, 1});
    auto* widget = object->Add<UIBase>();
    struct {
        Screen::Orientation side;
        Vec2 min, max;
    } rows[] = {{Screen::Orientation::landscapeLeft, {60, 0}, {0, 0}},
                {Screen::Orientation::landscapeRight, {0, 0}, {-60, 0}},
                {Screen::Orientation::portrait, {5, 5}, {5, 5}}};
    for (auto& row : rows) {
        // Starting at 5 shows whether a side without a cut-out is set to 0, as in landscape, or
        // left alone, as in portrait.
        rect->SetOffsetMin({5, 5});
        rect->SetOffsetMax({5, 5});
        Screen::SetSafeArea({60, 0, 1160, 720}, row.side);
        widget->SetNotchScreen();
        EXPECT_EQ(rect->OffsetMin(), row.min);
        EXPECT_EQ(rect->OffsetMax(), row.max);
    }
    Screen::SetSafeArea({60, 0, 1160, 720}, Screen::Orientation::landscapeLeft);
    UIDialog* page = Root()->popup->OpenDlg("UI/Frame/Page");
    page->SetNotchScreen();
    app.Step(kFrame);
    EXPECT_EQ(page->Object()->Find("body")->GetRect()->Width(), 1160 - 48) << "a page does so once";
}

TEST_F(SceneRootTest, ATutorialFindsAControlWhateverFrameIsAroundIt) {
    // The inactive btnPause comes before the active one, so taking the first match would give the
    // wrong object.
    Write("Scene/Own",
          R"({'children': [{'name': 'UI', 'from': 'UI/Frame/Scene', 'class': 'UIScene', 'children': [
        {'children': [{'name': 'btnPause', 'active': false}, {'children': [{'name': 'btnPause'}]}]}]}]})");
    Open("Own");
    ASSERT_TRUE(Scene::FindControl("btnPause"));
    EXPECT_TRUE(Scene::FindControl("btnPause")->IsActive());
    for (std::string frame : {"Page", "Popup"}) {
        Write("UI/" + frame + "Dlg", "{'from': 'UI/Frame/" + frame + "', 'children': [{'name': 'btnGo'}]}");
        SceneObject* dialog = Root()->popup->OpenDlg("UI/" + frame + "Dlg")->Object();
        EXPECT_EQ(Scene::FindControl(frame + "Dlg(Clone)/btnGo"), dialog->Find("btnGo"));
    }
    // An empty step between slashes matches nothing, and btnPause is in the scene but not below
    // this dialog.
    for (const char* path : {"", "fade", "PageDlg(Clone)//btnGo", "PageDlg(Clone)/btnPause"})
        EXPECT_EQ(Scene::FindControl(path), nullptr) << path;
}

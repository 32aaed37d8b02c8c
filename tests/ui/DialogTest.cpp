/*
 * Checks how dialogs open, close, wait in a queue and return from the pool, and how widgets and
 * list cells hide the parts they have no use for. The assets are short JSON texts that have to be
 * written before anything loads them. The constructor writes the page, loads it and runs a frame
 * before it takes the UIPopup that the tests use. Tweens and queued commands need further frames,
 * so those tests wait before they look at the outcome.
 */
#include "../GameFixture.h"
#include "core/commands/DialogCommands.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/base/UIPopup.h"
#include "ui/base/UIScene.h"
#include "ui/lists/UISlot.h"

namespace {
/// A scene with the dialogs "UI/Plain" and "UI/Soft", which opens and closes within half a second.
class DialogTest : public GameFixture {
protected:
    DialogTest() {
        Write("Scene/Page", "{'children': [{'name': 'UI', 'from': 'UI/Frame/Scene', 'class': 'UIScene'}]}");
        Write("UI/Plain",
              "{'class': 'UIDialog', 'at': 'fill', 'children': ["
              "{'name': 'btnClose', 'type': 'button'}, {'name': 'btnClose0', 'type': 'button'}]}");
        Write("UI/Soft",
              "{'class': 'UIDialog', 'at': 'fill', 'set': {'tweenKind': 1}, 'children': ["
              "{'name': 'panel', 'type': 'image', 'tweenAlpha': {'from': 0, 'time': 0.5}}]}");
        Scene::Load("Page");
        app.Step(kFrame);
        popup = UIPopup::Instance();
    }
    Log::Capture log;
    UIPopup* popup = nullptr;
};
}  // namespace

TEST_F(DialogTest, EveryCloseButtonClosesAndIsHeard) {
    for (const char* name : {"btnClose", "btnClose0"}) {
        UIDialog* dialog = popup->OpenDlg("UI/Plain");
        ASSERT_TRUE(UIDialog::IsOpen(dialog));
        app.Step(kFrame);
        dialog->Object()->Find(name)->Get<Button>()->Invoke();
        EXPECT_FALSE(dialog->isOpen());
        app.Step(kFrame);
    }
    // Two clicks give two sounds, so opening a dialog adds none.
    EXPECT_EQ(audio->played.size(), 2u);
    // One hidden dialog instead of two means that the second OpenDlg took the closed one from the
    // pool.
    EXPECT_EQ(popup->getDlgPool()->getHideList().size(), 1u);
}

TEST_F(DialogTest, ADialogThatNobodyOpensGoesBack) {
    // GetDlg hands out a dialog that is still closed. If nobody opens it, it is back in the pool
    // after a frame, and the next GetDlg gives the same object. A path without an asset gives
    // null.
    UIDialog* dialog = popup->GetDlg<UIDialog>("UI/Plain");
    EXPECT_FALSE(dialog->isOpen());
    app.Step(kFrame);
    EXPECT_EQ(popup->GetDlg<UIDialog>("UI/Plain"), dialog);
    EXPECT_EQ(popup->OpenDlg("UI/None"), nullptr);
}

TEST_F(DialogTest, QueuedPopUpsWaitForEachOther) {
    // Nothing exists at the first path, so the queue has to pass over it. UI/Soft then waits as
    // long as UI/Plain is open, even a whole second, and follows once that closes.
    for (const char* path : {"UI/None", "UI/Plain", "UI/Soft"})
        popup->getCommand().Add(std::make_shared<Command_OpenDlg>(path));
    Wait(0.1f);
    ASSERT_TRUE(popup->GetOpenedDlg("UI/Plain"));
    Wait(1);
    EXPECT_FALSE(popup->GetOpenedDlg("UI/Soft"));
    popup->GetOpenedDlg("UI/Plain")->OnClick_Close();
    Wait(0.1f);
    EXPECT_TRUE(popup->GetOpenedDlg("UI/Soft"));
}

TEST_F(DialogTest, ASoftDialogClosesByItsTweensAndMayBeOpenedAgainMeanwhile) {
    UIDialog* dialog = popup->OpenDlg("UI/Soft");
    Image* panel = dialog->Object()->Find("panel")->Get<Image>();
    Wait(0.6f);
    EXPECT_EQ(panel->Alpha(), 1);
    dialog->Close();
    // This is half of the closing time. The dialog counts as open until its tween has run back to
    // the start.
    Wait(0.25f);
    EXPECT_TRUE(dialog->isOpen());
    float alpha = panel->Alpha();
    EXPECT_LT(alpha, 1);
    dialog->Open();
    EXPECT_EQ(panel->Alpha(), alpha) << "it goes on from where it is";
    // A second is longer than the rest of the closing would have taken, so Open has called it off
    // and not merely delayed it.
    Wait(1);
    EXPECT_TRUE(dialog->isOpen());
    dialog->Close();
    Wait(0.6f);
    EXPECT_FALSE(dialog->isOpen());
}

TEST_F(DialogTest, AWidgetHidesWhatItHasNothingFor) {
    // The using line makes these setters of UIBase callable from the test.
    class Widget : public UIBase {
    public:
        using UIBase::SetIcon, UIBase::SetText, UIBase::SetBtn;
    };
    SceneObject* object = SceneObject::Create("widget");
    auto* widget = object->Add<Widget>();
    auto* text = SceneObject::Create("text", object)->Add<Text>();
    auto* image = SceneObject::Create("image", object)->Add<Image>();
    widget->SetText(text, "");
    widget->SetIcon(image, "");
    EXPECT_FALSE(text->Object()->IsActive() || image->Object()->IsActive());
    widget->SetText(text, "hello");
    widget->SetIcon(image, "UI/Logo/Title");
    EXPECT_TRUE(text->Object()->IsActive() && image->Object()->IsActive());
    EXPECT_NE(image->GetSprite(), nullptr);
    // A widget may lack a part in its asset, so a null target has to be passed over without an
    // error.
    widget->SetText(static_cast<Text*>(nullptr), "nobody");
    widget->SetBtn(nullptr, {});

    int called = 0;
    // The wrapper hands its argument on, so the first call adds 1. If the second still reached the
    // callback after Destroy, the sum would be 2.
    auto late = widget->Guard([&](int value) { called += value; });
    late(1);
    object->Destroy();
    late(1);
    EXPECT_EQ(called, 1) << "a callback does nothing once its widget is gone";
}

TEST_F(DialogTest, ACellTellsItsListAndShowsWhetherItIsFilledAndSelected) {
    Write("UI/Cell",
          "{'class': 'UISlot', 'at': 'fill', 'children': [{'name': 'btnClick', 'type': 'button'},"
          "{'name': 'imgSelect'}, {'name': 'content'}]}");
    Write("UI/Bare", "{'class': 'UISlot', 'at': 'fill'}");
    auto* slot = ResUtil::Create<UISlot>("UI/Cell", popup->Object());
    // Shown, open and selected are separate states. A newly opened cell is shown but not selected,
    // and SetShow(false) empties it without closing it.
    slot->Open();
    EXPECT_TRUE(slot->isShow() && !slot->isSelect());
    slot->SetShow(false);
    EXPECT_TRUE(!slot->isShow() && slot->isOpen());
    UISlot* clicked = nullptr;
    // The first click comes before there is an action and must do nothing. The second one hands
    // the cell itself to the action.
    slot->btnClick->Invoke();
    slot->clickSlotAction = [&](UISlot* s) { clicked = s; };
    slot->btnClick->Invoke();
    EXPECT_EQ(clicked, slot);

    auto* bare = ResUtil::Create<UISlot>("UI/Bare", popup->Object());
    // There is no content child to hide here, so SetShow(false) has no effect and only closing the
    // cell makes isShow false.
    bare->SetShow(false);
    EXPECT_TRUE(bare->isShow()) << "without content it is the cell itself";
    bare->Close();
    EXPECT_FALSE(bare->isShow());
}

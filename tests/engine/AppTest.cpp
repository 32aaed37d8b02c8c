/*
 * Starts the whole application within the test, steps it by hand and looks at the results through
 * the static functions of the engine. Most tests run it without a window; the first uses an
 * offscreen one and feeds it SDL events. Where a test needs several applications in turn, blocks
 * or loop bodies end one before the next begins.
 */
#include "../ScratchFolder.h"
#include "engine/app/App.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "WindowTells.h"
#include "dev/Preview.h"
#include "engine/app/Installation.h"
#include "engine/app/WindowEvents.h"
#include "engine/core/Log.h"
#include "engine/core/Scene.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "engine/input/Input.h"
#include "engine/res/Resources.h"

namespace fs = std::filesystem;

TEST(AppTest, AWindowPassesOnWhatThePlayerDoes) {
    // The driver has to be chosen before the App opens its window; this one needs no display.
    SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
    App app({.persistent = testing::TempDir(), .width = 1000, .height = 500, .window = true});
    ASSERT_TRUE(app.HasWindow());
    app.Step(0.1f);
    // An event shows in Input after the step that follows it, so the two go together.
    auto step = [&](const SDL_Event& event) {
        TakeWindowEvent(event);
        app.Step(0.1f);
    };

    SDL_Event mouse{.button = {.type = SDL_MOUSEBUTTONDOWN,
                               .windowID = WindowTells::Number(),
                               .button = SDL_BUTTON_LEFT,
                               .x = 250,
                               .y = 100}};
    step(mouse);
    EXPECT_TRUE(Input::PointerPressed());
    // SDL counts y from the top: 100 down in a window 500 high is 400 up.
    EXPECT_EQ(Input::PointerPosition(), Vec2(250, 400)) << "y points up";
    mouse.type = SDL_MOUSEBUTTONUP;
    step(mouse);
    EXPECT_TRUE(Input::PointerReleased());

    // Finger positions are fractions of the window with y downwards, so (0.5, 1) is the middle of
    // the lower edge, (500, 0) in pixels.
    SDL_Event thumb{.tfinger = {.type = SDL_FINGERDOWN, .touchId = 7, .fingerId = 90, .x = 0.5f, .y = 1}};
    SDL_Event index{.tfinger = {.type = SDL_FINGERDOWN, .touchId = 7, .fingerId = 91, .x = 0.5f, .y = 0}};
    step(thumb);
    step(index);
    ASSERT_EQ(Input::Touches().size(), 2u);
    EXPECT_EQ(Input::Touches()[0].position, Vec2(500, 0));
    // The system's finger ids, 90 and 91, become small numbers in order of arrival.
    EXPECT_EQ(Input::Touches()[1].finger, 1);
    // The index finger stays down and keeps number 1, so the thumb has to get 0 back when it lands
    // again.
    thumb.type = SDL_FINGERUP;
    step(thumb);
    thumb.type = SDL_FINGERDOWN;
    step(thumb);
    EXPECT_TRUE(Input::PointerPressed()) << "the free number is used again";
    step({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_FOCUS_LOST}});
    EXPECT_FALSE(Input::PointerHeld()) << "nobody can lift a finger outside the window";

    step({.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_ESCAPE}}});
    EXPECT_TRUE(Input::BackPressed());
    step({.text = {.type = SDL_TEXTINPUT, .text = "가"}});
    EXPECT_EQ(Input::Typed(), "가");
    EXPECT_FALSE(App::IsQuitting());
    // Unlike the events before, this one goes through SDL's own queue, so the step has to fetch it
    // from there.
    SDL_Event quit{.type = SDL_QUIT};
    SDL_PushEvent(&quit);  // the one that comes by way of the window in every SDL
    app.Step(0.1f);
    EXPECT_TRUE(App::IsQuitting());
}

TEST(AppTest, ComponentsHearThatTheDeviceHasSlept) {
    struct Listener : Component {
        void OnResume() override { ++resumed; }
        int resumed = 0;
    };
    App app{AppOptions{}};
    auto* listener = SceneObject::Create("listener")->Add<Listener>();
    // Skipping moves the clock without a frame: two seconds pass for a slow frame, eight hours for
    // sleep.
    Time::Skip(2);
    app.Step(0.1f);
    EXPECT_EQ(listener->resumed, 0) << "a slow frame is no sleep";
    Time::Skip(8 * 3600);
    // The second frame shows that one sleep is reported once and not again on later frames.
    for (int frame = 0; frame < 2; ++frame) app.Step(0.1f);
    EXPECT_EQ(listener->resumed, 1);
}

TEST(AppTest, TheDeviceKeepsItsIdentifierInThePlayersFolder) {
    const ScratchFolder scratch;
    std::string folder = scratch.path + "/player", id, temporary;
    // The first round has nothing to compare with. The App ends with each round, so the second one
    // can know the identifier only from the folder.
    for (int start = 0; start < 2; ++start) {
        App app({.persistent = folder});
        EXPECT_TRUE(start == 0 || App::DeviceId() == id);
        id = App::DeviceId();
        EXPECT_EQ(id.size(), 32u);
    }
    {
        App app{AppOptions{}};
        EXPECT_NE(App::DeviceId(), id);
        // The path is copied out because it is checked after this App has ended.
        temporary = App::PersistentFolder();
        EXPECT_TRUE(fs::exists(temporary));
    }
    EXPECT_FALSE(fs::exists(temporary)) << "runs without a window leave nothing behind";
}

TEST(AppTest, OnlyWebAddressesAreOpened) {
    App app{AppOptions{}};
    // Captures the log to show that the query, which may hold a session, is cut off before the
    // address is written down.
    Log::Capture log;
    EXPECT_TRUE(App::OpenUrl("https://example.com/help?session=secret"));
    EXPECT_TRUE(App::OpenUrl("HTTP://example.com"));
    EXPECT_EQ(log.Lines()[0], "open address : https://example.com/help");
    // Refused are an empty text, other schemes, a scheme that merely ends in http, and addresses
    // with a space or a line break.
    for (const char* bad :
         {"", "file:///etc/passwd", "javascript:alert(1)", "xhttp://a", "http://a b", "http://a\n"})
        EXPECT_FALSE(App::OpenUrl(bad)) << bad;
}

TEST(AppTest, APreviewFollowsItsTemplateWhileItIsEdited) {
    const ScratchFolder scratch;
    std::string folder = scratch.path, file = folder + "/UI/Dlg/SampleDlg.json";
    for (const char* sub : {"/UI/Dlg", "/Scene"}) fs::create_directories(folder + sub);
    // The scene supplies the canvas and the named places around the dialog that the preview opens.
    std::ofstream(folder + "/Scene/SampleScene.json")
        << R"({ "children": [{ "type": "canvas", "class": "UISampleScene", "children": [
               { "name": "attachDlg", "children": [{ "name": "naviBar" }, { "name": "topBar" }] },
               { "name": "tabGroup", "class": "UIRetryTabGroup" }, { "name": "btnChat", "type": "button" },
               { "name": "popup", "class": "UIPopup" } ] }] })";
    // The temporary stream closes at the end of its statement, so the time set afterwards is not
    // overwritten. Times a second apart keep quick saves distinct even where the file system
    // stores times coarsely.
    auto save = [&](const std::string& text, int second) {
        std::ofstream(file) << text;
        fs::last_write_time(file, fs::file_time_type::clock::now() + std::chrono::seconds(second));
    };
    save(R"({ "children": [{ "name": "old" }] })", 0);
    Log::Capture log;
    App app({.assets = {folder}});
    // The name is found although its case differs from that of the file.
    ASSERT_TRUE(Preview::Open("sampledlg"));
    // Looks the screen up afresh on each call, since a reload may put another object in its place.
    auto shows = [&](const char* name) {
        SceneObject* screen = Scene::Root()->Find("SampleDlg(Clone)");
        return screen && screen->Find(name);
    };
    EXPECT_TRUE(shows("old"));
    // A text that cannot be parsed leaves the last good picture standing, and the next whole one
    // replaces it.
    save("{ half typed", 1);
    app.Step(0.3f);
    EXPECT_TRUE(shows("old"));
    save(R"({ "children": [{ "name": "new" }] })", 2);
    app.Step(0.3f);
    EXPECT_TRUE(shows("new"));
    EXPECT_FALSE(shows("old"));
    EXPECT_FALSE(Preview::Open("NoSuchDlg"));
}

TEST(InstallationTest, MissingAssetsAndFontsAreNamed) {
    Log::Capture log;
    {
        App whole({});
        EXPECT_EQ(Installation::Problem(), "");
    }
    {
        App bare({.assets = {"/nowhere"}});
        EXPECT_NE(Installation::Problem().find("assets are missing"), std::string::npos);
    }
    App fontless({});
    // Swaps in a theme whose one font file does not exist. For other paths nullopt says that the
    // bundles have nothing to offer.
    Resources::SetBundles([](const std::string& path, std::string_view) {
        return path == "ui/theme" ? std::optional<std::string>(R"({"fonts": [{"file": "/lost.ttf"}]})")
                                  : std::nullopt;
    });
    EXPECT_NE(Installation::Problem().find("/lost.ttf"), std::string::npos);
}

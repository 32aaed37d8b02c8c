/*
 * Starts the game from its command line and drives it to its end. `Read` fills one `Options`
 * through the table from `Known`; main then checks the installation, chooses window, renderer and
 * network, claims the data folder, and only then builds the `App`. `Watch` hooks into the end of
 * each frame to save pictures and stop the run. The gallery and the robot branch off early and
 * never reach that setup. Exit code 2 means a bad command line, 1 a failed start or check.
 */
#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#ifndef SHIPPING
#include "dev/Gallery.h"
#include "dev/Preview.h"
#include "dev/Robot.h"
#endif
#include "engine/app/App.h"
#include "engine/app/Device.h"
#include "engine/app/Installation.h"
#include "engine/app/Window.h"
#include "engine/core/Log.h"
#include "engine/core/Scene.h"
#include "engine/core/Time.h"
#include "engine/gfx/Renderer.h"
#include "engine/net/AsioTcp.h"
#include "engine/net/CurlHttp.h"
#ifdef STAND_IN
#include "dev/standin/StandInOptions.h"
#endif

namespace {
constexpr double kUnseenSeconds = 10;  // nobody ends a run that nobody sees

struct Options {
    AppOptions app{.title = "Zibbaroo"};
    std::optional<RendererKind> renderer;
    float dt = 0;  ///< of every frame; 0: the real time
    int frames = 0;
    int robotPresses = -1;  ///< negative: no robot plays
    std::string pictures, screen, gallery, only;
#ifdef STAND_IN
    StandInOptions standIn;
#endif
};

// `name` is a prefix that includes any "=", and `take` gets what follows it. False from `take`
// means that the value is refused.
struct Option {
    std::string name, help;
    std::function<bool(const std::string& value)> take;
};

// The returned functions write straight into `o`, so it must outlive the table.
std::vector<Option> Known(Options& o) {
    auto text = [](std::string& into) {
        return [&into](const std::string& value) {
            into = value;
            return !value.empty();
        };
    };
    auto number = [](auto& into, double low, double high) {
        return [&into, low, high](const std::string& value) {
            char* end = nullptr;
            double given = std::strtod(value.c_str(), &end);
            // Stored before it is checked, which does no harm because a refusal ends the program.
            // For a whole-number option the fraction is dropped: "--frames=2.5" gives 2.
            into = static_cast<std::remove_reference_t<decltype(into)>>(given);
            // The number must fill the whole value: "10s" is refused because `end` stops at the
            // 's'.
            return !value.empty() && *end == 0 && given >= low && given <= high;
        };
    };
    return {
        {"--frames=", "N           end after so many frames; off-screen runs end after ten seconds",
         number(o.frames, 1, 1e9)},
        {"--dt=", "SECONDS         run off-screen, each frame taking so long: such runs repeat exactly",
         number(o.dt, 0.001, 1)},
        {"--seed=", "N             for everything that is left to chance", number(o.app.seed, 0, 1e15)},
        {"--renderer=", "gl|soft|none",
         [&o](const std::string& value) {
             // The position in this list becomes the enum's value, so both must keep the same
             // order. An unknown name gives 3 and is refused.
             const std::vector<std::string> kinds = {"gl", "soft", "none"};
             auto kind = std::find(kinds.begin(), kinds.end(), value) - kinds.begin();
             o.renderer = static_cast<RendererKind>(kind);
             return kind < 3;
         }},
        {"--size=", "WIDTHxHEIGHT",
         [&o](const std::string& value) {
             // Catches anything after the height: "1280x720" fills two fields and passes,
             // "1280x720p" fills three and fails.
             char rest = 0;
             return std::sscanf(value.c_str(), "%dx%d%c", &o.app.width, &o.app.height, &rest) == 2 &&
                    std::min(o.app.width, o.app.height) >= 100 && std::max(o.app.width, o.app.height) <= 8000;
         }},
        {"--pictures=", "FOLDER    run off-screen and keep a picture of each half second", text(o.pictures)},
        {"--folder=", "FOLDER      for settings and downloads, in place of the user's data folder",
         text(o.app.persistent)},
#ifndef SHIPPING
        {"--robot=", "N            a robot plays unseen to the lobby, and presses so often there",
         number(o.robotPresses, 0, 1e9)},
        {"--screen=", "NAME        show one screen, and again when its template is saved", text(o.screen)},
        {"--gallery=", "FOLDER     draw everything there is to see", text(o.gallery)},
        {"--only=", "NAME          of that, what has NAME in its path", text(o.only)},
#endif
#ifdef STAND_IN
        {"--stand-in=", "ADDRESS   of the stand-in program; ./run gives it", text(o.standIn.address)},
        {"--account=", "fresh|mid|rich  play a sample account, which is not saved",
         [&o](const std::string& value) { return o.standIn.SetAccount(value); }},
        {"--stage=",
         "ID           fight in that stage at once; with the rich account unless another is given",
         number(o.standIn.stage, 1, 1e9)},
        {"--auto", "               let that battle play itself",
         [&o](const std::string& rest) { return o.standIn.isAuto = rest.empty(); }},
        {"--clock=", "TIME         the server's wall clock, like 2025-06-17T14:30",
         [&o](const std::string& value) { return o.standIn.SetClock(value); }},
#endif
    };
}

// Stops at the first argument that is unknown or refused, and lists all options of this build. A
// later argument overrides an earlier one of the same name.
bool Read(Options& options, int count, char** arguments) {
    std::vector<Option> known = Known(options);
    for (int i = 1; i < count; ++i) {
        std::string argument = arguments[i];
        auto option = std::find_if(known.begin(), known.end(),
                                   [&](const Option& o) { return argument.starts_with(o.name); });
        if (option != known.end() && option->take(argument.substr(option->name.size()))) continue;
        std::fprintf(stderr, "%s %s\n\n",
                     option == known.end() ? "Unknown:" : "Not possible:", argument.c_str());
        for (const Option& o : known) std::fprintf(stderr, "  %s%s\n", o.name.c_str(), o.help.c_str());
        return false;
    }
    return true;
}

bool IsInstalled() {
    // This App has default options and lasts only for the check; it is gone before main builds the
    // game's own.
    const App probe({});
    const std::string problem = Installation::Problem();
    if (!problem.empty()) Log::Error(problem);
    return problem.empty();
}

/// Two games would overwrite each other's files, and only one of them could log in.
bool HasFolderToItself(const AppOptions& app) {
    if (app.persistent.empty() && !app.window) return true;  // it gets a temporary one
    const std::string folder = app.persistent.empty() ? UserFolder() : app.persistent;
    std::string problem = PrepareFolder(folder);
    // The claim is tried only on a folder that could be prepared, and a failure of either ends up
    // in the same log message.
    if (problem.empty() && !ClaimFolder(folder))
        problem = "The game is already running with the files in " + folder + ".";
    if (!problem.empty()) Log::Error(problem);
    return problem.empty();
}

/// After each frame from now on: takes the pictures and ends the run.
void Watch(const Options& options, double nextPicture) {
    // Each call covers one frame and registers the next, carrying the time of the next picture
    // along. `options` is held by reference and must therefore live until the run ends.
    Scene::AtFrameEnd([&options, nextPicture] {
        double next = nextPicture;
        if (!options.pictures.empty() && Time::Now() >= nextPicture) {
            char name[32];
            // Named after the time it was due, not taken: 0.5 gives "/000.5.png". The zeros in
            // front keep the files in order by name.
            std::snprintf(name, sizeof name, "/%05.1f.png", nextPicture);
            if (!App::Graphics().Save(options.pictures + name))
                Log::Error("no picture : " + options.pictures + name);
            // Moves on even if saving failed. There is one picture a frame at most, so frames
            // longer than half a second fall behind the schedule.
            next += 0.5;
        }
        bool seen = App::Get().HasWindow();
        // A given number of frames replaces the time limit, with or without a window.
        if (options.frames ? Time::Frame() >= options.frames : !seen && Time::Now() >= kUnseenSeconds)
            App::Quit();
        Watch(options, next);
    });
}

#ifndef SHIPPING
bool LetRobotPlay(Options& options) {
    // Claimed before the App is built, as in main.
    if (!HasFolderToItself(options.app)) return false;
    // The robot gets the same HTTP client as the game.
    const auto http = std::make_shared<CurlHttp>();
    options.app.http = http;
    options.app.tcp = std::make_shared<AsioTcp>();
    options.app.renderer = options.renderer.value_or(RendererKind::none);
    const App game(options.app);
#ifdef STAND_IN
    options.standIn.Start(false);
#endif
    Scene::Load("LogoScene");
    return Robot(*http, options.app.seed).Play(options.robotPresses);
}
#endif
}  // namespace

int main(int count, char** arguments) {
    Options options;
    if (!Read(options, count, arguments)) return 2;
    if (!IsInstalled()) return 1;
#ifndef SHIPPING
    if (!options.gallery.empty()) return Gallery::DrawAll(options.gallery, options.only) ? 0 : 1;
    if (options.robotPresses >= 0) return LetRobotPlay(options) ? 0 : 1;
#endif

    AppOptions& app = options.app;
    bool stepped = options.dt > 0, display = Window::HasDisplay();
    // Fixed time steps or pictures keep the run off-screen and silent even where there is a
    // display.
    app.window = app.sound = display && !stepped && options.pictures.empty();
    app.renderer = options.renderer.value_or(app.window ? RendererKind::gl : RendererKind::soft);
    // A stepped run gets no network here, since answers arriving in real time would keep it from
    // repeating exactly.
    if (!stepped) {
        app.http = std::make_shared<CurlHttp>();
        app.tcp = std::make_shared<AsioTcp>();
    }
#ifdef STAND_IN
    options.standIn.Prepare(app, stepped || !options.screen.empty());
#endif
    // Comes after the choice of window and renderer, which this folder no longer affects. Without
    // it such a run would leave nothing to look at.
    if (!display && !stepped && options.pictures.empty()) {
        std::printf("This machine has no display: the game runs off-screen.\n");
        options.pictures = "pictures/play";
    }
    if (!options.pictures.empty()) {
        std::filesystem::create_directories(options.pictures);
        std::printf("Its pictures are in %s/.\n", options.pictures.c_str());
    }

    // Must precede the App, so that a second game stops before it starts up on the same files.
    if (!HasFolderToItself(app)) return 1;
    App game(app);
    // A window was wanted but could not be had; going on would leave a game that nobody sees.
    if (app.window && !game.HasWindow()) return 1;
    Watch(options, 0.5);
    std::string firstScene = "LogoScene";
#ifdef STAND_IN
    if (options.standIn.Start(options.screen.empty())) firstScene = "LobbyScene";
    if (options.standIn.stage != 0 && options.screen.empty()) {
        // A stage can be opened only once the start leads to the lobby. The battle then takes the
        // place of the first scene, so the name is cleared and nothing is loaded over it.
        if (firstScene != "LobbyScene" || !options.standIn.OpenStage()) return 1;
        firstScene.clear();
    }
#endif
    // A single screen is shown without any scene of the game; `Preview` opens it below.
    if (options.screen.empty() && !firstScene.empty()) Scene::Load(firstScene);
#ifndef SHIPPING
    if (!options.screen.empty() && !Preview::Open(options.screen)) return 1;
#endif
    // Real time is left to `Run`. With --dt the loop alone drives the game, and each step gets the
    // same length.
    if (!stepped) game.Run();
    while (!App::IsQuitting()) game.Step(options.dt);
}

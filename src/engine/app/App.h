#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

class AudioDevice;
class HttpClient;
class Renderer;
class TcpClient;

enum class RendererKind { gl, soft, none };

struct AppOptions {
    /// The asset folders; later ones override earlier ones. If empty, the build's folders are used.
    std::vector<std::string> assets;
    /// The folder of the device files. If empty, it is the user's data folder or, without a window, a
    /// temporary folder that is removed with the application.
    std::string persistent;
    int width = 1280, height = 720;
    float dpi = 160;
    bool window = false;  ///< a real window; otherwise the size above is drawn in memory
    RendererKind renderer = RendererKind::none;
    bool sound = false;
    uint64_t seed = 1;
    std::function<int64_t()> utc;  ///< a clock for tests
    std::string title = "client";

    // Audio and network devices. If one is null, the real one is used with a window and a fake without.
    std::shared_ptr<AudioDevice> audio;
    std::shared_ptr<HttpClient> http;
    std::shared_ptr<TcpClient> tcp;
};

/// The running program. It owns the scene, the window, audio and network.
class App {
public:
    explicit App(AppOptions options);
    ~App();
    App(const App&) = delete;

    /// Runs one frame. The window's loop, the tests and the gallery all call this.
    void Step(float dt);
    /// Steps with the real time until somebody quits.
    void Run();
    bool HasWindow() const;

    static App& Get();
    static AudioDevice& Audio();
    static HttpClient& Http();
    static TcpClient& Tcp();
    static Renderer& Graphics();

    static void Quit();
    static bool IsQuitting();
    static const std::string& PersistentFolder();
    static std::string Version();
    static std::string Platform();
    /// Returns an identifier that is the same on every start on this device.
    static std::string DeviceId();
    static void KeepScreenOn();
    /// Shows or hides the on-screen keyboard, on devices that need one.
    static void ShowKeyboard(bool shown);
    /// Opens http and https addresses in the browser; refuses and logs all others. Without a window it only
    /// logs them.
    static bool OpenUrl(const std::string& url);

private:
    struct Parts;
    std::unique_ptr<Parts> m_parts;
};

/// Describes the physical screen, in pixels.
class Screen {
public:
    enum class Orientation { portrait, landscapeLeft, landscapeRight };

    static int Width();
    static int Height();
    static float Dpi();
    /// Returns the area that no cut-out covers, measured from the lower left.
    static struct Area SafeArea();
    static Orientation GetOrientation();

    static void Set(int width, int height, float dpi);
    static void SetSafeArea(const struct Area& area, Orientation orientation);
};

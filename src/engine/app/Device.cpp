/*
 * Answers what depends on the device through SDL and POSIX calls: folders for files, the
 * platform's name, an identifier, the keyboard and the browser. The App methods that act on the
 * screen, keyboard or browser check HasWindow before they do so, which leaves the desktop alone in
 * runs without a window. DeviceId builds on PersistentFolder and so needs a running App.
 */
#include "engine/app/Device.h"

#include <SDL.h>
#include <fcntl.h>
#include <stdlib.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>
#include <filesystem>
#include <random>

#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/data/Files.h"

std::string UserFolder() {
    char* path = SDL_GetPrefPath("", "creature-collection");
    std::string folder = path ? path : "save/";
    SDL_free(path);
    // SDL's path ends in a separator and so does the fallback, so one character can go in either
    // case.
    folder.pop_back();  // the slash
    return folder;
}

std::string NewTemporaryFolder() {
    std::string folder = std::filesystem::temp_directory_path() / "client-XXXXXX";
    return mkdtemp(folder.data()) ? folder : "save";
}

std::string PrepareFolder(const std::string& folder) {
    std::error_code error;
    std::filesystem::create_directories(folder, error);
    if (error) return "can't create " + folder + ": " + error.message();
    // create_directories also succeeds for an existing folder that is read-only; making a file
    // shows whether it can be written to.
    std::string trial = folder + "/trial-XXXXXX";
    const int file = mkstemp(trial.data());
    if (file < 0) return "can't write to " + folder + ": " + std::strerror(errno);
    close(file);
    unlink(trial.c_str());
    return "";
}

bool ClaimFolder(const std::string& folder) {
    const int claim = open(folder.c_str(), O_RDONLY | O_CLOEXEC);  // the lock lasts while this stays open
    // Only a lock that is held elsewhere gives false; a file system that can't lock doesn't stop
    // the program.
    return flock(claim, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

std::string App::Version() {
    return APP_VERSION;
}

std::string App::Platform() {
    return SDL_GetPlatform();
}

std::string App::DeviceId() {
    std::string file = PersistentFolder() + "/device.id", id = Files::Read(file).value_or("");
    // A missing or cut-off file fails this test, and a new identifier replaces it.
    if (id.size() == 32) return id;
    std::random_device random;
    id.clear();
    while (id.size() < 32) id += "0123456789abcdef"[random() % 16];
    if (!Files::Write(file, id)) Log::Error("cannot write : " + file);
    return id;
}

void App::KeepScreenOn() {
    if (Get().HasWindow()) SDL_DisableScreenSaver();
}

void App::ShowKeyboard(bool shown) {
    if (!Get().HasWindow() || !SDL_HasScreenKeyboardSupport()) return;
    shown ? SDL_StartTextInput() : SDL_StopTextInput();
}

bool App::OpenUrl(const std::string& url) {
    bool web =
        SDL_strncasecmp(url.c_str(), "http://", 7) == 0 || SDL_strncasecmp(url.c_str(), "https://", 8) == 0;
    // A single space, control character or DEL rejects the address; bytes above 0x7f pass.
    for (unsigned char c : url) web &= c > ' ' && c != 0x7f;
    std::string shown = url.substr(0, url.find('?'));  // the query may hold a secret
    if (!web) {
        Log::Error("not a web address : " + shown);
        return false;
    }
    if (!Get().HasWindow()) {
        Log::Info("open address : " + shown);
        return true;
    }
    return SDL_OpenURL(url.c_str()) == 0;
}

#include "engine/app/Installation.h"

#include <SDL.h>

#include <cstdlib>

#include "engine/gfx/Font.h"
#include "engine/res/Resources.h"
#include "engine/res/Theme.h"

std::vector<std::string> Installation::AssetFolders() {
    char* path = SDL_GetBasePath();
    const std::string folder = path ? path : "";
    SDL_free(path);
    std::vector<std::string> folders = {folder + "assets-source", folder + "assets"};
    if (const char* more = std::getenv("MORE_ASSETS")) folders.push_back(more);
    return folders;
}

std::string Installation::Problem() {
    // One of each kind: a file that is copied as it stands, a picture and a table that the build makes.
    if (Theme::Fonts().empty() || Resources::List("UI", ".pix").empty() ||
        Resources::List("Table", ".bytes").empty())
        return "The game's assets are missing. They belong in " + AssetFolders().back() + ".";
    if (Font::IsAvailable()) return "";
    std::string message = "The game needs one of these fonts, and none is installed:";
    for (const Theme::Font& font : Theme::Fonts())
        if (font.name.empty()) message += "\n  " + font.file;
    return message;
}

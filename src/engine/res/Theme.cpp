/*
 * Serves shared colours, sizes and fonts out of the JSON asset "UI/Theme". Each lookup asks
 * Resources for the asset again and goes from a group to a named entry; a missing asset, group or
 * entry counts as not found. Colours and sizes reach the caller's variable only on success, so a
 * default put there beforehand survives a failed lookup.
 */
#include "engine/res/Theme.h"

#include <charconv>

#include "engine/data/Json.h"
#include "engine/res/Resources.h"

namespace {
class ThemeAsset : public Asset {
public:
    static constexpr const char* kEndings = ".json";
    static std::shared_ptr<ThemeAsset> Load(std::string bytes, const std::string&) {
        auto theme = std::make_shared<ThemeAsset>();
        // Text that doesn't parse still gives an asset, with an untouched Json, so this returns no
        // null.
        if (auto json = Json::Parse(bytes)) theme->json = std::move(*json);
        return theme;
    }
    Json json;
};

const Json* Find(const char* kind, std::string_view name) {
    auto theme = Resources::Load<ThemeAsset>("UI/Theme");
    const Json* group = theme ? theme->json.Find(kind) : nullptr;
    return group ? group->Find(name) : nullptr;  // the cache keeps it alive
}
}  // namespace

bool Theme::FindColor(std::string_view name, Color& color) {
    const Json* value = Find("colors", name);
    return value && ParseColor(value->AsText(), color);
}

bool Theme::FindSize(std::string_view name, float& size) {
    const Json* value = Find("sizes", name);
    if (!value || !value->IsNumber()) return false;
    size = static_cast<float>(value->AsNumber());
    return true;
}

std::vector<Theme::Font> Theme::Fonts() {
    std::vector<Font> fonts;
    auto theme = Resources::Load<ThemeAsset>("UI/Theme");
    const Json* list = theme ? theme->json.Find("fonts") : nullptr;
    if (!list) return fonts;
    // A key that is left out keeps the default from Font.
    for (const Json& entry : list->Items()) {
        Font& font = fonts.emplace_back();
        if (const Json* name = entry.Find("name")) font.name = name->AsText();
        if (const Json* file = entry.Find("file")) font.file = file->AsText();
        if (const Json* face = entry.Find("face")) font.face = static_cast<int>(face->AsInteger());
        if (const Json* bolder = entry.Find("bolder")) font.bolder = static_cast<float>(bolder->AsNumber());
    }
    return fonts;
}

bool Theme::ParseColor(std::string_view text, Color& color) {
    if (text.empty() || text[0] != '#' || (text.size() != 7 && text.size() != 9)) return false;
    uint32_t rgba = 0;
    auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), rgba, 16);
    // from_chars stops at the first character that is no hex digit, so "#12G456" ends early and
    // fails here.
    if (error != std::errc() || end != text.data() + text.size()) return false;
    // Six digits get full alpha: "#3366CC" reads as 0x3366CC and becomes 0x3366CCFF.
    color = Color::FromRgba(text.size() == 7 ? rgba << 8 | 255 : rgba);
    return true;
}

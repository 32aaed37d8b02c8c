/*
 * Finds the names of an enum's members, and of the enum itself, in the text that describes it.
 * Looking up by value and by name share one walk along the members, which stops at the first
 * match. Nothing is kept between calls, so each one reads the text anew.
 */
#include "engine/core/EnumName.h"

#include <strings.h>

#include <algorithm>

namespace {
/// Calls `use` with each value and its name, until it answers true. The text lists them from -1 on, a value
/// without a member as a cast: "... Members = {eTEAM::user, eTEAM::monster, (eTEAM)2, ...}".
template <class Use>
void EachMember(std::string_view text, Use use) {
    text.remove_prefix(text.find("Members = ") + 11);
    for (int value = -1; !text.empty(); ++value) {
        size_t end = std::min(text.find(", "), text.size());
        std::string_view name = text.substr(0, end);
        // A cast has no name to offer, but still counts as a value.
        if (name[0] != '(') {
            name.remove_prefix(name.rfind(':') + 1);
            // The last member has the closing brace behind it.
            name = name.substr(0, name.find_first_of("}>"));
            if (name.ends_with('_')) name.remove_suffix(1);
            if (use(value, name)) return;
        }
        // The last member has no comma after it; the limit keeps the step inside the text.
        text.remove_prefix(std::min(end + 2, text.size()));
    }
}
}  // namespace

std::string EnumName(EnumMembers members, int value) {
    std::string name;
    EachMember(members, [&](int v, std::string_view member) {
        if (v == value) name = member;
        return v == value;
    });
    return name.empty() ? std::to_string(value) : name;
}

std::optional<int> FindMember(EnumMembers members, std::string_view name) {
    std::optional<int> found;
    EachMember(members, [&](int v, std::string_view member) {
        // Comparing the sizes first keeps "mon" from matching "monster".
        if (member.size() == name.size() && strncasecmp(member.data(), name.data(), name.size()) == 0)
            found = v;
        return found.has_value();
    });
    return found;
}

std::string EnumTypeName(EnumMembers members) {
    std::string_view text = members;
    text.remove_prefix(text.find("E = ") + 4);
    // "E = game::eTEAM;" gives "eTEAM".
    text = text.substr(0, text.find_first_of(";,"));
    return std::string(text.substr(text.rfind(':') + 1));
}

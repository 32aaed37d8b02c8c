#include "engine/core/EnumName.h"

#include <strings.h>

namespace {
/// "eTEAM::user" or "(eTEAM)2" for each value in turn, until `use` answers true.
template <class Use>
void EachMember(std::string_view members, Use use) {
    members.remove_prefix(members.rfind("= ") + 3);
    for (int value = -1; !members.empty(); ++value) {
        size_t end = members.find_first_of(",}>");
        std::string_view member = members.substr(0, end);
        bool named = member[0] != '(';
        if (named) member.remove_prefix(member.rfind(':') + 1);
        if (use(value, named ? member : std::string_view())) return;
        members = members[end] == ',' ? members.substr(end + 2) : std::string_view();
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
        if (!member.empty() && member.size() == name.size() &&
            strncasecmp(member.data(), name.data(), name.size()) == 0)
            found = v;
        return found.has_value();
    });
    return found;
}

std::string EnumTypeName(EnumMembers members) {
    std::string_view text = members;
    text.remove_prefix(text.find("E = ") + 4);
    return std::string(text.substr(0, text.find_first_of(";,")));
}

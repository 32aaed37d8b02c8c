#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <utility>

/// The compiler's description of an enum: its name and its members from -1 to 126.
using EnumMembers = const char*;
template <class E, E... Members>
constexpr EnumMembers SpellMembers() {
    return __PRETTY_FUNCTION__;
}
template <class E, int... N>
constexpr EnumMembers SpellMembers(std::integer_sequence<int, N...>) {
    return SpellMembers<E, static_cast<E>(N - 1)...>();
}
/// Returns whether any member has a name. A number that has none is spelled as a cast, "(eTEAM)7".
constexpr bool HasNames(std::string_view members) {
    constexpr std::string_view start = "Members = {";
    size_t at = members.find(start.substr(0, start.size() - 1)) + start.size();
    for (; members[at] == '('; at += 2)
        if ((at = members.find(", ", at)) == members.npos) return false;
    return true;
}
template <class E>
EnumMembers MembersOf() {
    constexpr EnumMembers members = SpellMembers<E>(std::make_integer_sequence<int, 128>());
    static_assert(HasNames(members), "include the header that defines the enum, not only declares it");
    return members;
}

/// Returns the member's name, or the number if no member has that value. A trailing underscore, which avoids
/// a C++ keyword, is dropped.
std::string EnumName(EnumMembers members, int value);
template <class E>
std::string EnumName(E value) {
    return EnumName(MembersOf<E>(), static_cast<int>(value));
}

/// Returns the member of that name, without regard to letter case.
std::optional<int> FindMember(EnumMembers members, std::string_view name);
/// Returns the enumeration's own name.
std::string EnumTypeName(EnumMembers members);

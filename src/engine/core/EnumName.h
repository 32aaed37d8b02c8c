#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <utility>

/// The compiler's description of an enum: its name and its members from -1 to 126.
using EnumMembers = const char*;
template <class E, E... Members>
EnumMembers SpellMembers() {
    return __PRETTY_FUNCTION__;
}
template <class E, int... N>
EnumMembers SpellMembers(std::integer_sequence<int, N...>) {
    return SpellMembers<E, static_cast<E>(N - 1)...>();
}
template <class E>
EnumMembers MembersOf() {
    return SpellMembers<E>(std::make_integer_sequence<int, 128>());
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

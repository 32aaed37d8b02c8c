#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <utility>

/// What the compiler says of an enumeration: its name and its members from -1 to 126.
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

/// "gold" for 2 of the reward kinds; the number itself when no member has it. A member that would be a word
/// of the language is written with an underscore behind it, which is no part of its name.
std::string EnumName(EnumMembers members, int value);
template <class E>
std::string EnumName(E value) {
    return EnumName(MembersOf<E>(), static_cast<int>(value));
}

/// The member of that name, without regard to letter case.
std::optional<int> FindMember(EnumMembers members, std::string_view name);
/// The enumeration's own name.
std::string EnumTypeName(EnumMembers members);

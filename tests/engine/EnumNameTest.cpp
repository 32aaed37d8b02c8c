/*
 * Checks that enum values turn into member names and names into numbers, for an enum that has a
 * negative member and a gap.
 */
#include "engine/core/EnumName.h"

#include <gtest/gtest.h>

namespace {
struct Page {
    enum class eCHANGE { none = -1, time = 0, atkEnd = 3 };
};
}  // namespace

TEST(EnumNameTest, MembersAreFoundByNumberAndByNameInAnyCase) {
    EXPECT_EQ(EnumName(Page::eCHANGE::none), "none");
    EXPECT_EQ(EnumName(Page::eCHANGE::atkEnd), "atkEnd");
    // A number without a member comes back as its digits, whether it lies in the gap or far
    // outside.
    EXPECT_EQ(EnumName(static_cast<Page::eCHANGE>(2)), "2");
    EXPECT_EQ(EnumName(static_cast<Page::eCHANGE>(1000)), "1000");
    EXPECT_EQ(FindMember(MembersOf<Page::eCHANGE>(), "ATKEND"), 3);
    EXPECT_EQ(FindMember(MembersOf<Page::eCHANGE>(), "atk"), std::nullopt);
    EXPECT_EQ(FindMember(MembersOf<Page::eCHANGE>(), "2"), std::nullopt);
    EXPECT_EQ(EnumTypeName(MembersOf<Page::eCHANGE>()), "eCHANGE");
}

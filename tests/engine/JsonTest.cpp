/*
 * Checks that JSON survives parsing and dumping, that broken characters are replaced, and that
 * faulty text is refused with the place of the fault.
 */
#include "engine/data/Json.h"

#include <gtest/gtest.h>

TEST(JsonTest, ATextComesBackAsItWas) {
    for (const char* text : {
             R"({"b":1,"a":[true,false,null,{}],"c":{"d":[]}})",
             "9223372036854775807",
             "-9223372036854775808",
             "18446744073709551616.0",
             "0.1",
             "1e-300",
             "\"사과 \\\" \\\\ \\n \\u0001 😀\"",
         }) {
        auto json = Json::Parse(text);
        ASSERT_TRUE(json) << text;
        // Members keep their order, "b" before "a", and integers keep every digit up to the limits
        // of 64 bits.
        EXPECT_EQ(json->Dump(), text);
        EXPECT_EQ(Json::Parse(json->Dump(4)), json);
    }
}

TEST(JsonTest, EscapesAndBrokenCharactersBecomeText) {
    // Two escaped halves join into one emoji, a lone half becomes U+FFFD.
    EXPECT_EQ(Json::Parse(R"("\uC0AC\/\t\ud83d\ude00\ud83d!")")->AsText(), "사/\t😀\uFFFD!");
    EXPECT_EQ(Json("a\xFF").Dump(), "\"a\uFFFD\"");
    EXPECT_EQ(Json(std::numeric_limits<double>::infinity()).Dump(), "null");
}

TEST(JsonTest, WhatIsNotJsonIsRefusedAtItsPlace) {
    std::string error;
    EXPECT_FALSE(Json::Parse("{\n \"사과\": 1,}", &error));
    // Columns count characters: the brace is the tenth, though the two Korean letters take six
    // bytes.
    EXPECT_EQ(error, "not JSON at line 2, column 10");
    EXPECT_FALSE(Json::Parse(std::string(100000, '['), &error));
    EXPECT_TRUE(error.starts_with("nested too deeply"));
    for (const char* text : {"", "[1 2]", "[1]]", "{1:2}", "tru", "01", "1.", "-", "1e", "1e999", "\"a",
                             "\"\\x\"", "\"\\u12\"", "\"\n\"", "nul", "{\"a\"}", "[,]", "+1"})
        EXPECT_FALSE(Json::Parse(text)) << text;
}

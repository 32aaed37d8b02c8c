#include "engine/data/Archive.h"

#include <gtest/gtest.h>

#include "engine/data/Cipher.h"
#include "engine/data/JsonArchive.h"
#include "engine/data/NrbfReader.h"
#include "engine/data/NrbfWriter.h"

namespace {
enum class eKIND { none = 0, piece = 15 };

struct Line : Record {
    int32_t value = 7;
    std::string text;
    void Fields(Archive& a) override { a("value", value)("text", text); }
    bool operator==(const Line& o) const { return value == o.value && text == o.text; }
};

struct Base : Record {
    int32_t index = 0;
    void Fields(Archive& a) override { a("index", index); }
};

/// Every kind of field that records have.
struct Sample : Base {
    eKIND kind = eKIND::none;
    bool isOpen = false;
    int64_t ticks = 0;
    float rate = 0;
    double exact = 0;
    std::string name;
    Vec3 pos;
    Line line;
    std::shared_ptr<Line> none, some;
    std::vector<int32_t> numbers;
    std::vector<bool> flags;
    std::vector<std::string> texts;
    std::vector<Line> lines;
    std::vector<std::shared_ptr<Line>> shared;
    std::map<int32_t, int32_t> places;
    std::array<std::array<int32_t, 3>, 3> grid{};

    void Fields(Archive& a) override {
        Base::Fields(a);
        a("kind", kind)("isOpen", isOpen)("ticks", ticks)("rate", rate)("exact", exact)("name", name)("pos",
                                                                                                      pos);
        a("line", line)("none", none)("some", some)("numbers", numbers)("flags", flags)("texts", texts);
        a("lines", lines)("shared", shared)("places", places)("grid", grid);
    }
};

Line MakeLine(int32_t value, std::string text) {
    Line line;
    line.value = value;
    line.text = std::move(text);
    return line;
}

Sample Full() {
    Sample s;
    s.index = 3;
    s.kind = eKIND::piece;
    s.isOpen = true;
    s.ticks = 637134336000000001;
    s.rate = 0.1f;
    s.exact = 3.3333333333333335;
    s.name = "사과 \"quoted\"\n";
    s.pos = {1, -2.5f, 3};
    s.line = MakeLine(1, "a");
    s.some = std::make_shared<Line>(MakeLine(2, "b"));
    s.numbers = {1, -2, 3};
    s.flags = {true, false, true};
    s.texts = {"", "x", "x"};
    s.lines = {MakeLine(4, "c"), MakeLine(5, "")};
    s.shared = {s.some, nullptr};
    s.places = {{90001, 0}, {12, 4}};
    s.grid = {{{1, 0, 1}, {0, 1, 0}, {0, 0, 9}}};
    return s;
}

void ExpectFull(const Sample& s) {
    Sample full = Full();
    EXPECT_EQ(s.index, full.index);
    EXPECT_EQ(s.kind, full.kind);
    EXPECT_EQ(s.isOpen, full.isOpen);
    EXPECT_EQ(s.ticks, full.ticks);
    EXPECT_EQ(s.rate, full.rate);
    EXPECT_EQ(s.exact, full.exact);
    EXPECT_EQ(s.name, full.name);
    EXPECT_EQ(s.pos, full.pos);
    EXPECT_EQ(s.line, full.line);
    EXPECT_EQ(s.none, nullptr);
    ASSERT_NE(s.some, nullptr);
    EXPECT_EQ(*s.some, *full.some);
    EXPECT_EQ(s.numbers, full.numbers);
    EXPECT_EQ(s.flags, full.flags);
    EXPECT_EQ(s.texts, full.texts);
    EXPECT_EQ(s.lines, full.lines);
    ASSERT_EQ(s.shared.size(), 2u);
    EXPECT_EQ(*s.shared[0], *full.some);
    EXPECT_EQ(s.shared[1], nullptr);
    EXPECT_EQ(s.places, full.places);
    EXPECT_EQ(s.grid, full.grid);
}
}  // namespace

TEST(JsonArchiveTest, ARecordComesBackAsItWasWritten) {
    Sample read;
    std::string error;
    ASSERT_TRUE(FromJson(ToJson(Full()), read, &error)) << error;
    ExpectFull(read);
}

TEST(JsonArchiveTest, FieldsStandInOrderAndFloatsAreWrittenShort) {
    EXPECT_EQ(ToJson(MakeLine(1, "a")), R"({"value":1,"text":"a"})");
    EXPECT_EQ(ToJson(std::vector<float>{0.1f}), "[0.1]");
}

TEST(JsonArchiveTest, WhatIsAbsentOrOfAnotherKindKeepsItsValue) {
    Line line;
    EXPECT_TRUE(FromJson(R"({"value":"x","other":[1],"text":"t"})", line));
    EXPECT_EQ(line, MakeLine(7, "t"));
    EXPECT_TRUE(FromJson(R"({"value":4294967296})", line));
    EXPECT_EQ(line.value, 7) << "too large for the field";
}

TEST(JsonArchiveTest, ASourceOfAnotherKindIsRefusedWithAReason) {
    Line line;
    std::vector<Line> lines;
    std::string error;
    EXPECT_FALSE(FromJson("[1]", line, &error));
    EXPECT_EQ(error, "no object");
    EXPECT_FALSE(FromJson("{}", lines, &error));
    EXPECT_EQ(error, "no list");
    EXPECT_FALSE(FromJson("[{},3]", lines, &error));
    EXPECT_EQ(error, "a list of records holds something else");
    EXPECT_FALSE(FromJson("{", line, &error));
    EXPECT_NE(error, "");
}

namespace {
/// Two records as the format's original implementation writes them: an inherited member behind the others, an
/// enumeration as a class, texts and records that are shared, lists with room to spare, a null text.
constexpr const char* kOriginal =
    "AAEAAAD/////AQAAAAAAAAAMAgAAAAFzBAEAAAAuU3lzdGVtLkNvbGxlY3Rpb25zLkdlbmVyaWMuTGlzdGAxW1tTYW1wbGUsIHNd"
    "XQMAAAAGX2l0ZW1zBV9zaXplCF92ZXJzaW9uBAAACFNhbXBsZVtdAgAAAAgICQMAAAACAAAAAgAAAAcDAAAAAAEAAAAJAAAABAZT"
    "YW1wbGUCAAAACQQAAAAJBQAAAA0HBQQAAAAGU2FtcGxlCwAAAARraW5kBGRhdGUFdGlja3MEcmF0ZQRsaW5lBHNvbWUFbGluZXMF"
    "dGV4dHMGcGxhY2VzBGdyaWQFaW5kZXgEAAAABAQDAwMDAAVlS0lORAIAAAANCQsETGluZQIAAAAETGluZQIAAAAsU3lzdGVtLkNv"
    "bGxlY3Rpb25zLkdlbmVyaWMuTGlzdGAxW1tMaW5lLCBzXV08U3lzdGVtLkNvbGxlY3Rpb25zLkdlbmVyaWMuTGlzdGAxW1tTeXN0"
    "ZW0uU3RyaW5nLCBtc2NvcmxpYl1dWlN5c3RlbS5Db2xsZWN0aW9ucy5HZW5lcmljLkRpY3Rpb25hcnlgMltbU3lzdGVtLkludDMy"
    "LCBtc2NvcmxpYl0sW1N5c3RlbS5JbnQzMiwgbXNjb3JsaWJdXQ9TeXN0ZW0uSW50MzJbLF0IAgAAAAX6////BWVLSU5EAQAAAAd2"
    "YWx1ZV9fAAgCAAAADwAAAADA5bUWj9dIAQB8i02O1wjNzMw9CgkHAAAACQgAAAAJCQAAAAkKAAAACQsAAAADAAAAAQUAAAAEAAAA"
    "AfT////6////AAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAACgoKCgoKBAAAAAUHAAAABExpbmUCAAAABXZhbHVlBHRleHQAAQgCAAAA"
    "BAAAAAYNAAAABuyCrOqzvAQIAAAALFN5c3RlbS5Db2xsZWN0aW9ucy5HZW5lcmljLkxpc3RgMVtbTGluZSwgc11dAwAAAAZfaXRl"
    "bXMFX3NpemUIX3ZlcnNpb24EAAAGTGluZVtdAgAAAAgICQ4AAAACAAAAAgAAAAQJAAAAPFN5c3RlbS5Db2xsZWN0aW9ucy5HZW5l"
    "cmljLkxpc3RgMVtbU3lzdGVtLlN0cmluZywgbXNjb3JsaWJdXQMAAAAGX2l0ZW1zBV9zaXplCF92ZXJzaW9uBgAACAgJDwAAAAMA"
    "AAADAAAABAoAAABaU3lzdGVtLkNvbGxlY3Rpb25zLkdlbmVyaWMuRGljdGlvbmFyeWAyW1tTeXN0ZW0uSW50MzIsIG1zY29ybGli"
    "XSxbU3lzdGVtLkludDMyLCBtc2NvcmxpYl1dBAAAAAdWZXJzaW9uCENvbXBhcmVyCEhhc2hTaXplDUtleVZhbHVlUGFpcnMAAwAD"
    "CE5TeXN0ZW0uQ29sbGVjdGlvbnMuR2VuZXJpYy5HZW5lcmljRXF1YWxpdHlDb21wYXJlcmAxW1tTeXN0ZW0uSW50MzIsIG1zY29y"
    "bGliXV0IXlN5c3RlbS5Db2xsZWN0aW9ucy5HZW5lcmljLktleVZhbHVlUGFpcmAyW1tTeXN0ZW0uSW50MzIsIG1zY29ybGliXSxb"
    "U3lzdGVtLkludDMyLCBtc2NvcmxpYl1dW10CAAAACRAAAAADAAAACREAAAAHCwAAAAICAAAAAwAAAAMAAAAACAEAAAAAAAAAAQAA"
    "AAAAAAABAAAAAAAAAAAAAAAAAAAACQAAAAcOAAAAAAEAAAAEAAAABARMaW5lAgAAAAkHAAAACRMAAAANAhEPAAAABAAAAAYUAAAA"
    "AXgJFAAAAA0CBBAAAABOU3lzdGVtLkNvbGxlY3Rpb25zLkdlbmVyaWMuR2VuZXJpY0VxdWFsaXR5Q29tcGFyZXJgMVtbU3lzdGVt"
    "LkludDMyLCBtc2NvcmxpYl1dAAAAAAcRAAAAAAEAAAACAAAAA1xTeXN0ZW0uQ29sbGVjdGlvbnMuR2VuZXJpYy5LZXlWYWx1ZVBh"
    "aXJgMltbU3lzdGVtLkludDMyLCBtc2NvcmxpYl0sW1N5c3RlbS5JbnQzMiwgbXNjb3JsaWJdXQTr////XFN5c3RlbS5Db2xsZWN0"
    "aW9ucy5HZW5lcmljLktleVZhbHVlUGFpcmAyW1tTeXN0ZW0uSW50MzIsIG1zY29ybGliXSxbU3lzdGVtLkludDMyLCBtc2Nvcmxp"
    "Yl1dAgAAAANrZXkFdmFsdWUAAAgIkV8BAAAAAAAB6v///+v///8MAAAABAAAAAETAAAABwAAAAUAAAAKCw==";

template <class T>
std::string ReadNrbf(std::string_view bytes, T& value) {
    NrbfReader reader(bytes);
    reader.Root(value);
    return reader.Error();
}
}  // namespace

TEST(NrbfArchiveTest, ARecordComesBackAsItWasWritten) {
    Sample read;
    EXPECT_EQ(ReadNrbf(ToNrbf(Full()), read), "");
    ExpectFull(read);
}

TEST(NrbfArchiveTest, StreamsOfOtherWritersAreReadByTheNamesOfTheirMembers) {
    std::string bytes = *Cipher::FromBase64(kOriginal), error;
    std::vector<std::shared_ptr<Sample>> list;
    ASSERT_EQ(ReadNrbf(bytes, list), "");
    ASSERT_EQ(list.size(), 2u);
    Sample full = Full(), &first = *list[0];
    EXPECT_EQ(first.index, full.index);
    EXPECT_EQ(first.kind, full.kind);
    EXPECT_EQ(first.ticks, full.ticks);
    EXPECT_EQ(first.rate, full.rate);
    EXPECT_EQ(*first.some, MakeLine(4, "사과"));
    EXPECT_EQ(first.lines, std::vector({MakeLine(4, "사과"), MakeLine(5, "")}));
    EXPECT_EQ(first.texts, std::vector<std::string>({"x", "x", ""}));
    EXPECT_EQ(first.places, full.places);
    EXPECT_EQ(first.grid, full.grid);
    EXPECT_EQ(list[1]->index, 4);
}

TEST(NrbfArchiveTest, ASourceOfAnotherKindIsRefusedWithAReason) {
    std::vector<std::shared_ptr<Line>> lines;
    std::string text;
    Line line;
    EXPECT_EQ(ReadNrbf(ToNrbf(std::string("{}")), lines), "no list");
    EXPECT_EQ(ReadNrbf(ToNrbf(lines), text), "no text");
    EXPECT_EQ(ReadNrbf(ToNrbf(lines), line), "");
    EXPECT_EQ(line, MakeLine(7, "")) << "a record that has none of the fields";
    std::vector<Line> solid;
    EXPECT_EQ(ReadNrbf(ToNrbf(std::vector<std::shared_ptr<Line>>(2)), solid),
              "a list of records holds something else");
}

TEST(NrbfArchiveTest, BrokenStreamsEndWithAReasonAndCostNothing) {
    std::string bytes = *Cipher::FromBase64(kOriginal);
    for (size_t size = 0; size < bytes.size(); ++size) {
        std::vector<std::shared_ptr<Sample>> list;
        EXPECT_NE(ReadNrbf(bytes.substr(0, size), list), "") << size;
    }
    // Sizes far beyond the stream, in the places where a size stands.
    for (size_t i = 17; i + 4 < bytes.size(); ++i) {
        std::string hostile = bytes;
        hostile.replace(i, 4, "\xFF\xFF\xFF\x7F");
        std::vector<std::shared_ptr<Sample>> list;
        ReadNrbf(hostile, list);
        EXPECT_LT(list.size(), 1000u);
    }
}

/*
 * Takes records to JSON and to NRBF, the binary format of .NET, and back, and checks how both
 * readers treat foreign or broken input. A record lists its members once, in Fields, and the same
 * list serves writing and reading, with names deciding what belongs where. Full and ExpectFull
 * give both formats the same sample. Stream builds bytes by hand, so that the NRBF reader also
 * meets layouts other than those of the writer here.
 */
#include "engine/data/Archive.h"

#include <gtest/gtest.h>

#include "engine/data/JsonArchive.h"
#include "engine/data/NrbfReader.h"
#include "engine/data/NrbfWriter.h"

namespace {
enum class eKIND { none = 0, piece = 15 };

// The default of 7 is a marker: a value that is still 7 after reading was left alone, while a
// wrongly stored one would show as 0 or something else.
struct Line : Record {
    int32_t value = 7;
    std::string text;
    // Each call returns the archive, which allows the chain. The order of the calls is the order
    // of the fields in the JSON text.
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
        // The inherited fields come first here, whereas Foreign puts index last to show that
        // position does not matter to the reader.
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
    // Too large for a double to hold exactly: on its way through one, the final 1 would be lost.
    s.ticks = 637134336000000001;
    s.rate = 0.1f;
    s.exact = 3.3333333333333335;
    // Letters beyond ASCII, quotes and a line break make the JSON writer escape and the NRBF
    // writer count bytes, not letters.
    s.name = "사과 \"quoted\"\n";
    s.pos = {1, -2.5f, 3};
    s.line = MakeLine(1, "a");
    s.some = std::make_shared<Line>(MakeLine(2, "b"));
    s.numbers = {1, -2, 3};
    s.flags = {true, false, true};
    s.texts = {"", "x", "x"};
    s.lines = {MakeLine(4, "c"), MakeLine(5, "")};
    // One record stands in three places. ExpectFull compares the values, not whether the copies
    // read back are still one object.
    s.shared = {s.some, s.some};
    s.places = {{90001, 0}, {12, 4}};
    // The grid is not symmetric, so swapped rows and columns would be noticed.
    s.grid = {{{1, 0, 1}, {0, 1, 0}, {0, 0, 9}}};
    return s;
}

// The fatal checks stand before a pointer or an element is used; they leave this function only,
// and the calling test goes on.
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
    EXPECT_EQ(*s.shared[1], *full.some);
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
    // Widened to a double, 0.1f would come out as 0.10000000149011612; the shortest text that
    // gives the same float back is enough.
    EXPECT_EQ(ToJson(std::vector<float>{0.1f}), "[0.1]");
}

TEST(JsonArchiveTest, WhatIsAbsentOrOfAnotherKindKeepsItsValue) {
    Line line;
    // A text in the place of a number leaves the field at 7, the unknown "other" is passed over,
    // and reading goes on to "text".
    EXPECT_TRUE(FromJson(R"({"value":"x","other":[1],"text":"t"})", line));
    EXPECT_EQ(line, MakeLine(7, "t"));
    // This is 2 to the power of 32, whose lower 32 bits are zero; cutting it down would have
    // stored 0 in place of the 7.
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
    // Within a list of records a wrong element refuses the source, whereas a field of the wrong
    // kind is merely skipped.
    EXPECT_FALSE(FromJson("[{},3]", lines, &error));
    EXPECT_EQ(error, "a list of records holds something else");
    EXPECT_FALSE(FromJson("{", line, &error));
    EXPECT_NE(error, "");
}

namespace {
/// Puts a stream together record by record.
struct Stream {
    std::string bytes;
    Stream& Byte(int v) {
        bytes += static_cast<char>(v);
        return *this;
    }
    Stream& Int(int32_t v) {
        // Lowest byte first, as the format wants it: 300 becomes 2C 01 00 00. The shift binds
        // tighter than the mask.
        for (int i = 0; i < 4; ++i) Byte(v >> (8 * i) & 255);
        return *this;
    }
    Stream& Text(const std::string& v) {
        // One byte holds a length up to 127; the format spreads longer ones over several bytes, so
        // texts here have to stay below that. Bytes count, so "사과" has length 6.
        Byte(static_cast<int>(v.size()));
        bytes += v;
        return *this;
    }
};

/// Two records as another writer may lay them out: members in an order of its own, one that we do not know,
/// the inherited one last, an enumeration as a class, texts and records that are shared, lists with room to
/// spare.
std::string Foreign() {
    constexpr int kPrimitive = 0, kText = 1, kSystem = 3, kClass = 4, kTexts = 6;
    // kLibrary is not a type like its neighbours but the id of the library record that the stream
    // declares at its start.
    constexpr int kInt = 8, kLong = 9, kFloat = 11, kLibrary = 2;
    Stream s;
    // A reference may come before the record it names; most of those below point forward.
    auto refer = [&](int id) { s.Byte(9).Int(id); };
    // A list is a class with three members: a reference to its array, the number of items in use,
    // and a version. Members of class type need the name and library of that class after the type
    // codes; arrays of texts need nothing more.
    auto list = [&](int id, int type, int items, int size) {
        s.Byte(4).Int(id).Text("List").Int(3).Text("_items").Text("_size").Text("_version");
        s.Byte(type).Byte(kPrimitive).Byte(kPrimitive);
        if (type == kClass) s.Text("Items").Int(kLibrary);
        s.Byte(kInt).Byte(kInt);
        refer(items);
        s.Int(size).Int(1);
    };
    // Writes the head of an array alone; the caller has to add as many elements as its size says,
    // with a run of nulls counting for several.
    auto array = [&](int id, int size) {
        s.Byte(7).Int(id).Byte(0).Int(1).Int(size).Byte(kClass).Text("Item").Int(kLibrary);
    };
    s.Byte(0).Int(1).Int(-1).Int(1).Int(0).Byte(12).Int(kLibrary).Text("elsewhere");
    // The array has four places and the list uses two, so the nulls at its end must not turn up as
    // items.
    list(1, kClass, 3, 2);
    array(3, 4);
    refer(4);
    refer(5);
    s.Byte(13).Byte(2);  // two nulls

    // A class gives all its names first, then a type code for each, then details for the types
    // that need them, and last the values in the same order.
    s.Byte(5).Int(4).Text("Sample").Int(9).Text("kind").Text("ticks").Text("rate").Text("some").Text("lines");
    s.Text("texts").Text("places").Text("grid").Text("index");
    for (int type : {kClass, kPrimitive, kPrimitive, kClass, kSystem, kSystem, kSystem, kSystem, kPrimitive})
        s.Byte(type);
    s.Text("eKIND").Int(kLibrary).Byte(kLong).Byte(kFloat).Text("Line").Int(kLibrary);
    s.Text("List").Text("List").Text("Dictionary").Text("Int32[,]").Byte(kInt).Int(kLibrary);
    // The enumeration stands in its place as a whole object with the single member value__, which
    // is 15, the number of eKIND::piece.
    s.Byte(5).Int(-6).Text("eKIND").Int(1).Text("value__").Byte(kPrimitive).Byte(kInt).Int(kLibrary).Int(15);
    // Int writes 32 bits, so the long number goes out as its lower half and then its upper half.
    s.Int(static_cast<int32_t>(637134336000000001 & 0xFFFFFFFF)).Int(637134336000000001 >> 32);
    // These are the bits of 0.1f.
    s.Int(0x3DCCCCCD);
    // The records for some, lines, texts, places and grid follow later under these ids, in this
    // order.
    for (int id : {7, 8, 9, 10, 11}) refer(id);
    s.Int(3);
    // Takes over the names and types declared with id 4, and those of the enumeration from id -6,
    // so only values follow. The zeros are the kind, two halves of ticks and the rate; five nulls
    // and the index 4 complete it.
    s.Byte(1).Int(5).Int(4).Byte(1).Int(-12).Int(-6).Int(0).Int(0).Int(0).Int(0);  // the second has little
    for (int i = 0; i < 5; ++i) s.Byte(10);
    s.Int(4);

    s.Byte(5).Int(7).Text("Line").Int(3).Text("extra").Text("text").Text("value");
    s.Byte(kPrimitive).Byte(kText).Byte(kPrimitive).Byte(kFloat).Byte(kInt).Int(kLibrary);
    // The first four bytes belong to the unknown "extra". The reader has to know their number from
    // the type, or the text after them would be misread.
    s.Int(0).Byte(6).Int(13).Text("사과").Int(4);
    list(8, kClass, 14, 2);
    list(9, kTexts, 15, 3);
    s.Byte(4).Int(10).Text("Dictionary").Int(1).Text("KeyValuePairs").Byte(kSystem).Text("Pairs");
    refer(16);
    // A grid has two lengths, 3 and 3, and its cells follow row by row.
    s.Byte(7).Int(11).Byte(2).Int(2).Int(3).Int(3).Byte(kPrimitive).Byte(kInt);
    for (int cell : {1, 0, 1, 0, 1, 0, 0, 0, 9}) s.Int(cell);

    array(14, 4);
    // The first line is the very record that "some" refers to; the second reuses its layout, with
    // a null text and the value 5.
    refer(7);
    s.Byte(1).Int(17).Int(7).Int(0).Byte(10).Int(5).Byte(13).Byte(2);
    // The second text refers back to the "x" before it. The list counts three of the four places,
    // so one null belongs to it and is read as an empty text.
    s.Byte(17).Int(15).Int(4).Byte(6).Int(18).Text("x").Byte(9).Int(18).Byte(10).Byte(10);
    s.Byte(7).Int(16).Byte(0).Int(1).Int(2).Byte(kSystem).Text("Pair");
    // The first pair declares its layout, 90001 to 0; the second borrows it for 12 to 4.
    s.Byte(4).Int(-19).Text("Pair").Int(2).Text("key").Text("value").Byte(kPrimitive).Byte(kPrimitive);
    s.Byte(kInt).Byte(kInt).Int(90001).Int(0);
    s.Byte(1).Int(-20).Int(-19).Int(12).Int(4);
    return s.Byte(11).bytes;
}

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
    std::vector<std::shared_ptr<Sample>> list;
    ASSERT_EQ(ReadNrbf(Foreign(), list), "");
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
    std::vector<Base> bases;
    // Lists are compared by the name of their element type, so even an empty Line is not taken for
    // a Base.
    EXPECT_EQ(ReadNrbf(ToNrbf(std::vector<Line>(1)), bases), "a list of Line, not of Base");
    // A list is a class in the stream, and none of its member names matches a field of Line, so
    // nothing is filled in and nothing is wrong.
    EXPECT_EQ(ReadNrbf(ToNrbf(lines), line), "");
    EXPECT_EQ(line, MakeLine(7, "")) << "a record that has none of the fields";
    // Null elements fit a list of pointers but not one that holds the records themselves.
    std::vector<Line> solid;
    EXPECT_EQ(ReadNrbf(ToNrbf(std::vector<std::shared_ptr<Line>>(2)), solid),
              "a list of records holds something else");
}

TEST(NrbfArchiveTest, IdsMayBeLargeAndNullsMayRunButAReferenceMustLeadSomewhere) {
    // An id of this size cannot serve as an index into a table that grows to fit it.
    constexpr int kLarge = 2000000000;
    auto stream = [](int referred) {
        Stream s;
        s.Byte(0).Int(1).Int(-1).Int(1).Int(0).Byte(4).Int(1).Text("Line").Int(4);
        s.Text("a").Text("b").Text("text").Text("value").Byte(1).Byte(1).Byte(1).Byte(0).Byte(8);
        // The run of two nulls fills the unknown members a and b at once; text is then the
        // reference and value the 5. The text record comes after the object, so the reference is
        // resolved late.
        s.Byte(13).Byte(2).Byte(9).Int(referred).Int(5);  // two nulls, a reference, a number
        return s.Byte(6).Int(kLarge).Text("far").Byte(11).bytes;
    };
    Line line;
    EXPECT_EQ(ReadNrbf(stream(kLarge), line), "");
    EXPECT_EQ(line, MakeLine(5, "far"));
    EXPECT_EQ(ReadNrbf(stream(3), line), "a reference to nothing");
}

TEST(NrbfArchiveTest, BrokenStreamsEndWithAReasonAndCostNothing) {
    Stream nulls;  // members of a kind that takes no byte of the stream
    nulls.Byte(0).Int(1).Int(-1).Int(1).Int(0).Byte(4).Int(1).Text("Line").Int(1).Text("value");
    Line line;
    EXPECT_EQ(ReadNrbf(nulls.Byte(0).Byte(17).Byte(11).bytes, line), "an unknown kind of value");

    std::string bytes = Foreign();
    // The last byte marks the end of the stream, so no shorter piece may pass as complete.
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

#pragma once
#include "engine/core/Log.h"
#include "engine/data/Archive.h"

/// Every kind of field, and itself again: what a broken source could do to any record.
struct AnyRecord : Record {
    bool flag = false;
    int32_t number = 0;
    int64_t ticks = 0;
    float rate = 0;
    double exact = 0;
    std::string text;
    Vec3 pos;
    std::shared_ptr<AnyRecord> next;
    std::vector<int32_t> numbers;
    std::vector<std::string> texts;
    std::vector<AnyRecord> lines;
    std::map<int32_t, int32_t> places;
    std::array<std::array<int32_t, 3>, 3> grid{};

    void Fields(Archive& a) override {
        a("flag", flag)("number", number)("ticks", ticks)("rate", rate)("exact", exact)("text", text);
        a("pos", pos)("next", next)("numbers", numbers)("texts", texts)("lines", lines);
        a("places", places)("grid", grid);
    }
};

#pragma once
#include <cstdint>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/data/NrbfFormat.h"

/// One value: a number, a text in the stream, or an object.
struct NrbfSlot {
    enum Kind : uint8_t { none, integer, real, text, object, reference };
    Kind kind = none;
    uint32_t size = 0;  ///< the length of a text
    union {
        int64_t number = 0;  ///< the integer, the object's place or the id that is referred to
        double fraction;
        const char* start;
    };
};

/// A record or an array: a row of slots.
struct NrbfObject {
    static constexpr uint32_t kArray = UINT32_MAX;
    uint32_t type = kArray;  ///< the position of its class
    uint32_t first = 0;
    uint32_t count = 0;   ///< slots that are stored; what follows in a longer array is null
    uint32_t length = 0;  ///< its whole length, as the stream says
};

/// A whole MS-NRBF stream, sorted into slots. Records are filled from them afterwards, in whatever order the
/// fields ask and wherever the stream has put the things they refer to.
struct NrbfStream {
    struct Member {
        std::string_view name;
        ePRIMITIVE primitive{};
    };
    using Type = std::vector<Member>;

    /// Parses the bytes, which must outlive the stream. Returns the reason if they are malformed.
    const char* Read(std::string_view bytes);
    const NrbfSlot* Resolve(const NrbfSlot* slot) const;  ///< what a reference refers to

    const NrbfSlot* root = nullptr;
    std::vector<NrbfSlot> slots;
    std::unordered_map<int32_t, NrbfSlot> byId;
    std::vector<NrbfObject> objects;
    std::vector<Type> types;
    std::vector<std::string_view> typeNames;
};

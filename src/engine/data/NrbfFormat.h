#pragma once
#include <cstdint>

// The numbers by which the MS-NRBF format names its records, the kinds of members, and plain values.

enum class eRECORD : uint8_t {
    header = 0,
    classWithId = 1,
    systemClass = 4,
    userClass = 5,
    text = 6,
    anyArray = 7,
    typedPrimitive = 8,
    reference = 9,
    nothing = 10,
    messageEnd = 11,
    library = 12,
    nulls256 = 13,
    nulls = 14,
    primitiveArray = 15,
    objectArray = 16,
    textArray = 17,
};

enum class eMEMBER : uint8_t { primitive, text, object, systemClass, userClass, primitiveArray = 7 };

enum class ePRIMITIVE : uint8_t {
    none = 0,  ///< it is an object
    boolean = 1,
    uint8 = 2,
    character = 3,
    decimal = 5,
    float64 = 6,
    int16 = 7,
    int32 = 8,
    int64 = 9,
    int8 = 10,
    float32 = 11,
    duration = 12,
    date = 13,
    uint16 = 14,
    uint32 = 15,
    uint64 = 16,
    null = 17,
    text = 18,
};

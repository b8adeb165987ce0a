#pragma once

#include <cstdint>
#include <span>
#include <vector>

namespace game {

using Bytes = std::vector<std::uint8_t>;
using ByteView = std::span<const std::uint8_t>;

/// The first byte of an entry of the tagged record. The key follows as a varint, then the payload.
/// Varints hold 7 bits a byte, lowest first; "zig-zag" maps 0, -1, 1, -2 to 0, 1, 2, 3.
enum class FBType : std::uint8_t {
    FBTYPE_BOOLEAN_TRUE,
    FBTYPE_BOOLEAN_FALSE,
    FBTYPE_UINT32,       ///< varint
    FBTYPE_SINT32,       ///< zig-zag varint
    FBTYPE_UINT64,       ///< varint
    FBTYPE_SINT64,       ///< zig-zag varint
    FBTYPE_FLOAT,        ///< 4 bytes, little-endian
    FBTYPE_DOUBLE,       ///< 8 bytes, little-endian
    FBTYPE_STRING_UTF8,  ///< length, bytes
    FBTYPE_BINARY,       ///< length, bytes
    FBTYPE_ARRAY_SHORT,  ///< every array: count, elements; whole numbers as zig-zag varints
    FBTYPE_ARRAY_INT,
    FBTYPE_ARRAY_LONG,
    FBTYPE_ARRAY_FLOAT,
    FBTYPE_ARRAY_DOUBLE,
    FBTYPE_ARRAY_STRING_UTF8,
    FBTYPE_ARRAY_BINARY,
    FBTYPE_OBJECT_START,  ///< entries up to an end mark
    FBTYPE_OBJECT_END,    ///< the end mark; it has no key
    FBTYPE_ARRAY_OBJECT,  ///< count, then each object's entries and end mark
};

/// Unix times are written as seconds since this moment, 2014-01-01 02:00 UTC.
inline constexpr std::int64_t FBTYPE_SHIFT_TIME = 1388541600;

}  // namespace game

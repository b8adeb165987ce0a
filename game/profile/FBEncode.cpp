/*
 * Writes a tagged record into one growing buffer, in the form that `FBDecode` reads. Each entry is
 * a type byte and a key, then, where the type needs it, a value, length or count, then the
 * content. Every write asks `Room` for space, fills it and moves `size` forward, so entries lie in
 * the order of the calls. Nested objects are closed by an end mark, while nested records carry a
 * length that is filled in afterwards.
 */
#include "game/profile/FBEncode.hpp"

#include <bit>
#include <cstring>

#include "game/profile/FBEncodeable.hpp"
#include "game/profile/FBParts.hpp"

namespace game {
namespace {

using enum FBType;

static_assert(std::endian::native == std::endian::little, "floats are copied as they lie in memory");

constexpr std::size_t LongestVarint = 10;
// At seven bits a byte, 64 bits need up to 10 bytes; a type byte, a key and a number thus need up
// to 21.
constexpr std::size_t LongestHead = 1 + 2 * LongestVarint;

std::uint8_t* PutHead(std::uint8_t* place, FBType type, int key) {
    *place++ = static_cast<std::uint8_t>(type);
    return writeVarInt(place, key);
}

}  // namespace

void FBEncode::addBoolean(int key, bool value) { WriteHead(value ? FBTYPE_BOOLEAN_TRUE : FBTYPE_BOOLEAN_FALSE, key); }

void FBEncode::addInt(int key, int value) {
    // Zigzag keeps small negative numbers short: -3 becomes 5 and takes one byte. The type tells
    // the reader to undo it.
    if (value < 0) return WriteHead(FBTYPE_SINT32, key, encodeZigZag32(value));
    WriteHead(FBTYPE_UINT32, key, static_cast<std::uint64_t>(value));
}

void FBEncode::addLong(int key, std::int64_t value) {
    if (value < 0) return WriteHead(FBTYPE_SINT64, key, encodeZigZag64(value));
    WriteHead(FBTYPE_UINT64, key, static_cast<std::uint64_t>(value));
}

void FBEncode::addUnixTime(int key, std::int64_t seconds) {
    addLong(key, seconds > 0 ? seconds - FBTYPE_SHIFT_TIME : 0);
}

void FBEncode::addFloat(int key, float value) {
    WriteHead(FBTYPE_FLOAT, key);
    WriteBytes(&value, sizeof value);
}

void FBEncode::addDouble(int key, double value) {
    WriteHead(FBTYPE_DOUBLE, key);
    WriteBytes(&value, sizeof value);
}

void FBEncode::addString(int key, std::string_view text) {
    WriteHead(FBTYPE_STRING_UTF8, key, text.size());
    WriteBytes(text.data(), text.size());
}

void FBEncode::addBinary(int key, ByteView bytes) {
    WriteHead(FBTYPE_BINARY, key, bytes.size());
    WriteBytes(bytes.data(), bytes.size());
}

void FBEncode::addArrayShort(int key, std::span<const std::int16_t> values) {
    WriteHead(FBTYPE_ARRAY_SHORT, key, values.size());
    for (const std::int16_t value : values) WriteVarint(encodeZigZag32(value));
}

void FBEncode::addArrayInt(int key, std::span<const int> values) {
    WriteHead(FBTYPE_ARRAY_INT, key, values.size());
    for (const int value : values) WriteVarint(encodeZigZag32(value));
}

void FBEncode::addArrayLong(int key, std::span<const std::int64_t> values) {
    WriteHead(FBTYPE_ARRAY_LONG, key, values.size());
    for (const std::int64_t value : values) WriteVarint(encodeZigZag64(value));
}

void FBEncode::addArrayFloat(int key, std::span<const float> values) {
    // The number is a count of elements and not of bytes; the reader multiplies it by the element
    // size.
    WriteHead(FBTYPE_ARRAY_FLOAT, key, values.size());
    WriteBytes(values.data(), values.size_bytes());
}

void FBEncode::addArrayDouble(int key, std::span<const double> values) {
    WriteHead(FBTYPE_ARRAY_DOUBLE, key, values.size());
    WriteBytes(values.data(), values.size_bytes());
}

void FBEncode::addArrayString(int key, std::span<const std::string> values) {
    WriteHead(FBTYPE_ARRAY_STRING_UTF8, key, values.size());
    for (const std::string& text : values) {
        WriteVarint(text.size());
        WriteBytes(text.data(), text.size());
    }
}

void FBEncode::addArrayBinary(int key, std::span<const Bytes> values) {
    WriteHead(FBTYPE_ARRAY_BINARY, key, values.size());
    for (const Bytes& bytes : values) {
        WriteVarint(bytes.size());
        WriteBytes(bytes.data(), bytes.size());
    }
}

// The bytes must be whole entries, heads included. A key that this record already has makes the
// reader fail, unless the later entry is one that may replace it.
void FBEncode::addEntries(ByteView entries) { WriteBytes(entries.data(), entries.size()); }

void FBEncode::addFBEncode(int key, const FBEncode& object) {
    WriteHead(FBTYPE_OBJECT_START, key);
    addEntries(object.bytes());
    WriteEndMark();
}

void FBEncode::addFBEncodeable(int key, const FBEncodeable& object) {
    WriteHead(FBTYPE_OBJECT_START, key);
    // Writes straight into this buffer without a temporary one. Between head and end mark the keys
    // belong to the object, so they may repeat those outside.
    object.encodeTo(*this);
    WriteEndMark();
}

void FBEncode::addArrayFBEncode(int key, std::span<const FBEncode> objects) {
    WriteHead(FBTYPE_ARRAY_OBJECT, key, objects.size());
    for (const FBEncode& object : objects) {
        addEntries(object.bytes());
        WriteEndMark();
    }
}

void FBEncode::addArrayFBEncodeable(int key, std::span<const FBEncodeable* const> objects) {
    WriteHead(FBTYPE_ARRAY_OBJECT, key, objects.size());
    for (const FBEncodeable* object : objects) {
        object->encodeTo(*this);
        WriteEndMark();
    }
}

inline std::uint8_t* FBEncode::Room(std::size_t count) {
    // `size` never exceeds the buffer's size, so the subtraction cannot wrap. Growing to twice the
    // used bytes plus the request, such as 100 and 21 to 221, keeps copies rare. It can move the
    // buffer, so earlier pointers into it are void.
    if (buffer.size() - size < count) [[unlikely]]
        buffer.resize(2 * size + count);
    return buffer.data() + size;
}

inline void FBEncode::WriteHead(FBType type, int key) {
    std::uint8_t* place = Room(LongestHead);
    // Room was asked for the longest head; only the bytes really written count.
    size += static_cast<std::size_t>(PutHead(place, type, key) - place);
}

inline void FBEncode::WriteHead(FBType type, int key, std::uint64_t number) {
    std::uint8_t* place = Room(LongestHead);
    size += static_cast<std::size_t>(writeVarLong(PutHead(place, type, key), number) - place);
}

void FBEncode::WriteVarint(std::uint64_t number) {
    std::uint8_t* place = Room(LongestVarint);
    size += static_cast<std::size_t>(writeVarLong(place, number) - place);
}

void FBEncode::WriteBytes(const void* bytes, std::size_t count) {
    // An empty view may have a null pointer, which `memcpy` must not be given even for 0 bytes.
    if (count == 0) return;
    std::memcpy(Room(count), bytes, count);
    size += count;
}

// The reader takes the mark as one raw byte, so its value has to stay below 128, where a varint is
// that same byte.
void FBEncode::WriteEndMark() { WriteVarint(static_cast<std::uint8_t>(FBTYPE_OBJECT_END)); }

// Nearly every nested record is shorter than 128 bytes, so one byte is kept for its length.
std::size_t FBEncode::BeginRecord(int key) {
    WriteHead(FBTYPE_BINARY, key, 0);
    // The content starts here, right after the length byte; `EndRecord` needs this position. Of
    // nested records the inner one must be ended first, so that the outer length includes any
    // shift.
    return size;
}

void FBEncode::EndRecord(std::size_t start) {
    const std::size_t length = size - start;
    if (length > 0x7F) {
        // The length bytes beyond the one kept: 300 has 9 bits, so (9 - 1) / 7 = 1 more, while
        // 16384 has 15 and needs 2.
        const auto extra = static_cast<std::size_t>((std::bit_width(length) - 1) / 7);
        // Comes before the addresses are taken, as it can move the buffer. The ranges overlap,
        // hence `memmove`.
        Room(extra);
        std::memmove(&buffer[start + extra], &buffer[start], length);
        size += extra;
    }
    writeVarLong(&buffer[start - 1], length);
}

}  // namespace game

#include "tests/game/support/WireRecord.hpp"

#include <stdexcept>

namespace game {
namespace {

// The type bytes.
enum : int {
    True,
    False,
    Plus32,
    Minus32,
    Plus64,
    Minus64,
    Float,
    Double,
    Utf8,
    Blob,
    Shorts,
    Ints,
    Longs,
    Floats,
    Doubles,
    Texts,
    Blobs
};

std::string Varint(std::uint64_t number) {
    std::string bytes;
    for (; number > 0x7F; number >>= 7) bytes += static_cast<char>(number % 0x80 + 0x80);
    return bytes + static_cast<char>(number);
}

/// Below 0 the zig-zag form: -1 is 1, -2 is 3.
std::string Number(std::int64_t value) {
    return Varint(value >= 0 ? static_cast<std::uint64_t>(value) : ~static_cast<std::uint64_t>(value) * 2 + 1);
}

/// These take something off the front, and throw when it is not there.
std::string_view Take(std::string_view& rest, std::uint64_t count) {
    if (count > rest.size()) throw std::out_of_range("the record breaks off");
    const std::string_view taken = rest.substr(0, count);
    rest.remove_prefix(count);
    return taken;
}

std::uint64_t TakeVarint(std::string_view& rest) {
    std::uint64_t number = 0;
    for (int shift = 0; shift < 64; shift += 7) {
        const std::uint64_t byte = static_cast<unsigned char>(Take(rest, 1)[0]);
        number |= byte % 0x80 << shift;
        if (byte < 0x80) return number;
    }
    throw std::out_of_range("the number is too long");
}

void TakePayload(std::string_view& rest, int type) {
    constexpr int ElementTypes[]{Minus32, Minus32, Minus64, Float, Double, Utf8, Blob};
    if (type > Blobs) throw std::out_of_range("no such type");
    if (type >= Shorts)
        for (std::uint64_t left = TakeVarint(rest); left > 0; --left) TakePayload(rest, ElementTypes[type - Shorts]);
    else if (type >= Utf8)
        Take(rest, TakeVarint(rest));
    else if (type >= Float)
        Take(rest, type == Float ? 4 : 8);
    else if (type >= Plus32)
        TakeVarint(rest);
}

}  // namespace

std::optional<WireRecord> WireRecord::Parse(std::string_view bytes) try {
    WireRecord record;
    while (!bytes.empty()) {
        const int type = static_cast<unsigned char>(Take(bytes, 1)[0]);
        const int key = static_cast<int>(TakeVarint(bytes));
        const char* start = bytes.data();
        TakePayload(bytes, type);
        record.entries.push_back({type, key, std::string(start, bytes.data())});
    }
    return record;
} catch (const std::out_of_range&) {
    return std::nullopt;
}

WireRecord& WireRecord::Int(int key, int value) {
    entries.push_back({value >= 0 ? Plus32 : Minus32, key, Number(value)});
    return *this;
}

WireRecord& WireRecord::Bool(int key, bool value) {
    entries.push_back({value ? True : False, key, ""});
    return *this;
}

WireRecord& WireRecord::Long(int key, std::int64_t value) {
    entries.push_back({value >= 0 ? Plus64 : Minus64, key, Number(value)});
    return *this;
}

WireRecord& WireRecord::Text(int key, std::string_view text) {
    entries.push_back({Utf8, key, Varint(text.size()).append(text)});
    return *this;
}

WireRecord& WireRecord::Binary(int key, std::string_view bytes) {
    entries.push_back({Blob, key, Varint(bytes.size()).append(bytes)});
    return *this;
}

std::optional<int> WireRecord::IntAt(int key) const {
    const auto number = NumberAt(key, Plus32);
    return number ? std::optional(static_cast<int>(*number)) : std::nullopt;
}

std::optional<std::int64_t> WireRecord::LongAt(int key) const { return NumberAt(key, Plus64); }

std::optional<std::int64_t> WireRecord::NumberAt(int key, int plusType) const {
    for (const Entry& entry : entries) {
        if (entry.key != key || (entry.type != plusType && entry.type != plusType + 1)) continue;
        std::string_view payload = entry.payload;
        const std::uint64_t number = TakeVarint(payload);
        return static_cast<std::int64_t>(entry.type == plusType ? number : ~(number / 2));
    }
    return std::nullopt;
}

std::optional<std::string> WireRecord::TextAt(int key) const { return BytesAt(key, Utf8); }

std::optional<std::string> WireRecord::BinaryAt(int key) const { return BytesAt(key, Blob); }

std::optional<std::string> WireRecord::BytesAt(int key, int type) const {
    for (const Entry& entry : entries) {
        if (entry.key != key || entry.type != type) continue;
        std::string_view payload = entry.payload;
        TakeVarint(payload);
        return std::string(payload);
    }
    return std::nullopt;
}

std::vector<int> WireRecord::Keys() const {
    std::vector<int> keys;
    for (const Entry& entry : entries) keys.push_back(entry.key);
    return keys;
}

std::string WireRecord::Encoded() const {
    std::string bytes;
    for (const Entry& entry : entries)
        bytes += static_cast<char>(entry.type) + Varint(static_cast<std::uint32_t>(entry.key)) + entry.payload;
    return bytes;
}

}  // namespace game

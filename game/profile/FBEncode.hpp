#pragma once

#include <cstddef>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>

#include "game/profile/FBType.hpp"

namespace game {

class FBEncodeable;

/// Writes a tagged record: the form of every server message and of the cloud profile. `FBDecode` reads it.
/// Entries stand in the order of the calls; keys are neither sorted nor checked.
class FBEncode {
public:
    static constexpr std::size_t BUFFER_SIZE = 1024;

    explicit FBEncode(std::size_t capacity = BUFFER_SIZE) : buffer(capacity) {}

    void addBoolean(int key, bool value);
    void addInt(int key, int value);
    /// `getInt` does not read it, however small the value.
    void addLong(int key, std::int64_t value);
    /// Seconds since 1970; none before that can be written.
    void addUnixTime(int key, std::int64_t seconds);
    void addFloat(int key, float value);
    void addDouble(int key, double value);
    void addString(int key, std::string_view text);
    void addBinary(int key, ByteView bytes);

    void addArrayShort(int key, std::span<const std::int16_t> values);
    void addArrayInt(int key, std::span<const int> values);
    void addArrayLong(int key, std::span<const std::int64_t> values);
    void addArrayFloat(int key, std::span<const float> values);
    void addArrayDouble(int key, std::span<const double> values);
    void addArrayString(int key, std::span<const std::string> values);
    void addArrayBinary(int key, std::span<const Bytes> values);

    /// A byte string that holds a record: whatever `addEntries()` adds to this same writer. It needs no second buffer.
    template <class Function>
    void addRecord(int key, const Function& addEntries) {
        const std::size_t start = BeginRecord(key);
        addEntries();
        EndRecord(start);
    }

    /// Entries that were written before, as they are.
    void addEntries(ByteView entries);

    /// Records nested as objects, between marks.
    void addFBEncode(int key, const FBEncode& object);
    void addFBEncodeable(int key, const FBEncodeable& object);
    void addArrayFBEncode(int key, std::span<const FBEncode> objects);
    void addArrayFBEncodeable(int key, std::span<const FBEncodeable* const> objects);

    /// What was written so far, valid until the next entry; and a copy of it.
    ByteView bytes() const { return {buffer.data(), size}; }
    Bytes toByteArray() const { return {buffer.data(), buffer.data() + size}; }

private:
    /// Makes room for `count` more bytes, and gives the place of the first.
    std::uint8_t* Room(std::size_t count);
    void WriteHead(FBType type, int key);
    void WriteHead(FBType type, int key, std::uint64_t number);
    void WriteVarint(std::uint64_t number);
    void WriteBytes(const void* bytes, std::size_t count);
    void WriteEndMark();
    std::size_t BeginRecord(int key);
    void EndRecord(std::size_t start);

    Bytes buffer;
    std::size_t size = 0;  ///< how much of the buffer is written
};

}  // namespace game

/*
 * Indexes a tagged record in one pass, then answers the getters from that index. For each entry
 * the pass reads the type byte, the key and a number, steps over the content while checking it,
 * and stores where it all lies. The getters look up the key, compare the type and only then turn
 * the content into a value. A fault in the input is kept in the reader of the bytes and ends the
 * pass, which is why the steps in between need no tests. Decoding adds to the entries already
 * held, so a reader that is used again must be cleared first.
 */
#include "game/profile/FBDecode.hpp"

#include <algorithm>
#include <bit>
#include <cstring>
#include <utility>

#include "engine/core/Numbers.hpp"
#include "engine/core/Text.hpp"
#include "game/Game.hpp"
#include "game/profile/FBEncodeable.hpp"
#include "game/profile/FBParts.hpp"

namespace game {
namespace {

using enum FBType;

// Up to 12 entries are searched one by one; the 13th brings in the buckets.
constexpr std::size_t MostEntriesToSearch = 12;
constexpr std::size_t UsualEntryCount = 1024;
// Ends a bucket's chain. Chains hold indexes and not pointers, because the entries move when their
// vector grows.
constexpr int NoEntry = -1;

// Copies each run of ASCII in one go and passes only the other characters through the decoder, one
// at a time, which also replaces invalid bytes.
std::string readStringUTF8(ByteView bytes) {
    const auto isPlain = [](char byte) { return static_cast<std::uint8_t>(byte) < 0x80; };
    std::string_view rest(reinterpret_cast<const char*>(bytes.data()), bytes.size());
    std::string text;
    while (true) {
        const auto plainCount =
            static_cast<std::size_t>(std::find_if_not(rest.begin(), rest.end(), isPlain) - rest.begin());
        text += rest.substr(0, plainCount);
        rest.remove_prefix(plainCount);
        if (rest.empty()) return text;
        AppendCharacter(text, TakeCharacter(rest));
    }
}

template <class T>
T RealFrom(ByteView bytes) {
    T real;
    // The content can start at any address, so the value is copied and not read through a cast
    // pointer.
    std::memcpy(&real, bytes.data(), sizeof real);
    return real;
}

}  // namespace

/// What is left to read. After a fault nothing is left and every read gives 0, so one test per entry is enough.
struct FBDecode::Input {
    explicit Input(ByteView bytes) : place(bytes.data()), end(bytes.data() + bytes.size()) {}

    std::int64_t Left() const { return end - place; }

    unsigned Fail(const char* reason) {
        // The first reason is kept, since later reads fail merely because nothing is left.
        if (!fault) fault = reason;
        place = end;
        return 0;
    }

    template <class Unsigned>
    Unsigned Varint() {
        Unsigned number = 0;
        // On a local, since any byte that is read might be part of `place`, which would be stored at every step.
        const std::uint8_t* next = place;
#pragma GCC unroll 10
        // Seven bits a byte, lowest first, and a set top bit means that more follow: AC 02 gives
        // 0x2C + (2 << 7) = 300. That allows 5 bytes for 32 bits and 10 for 64.
        for (unsigned shift = 0; shift < 8 * sizeof number; shift += 7) {
            if (next == end) return Fail("it ends inside an entry");
            const std::uint8_t byte = *next++;
            number |= static_cast<Unsigned>(byte & 0x7F) << shift;
            if (byte >= 0x80) continue;
            place = next;
            return number;
        }
        return Fail(sizeof number == 4 ? "Malformed VarInt" : "Malformed VarLong");
    }

    int Int() { return static_cast<int>(Varint<std::uint32_t>()); }
    int SignedInt() { return decodeZigZag32(Varint<std::uint32_t>()); }
    std::int64_t SignedLong() { return decodeZigZag64(Varint<std::uint64_t>()); }
    /// A negative count means none.
    int Count() { return std::max(Int(), 0); }

    ByteView Take(std::int64_t count) {
        // Tested before the pointer moves, as the count comes from the input and may be negative
        // or huge.
        if (count < 0 || count > Left()) {
            Fail("it ends inside an entry");
            return {};
        }
        place += count;
        return {place - count, place};
    }

    ByteView TakeAtMost(std::int64_t count) {
        // A short byte string is noted but is no fault. It uses up the input, so the pass ends
        // after it.
        if (count > Left()) isCutShort = true;
        return Take(std::min(count, Left()));
    }

    /// Passes the elements of an array, of which each has at least one byte.
    void Repeat(std::int64_t count, const auto& skipElement) {
        // Refuses an impossible count before any looping. It also limits the vector that
        // `ReadArray` later allocates from the stored count.
        if (count > Left()) Fail("a count is larger than the rest");
        for (; count > 0 && !fault; --count) skipElement();
    }

    /// What follows an entry's key: a whole value, or the size of the content.
    std::int64_t NumberOf(FBType type) {
        // Nearly all entries are of these two types, and a test is cheaper than the switch's jump.
        if (type == FBTYPE_UINT32) return Int();
        if (type == FBTYPE_BINARY) return Count();
        switch (type) {
        case FBTYPE_BOOLEAN_TRUE:
        case FBTYPE_BOOLEAN_FALSE: return 0;
        // Not `Count`: a negative length has to reach `Take`, which fails the record, whereas for
        // byte strings and arrays it means empty.
        case FBTYPE_STRING_UTF8: return Int();
        case FBTYPE_SINT32: return SignedInt();
        case FBTYPE_UINT64: return static_cast<std::int64_t>(Varint<std::uint64_t>());
        case FBTYPE_SINT64: return SignedLong();
        // Nothing is read for these two; the type alone sets the size that `SkipContent` then
        // takes.
        case FBTYPE_FLOAT: return sizeof(float);
        case FBTYPE_DOUBLE: return sizeof(double);
        case FBTYPE_OBJECT_START: return 1;
        default: return Count();
        }
    }

    const std::uint8_t* place;
    const std::uint8_t* end;
    const char* fault = nullptr;
    bool isCutShort = false;
};

inline const FBDecode::Entry* FBDecode::Find(int key) const {
    if (buckets.empty()) {
        for (const Entry& entry : entries)
            if (entry.key == key) return &entry;
        return nullptr;
    }
    // The newest entry of a bucket comes first, and the chain runs on through `nextInBucket`.
    for (int index = buckets[BucketOf(key)]; index != NoEntry;) {
        const Entry& entry = entries[static_cast<std::size_t>(index)];
        if (entry.key == key) return &entry;
        index = entry.nextInBucket;
    }
    return nullptr;
}

const FBDecode::Entry* FBDecode::Find(int key, FBType type) const {
    const Entry* entry = Find(key);
    return entry && entry->type == type ? entry : nullptr;
}

std::size_t FBDecode::BucketOf(int key) const {
    // Keeps the top bits of the product, as many as the power-of-two bucket count needs: 64
    // buckets shift by 58 and leave 0 to 63. There must be buckets already.
    return static_cast<std::uint32_t>(key) * hashFactor >> (64 - std::countr_zero(buckets.size()));
}

void FBDecode::Link(int index) {
    Entry& entry = entries[static_cast<std::size_t>(index)];
    entry.nextInBucket = std::exchange(buckets[BucketOf(entry.key)], index);
}

void FBDecode::LinkNewest() {
    const int count = static_cast<int>(entries.size());
    int firstUnlinked = count - 1;
    // The 13th entry makes 4 * 16 = 64 buckets, and the 65th makes 4 * 128 = 512. New buckets are
    // empty and use another factor, so all entries are linked again from the first; otherwise only
    // the newest one is.
    if (entries.size() > buckets.size()) {
        buckets.assign(4 * std::bit_ceil(entries.size()), NoEntry);
        // An address is unknown to the sender, who could otherwise choose keys that all share one bucket.
        hashFactor = 0x9E3779B97F4A7C15u + (reinterpret_cast<std::uintptr_t>(buckets.data()) << 4);
        firstUnlinked = 0;
    }
    for (int index = firstUnlinked; index < count; ++index) Link(index);
}

// A replaced entry keeps its slot, so its key and its place in the bucket stay right and only the
// rest is overwritten.
inline FBDecode::Entry* FBDecode::PlaceFor(int key, FBType type) {
    // The keys of small records mostly rise, and then need no search.
    if (const Entry* earlier = key > highestKey ? nullptr : Find(key))
        return type == FBTYPE_UINT32 || type == FBTYPE_BINARY ? const_cast<Entry*>(earlier) : nullptr;
    Entry& entry = entries.emplace_back();
    entry.key = key;
    highestKey = std::max(highestKey, key);
    if (entries.size() > MostEntriesToSearch) LinkNewest();
    return &entry;
}

bool FBDecode::decode(ByteView data) {
    // The many small records of a profile all ask for one small block, which the allocator has at hand.
    const std::size_t room = data.size() > UsualEntryCount ? UsualEntryCount : MostEntriesToSearch;
    if (entries.capacity() < room) entries.reserve(room);
    Input input(data);
    ReadEntries(input, 0);
    // Added to the flag and not assigned, so that a cut in an earlier `decode` stays known until
    // `Clear`.
    isCutShort |= input.isCutShort;
    if (input.fault) Log::Debug("a tagged record does not decode: {}", input.fault);
    return !input.fault;
}

void FBDecode::Clear() {
    entries.clear();
    // Old buckets would point at entries that are gone. While there are none, `Find` searches the
    // entries directly.
    buckets.clear();
    highestKey = -1;
    isCutShort = false;
}

void FBDecode::ReadEntries(Input& input, int depth) {
    while (input.Left() > 0) {
        const std::uint8_t* start = input.place++;
        const auto type = static_cast<FBType>(*start);
        // Also ends the outermost record; whatever follows the mark there is not read.
        if (type == FBTYPE_OBJECT_END) return;
        // No return is needed: the reads below give 0 and the fault test leaves before anything is
        // stored.
        if (type > FBTYPE_ARRAY_OBJECT) input.Fail("an unknown type");

        const int key = input.Int();
        const std::int64_t number = input.NumberOf(type);
        // Taken before the content is passed. It is at most 1 + 5 + 10 = 16: the type byte, a
        // 32-bit key and a 64-bit number.
        const auto headSize = static_cast<std::uint8_t>(input.place - start);
        if (type == FBTYPE_BINARY)
            input.TakeAtMost(number);
        else if (type >= FBTYPE_FLOAT)
            SkipContent(input, type, number, depth);
        if (input.fault) return;

        // `nextInBucket` is written back as it was, because `PlaceFor` may have linked the entry
        // already and losing the link would cut off the rest of its bucket.
        if (Entry* entry = PlaceFor(key, type))
            *entry = {start, input.place, number, key, entry->nextInBucket, type, headSize};
        else
            input.Fail("a key comes twice");
    }
}

// Checks the content as it goes, so that the getters can read it without tests.
void FBDecode::SkipContent(Input& input, FBType type, std::int64_t count, int depth) {
    switch (type) {
    case FBTYPE_FLOAT:
    case FBTYPE_DOUBLE:
    case FBTYPE_STRING_UTF8: input.Take(count); break;
    // The count is 64 bits wide but came from a 32-bit number, so the product cannot overflow.
    case FBTYPE_ARRAY_FLOAT: input.Take(count * 4); break;
    case FBTYPE_ARRAY_DOUBLE: input.Take(count * 8); break;
    case FBTYPE_OBJECT_START: SkipObject(input, depth); break;
    case FBTYPE_ARRAY_SHORT:
    // Only the length of each element matters here; the getters undo the zigzag.
    case FBTYPE_ARRAY_INT: input.Repeat(count, [&] { input.Int(); }); break;
    case FBTYPE_ARRAY_LONG: input.Repeat(count, [&] { input.SignedLong(); }); break;
    case FBTYPE_ARRAY_STRING_UTF8: input.Repeat(count, [&] { input.Take(input.Int()); }); break;
    case FBTYPE_ARRAY_BINARY: input.Repeat(count, [&] { input.TakeAtMost(input.Count()); }); break;
    default: input.Repeat(count, [&] { SkipObject(input, depth); });
    }
}

void FBDecode::SkipObject(Input& input, int depth) {
    // Limits the recursion, since the input chooses the depth: 64 objects inside one another pass
    // and the 65th fails. The call below then finds nothing left to read.
    if (depth >= DeepestNesting) input.Fail("objects are nested too deeply");
    // A throwaway reader indexes the object, so a key that comes twice inside it fails the whole
    // record too.
    FBDecode().ReadEntries(input, depth + 1);
}

bool FBDecode::containsKey(int key) const { return Find(key) != nullptr; }

bool FBDecode::getBoolean(int key, bool defaultValue) const {
    const Entry* entry = Find(key);
    // Relies on the two boolean types being the lowest in the enum.
    return entry && entry->type <= FBTYPE_BOOLEAN_FALSE ? entry->type == FBTYPE_BOOLEAN_TRUE : defaultValue;
}

int FBDecode::getInt(int key, int defaultValue) const {
    const Entry* entry = Find(key);
    const bool isInt = entry && (entry->type == FBTYPE_UINT32 || entry->type == FBTYPE_SINT32);
    return isInt ? static_cast<int>(entry->number) : defaultValue;
}

std::int64_t FBDecode::getLong(int key) const {
    const Entry* entry = Find(key);
    if (!entry) return -1;
    if (entry->type == FBTYPE_DOUBLE) return Whole<std::int64_t>(getDouble(key));
    return entry->type >= FBTYPE_UINT32 && entry->type <= FBTYPE_SINT64 ? entry->number : -1;
}

std::int64_t FBDecode::getUnixTime(int key) const {
    if (Find(key, FBTYPE_DOUBLE)) {
        const double seconds = getDouble(key);
        // A 0 stays 0 and is not shifted, matching `addUnixTime`, which writes 0 for every time
        // that is not positive.
        return seconds == 0 ? 0 : Whole<std::int64_t>(seconds + FBTYPE_SHIFT_TIME);
    }
    // The type is tested first, so that the -1 of `getLong` for a missing key is not shifted into
    // a time.
    if (!Find(key, FBTYPE_UINT64) && !Find(key, FBTYPE_SINT64)) return -1;
    const std::int64_t seconds = getLong(key);
    return seconds == 0 ? 0 : Add(seconds, FBTYPE_SHIFT_TIME);
}

double FBDecode::getDouble(int key) const {
    const Entry* entry = Find(key, FBTYPE_DOUBLE);
    return entry ? RealFrom<double>(entry->Content()) : -1;
}

float FBDecode::getFloat(int key, float defaultValue) const {
    const Entry* entry = Find(key, FBTYPE_FLOAT);
    return entry ? RealFrom<float>(entry->Content()) : defaultValue;
}

std::string FBDecode::getString(int key, std::string_view defaultValue) const {
    const Entry* entry = Find(key, FBTYPE_STRING_UTF8);
    return entry ? readStringUTF8(entry->Content()) : std::string(defaultValue);
}

std::optional<std::string> FBDecode::getString(int key) const {
    const Entry* entry = Find(key, FBTYPE_STRING_UTF8);
    return entry ? std::optional(readStringUTF8(entry->Content())) : std::nullopt;
}

ByteView FBDecode::getBinary(int key) const {
    const Entry* entry = Find(key, FBTYPE_BINARY);
    return entry ? entry->Content() : ByteView();
}

template <class T, class Read>
std::vector<T> FBDecode::ReadArray(int key, FBType type, const Read& readElement) const {
    const Entry* entry = Find(key, type);
    if (!entry) return {};
    Input input(entry->Content());
    // The count was checked against the content while indexing, so it can be trusted for the
    // allocation, and the reads below stay inside the content.
    std::vector<T> elements(static_cast<std::size_t>(entry->number));
    for (T& element : elements) element = readElement(input);
    return elements;
}

std::vector<std::int16_t> FBDecode::getArrayShort(int key) const {
    return ReadArray<std::int16_t>(key, FBTYPE_ARRAY_SHORT,
                                   [](Input& in) { return Wrap<std::int16_t>(in.SignedInt()); });
}

std::vector<int> FBDecode::getArrayInt(int key) const {
    return ReadArray<int>(key, FBTYPE_ARRAY_INT, [](Input& in) { return in.SignedInt(); });
}

std::vector<std::int64_t> FBDecode::getArrayLong(int key) const {
    auto longs = ReadArray<std::int64_t>(key, FBTYPE_ARRAY_LONG, [](Input& in) { return in.SignedLong(); });
    // A key has one entry of one type, so at most one of the two reads finds anything.
    for (const double real : getArrayDouble(key)) longs.push_back(Whole<std::int64_t>(real));
    return longs;
}

std::vector<float> FBDecode::getArrayFloat(int key) const {
    return ReadArray<float>(key, FBTYPE_ARRAY_FLOAT, [](Input& in) { return RealFrom<float>(in.Take(4)); });
}

std::vector<double> FBDecode::getArrayDouble(int key) const {
    return ReadArray<double>(key, FBTYPE_ARRAY_DOUBLE, [](Input& in) { return RealFrom<double>(in.Take(8)); });
}

std::vector<std::string> FBDecode::getArrayString(int key) const {
    return ReadArray<std::string>(key, FBTYPE_ARRAY_STRING_UTF8,
                                  [](Input& in) { return readStringUTF8(in.Take(in.Int())); });
}

std::vector<ByteView> FBDecode::getArrayBinary(int key) const {
    return ReadArray<ByteView>(key, FBTYPE_ARRAY_BINARY, [](Input& in) { return in.TakeAtMost(in.Count()); });
}

std::optional<FBDecode> FBDecode::getFBDecode(int key) const {
    const Entry* entry = Find(key, FBTYPE_OBJECT_START);
    if (!entry) return std::nullopt;
    // The object is indexed anew at each call, so keep the result when reading several keys. It
    // points into the same bytes as this reader and needs them as long.
    FBDecode object;
    object.decode(entry->Content());
    return object;
}

std::vector<FBDecode> FBDecode::getArrayFBDecode(int key) const {
    return ReadArray<FBDecode>(key, FBTYPE_ARRAY_OBJECT, [](Input& in) {
        FBDecode object;
        // Not `decode`, which would start a new input: the shared one stops after this object's
        // end mark, where the next object begins.
        object.ReadEntries(in, 0);
        return object;
    });
}

bool FBDecode::getFBEncodeable(int key, FBEncodeable& returnObj) const {
    const std::optional<FBDecode> object = getFBDecode(key);
    // Without such an entry `returnObj` is left untouched.
    if (object) returnObj.decodeFrom(*object);
    return object.has_value();
}

std::vector<int> FBDecode::keysBetween(int first, int last) const {
    std::vector<int> keys;
    for (const Entry& entry : entries)
        if (entry.key >= first && entry.key <= last) keys.push_back(entry.key);
    std::ranges::sort(keys);
    return keys;
}

Bytes FBDecode::entriesBetween(int first, int last) const {
    Bytes bytes;
    // Goes in the order of the index, not by key, and copies each entry with its head. Of a key
    // that came twice only the winner is copied.
    for (const Entry& entry : entries)
        if (entry.key >= first && entry.key <= last) bytes.insert(bytes.end(), entry.start, entry.end);
    return bytes;
}

}  // namespace game

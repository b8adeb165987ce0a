#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/profile/FBType.hpp"

namespace game {

class FBEncodeable;

/// Reads a tagged record, which may come from anybody. It only indexes the caller's bytes: they must outlive it.
///
/// No getter fails. A key that is absent or holds another kind gives the default; for byte strings and arrays that is
/// the empty one.
class FBDecode {
public:
    /// Objects that are nested deeper fail the record.
    static constexpr int DeepestNesting = 64;

    /// Adds the entries of `data` and answers whether it ended cleanly; the entries before a fault stay readable.
    /// A key that comes twice is a fault, unless the later entry is a byte string or an int from 0 up: it then wins.
    bool decode(ByteView data);
    bool decode(Bytes&&) = delete;

    /// The input ended inside a byte string. `decode` takes what there is of it: whoever needs it whole asks here.
    bool wasCutShort() const { return isCutShort; }

    /// Forgets all entries and keeps their memory, so that one reader can serve many records.
    void Clear();

    bool containsKey(int key) const;

    bool getBoolean(int key, bool defaultValue) const;
    /// Does not take a 64-bit entry.
    int getInt(int key, int defaultValue) const;
    /// Also takes an int, and a double, which it cuts toward zero. The default is -1, as for the next two.
    std::int64_t getLong(int key) const;
    std::int64_t getUnixTime(int key) const;
    double getDouble(int key) const;
    float getFloat(int key, float defaultValue) const;

    /// Bytes that are not valid UTF-8 read as U+FFFD.
    std::string getString(int key, std::string_view defaultValue) const;
    std::optional<std::string> getString(int key) const;

    /// Points into the decoded bytes.
    ByteView getBinary(int key) const;

    std::vector<std::int16_t> getArrayShort(int key) const;
    std::vector<int> getArrayInt(int key) const;
    /// Also takes doubles, each cut toward zero.
    std::vector<std::int64_t> getArrayLong(int key) const;
    std::vector<float> getArrayFloat(int key) const;
    std::vector<double> getArrayDouble(int key) const;
    std::vector<std::string> getArrayString(int key) const;
    std::vector<ByteView> getArrayBinary(int key) const;

    /// Records nested as objects. `getFBEncodeable` answers whether there was one to fill `returnObj` from.
    std::optional<FBDecode> getFBDecode(int key) const;
    std::vector<FBDecode> getArrayFBDecode(int key) const;
    bool getFBEncodeable(int key, FBEncodeable& returnObj) const;

    /// The keys in `first..last` that it holds, rising.
    std::vector<int> keysBetween(int first, int last) const;
    /// The entries whose keys lie in `first..last` as they were written, for `FBEncode::addEntries`.
    Bytes entriesBetween(int first, int last) const;

private:
    struct Input;

    struct Entry {
        const std::uint8_t* start;  ///< its type byte
        const std::uint8_t* end;
        std::int64_t number;  ///< a whole value, or how many bytes or elements there are
        int key;
        int nextInBucket;
        FBType type;
        std::uint8_t headSize;  ///< the bytes before its content

        ByteView Content() const { return {start + headSize, end}; }
    };

    void ReadEntries(Input& input, int depth);
    static void SkipContent(Input& input, FBType type, std::int64_t count, int depth);
    static void SkipObject(Input& input, int depth);
    /// The entry to fill for `key`; none when the key is taken and an entry of this type may not replace it.
    Entry* PlaceFor(int key, FBType type);
    void LinkNewest();
    void Link(int index);
    std::size_t BucketOf(int key) const;
    const Entry* Find(int key) const;
    const Entry* Find(int key, FBType type) const;

    template <class T, class Read>
    std::vector<T> ReadArray(int key, FBType type, const Read& readElement) const;

    std::vector<Entry> entries;
    std::vector<int> buckets;  ///< each one's first entry; empty while there are so few that a search is faster
    std::uint64_t hashFactor = 0;
    int highestKey = -1;  ///< no entry has a higher one
    bool isCutShort = false;
};

}  // namespace game

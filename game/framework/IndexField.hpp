#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/core/Type.hpp"
#include "game/Game.hpp"

namespace game {

/// What an index is asked for: a whole number of any width, an enumerator or a text.
struct IndexKey {
    IndexKey(std::string_view key) : text(key), isText(true) {}
    IndexKey(const std::string& key) : IndexKey(std::string_view(key)) {}
    IndexKey(const char* key) : IndexKey(std::string_view(key)) {}

    template <class Whole, class = std::enable_if_t<std::is_integral_v<Whole> || std::is_enum_v<Whole>>>
    IndexKey(Whole key) : number(static_cast<std::int64_t>(key)) {}

    std::string_view text;
    std::int64_t number = 0;
    bool isText = false;
};

/// Finds the records of a table by the value of one field. Records with the same value keep their order.
class IndexField {
public:
    /// One record with the key that was asked for.
    struct Match {
        void* record = nullptr;
        const Match* next = nullptr;  ///< the next one with the same key
    };

    /// Indexes the field of `type` that stands `offset` bytes into each record. Throws unless it can be a key.
    IndexField(std::string_view fieldName, const Type& type, std::size_t offset, const std::vector<void*>& records);
    IndexField(IndexField&&) = default;
    IndexField& operator=(IndexField&&) = default;

    std::string_view Name() const { return name; }
    bool HasTextKeys() const { return hasTextKeys; }

    /// The first record with this key, or null.
    const Match* Find(const IndexKey& key) const;

private:
    struct Bucket {
        std::uint64_t code = 0;  ///< the number, or the hash of the text
        const Match* first = nullptr;
    };

    std::size_t BucketOf(const IndexKey& key, std::uint64_t code) const;

    std::string name;
    std::size_t fieldOffset;
    bool hasTextKeys;
    std::vector<Match> matches;
    std::vector<Bucket> buckets;  ///< open addressing: a power of two, at most half of them in use
};

}  // namespace game

#include "game/framework/IndexField.hpp"

#include <bit>

#include "engine/core/Error.hpp"

namespace game {
namespace {

const std::string& TextAt(const void* record, std::size_t offset) {
    return *static_cast<const std::string*>(static_cast<const void*>(static_cast<const char*>(record) + offset));
}

template <class Signed>
IndexKey NumberAt(const void* field, bool isSigned) {
    if (isSigned) return *static_cast<const Signed*>(field);
    return *static_cast<const std::make_unsigned_t<Signed>*>(field);
}

IndexKey KeyOf(const void* record, std::size_t offset, const Type& type) {
    if (type.kind == Type::Kind::Text) return TextAt(record, offset);
    const void* field = static_cast<const char*>(record) + offset;
    switch (type.size) {
    case 1: return NumberAt<std::int8_t>(field, type.isSigned);
    case 2: return NumberAt<std::int16_t>(field, type.isSigned);
    case 4: return NumberAt<std::int32_t>(field, type.isSigned);
    default: return NumberAt<std::int64_t>(field, type.isSigned);
    }
}

std::uint64_t CodeOf(const IndexKey& key) {
    return key.isText ? std::hash<std::string_view>()(key.text) : static_cast<std::uint64_t>(key.number);
}

}  // namespace

IndexField::IndexField(std::string_view fieldName, const Type& type, std::size_t offset,
                       const std::vector<void*>& records)
    : name(fieldName),
      fieldOffset(offset),
      hasTextKeys(type.kind == Type::Kind::Text),
      matches(records.size()),
      buckets(std::bit_ceil(2 * records.size() + 1)) {
    if (!hasTextKeys && type.kind != Type::Kind::Whole && type.kind != Type::Kind::Enum)
        Fail("Field [{}] is neither a whole number nor a text", name);

    // From the last record to the first, so that each goes in front of those that follow it in the table.
    for (std::size_t place = records.size(); place-- > 0;) {
        const IndexKey key = KeyOf(records[place], offset, type);
        const std::uint64_t code = CodeOf(key);
        Bucket& bucket = buckets[BucketOf(key, code)];
        matches[place] = {records[place], bucket.first};
        bucket = {code, &matches[place]};
    }
}

const IndexField::Match* IndexField::Find(const IndexKey& key) const {
    return buckets[BucketOf(key, CodeOf(key))].first;
}

std::size_t IndexField::BucketOf(const IndexKey& key, std::uint64_t code) const {
    const std::size_t mask = buckets.size() - 1;
    // The product spreads ids like 1000, 2000, 3000 over the buckets.
    for (std::size_t place = (code * 0x9E3779B97F4A7C15u >> 32) & mask;; place = (place + 1) & mask) {
        const Bucket& bucket = buckets[place];
        if (!bucket.first) return place;
        if (bucket.code == code && (!key.isText || TextAt(bucket.first->record, fieldOffset) == key.text)) return place;
    }
}

}  // namespace game

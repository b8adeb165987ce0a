#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace game {

/// The tagged record as the test server writes and reads it. It shares no code with the game's writer and reader, so
/// that a fault in those cannot cancel itself out: `WireRecord().Int(0, 1).Text(3, "hello").Encoded()`.
class WireRecord {
public:
    /// None for bytes that are no whole record, or that hold objects.
    static std::optional<WireRecord> Parse(std::string_view bytes);

    WireRecord& Int(int key, int value);
    WireRecord& Bool(int key, bool value);
    WireRecord& Long(int key, std::int64_t value);
    WireRecord& Text(int key, std::string_view text);
    WireRecord& Binary(int key, std::string_view bytes);
    WireRecord& Nested(int key, const WireRecord& record) { return Binary(key, record.Encoded()); }

    /// Each is none when the key is missing or holds another kind.
    std::optional<int> IntAt(int key) const;
    std::optional<std::int64_t> LongAt(int key) const;
    std::optional<std::string> TextAt(int key) const;
    std::optional<std::string> BinaryAt(int key) const;

    /// In the order of the entries.
    std::vector<int> Keys() const;
    std::string Encoded() const;

private:
    struct Entry {
        int type;
        int key;
        std::string payload;  ///< as on the wire
    };

    std::optional<std::int64_t> NumberAt(int key, int plusType) const;
    std::optional<std::string> BytesAt(int key, int type) const;

    std::vector<Entry> entries;
};

}  // namespace game

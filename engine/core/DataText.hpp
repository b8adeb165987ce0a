#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/core/Value.hpp"

// JSON and XML as values. Any text from outside is safe to parse: its size and depth are capped.

namespace engine {

inline constexpr std::size_t LargestDataText = std::size_t{16} << 20;
inline constexpr int DeepestDataText = 128;

/// Where and why a text does not parse.
struct ParseError {
    int line = 0;    ///< from 1
    int column = 0;  ///< from 1, in characters
    std::string reason;

    /// "line 3, column 7: reason".
    std::string Text() const;
};

/// Members keep their order; of two with one name the later value holds. Whole numbers are `std::int64_t`, other
/// numbers `double`. A text that does not parse gives no value, and fills `error` if there is one.
std::optional<Value> ParseJson(std::string_view text, ParseError* error = nullptr);

/// The same for files that people write: `//` and `/* */` comments are passed over, and two members of one
/// name are an error.
std::optional<Value> ParseJsonWithComments(std::string_view text, ParseError* error = nullptr);

/// The content of the root element. An element with children is a map, one without is its text; children of one name
/// are a list when there are several. Attributes are not read. Fails as `ParseJson` does.
std::optional<Value> ParseXml(std::string_view text, ParseError* error = nullptr);

/// On one line, without blanks. Enumerators are written as numbers, vectors and colours as lists; what JSON cannot
/// hold (references, records, numbers that are not finite) is null.
std::string WriteJson(const Value& value);

}  // namespace engine

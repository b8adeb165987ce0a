#pragma once

#include <array>
#include <concepts>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

// Texts are UTF-8. Nothing here knows the device's language.

namespace engine {

/// Up to 7 digits (of a double, 15), a point and never an exponent: "55.5", "5", "0.3".
std::string ToText(float real);
std::string ToText(double real);

/// Digits; of a bool, "True" or "False".
template <std::integral T>
std::string ToText(T number) {
    if constexpr (std::same_as<T, bool>)
        return number ? "True" : "False";
    else
        return std::to_string(number);
}

inline std::string ToText(std::string_view text) { return std::string(text); }

/// "1,234,567".
std::string Grouped(std::int64_t number);

/// Takes blanks around and a sign, nothing else: "2.5" is none, and so is a number that does not fit `T`.
template <std::integral T = int>
std::optional<T> ParseWhole(std::string_view text);
template <>
std::optional<std::int64_t> ParseWhole<std::int64_t>(std::string_view text);

/// A float or double with a point or an exponent, and blanks around. What is not finite is none.
template <std::floating_point T = float>
std::optional<T> ParseReal(std::string_view text);

/// "True" or "False" in any letter case, with blanks around.
std::optional<bool> ParseBool(std::string_view text);

/// `Fill` with values that are texts already.
std::string FillFrom(std::string_view pattern, std::span<const std::string> values);

/// `Fill("{0} of {1}", 3, 5)`. A placeholder without a value stays as it is; values are not searched again.
/// Safe for patterns from outside.
template <class... Args>
std::string Fill(std::string_view pattern, const Args&... values) {
    return FillFrom(pattern, std::array<std::string, sizeof...(Args)>{ToText(values)...});
}

/// What a byte that is not valid UTF-8 reads as.
inline constexpr char32_t BrokenCharacter = 0xFFFD;

/// Takes the first character off the text, or gives 0 for an empty one: `while (!rest.empty()) TakeCharacter(rest)`.
char32_t TakeCharacter(std::string_view& text);
void AppendCharacter(std::string& text, char32_t character);

/// Characters, not bytes.
int Count(std::string_view text);

/// The first `count` characters, or all of a shorter text.
std::string First(std::string_view text, int count);

std::string Lower(std::string_view text);

/// Follows the language given to `UseTurkishUpper`.
std::string Upper(std::string_view text);

/// Whether `Upper` keeps the dot of the i. The game sets it with its language.
void UseTurkishUpper(bool isTurkish);

/// The part of `text` without blanks, tabs and line ends around it. It points into `text`.
std::string_view Trimmed(std::string_view text);

/// `Trimmed` as a text of its own.
std::string Trim(std::string_view text);

/// Keeps empty fields: "a,,b" has three, "" has one.
std::vector<std::string> Split(std::string_view text, char separator);
std::vector<std::string> Split(std::string_view text, std::string_view separator);

/// Drops empty fields: "a,,b" has two, "" has none.
std::vector<std::string> SplitNonEmpty(std::string_view text, char separator);

std::string Join(const std::vector<std::string>& fields, std::string_view separator);

/// Replaces every `part`, from the left. An empty part is found nowhere.
std::string Replace(std::string_view text, std::string_view part, std::string_view replacement);

inline bool Contains(std::string_view text, std::string_view part) { return text.find(part) != text.npos; }

/// Makes a text fit into one field of an address: all but letters, digits and -._~ is escaped; a blank is %20.
std::string EscapeUrl(std::string_view text);

/// Lets a hash map with text keys be searched by `string_view`:
/// `std::unordered_map<std::string, T, TextHash, std::equal_to<>>`.
struct TextHash {
    using is_transparent = void;
    std::size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
};

template <std::integral T>
std::optional<T> ParseWhole(std::string_view text) {
    const std::optional<std::int64_t> number = ParseWhole<std::int64_t>(text);
    if (!number || !std::in_range<T>(*number)) return std::nullopt;
    return static_cast<T>(*number);
}

}  // namespace engine

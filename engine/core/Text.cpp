/*
 * Converts between numbers and texts, and searches, splits and changes texts. Parsers trim the
 * blanks and then accept a text only if all that is left is one number or word. Work on whole
 * characters goes through TakeCharacter, which takes at least one byte from a text that is not
 * empty, so loops over it end even on broken UTF-8. The only shared state is the Turkish flag,
 * which Upper reads at each call.
 */
#include "engine/core/Text.hpp"

#include <algorithm>
#include <charconv>
#include <cmath>

#include <fmt/core.h>
#include <utf8proc.h>

#include "engine/core/Static.hpp"

namespace engine {
namespace {

constexpr std::string_view Blanks = " \t\r\n\v\f";
constexpr char32_t DottedCapitalI = 0x130;
constexpr char32_t SharpS = 0xDF;

// False until UseTurkishUpper sets it, and false again after Statics::Clear.
Static<bool> turkishUpper;

bool IsDigit(char letter) { return letter >= '0' && letter <= '9'; }

// With 7 digits, 1234.5 becomes "1.234500e+03", so the digits are "12345" with 4 before the point:
// "1234.5". For 1200 the digits "12" are filled up with zeros to 4 places, and 0.05 has -1 whole
// digits, which puts one zero after "0.".
std::string WithDigits(double real, int mostDigits) {
    if (std::isnan(real)) return "NaN";
    if (std::isinf(real)) return real > 0 ? "Infinity" : "-Infinity";
    // Zero has no digit left once trailing zeros are cut, so it is answered here; negative zero
    // loses its sign.
    if (real == 0) return "0";

    // The scientific form does the rounding; its digits are then placed round the point.
    const std::string scientific = fmt::format("{:.{}e}", std::abs(real), mostDigits - 1);
    const std::size_t exponentAt = scientific.find('e');
    // The exponent is read after rounding, so 9999999.6 at 7 digits counts as 8 whole digits and
    // gives "10000000".
    const int wholeDigits = std::stoi(scientific.substr(exponentAt + 1)) + 1;
    std::string text = scientific.substr(0, exponentAt).erase(1, 1);
    text.erase(text.find_last_not_of('0') + 1);
    if (wholeDigits <= 0)
        text = "0." + std::string(static_cast<std::size_t>(-wholeDigits), '0') + text;
    else if (wholeDigits >= std::ssize(text))
        text.resize(static_cast<std::size_t>(wholeDigits), '0');
    else
        text.insert(text.begin() + wholeDigits, '.');
    return real < 0 ? '-' + text : text;
}

template <class T>
std::optional<T> ParseNumber(std::string_view text) {
    text = Trimmed(text);
    // from_chars takes a minus but no plus. The plus of "+-5" stays, so that the text is refused
    // rather than read as -5.
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    T number = 0;
    const char* end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, number);
    // Stopping before the end refuses "12x", and "2.5" as a whole number; a number too large for T
    // comes back as an error.
    if (error != std::errc() || stop != end) return std::nullopt;
    return number;
}

std::string MapCharacters(std::string_view text, char32_t (*map)(char32_t)) {
    std::string mapped;
    // Only a first guess, as a mapped character may need more or fewer bytes than the one it
    // replaces.
    mapped.reserve(text.size());
    while (!text.empty()) AppendCharacter(mapped, map(TakeCharacter(text)));
    return mapped;
}

char32_t LowerCharacter(char32_t character) {
    return static_cast<char32_t>(utf8proc_tolower(static_cast<utf8proc_int32_t>(character)));
}

char32_t UpperCharacter(char32_t character) {
    if (character == 'i' && *turkishUpper) return DottedCapitalI;
    if (character == SharpS) return character;  // few fonts have its capital
    return static_cast<char32_t>(utf8proc_toupper(static_cast<utf8proc_int32_t>(character)));
}

}  // namespace

std::string ToText(float real) { return WithDigits(real, 7); }

std::string ToText(double real) { return WithDigits(real, 15); }

std::string Grouped(std::int64_t number) {
    std::string text = std::to_string(number);
    const int firstDigit = number < 0 ? 1 : 0;
    // Goes from the right, so places further left stay valid: -1234567 gets commas at 5 and then
    // at 2. Stopping at the first digit keeps "-123" from becoming "-,123".
    for (auto place = std::ssize(text) - 3; place > firstDigit; place -= 3) text.insert(text.begin() + place, ',');
    return text;
}

// The header's template for the other whole types parses through this one and then checks its own
// range.
template <>
std::optional<std::int64_t> ParseWhole<std::int64_t>(std::string_view text) {
    return ParseNumber<std::int64_t>(text);
}

template <std::floating_point T>
std::optional<T> ParseReal(std::string_view text) {
    const std::optional<T> real = ParseNumber<T>(text);
    // from_chars also reads "inf" and "nan", which are dropped here.
    return real && std::isfinite(*real) ? real : std::nullopt;
}
// The template's body is in this file, so float and double are instantiated here for callers
// elsewhere.
template std::optional<float> ParseReal<float>(std::string_view);
template std::optional<double> ParseReal<double>(std::string_view);

std::optional<bool> ParseBool(std::string_view text) {
    const std::string word = Lower(Trimmed(text));
    if (word != "true" && word != "false") return std::nullopt;
    return word == "true";
}

std::string FillFrom(std::string_view pattern, std::span<const std::string> values) {
    std::string text;
    for (std::size_t open = pattern.find('{'); open != pattern.npos; open = pattern.find('{')) {
        // Finished text moves to the result and is never searched again, so a value that contains
        // "{0}" is left alone.
        text += pattern.substr(0, open);
        pattern.remove_prefix(open + 1);
        std::size_t close = 0;
        while (close < pattern.size() && IsDigit(pattern[close])) ++close;
        // No digits, or an index too large for its type, gives none, and the brace is kept as
        // text.
        const std::optional<std::size_t> index = ParseNumber<std::size_t>(pattern.substr(0, close));
        if (index && *index < values.size() && pattern.substr(close).starts_with('}')) {
            text += values[*index];
            pattern.remove_prefix(close + 1);
        } else {
            // Only the brace is passed over, and the search goes on right behind it: "{{0}" with
            // the value "a" gives "{a".
            text += '{';
        }
    }
    return text += pattern;
}

char32_t TakeCharacter(std::string_view& text) {
    if (text.empty()) return 0;
    const auto* bytes = reinterpret_cast<const utf8proc_uint8_t*>(text.data());
    utf8proc_int32_t character = bytes[0];
    // Plain ASCII skips the decoder, which reports invalid bytes by a negative size.
    const utf8proc_ssize_t size = character < 0x80 ? 1 : utf8proc_iterate(bytes, std::ssize(text), &character);
    // A broken sequence costs one byte, so reading can pick up again at the next valid character.
    text.remove_prefix(size > 0 ? static_cast<std::size_t>(size) : 1);
    return size > 0 ? static_cast<char32_t>(character) : BrokenCharacter;
}

void AppendCharacter(std::string& text, char32_t character) {
    std::array<utf8proc_uint8_t, 4> bytes{};
    // Gives size 0 for a number beyond the Unicode range, and then nothing is appended.
    const utf8proc_ssize_t size = utf8proc_encode_char(static_cast<utf8proc_int32_t>(character), bytes.data());
    text.append(reinterpret_cast<const char*>(bytes.data()), static_cast<std::size_t>(size));
}

int Count(std::string_view text) {
    int count = 0;
    for (; !text.empty(); ++count) TakeCharacter(text);
    return count;
}

std::string First(std::string_view text, int count) {
    std::string_view rest = text;
    for (; count > 0 && !rest.empty(); --count) TakeCharacter(rest);
    // What was taken off gives the length in bytes, so the cut never splits a character: two
    // characters of "äbc" are 3 bytes. A count of zero or less gives an empty text.
    return std::string(text.substr(0, text.size() - rest.size()));
}

std::string Lower(std::string_view text) { return MapCharacters(text, LowerCharacter); }

std::string Upper(std::string_view text) { return MapCharacters(text, UpperCharacter); }

void UseTurkishUpper(bool isTurkish) { *turkishUpper = isTurkish; }

std::string_view Trimmed(std::string_view text) {
    // In a text of blanks alone nothing is found; the size is then the smaller value and
    // everything is removed.
    text.remove_prefix(std::min(text.find_first_not_of(Blanks), text.size()));
    // On an empty text the search gives npos, and adding 1 wraps it to 0, which leaves the result
    // empty.
    return text.substr(0, text.find_last_not_of(Blanks) + 1);
}

std::string Trim(std::string_view text) { return std::string(Trimmed(text)); }

std::vector<std::string> Split(std::string_view text, char separator) {
    return Split(text, std::string_view(&separator, 1));
}

std::vector<std::string> Split(std::string_view text, std::string_view separator) {
    std::vector<std::string> fields;
    // An empty separator would be found at 0 for ever, so the text then stays one field.
    for (std::size_t end = text.find(separator); end != text.npos && !separator.empty(); end = text.find(separator)) {
        fields.emplace_back(text.substr(0, end));
        text.remove_prefix(end + separator.size());
    }
    // The rest after the last separator is a field too, even when empty, so the result has at
    // least one.
    fields.emplace_back(text);
    return fields;
}

std::vector<std::string> SplitNonEmpty(std::string_view text, char separator) {
    std::vector<std::string> fields = Split(text, separator);
    std::erase(fields, "");
    return fields;
}

std::string Join(const std::vector<std::string>& fields, std::string_view separator) {
    std::string text;
    for (const std::string& field : fields) {
        // Compares addresses, not contents, so a later field equal to the first still gets its
        // separator.
        if (&field != &fields.front()) text += separator;
        text += field;
    }
    return text;
}

std::string Replace(std::string_view text, std::string_view part, std::string_view replacement) {
    // The replacement is not searched again, and matches do not overlap: "aa" to "b" turns "aaa"
    // into "ba".
    return Join(Split(text, part), replacement);
}

std::string EscapeUrl(std::string_view text) {
    std::string escaped;
    // Goes by bytes, so a character outside ASCII becomes several escapes: "ä" gives "%C3%A4".
    for (const char byte : text) {
        const bool isLetter = (byte >= 'a' && byte <= 'z') || (byte >= 'A' && byte <= 'Z');
        if (isLetter || IsDigit(byte) || Contains("-._~", {&byte, 1}))
            escaped += byte;
        else
            escaped += fmt::format("%{:02X}", static_cast<unsigned char>(byte));
    }
    return escaped;
}

}  // namespace engine

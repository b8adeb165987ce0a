/*
 * Turns the text of one cell into a field's value, with the way chosen by the kind of the field's
 * type. Whole numbers and floats both pass through ReadNumber, which takes off blanks, sign and
 * commas before the digits are parsed. Whole numbers and enumerators end in StoreWhole, which
 * refuses a value that the field's size cannot hold. Text is stored as it stands, blanks included.
 */
#include "game/framework/TableCell.hpp"

#include <algorithm>
#include <bit>
#include <cstring>
#include <optional>

#include "engine/core/Text.hpp"

namespace game::TableCell {
namespace {

using Kind = Type::Kind;

bool IsBlankCharacter(char32_t character) {
    return (character >= '\t' && character <= '\r') || character == ' ' || character == 0xA0 ||
           (character >= 0x2000 && character <= 0x200B) || character == 0x3000 || character == 0xFEFF;
}

// Walks forward by characters, since a blank may be several bytes long, and remembers where the
// last visible one ended: "7 0 " keeps three bytes.
std::string_view WithoutBlanksAround(std::string_view text) {
    text = WithoutLeadingBlanks(text);
    std::size_t length = 0;
    for (std::string_view rest = text; !rest.empty();)
        if (!IsBlankCharacter(TakeCharacter(rest))) length = text.size() - rest.size();
    return text.substr(0, length);
}

bool IsDigit(char character) { return character >= '0' && character <= '9'; }
bool IsSign(char character) { return character == '-' || character == '+'; }

/// A number with its decoration taken off.
struct Number {
    std::string whole;          ///< a sign and at least one digit
    std::string_view fraction;  ///< the digits after the point
};

// Splits "1,234.50-" into the whole "-01234" and the fraction "50". Only one sign is taken off, so
// "-5-" fails at the second. Commas are dropped without a look at the size of the groups, but none
// may come first.
std::optional<Number> ReadNumber(std::string_view cell) {
    cell = WithoutBlanksAround(cell);
    char sign = '+';
    if (!cell.empty() && IsSign(cell.front())) {
        sign = cell.front();
        cell = WithoutLeadingBlanks(cell.substr(1));
    } else if (!cell.empty() && IsSign(cell.back())) {
        sign = cell.back();
        cell = Trimmed(cell.substr(0, cell.size() - 1));
    }

    const std::size_t point = cell.find('.');
    const std::string_view grouped = cell.substr(0, point);
    // The zero after the sign gives ".5" a whole part; a lone "." is still refused below.
    Number number{{sign, '0'}, point == cell.npos ? "" : cell.substr(point + 1)};
    if (grouped.starts_with(',') || (grouped.empty() && number.fraction.empty())) return std::nullopt;
    if (!std::all_of(number.fraction.begin(), number.fraction.end(), IsDigit)) return std::nullopt;
    for (const char character : grouped) {
        if (IsDigit(character))
            number.whole += character;
        else if (character != ',')
            return std::nullopt;
    }
    return number;
}

// The sign bit holds no value, so an int8 has 7 value bits. Inverting a negative value lets one
// shift test both ends: -128 becomes 127 and fits, -129 becomes 128 and does not.
bool StoreWhole(std::int64_t value, const Type& type, void* target) {
    const std::size_t valueBits = type.size * 8 - (type.isSigned ? 1 : 0);
    if (value < 0 && !type.isSigned) return false;
    // Fields of 64 bits skip the test: an int64 that got this far fits them, and a shift by 64
    // would be undefined.
    if (valueBits < 63 && (value < 0 ? ~value : value) >> valueBits != 0) return false;
    static_assert(std::endian::native == std::endian::little);
    // Copies the low bytes, which come first only on a little-endian machine.
    std::memcpy(target, &value, type.size);
    return true;
}

bool ConvertWhole(std::string_view cell, const Type& type, void* target) {
    const std::optional<Number> number = ReadNumber(cell);
    // "12.00" passes as 12, while "12.5" is refused rather than rounded.
    if (!number || number->fraction.find_first_not_of('0') != std::string_view::npos) return false;
    const std::optional<std::int64_t> value = ParseWhole<std::int64_t>(number->whole);
    return value && StoreWhole(*value, type, target);
}

bool ConvertFloat(std::string_view cell, float& target) {
    std::optional<Number> number = ReadNumber(cell);
    if (!number) return false;
    const std::optional<float> value = ParseReal(number->whole.append(".").append(number->fraction));
    if (value) target = *value;
    return value.has_value();
}

// The target is written even when the word is refused; it is false then.
bool ConvertBool(std::string_view cell, bool& target) {
    const std::string word = Lower(WithoutBlanksAround(cell));
    target = word == "true" || word == "1";
    return target || word == "false" || word == "0";
}

bool ConvertEnumerator(std::string_view cell, const Type& type, void* target) {
    const std::string word = Lower(WithoutBlanksAround(cell));
    // A cell that parses as a number is compared by value alone, and a number that no member has
    // is refused.
    const std::optional<std::int64_t> number = ParseWhole<std::int64_t>(word);
    for (const EnumNames::Member& member : type.names().Members())
        if (number ? member.value == *number : Lower(member.name) == word)
            return StoreWhole(member.value, type, target);
    return false;
}

}  // namespace

bool Convert(std::string_view cell, const Type& type, void* target) {
    switch (type.kind) {
    case Kind::Text: static_cast<std::string*>(target)->assign(cell); return true;
    case Kind::Whole: return ConvertWhole(cell, type, target);
    case Kind::Float: return ConvertFloat(cell, *static_cast<float*>(target));
    case Kind::Bool: return ConvertBool(cell, *static_cast<bool*>(target));
    case Kind::Enum: return ConvertEnumerator(cell, type, target);
    default: return false;
    }
}

std::string NameOfType(const Type& type) {
    if (type.kind == Kind::Whole) return (type.isSigned ? "int" : "uint") + ToText(type.size * 8);
    return Lower(NameOf(type.kind));
}

std::string_view WithoutLeadingBlanks(std::string_view text) {
    // The text moves on only after a blank was taken, so it still begins with the first visible
    // character.
    for (std::string_view rest = text; !rest.empty() && IsBlankCharacter(TakeCharacter(rest));) text = rest;
    return text;
}

}  // namespace game::TableCell

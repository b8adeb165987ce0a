#include "game/framework/TableCell.hpp"

#include <algorithm>
#include <bit>
#include <cstring>
#include <limits>
#include <optional>

#include "engine/core/Text.hpp"

namespace game::TableCell {
namespace {

using Kind = Type::Kind;

bool IsBlankCharacter(char32_t character) {
    return (character >= '\t' && character <= '\r') || character == ' ' || character == 0xA0 ||
           (character >= 0x2000 && character <= 0x200B) || character == 0x3000 || character == 0xFEFF;
}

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

bool StoreWhole(std::int64_t value, const Type& type, void* target) {
    const std::size_t valueBits = type.size * 8 - (type.isSigned ? 1 : 0);
    if (value < 0 && !type.isSigned) return false;
    if (valueBits < 63 && (value < 0 ? ~value : value) >> valueBits != 0) return false;
    static_assert(std::endian::native == std::endian::little);
    std::memcpy(target, &value, type.size);
    return true;
}

bool ConvertWhole(std::string_view cell, const Type& type, void* target) {
    const std::optional<Number> number = ReadNumber(cell);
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

bool ConvertBool(std::string_view cell, bool& target) {
    const std::string word = Lower(WithoutBlanksAround(cell));
    target = word == "true" || word == "1";
    return target || word == "false" || word == "0";
}

bool ConvertEnumerator(std::string_view cell, const Type& type, void* target) {
    const std::string word = Lower(WithoutBlanksAround(cell));
    const std::optional<std::int64_t> number = ParseWhole<std::int64_t>(word);
    for (const EnumNames::Member& member : type.names().Members())
        if (number ? member.value == *number : Lower(member.name) == word)
            return StoreWhole(member.value, type, target);
    return false;
}

bool EndsCell(const char* place, const char* lineEnd) { return place == lineEnd || *place == '\t'; }

/// Moves `place` past a run of digits, appends them to `value` and gives their count. A long run wraps round.
std::ptrdiff_t TakeDigits(const char*& place, const char* lineEnd, std::uint64_t& value) {
    const char* const first = place;
    for (; place != lineEnd && IsDigit(*place); ++place) value = value * 10 + static_cast<unsigned>(*place - '0');
    return place - first;
}

bool TakeMinus(const char*& place, const char* lineEnd) {
    const bool isNegative = place != lineEnd && *place == '-';
    place += isNegative;
    return isNegative;
}

template <class Whole>
const char* ReadPlainWhole(const char* cell, const char* lineEnd, void* target) {
    const bool isNegative = TakeMinus(cell, lineEnd);
    std::uint64_t size = 0;
    const std::ptrdiff_t digits = TakeDigits(cell, lineEnd, size);
    if (digits == 0 || digits > std::numeric_limits<std::int64_t>::digits10 || !EndsCell(cell, lineEnd)) return nullptr;
    const std::int64_t value = isNegative ? -static_cast<std::int64_t>(size) : static_cast<std::int64_t>(size);
    if (!std::in_range<Whole>(value)) return nullptr;
    *static_cast<Whole*>(target) = static_cast<Whole>(value);
    return cell;
}

const char* ReadPlainFloat(const char* cell, const char* lineEnd, void* target) {
    // Up to seven digits and their power of ten are exact floats, so that one division rounds correctly.
    static constexpr float PowersOfTen[] = {1, 1e1f, 1e2f, 1e3f, 1e4f, 1e5f, 1e6f, 1e7f};
    const bool isNegative = TakeMinus(cell, lineEnd);
    std::uint64_t scaled = 0;
    const std::ptrdiff_t wholeDigits = TakeDigits(cell, lineEnd, scaled);
    const std::ptrdiff_t decimals = cell != lineEnd && *cell == '.' ? TakeDigits(++cell, lineEnd, scaled) : 0;
    if (wholeDigits == 0 || wholeDigits + decimals > 7 || !EndsCell(cell, lineEnd)) return nullptr;
    const float size = static_cast<float>(static_cast<int>(scaled)) / PowersOfTen[decimals];
    *static_cast<float*>(target) = isNegative ? -size : size;
    return cell;
}

const char* ReadPlainBool(const char* cell, const char* lineEnd, void* target) {
    static constexpr std::pair<std::string_view, bool> Words[] = {{"0", false},   {"1", true},      {"False", false},
                                                                  {"True", true}, {"FALSE", false}, {"TRUE", true}};
    const std::string_view rest(cell, lineEnd);
    for (const auto& [word, value] : Words) {
        if (!rest.starts_with(word) || !EndsCell(cell + word.size(), lineEnd)) continue;
        *static_cast<bool*>(target) = value;
        return cell + word.size();
    }
    return nullptr;
}

const char* ReadPlainText(const char* cell, const char* lineEnd, void* target) {
    const std::string_view rest(cell, lineEnd);
    const std::string_view text = rest.substr(0, rest.find('\t'));
    static_cast<std::string*>(target)->assign(text);
    return cell + text.size();
}

template <class Signed>
PlainReader PlainWholeReader(bool isSigned) {
    return isSigned ? ReadPlainWhole<Signed> : ReadPlainWhole<std::make_unsigned_t<Signed>>;
}

PlainReader PlainWholeReaderFor(const Type& type) {
    switch (type.size) {
    case 1: return PlainWholeReader<std::int8_t>(type.isSigned);
    case 2: return PlainWholeReader<std::int16_t>(type.isSigned);
    case 4: return PlainWholeReader<std::int32_t>(type.isSigned);
    default: return PlainWholeReader<std::int64_t>(type.isSigned);
    }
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

PlainReader PlainReaderFor(const Type& type) {
    switch (type.kind) {
    case Kind::Text: return ReadPlainText;
    case Kind::Whole: return PlainWholeReaderFor(type);
    case Kind::Float: return ReadPlainFloat;
    case Kind::Bool: return ReadPlainBool;
    case Kind::Enum: return [](const char*, const char*, void*) -> const char* { return nullptr; };
    default: return nullptr;
    }
}

std::string NameOfType(const Type& type) {
    if (type.kind == Kind::Whole) return (type.isSigned ? "int" : "uint") + ToText(type.size * 8);
    return Lower(NameOf(type.kind));
}

std::string_view WithoutLeadingBlanks(std::string_view text) {
    for (std::string_view rest = text; !rest.empty() && IsBlankCharacter(TakeCharacter(rest));) text = rest;
    return text;
}

}  // namespace game::TableCell

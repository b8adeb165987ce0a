#pragma once

#include <cstdint>
#include <limits>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

#include "engine/core/Type.hpp"
#include "game/Game.hpp"

/// The short cut for cells such as `-12`, `0.25` and `1`, which nearly all are; `TableCell` knows every form.
/// Numbers are read without a look at the end of the line: a line end or a zero byte must follow it.
namespace game::PlainCell {

enum class Form { Text, Int8, UInt8, Int16, UInt16, Int32, UInt32, Int64, UInt64, Float, Bool, Enumerator };

/// None for a type that no cell can hold.
inline std::optional<Form> FormOf(const Type& type) {
    switch (type.kind) {
    case Type::Kind::Text: return Form::Text;
    case Type::Kind::Float: return Form::Float;
    case Type::Kind::Bool: return Form::Bool;
    case Type::Kind::Enum: return Form::Enumerator;
    case Type::Kind::Whole: break;
    default: return std::nullopt;
    }
    switch (type.size) {
    case 1: return type.isSigned ? Form::Int8 : Form::UInt8;
    case 2: return type.isSigned ? Form::Int16 : Form::UInt16;
    case 4: return type.isSigned ? Form::Int32 : Form::UInt32;
    default: return type.isSigned ? Form::Int64 : Form::UInt64;
    }
}

/// Moves `place` past a run of digits, appends them to `value` and gives their count. A long run wraps round.
inline std::size_t TakeDigits(const char*& place, std::uint64_t& value) {
    const char* const first = place;
    for (unsigned digit; (digit = static_cast<unsigned>(*place - '0')) <= 9; ++place) value = value * 10 + digit;
    return static_cast<std::size_t>(place - first);
}

template <class Whole>
const char* ReadWhole(const char* cell, void* target) {
    std::uint64_t size = 0;
    const bool isNegative = std::is_signed_v<Whole> && *cell == '-';
    if (isNegative) [[unlikely]]
        ++cell;
    const std::size_t digits = TakeDigits(cell, size);
    if (digits == 0 || digits > std::numeric_limits<std::int64_t>::digits10 || !std::in_range<Whole>(size))
        return nullptr;
    *static_cast<Whole*>(target) = static_cast<Whole>(isNegative ? 0 - size : size);
    return cell;
}

inline const char* ReadFloat(const char* cell, void* target) {
    // Up to seven digits and their power of ten are exact floats, so that one division rounds correctly.
    static constexpr float PowersOfTen[] = {1, 1e1f, 1e2f, 1e3f, 1e4f, 1e5f, 1e6f, 1e7f};
    std::uint64_t scaled = 0;
    const bool isNegative = *cell == '-';
    if (isNegative) [[unlikely]]
        ++cell;
    const std::size_t wholeDigits = TakeDigits(cell, scaled);
    const std::size_t decimals = *cell == '.' ? TakeDigits(++cell, scaled) : 0;
    if (wholeDigits == 0 || wholeDigits + decimals > 7) return nullptr;
    const float size = static_cast<float>(static_cast<int>(scaled)) / PowersOfTen[decimals];
    *static_cast<float*>(target) = isNegative ? -size : size;
    return cell;
}

inline const char* ReadBool(const char* cell, void* target) {
    if (*cell != '0' && *cell != '1') return nullptr;
    *static_cast<bool*>(target) = *cell == '1';
    return cell + 1;
}

inline const char* ReadText(const char* cell, const char* lineEnd, void* target) {
    const std::string_view rest(cell, lineEnd);
    const std::string_view text = rest.substr(0, rest.find('\t'));
    // Quicker than `assign`, which must allow for a text that is a part of its target.
    std::string& stored = *static_cast<std::string*>(target);
    stored.clear();
    stored.append(text);
    return cell + text.size();
}

/// Stores what the cell begins with at `target`, and gives the place where it stopped, or null. The value holds only
/// if that is the end of the cell.
[[gnu::always_inline]] inline const char* Read(Form form, const char* cell, const char* lineEnd, void* target) {
    switch (form) {
    case Form::Text: return ReadText(cell, lineEnd, target);
    case Form::Int8: return ReadWhole<std::int8_t>(cell, target);
    case Form::UInt8: return ReadWhole<std::uint8_t>(cell, target);
    case Form::Int16: return ReadWhole<std::int16_t>(cell, target);
    case Form::UInt16: return ReadWhole<std::uint16_t>(cell, target);
    case Form::Int32: return ReadWhole<std::int32_t>(cell, target);
    case Form::UInt32: return ReadWhole<std::uint32_t>(cell, target);
    case Form::Int64: return ReadWhole<std::int64_t>(cell, target);
    case Form::UInt64: return ReadWhole<std::uint64_t>(cell, target);
    case Form::Float: return ReadFloat(cell, target);
    case Form::Bool: return ReadBool(cell, target);
    case Form::Enumerator: break;
    }
    return nullptr;
}

}  // namespace game::PlainCell

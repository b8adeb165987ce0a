#pragma once

#include <string>
#include <string_view>

#include "engine/core/Type.hpp"
#include "game/Game.hpp"

/// How one cell of a table becomes the value of a field; the same on devices of every language.
namespace game::TableCell {

/// Stores the cell at `target`, or answers false when it is no value of that type.
/// Numbers may have blanks around, a sign before or after, thousands commas and a decimal point, but no exponent; a
/// whole number no fraction but zeros. Truth values are true, false, 1 or 0. An enumerator is named in any letter
/// case, or given by its number.
bool Convert(std::string_view cell, const Type& type, void* target);

/// For error messages: "uint16", "float".
std::string NameOfType(const Type& type);

/// Blanks are white space, the wide, narrow and no-break spaces, and the byte-order mark.
std::string_view WithoutLeadingBlanks(std::string_view text);
inline bool IsBlank(std::string_view text) {
    const bool startsVisibly = !text.empty() && text.front() > ' ' && text.front() <= '~';
    return !startsVisibly && WithoutLeadingBlanks(text).empty();
}

}  // namespace game::TableCell

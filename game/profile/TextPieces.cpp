/*
 * Converts single values to and from text and cuts a text at its marks. A missing piece, or one
 * that its parser cannot read, ends in Fail, so a damaged save stops the load instead of yielding
 * invented values. The pieces are views, so the text has to outlive them.
 */
#include "game/profile/TextPieces.hpp"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"
#include "game/Game.hpp"

namespace game {
namespace {

template <class T>
T Required(std::optional<T> value, const char* kind) {
    if (!value) Fail("a saved text holds something else where {} belongs", kind);
    return *value;
}

}  // namespace

void AppendPiece(std::string& text, int value) { AppendPiece(text, std::int64_t{value}); }

void AppendPiece(std::string& text, std::int64_t value) {
    // The longest value, -9223372036854775808, takes 20 characters, so to_chars has room for every
    // value and its error code needs no check.
    char digits[24];
    text.append(digits, std::to_chars(std::begin(digits), std::end(digits), value).ptr);
}

// What is not finite could not be read back, and would fail every later load.
void AppendPiece(std::string& text, float value) { text += ToText(std::isfinite(value) ? value : 0); }

void AppendPiece(std::string& text, bool value) { text += ToText(value); }

void AppendPiece(std::string& text, const std::string& value) {
    for (const char character : value) text += character == '|' ? '_' : character;
}

void ReadPiece(std::string_view piece, int& value) { value = Required(ParseWhole(piece), "a number"); }

void ReadPiece(std::string_view piece, std::uint8_t& value) {
    value = Required(ParseWhole<std::uint8_t>(piece), "a byte");
}

void ReadPiece(std::string_view piece, std::int64_t& value) {
    value = Required(ParseWhole<std::int64_t>(piece), "a number");
}

// A comma becomes a point before parsing, so "1,5" reads as 1.5.
void ReadPiece(std::string_view piece, float& value) {
    value = Required(ParseReal(Replace(piece, ",", ".")), "a real number");
}

void ReadPiece(std::string_view piece, bool& value) { value = Required(ParseBool(piece), "True or False"); }

void ReadPiece(std::string_view piece, std::string& value) { value = piece; }

TextPieces TextPieces::All(std::string_view text, char mark) {
    TextPieces cut;
    cut.pieces.reserve(static_cast<std::size_t>(std::count(text.begin(), text.end(), mark)) + 1);
    for (std::size_t end = text.find(mark); end != text.npos; end = text.find(mark)) {
        cut.pieces.push_back(text.substr(0, end));
        text.remove_prefix(end + 1);
    }
    // The rest is added even when empty, so callers can tell a finished last entry from a cut one,
    // and an empty text gives one piece.
    cut.pieces.push_back(text);
    return cut;
}

TextPieces TextPieces::NotEmpty(std::string_view text, char mark) {
    TextPieces cut = All(text, mark);
    // An empty text ends up with no pieces at all.
    std::erase(cut.pieces, std::string_view());
    return cut;
}

std::string_view TextPieces::operator[](std::size_t index) const {
    if (index >= Count()) Fail("a saved text lacks a piece");
    return pieces[index];
}

}  // namespace game

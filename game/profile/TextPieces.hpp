#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

// The pieces of which saved texts are made: values with one-character marks between them, and no escaping.

namespace game {

/// Appends one value. A text loses the mark "|", which would shift every piece after it.
void AppendPiece(std::string& text, int value);
void AppendPiece(std::string& text, std::int64_t value);
void AppendPiece(std::string& text, float value);
void AppendPiece(std::string& text, bool value);
void AppendPiece(std::string& text, const std::string& value);
void AppendPiece(std::string& text, const char* value) = delete;

template <class E>
requires std::is_enum_v<E>
void AppendPiece(std::string& text, E value) { AppendPiece(text, static_cast<int>(value)); }

/// Appends each value with `mark` after it: "3:5:".
template <class... Values>
void AppendEach(std::string& text, char mark, const Values&... values) {
    ((AppendPiece(text, values), text += mark), ...);
}

/// Reads one value; throws when the piece is none of its type. A float may have a point or a comma.
void ReadPiece(std::string_view piece, int& value);
void ReadPiece(std::string_view piece, std::uint8_t& value);
void ReadPiece(std::string_view piece, std::int64_t& value);
void ReadPiece(std::string_view piece, float& value);
void ReadPiece(std::string_view piece, bool& value);
void ReadPiece(std::string_view piece, std::string& value);

template <class E>
requires std::is_enum_v<E>
void ReadPiece(std::string_view piece, E& value) {
    int number = 0;
    ReadPiece(piece, number);
    value = static_cast<E>(number);
}

/// A text cut at a mark. The pieces point into the text.
class TextPieces {
public:
    /// "a||b|" has four pieces with the first, two with the second.
    static TextPieces All(std::string_view text, char mark);
    static TextPieces NotEmpty(std::string_view text, char mark);

    std::size_t Count() const { return pieces.size(); }
    auto begin() const { return pieces.begin(); }
    auto end() const { return pieces.end(); }

    /// Each of these throws past the last piece.
    std::string_view operator[](std::size_t index) const;

    template <class T>
    T As(std::size_t index) const {
        T value{};
        ReadPiece((*this)[index], value);
        return value;
    }

    /// Reads one piece into each value, from the piece `first` on.
    template <class... Values>
    void Read(std::size_t first, Values&... values) const {
        (ReadPiece((*this)[first++], values), ...);
    }

private:
    std::vector<std::string_view> pieces;
};

}  // namespace game

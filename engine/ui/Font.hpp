#pragma once

#include <array>
#include <string>
#include <string_view>

#include "engine/assets/Asset.hpp"

namespace engine {

class ContentFile;
class Typeface;

/// Tables hold these numbers.
enum class FontStyle { Normal, Bold, Italic, BoldItalic };

constexpr bool IsBold(FontStyle style) { return style == FontStyle::Bold || style == FontStyle::BoldItalic; }
constexpr bool IsItalic(FontStyle style) { return style == FontStyle::Italic || style == FontStyle::BoldItalic; }

/// The letters of a label. Its file (".font.json") names typefaces that are installed on the machine; "bold" may be
/// left out:
///
///     { "regular": "DejaVuSerif.ttf", "bold": "DejaVuSerif-Bold.ttf" }
///
/// Italics are the same letters, slanted. What a typeface lacks comes from the fallback fonts, which cover Latin,
/// Greek, Cyrillic, Thai, Chinese, Japanese and Korean.
class Font : public Asset {
public:
    /// What a label without a font uses.
    static Ref<Font> Default();

    /// The width of a text on one line, in the units of `size`. Colour marks count as letters.
    float Width(std::string_view text, float size, FontStyle style = FontStyle::Normal) const;

    /// Whether its own typeface has the character.
    bool Has(char32_t character) const;

    /// Its own typeface; the default font's when that is not installed. Throws when neither is.
    Typeface& Face(FontStyle style) const;
    /// The first typeface that has the character; its own when none has.
    Typeface& FaceFor(char32_t character, FontStyle style) const;

    void Read(const ContentFile& file);

private:
    // Regular, then bold; empty for the default font's.
    std::array<std::string, 2> files;
    mutable std::array<Ref<Typeface>, 2> faces;
};

}  // namespace engine

#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string_view>
#include <vector>

#include "engine/ui/Font.hpp"
#include "engine/ui/Rect.hpp"

namespace engine {

/// Where the lines of a label stand between its sides. Tables hold these numbers.
enum class Alignment { ByPivot, Left, Centre, Right, Justified };

/// What a label does with a text that is too long for it. Tables hold these numbers.
enum class Overflow {
    ShrinkToFit,   ///< wraps, and takes smaller letters and gaps until all fits and no word is split
    CutOff,        ///< wraps, and leaves out the lines for which there is no room, but never the first
    ResizeFreely,  ///< never wraps; the label is as large as its text
    GrowInHeight,  ///< wraps; the label is as high as its text
};

/// Whether a line may end between two letters.
using BreakRule = bool (*)(char32_t before, char32_t after);

/// Turns a text into lines of glyphs. Lengths are units, but where *em* says shares of the font size.
class TextLayout {
public:
    struct Settings {
        const Font* font = nullptr;
        float fontSize = 0;
        FontStyle style = FontStyle::Normal;
        Vec2 spacing;
        Overflow overflow = Overflow::ResizeFreely;
        Vec2 room;
        bool colourMarks = false;
        BreakRule breakRule = nullptr;  ///< null is `MayBreakBetween`
    };

    struct Glyph {
        Typeface* face = nullptr;
        std::uint32_t id = 0;
        float advance = 0;  ///< em
        Vec2 offset;        ///< em
        char32_t character = 0;
        int characterIndex = 0;        ///< colour marks do not count
        bool startsCluster = true;     ///< false for an accent or tone mark, which stays with its letter
        std::optional<Colour> colour;  ///< given by a colour mark
        bool mayStartLine = false;
    };

    struct Line {
        std::size_t first = 0;
        std::size_t end = 0;  ///< blanks at a wrap belong to no line
        float width = 0;
        bool isWrapped = false;  ///< false for the last line of a paragraph
    };

    /// The size of a text of plain Latin letters that fits on one line, found without laying it out; else none.
    static std::optional<Vec2> QuickSize(std::string_view text, const Settings& settings);

    void LayOut(std::string_view text, const Settings& settings);

    Vec2 Size() const;
    /// Below the one asked for when the text was shrunk.
    float FontSize() const { return fontSize; }
    /// From one baseline to the next.
    float LinePitch() const;
    /// How far a glyph moves the pen.
    float Advance(const Glyph& glyph) const;

    std::span<const Line> Lines() const { return lines; }
    std::span<const Glyph> GlyphsOf(const Line& line) const {
        return std::span(glyphs).subspan(line.first, line.end - line.first);
    }

private:
    void Shape(std::string_view text, const Settings& settings);
    float Height() const;
    void ShrinkToFit(const Vec2& room);
    /// Answers whether all words stayed whole.
    bool Wrap(float width);
    /// Adds the line that begins at `first`, and answers where the next one begins.
    std::size_t TakeLine(std::size_t first, float width, bool& splitsWord);
    void AddLine(std::size_t first, std::size_t end, bool isWrapped);

    std::vector<Glyph> glyphs;
    std::vector<Line> lines;
    float fontSize = 0;
    Vec2 spacing;
};

}  // namespace engine

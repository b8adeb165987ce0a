#include "engine/ui/TextLayout.hpp"

#include <algorithm>
#include <charconv>

#include "engine/core/Static.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/LineBreaks.hpp"
#include "engine/ui/Typeface.hpp"

namespace engine {
namespace {

/// Room for accents and descenders, as a share of the font size.
constexpr float LineHeight = 1.15f;
/// A label that was given its own text's width must hold that text, however the sums round.
constexpr float Slack = 0.01f;
/// The gaps give way faster than the letters, or a widely spaced text would end up tiny.
constexpr float SpacingLeftPerShrink = 0.7f;
constexpr float NoLimit = 1e30f;

/// A text without its colour marks.
struct Letters {
    std::vector<char32_t> characters;
    std::vector<std::optional<Colour>> colours;
    std::vector<Colour> openMarks;
};
Static<Letters> scratch;

/// Takes "[rrggbb]", "[rrggbbaa]" or "[-]" off the front of the text, and answers whether there was one.
bool TakeColourMark(std::string_view& text, std::vector<Colour>& openMarks) {
    if (!text.starts_with('[')) return false;
    if (text.starts_with("[-]")) {
        if (!openMarks.empty()) openMarks.pop_back();
        text.remove_prefix(3);
        return true;
    }
    const std::size_t close = text.substr(0, 10).find(']');
    if (close != 7 && close != 9) return false;
    std::uint32_t bits = 0;
    if (std::from_chars(text.data() + 1, text.data() + close, bits, 16).ptr != text.data() + close) return false;
    if (close == 7) bits = bits << 8 | 0xFF;
    const auto byte = [bits](int shift) { return static_cast<int>(bits >> shift & 0xFF); };
    openMarks.push_back(Colour::FromBytes(byte(24), byte(16), byte(8), byte(0)));
    text.remove_prefix(close + 1);
    return true;
}

const Letters& ReadLetters(std::string_view text, bool hasColourMarks) {
    Letters& letters = *scratch;
    letters.characters.clear();
    letters.colours.clear();
    letters.openMarks.clear();
    while (!text.empty()) {
        if (hasColourMarks && TakeColourMark(text, letters.openMarks)) continue;
        const char32_t character = TakeCharacter(text);
        if (character < ' ' && character != '\n' && character != '\t') continue;
        letters.characters.push_back(character == '\t' ? U' ' : character);
        letters.colours.push_back(letters.openMarks.empty() ? std::nullopt : std::optional(letters.openMarks.back()));
    }
    return letters;
}

}  // namespace

std::optional<Vec2> TextLayout::QuickSize(std::string_view text, const Settings& settings) {
    if (text.empty()) return Vec2();
    const std::optional<float> plain = settings.font->Face(settings.style).PlainWidth(text);
    if (!plain) return std::nullopt;

    const Vec2 size(*plain * settings.fontSize + settings.spacing.x * static_cast<float>(text.size() - 1),
                    settings.fontSize);
    const bool wraps = settings.overflow != Overflow::ResizeFreely && size.x > settings.room.x + Slack;
    const bool shrinks = settings.overflow == Overflow::ShrinkToFit && size.y > settings.room.y + Slack;
    return wraps || shrinks ? std::nullopt : std::optional(size);
}

void TextLayout::LayOut(std::string_view text, const Settings& settings) {
    fontSize = settings.fontSize;
    spacing = settings.spacing;
    Shape(text, settings);
    if (settings.overflow == Overflow::ShrinkToFit) return ShrinkToFit(settings.room);

    Wrap(settings.overflow == Overflow::ResizeFreely ? NoLimit : settings.room.x);
    if (settings.overflow != Overflow::CutOff) return;
    while (lines.size() > 1 && Height() > settings.room.y + Slack) lines.pop_back();
}

Vec2 TextLayout::Size() const {
    float width = 0;
    for (const Line& line : lines) width = std::max(width, line.width);
    return {width, Height()};
}

float TextLayout::Height() const {
    return lines.empty() ? 0 : fontSize + LinePitch() * static_cast<float>(lines.size() - 1);
}

float TextLayout::LinePitch() const { return fontSize * LineHeight + spacing.y; }

float TextLayout::Advance(const Glyph& glyph) const {
    return glyph.advance * fontSize + (glyph.advance > 0 ? spacing.x : 0);
}

void TextLayout::Shape(std::string_view text, const Settings& settings) {
    const Letters& letters = ReadLetters(text, settings.colourMarks);
    const std::span<const char32_t> characters = letters.characters;
    const auto faceAt = [&](std::size_t index) -> Typeface* {
        return characters[index] == '\n' ? nullptr : &settings.font->FaceFor(characters[index], settings.style);
    };

    glyphs.clear();
    for (std::size_t first = 0, end = 1; first < characters.size(); first = end++) {
        Typeface* face = faceAt(first);
        if (!face) {
            glyphs.push_back({.character = '\n', .characterIndex = static_cast<int>(first)});
            continue;
        }
        while (end < characters.size() && faceAt(end) == face) ++end;
        for (const Typeface::ShapedGlyph& shaped : face->Shape(characters.subspan(first, end - first))) {
            const std::size_t index = first + shaped.cluster;
            const bool startsCluster = glyphs.empty() || glyphs.back().characterIndex != static_cast<int>(index);
            glyphs.push_back({face, shaped.id, shaped.advance, shaped.offset, characters[index],
                              static_cast<int>(index), startsCluster, letters.colours[index]});
        }
    }

    const BreakRule mayBreak = settings.breakRule ? settings.breakRule : MayBreakBetween;
    const std::vector<bool> thaiStarts = ThaiLineStarts(characters);
    for (std::size_t index = 1; index < glyphs.size(); ++index) {
        Glyph& glyph = glyphs[index];
        glyph.mayStartLine =
            glyph.startsCluster && (thaiStarts.empty() ? mayBreak(glyphs[index - 1].character, glyph.character)
                                                       : thaiStarts[static_cast<std::size_t>(glyph.characterIndex)]);
    }
}

void TextLayout::ShrinkToFit(const Vec2& room) {
    for (;; --fontSize) {
        const bool keepsWords = Wrap(room.x);
        if (fontSize <= 1 || (keepsWords && Height() <= room.y + Slack)) return;
        if (spacing.x > 0) spacing.x *= SpacingLeftPerShrink;
    }
}

bool TextLayout::Wrap(float width) {
    lines.clear();
    bool splitsWord = false;
    for (std::size_t first = 0; first < glyphs.size();) first = TakeLine(first, width, splitsWord);
    return !splitsWord;
}

std::size_t TextLayout::TakeLine(std::size_t first, float width, bool& splitsWord) {
    std::size_t wordStart = first;
    std::size_t clusterStart = first;
    float used = -spacing.x;
    for (std::size_t index = first; index < glyphs.size(); ++index) {
        const Glyph& glyph = glyphs[index];
        if (glyph.character == '\n') {
            AddLine(first, index, false);
            return index + 1;
        }
        if (glyph.mayStartLine) wordStart = index;
        if (glyph.startsCluster) clusterStart = index;
        used += Advance(glyph);
        if (used <= width + Slack || IsBlank(glyph.character)) continue;

        splitsWord |= wordStart == first;
        const std::size_t next = wordStart > first ? wordStart : clusterStart;
        // A letter that is wider than the line stays on it.
        if (next == first) continue;
        AddLine(first, next, true);
        return next;
    }
    AddLine(first, glyphs.size(), false);
    return glyphs.size();
}

void TextLayout::AddLine(std::size_t first, std::size_t end, bool isWrapped) {
    while (isWrapped && end > first && IsBlank(glyphs[end - 1].character)) --end;
    Line line{first, end, end > first ? -spacing.x : 0, isWrapped};
    for (const Glyph& glyph : GlyphsOf(line)) line.width += Advance(glyph);
    lines.push_back(line);
}

}  // namespace engine

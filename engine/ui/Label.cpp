#include "engine/ui/Label.hpp"

#include <algorithm>
#include <utility>

#include "engine/core/Guard.hpp"
#include "engine/ui/Canvas.hpp"

namespace engine {
namespace {

constexpr int LargestFontSize = 1000;
/// From the top of a line down to its baseline, as a share of the font size.
constexpr float Ascent = 0.84f;

constexpr Vec2 OutlineWays[] = {{-1, -1}, {1, -1}, {1, 1}, {-1, 1}};

/// Lent to the hook, so that a new text allocates nothing.
Static<std::string> spareText;
/// For measuring, likewise.
Static<TextLayout> spareLayout;

bool IsSpace(const TextLayout::Glyph& glyph) { return glyph.character == ' '; }

}  // namespace

Label::Label() {
    width = 200;
    height = 24;
}

void Label::Describe(ClassList<Label>& it) {
    FIELDS(text, font, fontSize, style, alignment, spacing, overflow, colourMarks, effect, effectColour, effectDistance,
           shownCharacters, isCanChangeFont);
    METHODS(SetText);
}

void Label::OnEnable() {
    Widget::OnEnable();
    RunHook();
}

void Label::SetText(std::string_view newText) {
    const bool isShown = source == Source::Hook && newText == text;
    if (!isShown || (*languageInUse && (*languageInUse)() != curLang)) ShowThroughHook(newText);
}

void Label::SetTextUnhooked(std::string_view newText) { Show(newText, newText, Source::Unhooked); }

void Label::RunHook() {
    if (source != Source::Unhooked) ShowThroughHook(text);
}

void Label::ShowThroughHook(std::string_view given) {
    if (!*hook || isInHook) return Show(given, given, Source::Hook);

    std::string shown = std::move(*spareText);
    shown = given;
    bool isTaken = true;
    isInHook = true;
    Guarded(Ref(this), "text hook", [&] { isTaken = (*hook)(*this, shown); });
    isInHook = false;
    if (isTaken) Show(given, shown, Source::Hook);
    *spareText = std::move(shown);
}

void Label::Show(std::string_view given, std::string_view shown, Source newSource) {
    if (shown != Text()) ForgetLayout();
    // Either may point into the label's own texts, so the order matters.
    const bool areSame = given == shown;
    text = given;
    shownText = areSame ? std::string_view(text) : shown;
    source = newSource;
}

Ref<Font> Label::GetFont() const { return borrowedFont ? Ref<Font>(borrowedFont) : OwnFont(); }

Ref<Font> Label::OwnFont() const { return font ? Ref<Font>(font) : Font::Default(); }

void Label::SetFont(Ref<Font> newFont) { Change(font, Held<Font>(newFont)); }

void Label::BorrowFont(Ref<Font> other) { Change(borrowedFont, Held<Font>(other)); }

void Label::SetOverflow(Overflow newOverflow) {
    if (newOverflow == overflow) return;
    // The size that it took from its text stays until it is given another.
    if (!Text().empty()) SetSize(Size());
    Change(overflow, newOverflow);
}

void Label::ForgetLayout() {
    printedSize.reset();
    isLaidOut = false;
}

TextLayout::Settings Label::LayoutSettings() const {
    return {.font = GetFont().Get(),
            .fontSize = static_cast<float>(std::clamp(fontSize, 1, LargestFontSize)),
            .style = style,
            .spacing = spacing,
            .overflow = overflow,
            .room = Widget::Size(),
            .colourMarks = colourMarks,
            .breakRule = breakRule};
}

const TextLayout& Label::Layout() const {
    if (!isLaidOut) layout.LayOut(Text(), LayoutSettings());
    isLaidOut = true;
    return layout;
}

Vec2 Label::PrintedSize() const {
    if (printedSize) return *printedSize;
    ++measureCount;
    printedSize = TextLayout::QuickSize(Text(), LayoutSettings());
    if (!printedSize) printedSize = Layout().Size();
    return *printedSize;
}

Vec2 Label::Size() const {
    if (overflow == Overflow::ResizeFreely) return PrintedSize();
    if (overflow == Overflow::GrowInHeight) return {Widget::Size().x, PrintedSize().y};
    return Widget::Size();
}

Vec2 Label::ContentSize() const {
    if (Text().empty()) return Widget::Size();
    TextLayout::Settings settings = LayoutSettings();
    settings.overflow = Overflow::ResizeFreely;
    spareLayout->LayOut(Text(), settings);
    return spareLayout->Size();
}

void Label::Draw(Canvas& canvas) const {
    if (effect == TextEffect::Shadow) DrawText(canvas, effectDistance * Vec2(1, -1), effectColour);
    if (effect == TextEffect::Outline) {
        for (const Vec2& way : OutlineWays) DrawText(canvas, effectDistance * way, effectColour);
    }
    DrawText(canvas, {}, std::nullopt);
}

void Label::DrawText(Canvas& canvas, const Vec2& shift, std::optional<Colour> flatColour) const {
    const TextLayout& laidOut = Layout();
    const Rect area = Area();
    const float size = laidOut.FontSize();
    const float top = area.high.y - (area.Size().y - laidOut.Size().y) * (1 - SharesOf(GetPivot()).y);
    const Colour ownColour = GetColour().WithAlpha(1);
    canvas.ChooseLetters(size, IsItalic(style));

    Vec2 pen(0, top - size * Ascent);
    for (const TextLayout::Line& line : laidOut.Lines()) {
        pen.x = LineStart(line, area);
        const float stretch = BlankStretch(line, area);
        for (const TextLayout::Glyph& glyph : laidOut.GlyphsOf(line)) {
            if (shownCharacters >= 0 && glyph.characterIndex >= shownCharacters) return;
            canvas.DrawGlyph(*glyph.face, glyph.id, pen + glyph.offset * size + shift,
                             flatColour.value_or(glyph.colour.value_or(ownColour)));
            pen.x += laidOut.Advance(glyph) + (IsSpace(glyph) ? stretch : 0);
        }
        pen.y -= laidOut.LinePitch();
    }
}

float Label::LineStart(const TextLayout::Line& line, const Rect& area) const {
    const float spare = area.Size().x - line.width;
    switch (alignment) {
    case Alignment::ByPivot: return area.low.x + spare * SharesOf(GetPivot()).x;
    case Alignment::Centre: return area.low.x + spare / 2;
    case Alignment::Right: return area.low.x + spare;
    default: return area.low.x;
    }
}

float Label::BlankStretch(const TextLayout::Line& line, const Rect& area) const {
    if (alignment != Alignment::Justified || !line.isWrapped) return 0;
    const auto blanks = std::ranges::count_if(Layout().GlyphsOf(line), IsSpace);
    return blanks > 0 ? (area.Size().x - line.width) / static_cast<float>(blanks) : 0;
}

}  // namespace engine

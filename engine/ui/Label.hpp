#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "engine/core/Static.hpp"
#include "engine/ui/TextLayout.hpp"
#include "engine/ui/Widget.hpp"

namespace engine {

enum class TextEffect { None, Shadow, Outline };

/// A text. Its lines are as long as the widget is wide, and it stands at the top, middle or bottom as the pivot does.
/// Sizes are right in the statement after any change, also on a hidden or inactive label.
class Label : public Widget {
public:
    /// Sees each new text, and at each `OnEnable` the text last given. It may change the text (translate it, break its
    /// lines) and the label's font; by answering false it refuses, and the label keeps what it shows.
    /// What the hook itself writes to the label is not shown to it again.
    using Hook = std::function<bool(Label& label, std::string& text)>;
    static inline Static<Hook> hook;
    /// The hook's number for the language in use; may be none. See `curLang`.
    static inline Static<int (*)()> languageInUse;

    TextEffect effect = TextEffect::None;
    Colour effectColour{0, 0, 0, 1};
    Vec2 effectDistance{1, 1};    ///< units; a shadow falls right and down
    int shownCharacters = -1;     ///< draws only so many, each at its final place; -1 is all
    bool isCanChangeFont = true;  ///< for the hook: whether it may give the label another font
    int curLang = 0;              ///< set by the hook: the language that it has put the text into

    Label();

    /// The text shown: what the hook made of the one given.
    const std::string& Text() const { return source == Source::Template ? text : shownText; }
    /// The text last given, before the hook saw it.
    const std::string& GivenText() const { return text; }
    /// Giving the same text again costs one comparison, while `curLang` is the language in use.
    void SetText(std::string_view newText);
    /// Shows a text that the hook never sees, such as one being typed.
    void SetTextUnhooked(std::string_view newText);
    /// Shows the text last given to the hook again, as after a change of language.
    void RunHook();

    /// The one that it is drawn in: the borrowed font, else its own.
    Ref<Font> GetFont() const;
    /// The default font when none was set.
    Ref<Font> OwnFont() const;
    void SetFont(Ref<Font> newFont);
    /// For the hook: a font to use in place of its own; none goes back to that.
    void BorrowFont(Ref<Font> other);
    /// The height of a line, in units.
    int FontSize() const { return fontSize; }
    void SetFontSize(int units) { Change(fontSize, units); }
    FontStyle Style() const { return style; }
    void SetStyle(FontStyle newStyle) { Change(style, newStyle); }
    void SetAlignment(Alignment newAlignment) { alignment = newAlignment; }
    /// Units added between letters (x) and between lines (y).
    const Vec2& Spacing() const { return spacing; }
    void SetSpacing(const Vec2& units) { Change(spacing, units); }
    void SetOverflow(Overflow newOverflow);
    /// Whether "[ffbf3a]" colours what follows, up to "[-]" or the end. Off for names that players made.
    void SetColourMarks(bool on) { Change(colourMarks, on); }
    /// Where its lines may end; null goes back to the rules of the text's script.
    void SetBreakRule(BreakRule rule) { Change(breakRule, rule); }

    /// The size of the text as it is drawn; zero for an empty one.
    Vec2 PrintedSize() const;
    Vec2 Size() const override;
    /// Its lines and glyphs.
    const TextLayout& Layout() const;
    /// How often its text was measured: equal text and settings must not raise it.
    int MeasureCount() const { return measureCount; }

    static void Describe(ClassList<Label>& it);

private:
    /// Where the text shown came from.
    enum class Source { Template, Hook, Unhooked };

    void OnEnable() override;
    void OnResized() override { ForgetLayout(); }
    Vec2 ContentSize() const override;
    void Draw(Canvas& canvas) const override;

    template <class T>
    void Change(T& setting, const T& value) {
        if (setting == value) return;
        setting = value;
        ForgetLayout();
    }
    void ForgetLayout();
    void ShowThroughHook(std::string_view given);
    void Show(std::string_view given, std::string_view shown, Source newSource);
    TextLayout::Settings LayoutSettings() const;
    float LineStart(const TextLayout::Line& line, const Rect& area) const;
    float BlankStretch(const TextLayout::Line& line, const Rect& area) const;
    /// With `flatColour`, colour marks are passed over.
    void DrawText(Canvas& canvas, const Vec2& shift, std::optional<Colour> flatColour) const;

    std::string text;
    Held<Font> font;
    Held<Font> borrowedFont;
    int fontSize = 20;
    FontStyle style = FontStyle::Normal;
    Alignment alignment = Alignment::ByPivot;
    Vec2 spacing;
    Overflow overflow = Overflow::ShrinkToFit;
    bool colourMarks = true;
    BreakRule breakRule = nullptr;

    Source source = Source::Template;
    std::string shownText;  ///< unused while the text is the template's
    bool isInHook = false;

    mutable std::optional<Vec2> printedSize;
    mutable TextLayout layout;
    mutable bool isLaidOut = false;
    mutable int measureCount = 0;
};

}  // namespace engine

#include "engine/ui/TextInput.hpp"

#include <utility>

#include "engine/core/Text.hpp"
#include "engine/input/Input.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/TouchArea.hpp"

namespace engine {
namespace {

constexpr std::string_view Caret = "|";
constexpr float SmallestLetters = 0.75f;  ///< as a share of the label's own
constexpr float PlaceholderAlpha = 0.5f;

/// Leaves out the first lines of a text that would else be too small to read.
void ShowEnd(Label& label, std::string_view text) {
    label.SetTextUnhooked(text);
    const float smallest = SmallestLetters * static_cast<float>(label.FontSize());
    while (label.Layout().Lines().size() > 1 && label.Layout().FontSize() < smallest) {
        const TextLayout& layout = label.Layout();
        const std::size_t next = layout.Lines()[1].first;
        text.remove_prefix(First(text, layout.GlyphsOf({next, next + 1}).front().characterIndex).size());
        label.SetTextUnhooked(text);
    }
}

Static<Ref<TextInput>> selectedInput;

}  // namespace

void TextInput::Describe(ClassList<TextInput>& it) {
    FIELDS(text, placeholder, limit, hasParagraphs, label, committed, submitted);
    METHODS(SetText, Commit, OnClick);
}

void TextInput::OnCreate() {
    Object().GetOrAdd<TouchArea>();
    ShowText();
}

void TextInput::SetText(std::string_view newText) {
    text = limit > 0 ? First(newText, limit) : std::string(newText);
    ShowText();
}

void TextInput::SetPlaceholder(std::string_view newPlaceholder) {
    placeholder = newPlaceholder;
    ShowText();
}

bool TextInput::IsSelected() const { return *selectedInput == this; }

void TextInput::SetSelected(bool selected) {
    if (selected == IsSelected() || (selected && !IsActive())) return;
    const Ref<TextInput> before = std::exchange(*selectedInput, selected ? this : nullptr);
    if (before) before->ShowText();
    ShowText();
}

void TextInput::Commit() {
    SetSelected(false);
    const Input::Concerning concerning(Object());
    committed.Raise(text);
}

void TextInput::DeliverTyping() {
    if (Input::TypedText().empty()) return;
    // A copy, since a handler of the commit may reset the input.
    const std::string typed(Input::TypedText());
    for (std::string_view rest = typed; !rest.empty() && *selectedInput;)
        (*selectedInput)->TakeTyped(TakeCharacter(rest));
}

void TextInput::NotePress(Ref<SceneObject> object) {
    if (const Ref<TextInput> input = *selectedInput; input && object != &input->Object()) input->Commit();
}

void TextInput::TakeTyped(char32_t character) {
    if (character == Input::Enter && !hasParagraphs) {
        Commit();
        return submitted.Raise();
    }
    if (character == Input::Backspace) return SetText(First(text, Count(text) - 1));
    if (character < ' ' && character != Input::Enter) return;
    std::string longer = text;
    AppendCharacter(longer, character);
    SetText(longer);
}

void TextInput::ShowText() {
    if (!label) label = Object().Below<Label>(Which::Any);
    if (!label) return;
    label->SetColourMarks(false);
    const std::string shown = IsSelected() ? text + std::string(Caret) : text;
    label->SetAlpha(shown.empty() ? PlaceholderAlpha : 1);
    if (shown.empty()) return label->SetText(placeholder);
    if (hasParagraphs) return ShowEnd(*label, shown);
    label->SetTextUnhooked(shown);
}

}  // namespace engine

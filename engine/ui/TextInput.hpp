#pragma once

#include <string>
#include <string_view>

#include "engine/scene/Component.hpp"
#include "engine/scene/Signal.hpp"

namespace engine {

class Label;

/// A text for the player to type, of one line unless `hasParagraphs`. A click selects it; it gives its object a
/// `TouchArea` if that has none.
class TextInput : public Component {
public:
    Ref<Label> label;            ///< when none, the first at or below its object
    int limit = 0;               ///< the most characters; 0 is no limit
    bool hasParagraphs = false;  ///< the enter key begins a new one, and does not end typing

    /// Brings the text when the player ends typing, with the enter key or a touch elsewhere.
    Signal<std::string> committed;
    /// Follows `committed` when it was the enter key.
    Signal<> submitted;

    const std::string& Text() const { return text; }
    /// Cut to the limit.
    void SetText(std::string_view newText);
    /// What the label shows, as its text but paler, while there is no other and the input is not selected.
    const std::string& Placeholder() const { return placeholder; }
    void SetPlaceholder(std::string_view newPlaceholder);

    /// Whether typing goes here. At most one input is selected, and only an active one.
    bool IsSelected() const;
    /// Unselecting by code commits nothing.
    void SetSelected(bool selected);
    /// Ends typing as the enter key does.
    void Commit();

    static void Describe(ClassList<TextInput>& it);

    /// For the frame: hands what was typed to the selected input.
    static void DeliverTyping();
    /// For the touches: a press on another object, or on none, ends typing.
    static void NotePress(Ref<SceneObject> object);

private:
    void OnCreate() override;
    void OnDisable() override { SetSelected(false); }
    void OnClick() { SetSelected(true); }

    void TakeTyped(char32_t character);
    void ShowText();

    std::string text;
    std::string placeholder;
};

}  // namespace engine

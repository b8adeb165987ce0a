#pragma once

#include <string>
#include <string_view>

#include "engine/core/Handler.hpp"

namespace engine {

/// A small window over the game, for developers. Its handler names what it holds, from top to bottom, each time a
/// picture is drawn; without drawing it is never called.
///
///     DeveloperPanel::Show("Cheats", On(this, [this](DeveloperPanel& panel) {
///         if (panel.Button("Win")) Win();
///     }));
class DeveloperPanel {
public:
    /// Replaces the panel of the same title. It stays until it is hidden or its handler's owner is gone.
    static void Show(std::string title, Handler<DeveloperPanel&> fill);
    static void Hide(std::string_view title);

    void Text(std::string_view text);
    /// Answers whether it was clicked.
    bool Button(const std::string& caption);
    /// Lets the developer edit `text`, and answers whether Enter was pressed in it.
    bool TextField(const std::string& caption, std::string& text);
    void CheckBox(const std::string& caption, bool& isSet);
    /// From 0 to 1.
    void Slider(const std::string& caption, float& value);

    // For the view.

    static bool IsAnyShown();
    static void FillAll();

private:
    DeveloperPanel() = default;
};

}  // namespace engine

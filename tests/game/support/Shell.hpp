#pragma once

#include <string>
#include <string_view>

#include "game/ui/GuiManager.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {

/// Puts up the screen shell, with translating labels, beside the hub; without one, beside a bare hub. Runs no frame.
Ref<GuiManager> PutUpShell();

/// The texts that can be seen at or below an object, in reading order, joined by " | ".
std::string TextsOf(Ref<SceneObject> screen);
/// Taps the button that shows this text with a real touch. Fails the test when none is to be seen.
void TapButton(Ref<SceneObject> screen, std::string_view text);

/// "TITLE | caption | NO | YES"; empty while the message box is not showing.
std::string MessageBoxText();
/// `AnswerMessageBox("YES")`
void AnswerMessageBox(std::string_view buttonText);

}  // namespace game

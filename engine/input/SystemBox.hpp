#pragma once

#include <string>

namespace engine {

/// Shows the player a message in a box of the system's own, for when the game's window is closed or was never opened,
/// and waits for its button. A machine without a display shows none.
void ShowSystemBox(const std::string& title, const std::string& text);

}  // namespace engine

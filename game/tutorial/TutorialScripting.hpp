#pragma once

namespace game {

/// Lets scripts skip the stories, ask which one runs ("story"), and press what the guide asks for next ("guide").
void NameTutorialForScripts();

}  // namespace game

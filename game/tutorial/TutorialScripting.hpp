#pragma once

namespace game {

/// Lets scripts skip the stories, ask which one runs ("story") and where it stands ("storyStep"), and press what the
/// guide asks for next ("guide").
void NameTutorialForScripts();

}  // namespace game

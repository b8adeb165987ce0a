#pragma once

#include <initializer_list>
#include <string_view>
#include <utility>

#include "engine/scene/SceneObject.hpp"
#include "engine/ui/Button.hpp"
#include "game/Game.hpp"

namespace engine {
class Toggle;
}

namespace game {

// The developers' dialogs have one `OnClick` for all their buttons, which goes by the name of what was clicked.

template <class Dialog>
void HearButtons(Dialog& dialog) {
    for (const Ref<Button> button : dialog.Object().template AllBelow<Button>(Which::Any))
        button->clicked.Add(&dialog, &Dialog::OnClick);
}

/// Checks the choice of this name and clears the others. Any other name changes nothing.
void CheckOnly(std::string_view name, std::initializer_list<std::pair<std::string_view, Ref<Toggle>>> choices);

}  // namespace game

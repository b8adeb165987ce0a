/*
 * Makes a set of toggles act as a radio group, chosen by name.
 */
#include "game/screens/developer/NamedChoices.hpp"

#include <algorithm>

#include "engine/ui/Toggle.hpp"

namespace game {

void CheckOnly(std::string_view name, std::initializer_list<std::pair<std::string_view, Ref<Toggle>>> choices) {
    const auto isChosen = [&](const auto& choice) { return choice.first == name; };
    // Without this check, a click on the OK button would clear all the choices.
    if (std::ranges::none_of(choices, isChosen)) return;
    for (const auto& choice : choices) choice.second->SetValue(isChosen(choice));
}

}  // namespace game

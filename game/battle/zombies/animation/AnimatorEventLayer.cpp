/*
 * Turns the stored lists of hashes and names into the maps that the name look-ups read; until
 * `MakeDictionaries` has run, these find nothing.
 */
#include "game/battle/zombies/animation/AnimatorEventLayer.hpp"

#include <algorithm>

namespace game {
namespace {

void MoveInto(std::unordered_map<int, std::string>& lookUp, std::vector<int>& keys, std::vector<std::string>& names) {
    // The lists are emptied below, so without this check a second call would wipe the map made by
    // the first.
    if (!keys.empty()) lookUp.clear();
    for (std::size_t index = 0; index < std::min(keys.size(), names.size()); ++index)
        lookUp.try_emplace(keys[index], std::move(names[index]));
    keys.clear();
    names.clear();
}

}  // namespace

void AnimatorEventLayer::Describe(ClassList<AnimatorEventLayer>& it) {
    FIELDS(isListening, _stateKeys, _stateNames, _transitionKeys, _transitionNames);
}

void AnimatorEventLayer::MakeDictionaries() {
    MoveInto(stateNames, _stateKeys, _stateNames);
    MoveInto(transitionNames, _transitionKeys, _transitionNames);
}

}  // namespace game

#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Turns the hashes of one animator layer's states and transitions back into their names.
struct AnimatorEventLayer {
    bool isListening = true;
    // As stored with a scene object: hashes, and names at the same positions.
    std::vector<int> _stateKeys;
    std::vector<std::string> _stateNames;
    std::vector<int> _transitionKeys;
    std::vector<std::string> _transitionNames;

    /// Moves the stored lists into the look-ups. Of two names for one hash the first counts; a hash without a name is
    /// left out. Once the lists are empty it changes nothing.
    void MakeDictionaries();

    /// Both throw for an unknown hash.
    const std::string& GetStateName(int nameHash) const { return stateNames.at(nameHash); }
    const std::string& GetTransitionName(int nameHash) const { return transitionNames.at(nameHash); }

    static void Describe(ClassList<AnimatorEventLayer>& it);

    std::unordered_map<int, std::string> stateNames;
    std::unordered_map<int, std::string> transitionNames;
};

/// Marks an object whose animator's states are listened to. Nothing carries it.
class AnimatorEvents : public Component {};

}  // namespace game

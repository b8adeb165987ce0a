#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The list in which the opponents of a fight turn up one after the other. It fetches their guns, counts down and
/// begins the fight.
class PVPMatchingPlayer : public Component {
public:
    /// `ERROR` lasts for one frame.
    enum class state { NONE, MATCHINGPLAYER, WAITSTARTBATTLE, DOWNLOADGUN, STARTBATTLE, ERROR };

    state stateMatching = state::NONE;

    /// Begins anew.
    void Init() { PENDING("lists the opponents and begins the fight"); }

    static void Describe(ClassList<PVPMatchingPlayer>&) {}
};

}  // namespace game

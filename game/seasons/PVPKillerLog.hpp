#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

class BattlePlayer;

/// The lines that tell who killed whom in the arena.
class PVPKillerLog : public Component {
public:
    /// A `gunid` of -1 is a grenade.
    void ShowPVPKiller(BattlePlayer& /*killer*/, BattlePlayer& /*dead*/, int /*gunid*/) {
        PENDING("adds a line to the arena's kill log");
    }

    static void Describe(ClassList<PVPKillerLog>&) {}
};

}  // namespace game

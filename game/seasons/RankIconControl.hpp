#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The badge of a campaign rank or a PvP level.
class RankIconControl : public Component {
public:
    int level = -1;  ///< the one shown; -1 before the first

    void InitIcon(int newLevel) {
        level = newLevel;
        PENDING("composes the badge of that level");
    }

    static void Describe(ClassList<RankIconControl>&) {}
};

}  // namespace game

#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The dialog that says what the gun lacks for the region map's selected mission, and what to do about it.
class BattleRequireWarning : public Component {
public:
    void Show() { PENDING("lists the requirements that the gun does not pass, with advice"); }

    static void Describe(ClassList<BattleRequireWarning>&) {}
};

}  // namespace game

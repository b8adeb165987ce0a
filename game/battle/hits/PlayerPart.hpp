#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

enum class PlayerPartEnum { Head, Body };

/// Says which zone of an arena fighter the `FastCollider` beside it is.
class PlayerPart : public Component {
public:
    PlayerPartEnum part = PlayerPartEnum::Head;

    static void Describe(ClassList<PlayerPart>& it);
};

}  // namespace game

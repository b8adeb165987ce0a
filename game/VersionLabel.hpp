#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Writes the program's version into the label on its object.
class VersionLabel : public Component {
private:
    void OnStart() override;
};

}  // namespace game

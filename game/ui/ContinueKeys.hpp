#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Makes the space and enter keys click the button that it stands on, which asks for a touch to go on.
class ContinueKeys : public Component {
public:
    static void Describe(ClassList<ContinueKeys>&) {}

private:
    void OnFrame() override;
};

}  // namespace game

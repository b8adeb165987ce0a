#pragma once

#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Stands on the arena's object "PVP_Obstacle", and brings the covers of its scene.
class PVPObstacleMng : public Component {
public:
    Ref<SceneObject> obj;  ///< holds the covers; none until `Init`
    bool isInit = false;

    /// Loads the covers from the PvP bundle, once.
    void Init();
    static std::string_view GetObstacleName();

    static void Describe(ClassList<PVPObstacleMng>&) {}
};

}  // namespace game

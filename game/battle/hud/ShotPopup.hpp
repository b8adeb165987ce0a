#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/hud/ePopup.hpp"

namespace game {

/// The badges that pop up at the crosshair.
class ShotPopup : public Component {
public:
    /// The first queues a popup; the second shows it at once.
    void CreateShotEffect(ePopup /*value*/, Vec3 /*pos*/, int /*number*/) { PENDING("queues a shot's popup"); }
    void CreateShotEffect2(ePopup /*value*/, Vec3 /*pos*/, int /*number*/) { PENDING("shows a shot's popup"); }
    void Despawn(Ref<SceneObject> /*effect*/) { PENDING("takes a popup back"); }

    static void Describe(ClassList<ShotPopup>&) {}
};

}  // namespace game

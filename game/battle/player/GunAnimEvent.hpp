#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Stands on each gun's model, knows its meshes and barrels, and gives it the material of the weapon table.
class GunAnimEvent : public Component {
public:
    Ref<SceneObject> gunMesh;
    std::vector<Ref<SceneObject>> ortherMeshs;  ///< the pieces that move, such as the magazine
    bool isGunMultBarrel = false;
    std::vector<Ref<SceneObject>> lsGunBarrel;  ///< the muzzle of each barrel

    /// Shows the other meshes, or with false hides them.
    void HideMesh(bool flag);
    /// The guns' clips may carry this event; only the ends of the hands' clips count.
    void EndGunAnimationEvt(int /*clip*/) {}

    static void Describe(ClassList<GunAnimEvent>& it);

private:
    void OnCreate() override;
};

}  // namespace game

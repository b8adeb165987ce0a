#pragma once

#include <string_view>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Stands on the hands' model: dresses it in the player's glove, and passes its clips' events on to the gun.
class HandAnimEvent : public Component {
public:
    Ref<SceneObject> handMesh;
    std::vector<Ref<SceneObject>> ortherMeshs;  ///< further meshes that wear the glove

    /// Puts it on once its bundle is at hand. An unknown glove, or one without its material, changes nothing.
    void LoadHandSkin(int gloveId);

    /// `clip` is a `GunAnimIdx`.
    void EndHandAnimationEvt(int clip);
    /// Ends a clip after a wait. The event's value is "index:seconds".
    void StartHandAnimationEvt(std::string_view clipAndSeconds);

    static void Describe(ClassList<HandAnimEvent>& it);

private:
    void OnCreate() override;
};

}  // namespace game

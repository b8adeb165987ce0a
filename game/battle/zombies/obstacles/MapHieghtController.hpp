#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// A trigger over raised ground: it lifts the zombies that are in it.
class MapHieghtController : public Component {
public:
    float heightPlus = 0;  ///< of that ground, in the world

    static void Describe(ClassList<MapHieghtController>& it);

private:
    void OnTriggerEnter(Ref<Collider> other) override;
    void OnTriggerStay(Ref<Collider> other) override;
    void OnTriggerExit(Ref<Collider> other) override;
};

}  // namespace game

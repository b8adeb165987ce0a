#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

struct ModInventory;

/// Lets the player choose the drone that comes along into battles. It stands in the region map.
class PopupEquipDrone : public Component {
public:
    void Show() { PENDING("lists the drones that the player owns"); }
    void OnEquipDrone(const ModInventory& /*drone*/) { PENDING("takes the drone along into battles"); }

    static void Describe(ClassList<PopupEquipDrone>&) {}
};

}  // namespace game

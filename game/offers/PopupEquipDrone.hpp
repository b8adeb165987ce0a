#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "engine/scene/Template.hpp"
#include "game/Game.hpp"

namespace engine {
class Grid;
}  // namespace engine

namespace game {

class ModItem;
struct ModInventory;

/// Lets the player choose the drone that comes along into battles. It stands in the region map.
class PopupEquipDrone : public Component {
public:
    /// Lists the player's drones but the chosen one; without any, the two ways to get one.
    void Show();
    /// From the card that was tapped.
    void OnEquipDrone(const ModInventory& drone);

    void ClosePopupEquipDrone() { Object().SetOn(false); }
    void GotoWQForDrone();
    void GotoLootboxForDrone();

    static void Describe(ClassList<PopupEquipDrone>& it);

private:
    Ref<SceneObject> goDrone, goNoDrone;
    Ref<SceneObject> noOtherDrone;  ///< explains a list without cards
    Held<Template> droneItem;
    Ref<Grid> gridDrone;
    std::vector<Ref<ModItem>> listmods;  ///< the cards made so far; those left over are hidden
};

}  // namespace game

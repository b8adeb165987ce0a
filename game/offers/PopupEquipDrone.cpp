#include "game/offers/PopupEquipDrone.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Grid.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/boxes/LootBoxShopUI.hpp"
#include "game/shop/mods/ModItem.hpp"
#include "game/shop/mods/ModManager.hpp"

namespace game {
namespace {

constexpr float DroneCardScale = 0.8f;

}  // namespace

void PopupEquipDrone::Describe(ClassList<PopupEquipDrone>& it) {
    FIELDS(goDrone, goNoDrone, noOtherDrone, droneItem, gridDrone);
    METHODS(ClosePopupEquipDrone, GotoWQForDrone, GotoLootboxForDrone);
}

void PopupEquipDrone::Show() {
    Object().SetOn(true);
    const std::vector<ModInventory> drones = ModManager::Instance().GetModInInventory(ModType::Companion);
    goDrone->SetOn(!drones.empty());
    goNoDrone->SetOn(drones.empty());

    while (listmods.size() < drones.size()) {
        const Ref<SceneObject> card = Scenes::Copy(droneItem, gridDrone->Object());
        card->SetLocalScale(DroneCardScale);
        listmods.push_back(card->Get<ModItem>());
    }
    const int chosen = Profile().droneinbattle;
    for (std::size_t place = 0; place < listmods.size(); ++place) {
        const bool hasDrone = place < drones.size();
        if (hasDrone) listmods[place]->ShowWorldMapEquip(drones[place]);
        listmods[place]->Object().SetOn(hasDrone && drones[place].modID != chosen);
    }
    gridDrone->LayOut();
    noOtherDrone->SetOn(gridDrone->Cells().empty());
}

void PopupEquipDrone::OnEquipDrone(const ModInventory& drone) {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->userData->droneinbattle = drone.modID;
    hub->MarkChanged();
    ClosePopupEquipDrone();
    RegionMap::instance()->UpdateDroneUsingStatus();
}

void PopupEquipDrone::GotoWQForDrone() {
    ClosePopupEquipDrone();
    RegionMap::instance()->CallOnClickWO();
}

void PopupEquipDrone::GotoLootboxForDrone() {
    ClosePopupEquipDrone();
    LootBoxShopUI::Show();
}

}  // namespace game

#include "game/battle/popups/DroneReceivePopup.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/popups/TextIds.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigMod.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/shop/mods/ModRecord.hpp"

namespace game {

void DroneReceivePopup::Describe(ClassList<DroneReceivePopup>& it) {
    FIELDS(droneIcon, txtContent);
    METHODS(Hide);
}

void DroneReceivePopup::Show(int droneid) {
    const Row<ModRecord> drone = ConfigManager::instance()->configMod()->GetModConfigById(droneid);
    Object().SetOn(true);
    txtContent->SetText(ZUtil::GetString(TextId::DroneReceived));
    droneIcon->SetSpriteName(drone ? drone->iconName : "");
    ZUtil::CheckAtlatHaveSprite(droneIcon);
}

}  // namespace game

#include "game/seasons/PvPServerController.hpp"

#include <algorithm>
#include <utility>

#include "game/battle/player/InfoGun.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/QMKeys.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/SeasonRequests.hpp"

namespace game {

using namespace QMKeys;

std::string PvPServerController::GetGunRawData(int gunid) {
    const auto gun = ConfigManager::instance()->configItem()->GetConfigByID(gunid);
    if (!gun) return "";
    const auto owned = Profile().GetInfoGunById(gunid);
    const int level = owned ? std::ranges::max(owned->part_levels) : 0;
    return gun->picName + ":" + std::to_string(level);
}

std::string PvPServerController::GetCurrentGearRawData(GearType place) {
    const UserData& player = Profile();
    const int* gear = player.gearEquiped.Find(static_cast<int>(place));
    if (!gear) return "";
    const int* level = player.gearInventory.Find(*gear);
    return std::to_string(*gear) + ":" + std::to_string(level ? *level : 1);
}

void PvPServerController::PVPRequest_PushScore(int score, int deltaExpEarn, int totalMedal) {
    NoteScore(score, deltaExpEarn, totalMedal);
    SendScore();
}

void PvPServerController::NoteScore(int score, int deltaExpEarn, int totalMedal) {
    const ZSystem& hub = *ZSystem::instance();
    FBEncode request = AccountRequest();
    request.addInt(VH_CLIENT_KEY_SCORE, score);
    request.addInt(VH_CLIENT_DELTA_EXP_TO_EARN, deltaExpEarn);
    request.addInt(VH_CLIENT_TOTAL_MEDAL_RECEIVED, totalMedal);
    AddPlayer(request, line().battlePrivateCode);

    request.addInt(VH_CLIENT_NUM_AIDKIT, hub.aidKitCount());
    request.addInt(VH_CLIENT_NUM_GRENADE, hub.grenadesCount());
    for (const auto& [slot, key] : {std::pair{0, VH_CLIENT_RAWDATA_GUN01}, {1, VH_CLIENT_RAWDATA_GUN02}}) {
        const int* gun = hub.userData->equipedPVPItems.Find(slot);
        request.addString(key, GetGunRawData(gun ? *gun : -1));
    }
    for (const auto& [place, key] : {std::pair{GearType::Head, VH_CLIENT_RAWDATA_GEAR_HEAD},
                                     {GearType::Shouder, VH_CLIENT_RAWDATA_GEAR_SHOULDER},
                                     {GearType::Shirt, VH_CLIENT_RAWDATA_GEAR_SHIRT},
                                     {GearType::Trousers, VH_CLIENT_RAWDATA_GEAR_TROUSERS},
                                     {GearType::Arms, VH_CLIENT_RAWDATA_GEAR_GLOVES},
                                     {GearType::Legs, VH_CLIENT_RAWDATA_GEAR_SHOES}})
        request.addString(key, GetCurrentGearRawData(place));
    line().NoteScore(request);
}

}  // namespace game

/*
 * Works out a gun's magazine size and fire rate from the numbers stored in the record, raised by
 * what the player wears and uses. Both methods ask the hub anew at each call, so a change of skin
 * shows at once without touching the record. While there is no hub they give the stored number as
 * it is.
 */
#include "game/player/UpgradeWeaponRecord.hpp"

#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigHandSkin.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/guns/ConfigWeaponSkin.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

constexpr float FireSpeedBoost = 0.3f;

/// None while the gun has its own look.
Row<WeaponSkinRecord> WornSkin(const UserData& profile, int gunId) {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    const Row<ItemConfig> gun = tables->configItem()->GetConfigByID(gunId);
    const SkinData* skins = gun ? profile.gunSkinData.Find(gun->picName) : nullptr;
    // An index below 1 counts as no skin, and so does a gun that has no config row.
    if (!skins || skins->CurrentIndex < 1) return nullptr;
    return tables->configItemSkin()->GetSkinRecord(gun->picName, skins->CurrentIndex);
}

bool DoesGloveCount(const ZSystem& hub) {
    return hub.userData->curHandSkin >= 1 && hub.missiontype != MissionType::Challenge;
}

}  // namespace

std::uint16_t UpgradeWeaponRecord::clipSize() const {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub) return maxClip;

    int bullets = maxClip;
    if (const Row<WeaponSkinRecord> skin = WornSkin(*hub->userData, idItem)) bullets += skin->clipSizeExt;
    if (DoesGloveCount(*hub))
        bullets += ConfigManager::instance()->configHandSkin()->GetClipSize(hub->userData->curHandSkin);
    return Wrap<std::uint16_t>(bullets);
}

std::uint16_t UpgradeWeaponRecord::fire_Rate() const {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub) return fireRate;

    float bonus = 0;
    if (const Row<WeaponSkinRecord> skin = WornSkin(*hub->userData, idItem)) bonus += skin->fireRateBonus;
    if (DoesGloveCount(*hub))
        bonus += ConfigManager::instance()->configHandSkin()->GetFireRateBonus(hub->userData->curHandSkin);
    if (hub->curBoostItemUsed[static_cast<std::size_t>(BoostItems::IncreaseFireSpeed30)]) bonus += FireSpeedBoost;
    PENDING("adds the bonus of the active fire-rate mod");
    // The bonuses are summed before they divide, so a larger bonus gives a smaller result: a
    // stored 150 with bonuses of 0.2 and 0.3 becomes about 150 / 1.5 = 100.
    return Whole<std::uint16_t>(static_cast<float>(fireRate) / (1 + bonus));
}

}  // namespace game

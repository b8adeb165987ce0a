#include "game/battle/player/UpgradeWeaponRecord.hpp"

#include <algorithm>

#include "game/battle/player/BattleBoosts.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigHandSkin.hpp"
#include "game/config/guns/ConfigUpgradeWeapon.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/mods/ModManager.hpp"
#include "game/shop/skins/GunSkinManager.hpp"
#include "game/shop/skins/WeaponSkinRecord.hpp"

namespace game {
namespace {

constexpr float FireSpeedBoost = 0.3f;
constexpr float DamageBoost = 0.5f;

/// A column of the skin that the gun wears; 0 without one.
template <class Bonus>
Bonus SkinBonus(int gunId, Bonus WeaponSkinRecord::*column) {
    const Row<WeaponSkinRecord> skin = GunSkinManager::WornSkin(gunId);
    return skin ? (*skin).*column : 0;
}

/// A bonus of the worn glove; 0 without one, and in a challenge.
template <class Bonus>
Bonus GloveBonus(Bonus (ConfigHandSkin::*bonus)(int) const) {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub || hub->userData->curHandSkin < 1 || hub->missiontype == MissionType::Challenge) return 0;
    return ((*ConfigManager::instance()->configHandSkin()).*bonus)(hub->userData->curHandSkin);
}

/// The share that the worn skin adds to the damage: its own, or that of the levels that it lends the gun.
float SkinDamageShare(const UpgradeWeaponRecord& gun) {
    const Row<WeaponSkinRecord> skin = GunSkinManager::WornSkin(gun.idItem);
    if (!skin) return 0;
    if (skin->buffStarLevel == 0) return skin->damageBonus;

    const int lentLevel = ZUtil::GetLevelItem(gun.idItem) + skin->buffStarLevel;
    const Row<UpgradeWeaponRecord> lent =
        ConfigManager::instance()->configUpgradeItem()->GetConfigByIdLevel(gun.idItem, lentLevel);
    // The table's record lacks the gun's parts, and must not take their damage away.
    if (!lent || gun.damage < 1 || lent->damage < gun.damage) return 0;
    return static_cast<float>(lent->damage - gun.damage) / static_cast<float>(gun.damage);
}

}  // namespace

std::uint16_t UpgradeWeaponRecord::clipSize() const {
    const int skin = SkinBonus(idItem, &WeaponSkinRecord::clipSizeExt);
    return Wrap<std::uint16_t>(maxClip + skin + GloveBonus(&ConfigHandSkin::GetClipSize));
}

std::uint8_t UpgradeWeaponRecord::riticalRate() const {
    const float chance = IsBoostInUse(BoostItems::DoubleFatalRate) ? 2.f * fatalPercent : fatalPercent;
    return Whole<std::uint8_t>(chance + chance * SkinBonus(idItem, &WeaponSkinRecord::criticalRateBonus));
}

std::uint16_t UpgradeWeaponRecord::fire_Rate() const {
    float bonus = SkinBonus(idItem, &WeaponSkinRecord::fireRateBonus) + GloveBonus(&ConfigHandSkin::GetFireRateBonus);
    if (IsBoostInUse(BoostItems::IncreaseFireSpeed30)) bonus += FireSpeedBoost;
    if (ZSystem::instance()) bonus += ModManager::Instance().GetActiveModStat(ModType::IncreaseFirerate, true) / 100;
    return Whole<std::uint16_t>(static_cast<float>(fireRate) / (1 + bonus));
}

float UpgradeWeaponRecord::radius_() const {
    return std::max(0.f, radius - SkinBonus(idItem, &WeaponSkinRecord::accuracyRateBonus) * radius);
}

int UpgradeWeaponRecord::damage_() const {
    float bonus = SkinDamageShare(*this) + GloveBonus(&ConfigHandSkin::GetDamageBonus);
    if (IsBoostInUse(BoostItems::IncreaseDamage50)) bonus += DamageBoost;
    const auto plain = static_cast<float>(damage);
    return Whole(plain + plain * bonus);
}

int UpgradeWeaponRecord::penetrateLimit_() const {
    return penetrateLimit + SkinBonus(idItem, &WeaponSkinRecord::penetrateBonus);
}

float UpgradeWeaponRecord::iceBulletRate_() const {
    return iceBulletRate + SkinBonus(idItem, &WeaponSkinRecord::iceBulletRate) +
           GloveBonus(&ConfigHandSkin::GetIceBulletPercent);
}

}  // namespace game

#include "game/battle/zombies/bosses/BossScripting.hpp"

#include <optional>

#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/script/NamedActions.hpp"
#include "engine/script/NamedValues.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/battle/scene/BestTarget.hpp"
#include "game/battle/scene/WeakPointMark.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

constexpr int HighestPartLevel = 5;

int DamageOf(const InfoGun& gun) { return ZSystem::instance()->GetGunWithParts(gun)->damage; }

/// The rifle of the first region that can reach the damage, with its parts raised in turn; none when no rifle can.
std::optional<InfoGun> RifleOfDamage(int damage) {
    const Row<ConfigWeapon> guns = ConfigManager::instance()->configItem();
    for (int region = 1; !guns->GetAllGunIdByRegion(region).empty(); ++region) {
        for (const int id : guns->GetAllGunIdByRegion(region)) {
            if (guns->GetConfigByID(id)->gunType != static_cast<int>(NewGunType::Riffle)) continue;
            InfoGun gun{.gun_id = id};
            for (std::size_t step = 0; step < HighestPartLevel * gun.part_levels.size() && DamageOf(gun) < damage;
                 ++step)
                ++gun.part_levels[step % gun.part_levels.size()];
            if (DamageOf(gun) >= damage) return gun;
        }
    }
    return std::nullopt;
}

void HandOverRifle(const std::string& argument) {
    const std::optional<int> damage = ParseWhole(argument);
    const std::optional<InfoGun> rifle = damage ? RifleOfDamage(*damage) : std::nullopt;
    if (!rifle) Fail("no rifle has the damage \"{}\"", argument);

    const Ref<ZSystem> hub = ZSystem::instance();
    hub->InventoryUpdate(rifle->gun_id, DataPlayerDefault::Default_LevelGun);
    hub->userData->guns().Set(rifle->gun_id, *rifle);
    hub->EquipedItems(DataPlayerDefault::Default_SlotEqui1, rifle->gun_id);
}

/// The Singer is never the hub's `boss`. None before a boss has come.
Ref<ZombieBase> BossOrSinger() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub || !hub->zombilePool) return nullptr;
    if (hub->boss) return hub->boss;
    for (const Ref<ZombieBase> zombie : hub->zombilePool->zombiesSpawned) {
        if (zombie->GetZombieType() == ZombieModel::Singer) return zombie;
    }
    return nullptr;
}

Value BossHealth() {
    const Ref<ZombieBase> boss = BossOrSinger();
    if (!boss || !boss->isStartedAction) return -1;
    if (boss->isDead()) return 0;
    return 100.f * static_cast<float>(boss->curTotalHP) / static_cast<float>(boss->totalHP);
}

}  // namespace

void NameBossFightsForScripts() {
    NamedActions::Add("rifle", HandOverRifle);
    NamedValues::Add("bestTarget", [] {
        const std::optional<Vec3> point = BestTarget();
        return point ? Value(*point) : Value();
    });
    NamedValues::Add("hasTarget", [] { return Value(BestTarget().has_value()); });
    NamedValues::Add("marks", [] { return Value(static_cast<int>(Scenes::All<WeakPointMark>(Which::Active).size())); });
    NamedValues::Add("bossHealth", BossHealth);
}

}  // namespace game

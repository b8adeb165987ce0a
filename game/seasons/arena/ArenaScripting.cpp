#include "game/seasons/arena/ArenaScripting.hpp"

#include "engine/core/Error.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/Text.hpp"
#include "engine/script/NamedActions.hpp"
#include "engine/script/NamedValues.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigGear.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/online/bundles/EventBundles.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/PvPManager.hpp"
#include "game/seasons/arena/ArenaBattle.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"

namespace game {
namespace {

constexpr int PlainRifleId = 1, PlainShotgunId = 9;

constexpr std::string_view Names[] = {"Magpie", "Old Tom", "Kestrel",  "Vera", "Dockhand", "Nine Lives",
                                      "Sable",  "Hatch",   "Corporal", "Wren", "Gallows",  "Bluebird"};
constexpr std::string_view Rifles[] = {"MP5", "P90", "AK47"}, Shotguns[] = {"M3S90", "XM1014"};

template <class List>
std::string AnyOf(const List& list) {
    return std::string(list[static_cast<std::size_t>(Random::Shared().Below(static_cast<int>(std::size(list))))]);
}

PvPBot MadeUpBot(int index) {
    PvPBot bot{.aliasName = std::string(Names[static_cast<std::size_t>(index) % std::size(Names)]), .country = "US"};
    bot.level = 1;
    bot.gun01 = AnyOf(Rifles);
    bot.gun02 = AnyOf(Shotguns);
    bot.numAidKits = 1;
    bot.numGrenades = 2;
    bot.accuracy = 2;
    bot.targetTime = 1.5f;
    bot.delayTime = 1.5f;
    for (const Row<GearRecord> gear : ConfigManager::instance()->configGear()->records)
        if (!bot.gearInfos.Has(gear->gearType)) bot.gearInfos.Set(gear->gearType, {gear->gearId, 1});
    return bot;
}

/// Whoever never was in the PvP screen has chosen neither guns nor gear.
void ArmPlayer() {
    const Ref<ZSystem> hub = ZSystem::instance();
    UserData& profile = *hub->userData;
    for (const auto& [slot, gunId] : {std::pair{DataPlayerDefault::Default_SlotEqui1, PlainRifleId},
                                      {DataPlayerDefault::Default_SlotEqui2, PlainShotgunId}}) {
        if (profile.equipedPVPItems.Has(slot)) continue;
        hub->InventoryUpdate(gunId, DataPlayerDefault::Default_LevelGun);
        hub->EquipedPVPItems(slot, gunId);
    }
    for (const Row<GearRecord> gear : ConfigManager::instance()->configGear()->records) {
        if (profile.gearEquiped.Has(gear->gearTypeId)) continue;
        profile.gearEquiped.Set(gear->gearTypeId, gear->gearId);
        profile.gearInventory.Set(gear->gearId, 1);
    }
}

Routine DownloadAndFight(int botCount) {
    EventBundles::DownloadPvPWithScene(*ZSystem::instance());
    co_await Until([] { return BundleUtil::IsLoadPVPBundle() && BundleUtil::IsLoadPVPMap(); });
    BeginMadeUpFight(botCount);
}

/// The chest of the nearest bot that the player could hit; none while there is none.
Value NearestRival(const BattlePlayer& player) {
    Ref<BattlePlayer> nearest;
    const auto distanceTo = [&](const BattlePlayer& rival) {
        return glm::distance(rival.Object().Position(), player.Object().Position());
    };
    for (const Ref<BattlePlayer> rival : Gameplay::instance()->GetBattlePlayers()) {
        const bool isTarget = rival->IsFoeOf(player) && player.IsLineClear(rival->targetCollider->Object().Position());
        if (isTarget && (!nearest || distanceTo(*rival) < distanceTo(*nearest))) nearest = rival;
    }
    return nearest ? Value(nearest->targetCollider->Object().Position()) : Value();
}

struct FighterValue {
    std::string_view name;
    Value (*read)(const BattlePlayer&);
};

constexpr FighterValue FighterValues[] = {
    {"fighterState", [](const BattlePlayer& fighter) { return fighter.sm ? Value(fighter.sm->cur_state()) : Value(); }},
    {"fighterHealth", [](const BattlePlayer& fighter) { return Value(fighter.Hp); }},
    {"fighterScore", [](const BattlePlayer& fighter) { return Value(fighter.Score); }},
    {"fighterKills", [](const BattlePlayer& fighter) { return Value(fighter.killCount); }},
    {"fighterDeaths", [](const BattlePlayer& fighter) { return Value(fighter.DeadCount); }},
    {"nearestRival", NearestRival},
    {"arenaKills",
     [](const BattlePlayer&) {
         int kills = 0;
         for (const Ref<BattlePlayer> fighter : Gameplay::instance()->GetBattlePlayers()) kills += fighter->killCount;
         return Value(kills);
     }},
};

}  // namespace

void BeginMadeUpFight(int botCount) {
    const Ref<ZSystem> hub = ZSystem::instance();
    ArmPlayer();
    std::vector<PvPBot>& bots = hub->pvpManager().listBots.emplace();
    for (int index = 0; index < botCount; ++index) bots.push_back(MadeUpBot(index));
    hub->regionManager().StartMission(ArenaBattle, RegionMissionType::PvP);
}

void NameArenaForScripts() {
    NamedActions::Add("arena", [](const std::string& argument) {
        const std::optional<int> botCount = ParseWhole(argument);
        if (!botCount || *botCount < 1) Fail("\"{}\" is no number of bots", argument);
        ZSystem::instance()->RunRoutineOnHub(DownloadAndFight(*botCount));
    });
    for (const FighterValue& value : FighterValues) {
        NamedValues::Add(std::string(value.name), [read = value.read] {
            const Ref<ZSystem> hub = ZSystem::instance();
            const Ref<BattlePlayer> fighter = hub && hub->player ? hub->player->battlePlayer : nullptr;
            return fighter ? read(*fighter) : Value();
        });
    }
}

}  // namespace game

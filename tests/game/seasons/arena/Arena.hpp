/*
 * Boots the game into a running arena fight on known data, so that tests can rely on exact
 * numbers. Gear tables are put in place first, the map is booted, two shipped bundles are handed
 * over, and then a fight with the requested number of bots is begun and stepped until it reports
 * that it has started.
 */
#pragma once

#include <string_view>

#include "engine/assets/Bundle.hpp"
#include "engine/core/Error.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigGear.hpp"
#include "game/config/gear/ConfigGearUpgrade.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/seasons/arena/ArenaScripting.hpp"
#include "game/seasons/arena/BattleObstacle.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "standins/servers/Cdn.hpp"
#include "tests/game/support/Battle.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {

using Fighters = std::vector<Ref<BattlePlayer>>;

/// A bundle of the shipped content.
inline Ref<Bundle> ShippedBundle(const std::string& file) {
    standins::Cdn cdn;
    const std::string bytes = cdn.File(file, {}).value();
    return Bundle::Open(file, {bytes.begin(), bytes.end()});
}

/// The shipped arena, from the frame in which it is handed to the player, whose fighter is the last. Each has six
/// pieces of gear worth 100 points.
inline Fighters& BootToArena(int bots) {
    // With six pieces at 100 points, a fighter comes to 600 hit points, the figure on which the
    // damage tests build.
    PutTable<ConfigGear>("Config/Gear/ConfigGear",
                         "gearId\tgearTypeId\tmaterialName\n1\t1\tReaper\n2\t2\tReaper\n3\t3\tMarshal\n4\t4\tMarshal\n"
                         "5\t5\tReaper\n6\t6\tMarshal");
    PutTable<ConfigGearUpgrade>("Config/Gear/ConfigGearUpgrade",
                                "gearId\tlevel\tgearPoint\n1\t1\t100\n2\t1\t100\n3\t1\t100\n4\t1\t100\n5\t1\t100\n"
                                "6\t1\t100");
    // The bundles are set after the map is up and before the fight begins.
    BootToMap();
    *BundleUtil::pvpBundles = ShippedBundle("PVP_Bundles.qmobj");
    *BundleUtil::pvpScene = ShippedBundle("Harbour.qmobj");
    BeginMadeUpFight(bots);
    if (!RunUntil([] { return ZSystem::instance()->isGameStarted; })) Fail("The fight does not start");
    RunFrames(2);
    // This is the fight's own list, not a copy, so callers see later changes to it.
    return Gameplay::instance()->GetBattlePlayers();
}

}  // namespace game

#pragma once

#include <functional>
#include <vector>

#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/support/Battle.hpp"
#include "tests/support/Testing.hpp"

namespace game {

/// Ids of the shipped guns.
namespace Gun {
enum {
    Rifle = 1,
    Pistol = 2,
    Minigun = 4,
    Flame = 5,
    Shotgun = 9,
    Lightning = 11,
    Seeker = 14,
    Sonic = 16,
    Sniper = 17,
    Crossbow = 18
};
}

/// The player in a battle of the shipped scene.
class Armed : public ::testing::Test {
protected:
    /// A battle whose one zombie comes long after the test.
    static TestBattle Quiet() { return {.waves = {{.wait = 100}}}; }

    /// Enters a battle with these guns in the slots, and waits until the first is raised.
    void Enter(const std::vector<int>& guns, const TestBattle& rows = Quiet()) {
        PutBattle(rows);
        hub = BootToMap();
        for (int slot = 0; const int gunId : guns) {
            hub->InventoryUpdate(gunId, 0);
            hub->EquipedItems(slot++, gunId);
        }
        battle = EnterBattle(TestBattleId);
        player = hub->player;
        gun = player->gun;
        AwaitIdle();
    }

    void AwaitIdle() {
        ASSERT_TRUE(RunUntil([this] { return gun->handStatus == TwoHandStatus::Idle; }));
    }

    /// The statuses from the present one until the hands rest in `last`.
    std::vector<TwoHandStatus> StatusesUntil(TwoHandStatus last = TwoHandStatus::Idle) {
        std::vector seen{gun->handStatus};
        EXPECT_TRUE(RunUntil([&] {
            if (gun->handStatus != seen.back()) seen.push_back(gun->handStatus);
            return seen.size() > 1 && seen.back() == last;
        }));
        return seen;
    }

    /// Puts another gun into the hands at once.
    void TakeUp(int gunId) {
        hub->InventoryUpdate(gunId, 0);
        hub->EquipedItems(0, gunId);
        gun->UnLoadGun();
        gun->Init(0, true);
    }

    void UseBoost(BoostItems boost) { hub->curBoostItemUsed.at(static_cast<std::size_t>(boost)) = true; }

    Ref<ZSystem> hub;
    Ref<Gameplay> battle;
    Ref<PlayerController> player;
    Ref<GunController> gun;
};

}  // namespace game

#pragma once

#include "engine/input/Input.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/config/battle/ConfigZombie.hpp"
#include "tests/game/battle/player/Armed.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Touch.hpp"

namespace game {

/// The real battle as a shooting range: the test puts up walkers that stand still, and shoots with the mouse.
class AtTheRange : public Armed {
protected:
    /// Rows of the zombie table. Any hit kills the first, and none the second.
    enum ZombieRow { Frail = 1, Tough };

    void Enter(int gunId, const TestBattle& rows = {.waves = {{.number = 50, .wait = 200}}}) {
        PutTable<ConfigZombie>("Config/Regions/ConfigZombieRegion",
                               "zombieId\tzombieType\ttotalHP\theadHP\tbodyHP\tstrLocalScale\tmoveSpeed\n"
                               "1\t1\t5\t100\t5000\t1;1;1\t1\n"
                               "2\t1\t100000\t100\t100000\t1;1;1\t1\n");
        Armed::Enter({gunId}, rows);
        hud = Hud();
        gunfire = Gunfire::instance();
    }

    /// So far up the street, and to the right.
    Ref<ZombieBase> PutUp(ZombieRow row, float ahead, float aside = 0) {
        const Ref<ZombieBase> zombie = battle->SpawnInitZombieType(row, ZombieModel::Homeless);
        zombie->SetOriginalSpeed(0.01f);
        zombie->StartAction(AppearanceType::Normal, player->getStandingPosition() + Vec3(aside, 0, ahead), 180);
        EXPECT_TRUE(RunUntil([&] { return zombie->IsActing() && !zombie->isSpecicalState(); }));
        RunFrames(2);
        return zombie;
    }

    static Vec3 ChestOf(Ref<ZombieBase> zombie) {
        return zombie->bodyPart->fastCollider->colliderNodes.at(0).GetWorldCenter();
    }
    static int DamageOf(Ref<ZombieBase> zombie) { return zombie->totalHP - zombie->curTotalHP; }

    void AimAt(const Vec3& point) {
        player->SetPlayerRotation(Facing(point - player->Object().Position()));
        player->Object().SetRotation(player->destinationRot);
    }

    void HoldFire(double seconds) {
        Input::Feed::KeyDown(Key::LeftMouse);
        RunSeconds(seconds);
        Input::Feed::KeyUp(Key::LeftMouse);
        RunFrames();
    }

    /// Holds the trigger until one shot is resolved.
    void FireOnce() {
        const int before = battle->numberOfShootedAmmo;
        Input::Feed::KeyDown(Key::LeftMouse);
        EXPECT_TRUE(RunUntil([&] { return battle->numberOfShootedAmmo > before; }));
        Input::Feed::KeyUp(Key::LeftMouse);
    }

    /// A level shot through the chest of this zombie, without spread.
    bool ShootThrough(Ref<ZombieBase> zombie) {
        const Vec3 chest = ChestOf(zombie);
        return gunfire->FireDoneNormal({.from = chest - Axis::Forward * 2.f, .to = chest + Axis::Forward * 8.f});
    }

    Ref<MainUIEvent> hud;
    Ref<Gunfire> gunfire;
};

}  // namespace game

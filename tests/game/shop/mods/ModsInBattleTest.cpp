#include "engine/assets/Resources.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/BattleScripting.hpp"
#include "game/battle/drone/Drone.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/seasons/WorldOpsManager.hpp"
#include "game/shop/mods/ModItemInBattle.hpp"
#include "tests/game/battle/AtTheRange.hpp"
#include "tests/game/shop/mods/ShippedMods.hpp"
#include "tests/support/Allocations.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Pictures.hpp"

namespace game {
namespace {

/// World Ops reads its battles from tables of its own.
void LendTablesToWorldOps() {
    const std::pair<std::string_view, std::string_view> tables[] = {
        {"Regions/ConfigBattleRegion_5.13", "ConfigBattleWO"},
        {"Regions/ConfigMissionRegion_5.13", "ConfigMissionWO"},
        {"Regions/ConfigZombieRegion", "ConfigZombieRegionWO"},
        {"Map/ConfigChallengeMission", "ConfigChallengeMissionWO"},
        {"Map/ConfigPlayerPosition", "ConfigPlayerPositionWO"},
    };
    for (const auto& [campaign, worldOps] : tables) {
        const Ref<TextAsset> table = Resources::Get<TextAsset>(fmt::format("Config/{}", campaign));
        PutContent({{fmt::format("Config/WorldOps/{}.txt", worldOps), table->text}});
    }
}

class ModsInBattle : public AtTheRange {
protected:
    /// At this level every chance is above 100%.
    static constexpr float Sure = 101;

    /// After a plain battle, in which the mods must do nothing, the same one begins as a mission of World Ops.
    void EnterWorldOps(const std::vector<std::pair<int, float>>& equipped) {
        std::string slots;
        for (int slot = 0; const auto& [id, level] : equipped)
            slots += fmt::format("2:{}:{}:{}:0:|", slot++, id, level);
        Enter(Gun::Rifle);
        Mods().InitSlot(slots);
        TakeUp(Gun::Rifle);
        plainClip = gun->clipSize;
        plainInterval = static_cast<float>(gun->fireRate);
        EXPECT_EQ(gun->reloadAnimSpeed, 1);

        hub->SwitchState(GameState::GAME_STATE_LOADING_MAP);
        RunUntilSettledIn(GameState::GAME_STATE_MAP);
        LendTablesToWorldOps();
        hub->worldOpsManager().difficultys = WorldOpsManager::DifficultiesOf(1);
        EnterBattleById(TestBattleId);
        hub->regionManager().curRegion->curMissionType = RegionMissionType::WorldOps;
        battle = PlayLoadedBattle();
        hud = Hud();
        gunfire = Gunfire::instance();
        battle->worldOpsTimeRemaining = 100;
        player = hub->player;
        gun = player->gun;
        AwaitIdle();
    }

    bool IsFlashing(ModType type) const { return hud->moditemdic[type]->Get<TweenScale>()->IsOn(); }

    int plainClip = 0;
    float plainInterval = 0;
};

TEST_F(ModsInBattle, ChangeTheGunAndItsShotsOnlyInWorldOps) {
    EnterWorldOps({{ModId::DeepMagazine, 3},
                   {ModId::Adrenaline, 1},
                   {ModId::Overclock, 3},
                   {ModId::SpeedLoader, Sure},
                   {ModId::CryoRounds, Sure},
                   {ModId::DrillTips, Sure}});
    EXPECT_EQ(gun->clipSize, plainClip + 4);
    EXPECT_FLOAT_EQ(gun->reloadAnimSpeed, 1.3f);
    EXPECT_NEAR(gun->fireRate, plainInterval / 1.25f, 1);

    const Ref<ZombieBase> front = PutUp(Tough, 4), back = PutUp(Tough, 7);
    AimAt(ChestOf(front));
    FireOnce();
    ShootThrough(front);
    RunFrames(10);
    DrawPicture("ModsInBattle");
    EXPECT_TRUE(front->beingFrozen);
    EXPECT_GT(DamageOf(back), 0);
    EXPECT_TRUE(IsFlashing(ModType::PiercingThroughZombie));
    EXPECT_FALSE(IsFlashing(ModType::InstantReload));
    RunSeconds(1);
    EXPECT_FALSE(IsFlashing(ModType::PiercingThroughZombie));

    PressKey(Key::R);
    EXPECT_EQ(gun->curBullet(), gun->clipSize);

    const auto askAsAShotDoes = [] {
        Mods().IsActiveMod(ModType::PiercingThroughZombie, true);
        Mods().IsActiveMod(ModType::ExploseZombie, true);
        Mods().GetActiveModStat(ModType::IncreaseFirerate, true);
    };
    askAsAShotDoes();
    EXPECT_EQ(AllocationsOf(askAsAShotDoes), 0);
}

TEST_F(ModsInBattle, BlowUpTheDeadAndAddToTheirScore) {
    EnterWorldOps({{ModId::PartingGift, 47}, {ModId::Harvester, Sure}});
    const Ref<ZombieBase> victim = PutUp(Frail, 5), neighbour = PutUp(Tough, 5, 1.5f);
    ShootThrough(victim);
    RunSeconds(1);

    EXPECT_TRUE(neighbour->isDead());
    EXPECT_EQ(battle->bonusZombieKilledByMod, 2 * 102);
    EXPECT_EQ(battle->worldOpsScore, 2 * (102 + hub->worldOpsManager().GetCurKillZombieScore()));
}

TEST_F(ModsInBattle, BringTheDroneOfTheSlotAndRewardAHeadKill) {
    EnterWorldOps({{ModId::Drone, 1}, {ModId::Headhunter, Sure}});
    ASSERT_TRUE(player->drone);
    player->drone->Object().SetOn(false);

    const Vec3 head = PutUp(Frail, 5)->headPart->fastCollider->colliderNodes.at(0).GetWorldCenter();
    gunfire->FireDoneNormal({.from = head - Axis::Forward * 2.f, .to = head + Axis::Forward});
    RunSeconds(1);
    EXPECT_EQ(battle->bonusHeadShotsByMod, 204);
}

TEST_F(ModsInBattle, ABattleIsWonByItsScoreOrWhenItsTimeIsOver) {
    EnterWorldOps({});
    EXPECT_EQ(hud->lbSpecialWeaponChallengeScore->Text(), fmt::format("0/{}", battle->worldOpsMaxScore));
    battle->worldOpsMaxScore = 100;
    battle->worldOpsTimeRemaining = 1;
    battle->AddWorldOpsScore(99);
    RunSeconds(0.5);
    EXPECT_EQ(hud->lbSpecialWeaponChallengeScore->Text(), "99/100");
    EXPECT_EQ(hud->lbWorldOpsTime->Text(), "00:00");
    EXPECT_FALSE(hub->IsWin());
    RunSeconds(0.6);
    EXPECT_TRUE(hub->IsWin());

    hub->SetIsWin(false);
    battle->AddWorldOpsScore(1);
    EXPECT_TRUE(hub->IsWin());
}

}  // namespace
}  // namespace game

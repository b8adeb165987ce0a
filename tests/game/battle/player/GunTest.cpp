/*
 * Drives the gun in the player's hands through firing, reloading, changing, zooming and trials in
 * a battle that stays quiet. The main evidence is the sequence of hand statuses: a call starts an
 * action, the frames carry it on, and the recorded steps up to rest are compared with the expected
 * ones. Bullets, spread, camera and profile are read in between. Calls that start an action need
 * hands that are ready, so the tests wait for rest or run time before the next one.
 */
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/Light.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/DirectionLine.hpp"
#include "game/battle/player/GunLoader.hpp"
#include "game/battle/player/GunTrainManager.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigGunTrainBattle.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/shop/guns/BuyArrowUI.hpp"
#include "tests/game/battle/player/Armed.hpp"
#include "tests/game/support/Tables.hpp"

namespace game {
namespace {

using enum TwoHandStatus;
using GunInHand = Armed;

TEST_F(GunInHand, AShotSpendsABulletAndTheLastOneStartsTheReload) {
    Enter({Gun::Pistol});
    player->Fire(true);
    EXPECT_EQ(gun->curBullet(), gun->clipSize - 1);
    EXPECT_TRUE(gun->lightEffect->IsOn());
    // The list begins with the status at the time of the call, so the shot just fired is its first
    // entry.
    EXPECT_THAT(StatusesUntil(), ElementsAre(ShootStart, Idle));
    EXPECT_FALSE(gun->fireEventStarted || gun->lightEffect->IsOn());

    // The second pull meets an empty clip: it must not take the count below 0, nor be counted as a
    // shot. That leaves 2 shots for the pistol, the first one and this last bullet.
    gun->SetCurBullet(1);
    player->Fire(true);
    player->Fire(true);
    EXPECT_EQ(gun->curBullet(), 0);
    EXPECT_THAT(StatusesUntil(), ElementsAre(Reloading, Idle));
    EXPECT_EQ(gun->curBullet(), gun->clipSize);
    EXPECT_EQ(battle->dicBulShtCo.At(Gun::Pistol), 2);
}

TEST_F(GunInHand, ABurstHasThreeStepsAndAMinigunSpinsUpFirst) {
    Enter({Gun::Rifle});
    // The same pulls, eight frames apart, cost the rifle four bullets and the minigun two, since
    // the minigun needs time before its first shot.
    for (const auto& [gunId, shots] : {std::pair{Gun::Rifle, 4}, {Gun::Minigun, 2}}) {
        TakeUp(gunId);
        AwaitIdle();
        player->Fire(true);
        EXPECT_EQ(gun->handStatus, ShootStart);
        for (int held = 0; held < 3; ++held) {
            RunFrames(8);
            player->Fire(false);
        }
        EXPECT_EQ(gun->handStatus, ShootIdle);
        EXPECT_EQ(gun->clipSize - gun->curBullet(), shots);
        // While the trigger is held the hands stay in ShootIdle; without this call they would not
        // come to rest.
        gun->StopShotting();
        EXPECT_THAT(StatusesUntil(), ElementsAre(ShootEnd, Idle));
    }
}

TEST_F(GunInHand, TheBoostAgainstReloadingNeverShowsAnEmptyClip) {
    Enter({Gun::Shotgun});
    UseBoost(BoostItems::NeverReload);
    gun->SetCurBullet(1);
    player->Fire(true);
    // The count goes from 1 straight to a full clip, and the hands go on with the shot instead of
    // a reload.
    EXPECT_EQ(gun->curBullet(), gun->clipSize);
    EXPECT_EQ(gun->handStatus, ShootStart);
}

TEST_F(GunInHand, AFullClipIsNotReloaded) {
    Enter({Gun::Rifle});
    gun->DoReload();
    EXPECT_EQ(gun->handStatus, Idle);
    // Takes a bullet without a shot, so the hands are still idle and just the clip has changed.
    gun->DescreaseBullet();
    gun->DoReload();
    EXPECT_EQ(gun->handStatus, Reloading);
}

TEST_F(GunInHand, OnlyTheSonicGunHasRings) {
    Enter({Gun::Rifle});
    TakeUp(Gun::Sonic);
    EXPECT_TRUE(gun->rings);
    TakeUp(Gun::Pistol);
    EXPECT_FALSE(gun->rings);
}

TEST_F(GunInHand, AChangeBringsTheNextGunAndEachKeepsItsClip) {
    Enter({Gun::Rifle, Gun::Pistol, Gun::Shotgun});
    gun->SetCurBullet(7);
    // Each change moves the next gun into slot 0, so three changes go once round the three slots
    // and end at the rifle.
    for (const int next : {Gun::Pistol, Gun::Shotgun, Gun::Rifle}) {
        gun->ChangeGun();
        const std::vector<TwoHandStatus> statuses = StatusesUntil();
        // A gun that comes unloaded may pass through further statuses, so these two must occur but
        // need not be alone.
        EXPECT_THAT(statuses, ::testing::IsSupersetOf({TakeGunDownChangeGun, BringGunUp}));
        EXPECT_EQ(gun->gunID, next);
        EXPECT_EQ(hub->userData->equipedItems.At(0), next);
        EXPECT_TRUE(gun->gunModelChild->IsActive());
        // Only the first gun that is changed to comes loaded.
        ASSERT_TRUE(RunUntil([&] { return gun->GunCanFire(); }));
    }
    // Still the 7 set before the first change, so neither the way round nor the other guns'
    // reloads touched the rifle's clip.
    EXPECT_EQ(gun->curBullet(), 7);
}

TEST_F(GunInHand, AnEmptySlotIsNoGunToChangeTo) {
    Enter({Gun::Pistol});
    gun->ChangeGun();
    EXPECT_EQ(gun->handStatus, Idle);
}

TEST_F(GunInHand, WithoutModelOrClipsItStillFiresReloadsAndThrows) {
    PutTable<ConfigWeapon>("Config/AllItem/ConfigWeapon_5.3",
                           "idItem\tpicName\tanimName\n1\tMP5\tNoSuchRow\n2\tM1911\tWarden");
    Enter({Gun::Rifle, Gun::Pistol});
    // The messages follow the order of the guns: the rifle's row names an animation that does not
    // exist, and the change at the end of the first pass brings the pistol without its model.
    for (const char* missing : {"no animation row", "Missing gun"}) {
        EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr(missing)));
        gun->SetCurBullet(1);
        player->Fire(true);
        EXPECT_THAT(StatusesUntil(), ElementsAre(Reloading, Idle));
        player->ThrowGrenades(nullptr);
        EXPECT_THAT(StatusesUntil(), ::testing::Contains(ThrowGrenadesEnd));
        gun->ChangeGun();
        StatusesUntil();
    }
}

TEST_F(GunInHand, ThreeShotsWidenTheSpreadFullyAndItRecoversAfterATenthOfASecond) {
    Enter({Gun::Rifle});
    gun->alphaUpRadius = 2000;
    gun->alphaDownRadius = 200;
    // A shot adds 34, so the third would reach 102 and is held at 100. Five frames are enough to
    // widen at 2000 a second, but too few for the recovery to begin.
    for (const float spread : {34.f, 68.f, 100.f}) {
        gun->DescreaseAccuracy();
        RunFrames(5);
        EXPECT_EQ(gun->curAccuracy, spread);
    }
    EXPECT_EQ(gun->curRadius, gun->maxRadius);
    RunSeconds(0.25);
    // About 0.24 of the seconds since the last shot lie after the delay of a tenth. At 200 a
    // second that takes off some 48, which leaves 52.
    EXPECT_NEAR(gun->curAccuracy, 52, 4);
    RunSeconds(0.3);
    // 0.3 seconds would take off 60 where about 52 are left, so the spread has to stop at 0.
    EXPECT_EQ(gun->curRadius, 0);

    gun->alphaDownRadius = 0;
    gun->DescreaseAccuracy();
    RunFrames(9);
    EXPECT_EQ(gun->curAccuracy, 0) << "a gun without a pace of recovery recovers at once";
    // With no pace of widening, the shot leaves the spread at 0.
    gun->alphaUpRadius = 0;
    gun->DescreaseAccuracy();
    RunFrames(3);
    EXPECT_EQ(gun->curAccuracy, 0);
}

TEST_F(GunInHand, TheSniperLeavesTheScopeToLoadAndToReload) {
    Enter({Gun::Sniper});
    // Kept from before the zoom, to show at the end that the camera returns to exactly this view.
    const float plainView = player->mainCamera->fieldOfView;
    gun->SniperZoom();
    RunSeconds(1);
    EXPECT_NEAR(player->mainCamera->fieldOfView, 11.4, 0.01);

    player->Fire(true);
    // After a shot the scope is left for the loading and then taken up again by itself, so the
    // wait ends at SniperZoomIn and not at Idle.
    EXPECT_THAT(StatusesUntil(SniperZoomIn), ElementsAre(ShootStart, SniperZoomOut, SniperLoad, SniperZoomIn));
    RunSeconds(1);

    // The reload is asked for while the scope still lingers after a shot.
    player->Fire(true);
    RunSeconds(0.5);
    gun->DoReload();
    // Unlike the loading after a shot, a full reload ends at rest and does not go back to the
    // scope.
    EXPECT_THAT(StatusesUntil(), ElementsAre(SniperZoomOut, Reloading, Idle));
    RunSeconds(1);
    EXPECT_EQ(gun->curBullet(), gun->clipSize);
    EXPECT_EQ(player->mainCamera->fieldOfView, plainView);
    EXPECT_FALSE(gun->isZoomIn);
}

TEST_F(GunInHand, ACrossbowTrialLendsArrowsWithoutTouchingTheProfile) {
    Enter({Gun::Rifle});
    hub->userData->ammoInventory.Set(Gun::Crossbow, 12);
    // Has to be set before the gun is taken up: the rifle is asked for below, and the trial puts
    // the crossbow into the hands instead.
    hub->missiontype = MissionType::CrossbowEventTrialBullseye;
    TakeUp(Gun::Rifle);
    AwaitIdle();
    ASSERT_EQ(gun->gunID, Gun::Crossbow);
    EXPECT_EQ(gun->curBullet(), 1);
    // The profile's 12 arrows are set aside here while the trial lends its own.
    EXPECT_EQ(*BuyArrowUI::tempUserBullet, 12);

    gun->DescreaseBullet();
    RunSeconds(1.5);
    EXPECT_EQ(gun->handStatus, Idle) << "no reload while arrows are about to be offered";
    gun->SetCurBullet(3);
    // The 3 lent arrows in the clip must not reach the profile, which stays at 12 and does not
    // become 15.
    gun->ReAddBullet();
    EXPECT_EQ(hub->userData->ammoInventory.At(Gun::Crossbow), 12);
}

TEST_F(GunInHand, TheCrossbowsAimLineFollowsTheViewAndFalls) {
    Enter({Gun::Crossbow});
    player->SetPlayerRotation(FromEuler({-30, 20, 0}));
    RunSeconds(1.5);
    const Ref<DirectionLine> aim = gun->directionLineForCrossbow->Get<DirectionLine>();
    const Ref<SceneObject> space = gun->directionLineForCrossbow->Child("Curve");
    // The points are in the curve's own space, so they are turned into world space and taken
    // relative to its origin. Point 60 stands for one second of flight.
    const Vec3 afterOneSecond = space->ToWorld(aim->points.at(60)) - space->Position();
    // After one second the arrow has gone its velocity once along the view, and has fallen by 9.81
    // / 2 = 4.905.
    EXPECT_THAT(afterOneSecond,
                IsNear(*DirectionLine::velocity * player->getPlayerDirection() + Vec3(0, -4.905, 0), 0.05f));
}

TEST_F(GunInHand, ATrialLendsTheLookOfItsSkinUntilTheBattleHasMadeTheGun) {
    constexpr int Trial = 1, Skin = 2;
    Enter({Gun::Pistol});
    const int lentGun = *GunTrainManager::TrialGunIDOnStarterPack;
    PutTable<ConfigGunTrainBattle>("Config/Map/ConfigBattleGunTrial",
                                   fmt::format("battleInfoID\tsuggestGun\n{}\t{}", Trial, lentGun));
    // Drops the table if it is already loaded, so that the row put above is the one read.
    ConfigManager::instance()->UnLoadConfigsInList({"ConfigBattleGunTrial"});
    hub->missiontype = MissionType::Trial;
    hub->userData->MissionTrialId = Trial;
    hub->userData->GunTrialSkin = Skin;
    GunTrainManager::OnPlayClick();

    // Making a loader for some other gun must not end the loan; it ends when the battle loads its
    // guns below.
    const GunLoader elsewhere(Gun::Rifle, false);
    EXPECT_EQ(GunTrainManager::LentSkinOf(lentGun), Skin);
    gun->LoadAllGun(false);
    EXPECT_EQ(GunTrainManager::LentSkinOf(lentGun), std::nullopt);
}

}  // namespace
}  // namespace game

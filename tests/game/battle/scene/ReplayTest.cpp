#include "engine/core/Clock.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/input/Input.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "game/battle/hud/ShowDamageController.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/CameraMoveLastShot.hpp"
#include "game/battle/scene/SniperBullet.hpp"
#include "game/ui/GuiManager.hpp"
#include "tests/game/support/Battle.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

/// The camera has just mounted a bullet, on its way to a zombie at the end of the street.
class Replay : public ::testing::Test {
protected:
    const Ref<Gameplay> battle = BootToBattle(TestBattle{});
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<ZombieBase> zombie = AwaitZombie();
    const Vec3 wound = zombie->Object().Position() + Axis::Up;

    void SetUp() override { hub->player->gun->SpawnSniperBullet(wound, zombie); }

    bool Reaches(ReplayStep step) {
        return RunUntil([&] { return battle->playingLastShotSniperStep == step; });
    }
};

TEST_F(Replay, FliesInSlowMotionAndReleasesTimeInSteps) {
    RunSeconds(1.5);
    EXPECT_GT(Clock::Scale(), 0.05f);
    EXPECT_LT(Clock::Scale(), 0.16f);
    EXPECT_GT(hub->player->mainCamera->filters.blur, 0);
    std::vector<float> blurOfBullet;
    for (const Ref<Camera> camera : Camera::All())
        if (camera->Sees(hub->sniperBullet->Layer())) blurOfBullet.push_back(camera->filters.blur);
    EXPECT_THAT(blurOfBullet, ElementsAre(0));

    ASSERT_TRUE(Reaches(ReplayStep::BulletHasHit));
    EXPECT_EQ(Clock::Scale(), 1);
    EXPECT_THAT(hub->sniperBullet->Position(), IsNear(wound, 2.f));
    EXPECT_EQ(hub->player->mainCamera->filters.blur, 0);

    ASSERT_TRUE(Reaches(ReplayStep::ZombiesResumed));
    hub->sniperBullet->Get<SniperBullet>()->OnTouchZombie();
    EXPECT_EQ(battle->playingLastShotSniperStep, ReplayStep::ZombiesResumed);
    EXPECT_EQ(Clock::Scale(), 0.25f);
    RunSeconds(6.1);
    EXPECT_EQ(Clock::Scale(), 1);
}

TEST_F(Replay, WaitsInAPauseAndGoesOnSlowlyAfterIt) {
    RunSeconds(1);
    EXPECT_TRUE(Input::IsMouseCaptured());
    hub->SwitchState(GameState::GAME_STATE_IGM);
    RunFrames(3);
    EXPECT_FALSE(Input::IsMouseCaptured());
    const Vec3 place = hub->sniperBullet->Position();
    RunSeconds(2);
    EXPECT_EQ(hub->sniperBullet->Position(), place);

    hub->SwitchState(GameState::GAME_STATE_ACTION_PHRASE);
    RunFrames(3);
    EXPECT_LT(Clock::Scale(), 0.16f);
    EXPECT_TRUE(Reaches(ReplayStep::ZombiesResumed));
}

TEST_F(Replay, ShowsTheDamageWhenTheBulletHasHit) {
    const Ref<ShowDamageController> numbers = GuiManager::instance()->showDamageController;
    numbers->ShowDamage(150, true, wound);
    ASSERT_EQ(numbers->pool->Out().size(), 1u);
    const Ref<SceneObject> number = numbers->pool->Out()[0];
    RunSeconds(1);
    EXPECT_FALSE(number->IsActive());
    ASSERT_TRUE(Reaches(ReplayStep::BulletHasHit));
    EXPECT_TRUE(number->IsActive());
}

TEST_F(Replay, LeavesTheNextBattleItsDamageNumbers) {
    hub->SwitchState(GameState::GAME_STATE_LOADING_MAP);
    RunUntilSettledIn(GameState::GAME_STATE_MAP);
    EXPECT_TRUE(GuiManager::instance()->showDamageController->IsActive());
}

TEST_F(Replay, LeavesNoSlowMotionAndNoCameraOnTheMap) {
    ASSERT_TRUE(Reaches(ReplayStep::ZombiesResumed));
    const Ref<Camera> camera = hub->player->mainCamera;
    hub->SwitchState(GameState::GAME_STATE_LOADING_MAP);
    RunUntilSettledIn(GameState::GAME_STATE_MAP);
    EXPECT_EQ(Clock::Scale(), 1);
    EXPECT_FALSE(camera);
    EXPECT_FALSE(hub->sniperBullet->IsActive());
}

TEST(Sniping, AnAllowedEscapeDoesNotSpoilTheWin) {
    const Ref<Gameplay> battle =
        BootToBattle({.waves = {{.point = SpawnPoint::UnderCar, .action = "2"}}, .objective = {.losingEscape = 2}});
    FightUntil([&] { return battle->IsOver(); });
    EXPECT_TRUE(ZSystem::instance()->IsWin());
}

TEST(CameraMoveLastShot, SwingsThroughItsBoxUntilTheTouch) {
    const Ref<SceneObject> camera = Scenes::Make("Camera");
    const Ref<CameraMoveLastShot> sweep = camera->Add<CameraMoveLastShot>();
    camera->SetLocalPosition({0, 4, -9});
    sweep->SetupRange(Vec3(-1), Vec3(1));
    sweep->SetupSpeed(Vec3(4), Vec3(16));
    sweep->StartMoving();
    RunFrames(5);
    EXPECT_EQ(glm::sign(camera->LocalPosition() - Vec3(0, 4, -9)), Vec3(1, -1, 1));

    RunSeconds(4);
    Vec3 least{}, most{};
    for (int frame = 0; frame < 240; ++frame) {
        RunFrames();
        least = glm::min(least, camera->LocalPosition());
        most = glm::max(most, camera->LocalPosition());
    }
    // Braking takes it half a unit beyond the box.
    EXPECT_THAT(least, IsNear(Vec3(-1.55f), 0.25f));
    EXPECT_THAT(most, IsNear(Vec3(1.55f), 0.25f));

    sweep->FollowZombie();
    const Vec3 last = camera->LocalPosition();
    RunFrames(5);
    EXPECT_EQ(camera->LocalPosition(), last);
}

}  // namespace
}  // namespace game

#include "engine/assets/Resources.hpp"
#include "engine/drawing/Line.hpp"
#include "engine/physics/Body.hpp"
#include "game/battle/effects/Eff_BulletTrail.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/scene/ControlDynamicObject.hpp"
#include "game/battle/scene/GrenadesController.hpp"
#include "game/battle/scene/QueenRootBase.hpp"
#include "game/battle/scene/Rope.hpp"
#include "tests/game/battle/Range.hpp"
#include "tests/support/Content.hpp"

namespace game {
namespace {

class Scenery : public Range {
protected:
    static void Write(const std::string& text) { PutContent({{"Prop.template.json", text}}); }
    static Ref<SceneObject> Place() { return Scenes::Copy(Resources::Get<Template>("Prop")); }
};

TEST_F(Scenery, AGiftShrinksAwayWhenItsTimeIsUpAndGoesAtOnceWhenShot) {
    Write(R"({"ControlDynamicObject": {"heath": 2, "timeScale": 1, "timeAutoDestroy": 2}})");
    Enter({Gun::Pistol});
    const Ref<ControlDynamicObject> left = Place()->Get<ControlDynamicObject>();
    const Ref<ControlDynamicObject> shot = Place()->Get<ControlDynamicObject>();
    left->Init(eDynamicObject::Gift);
    shot->Init(eDynamicObject::Gift);

    shot->BeHit({}, GunType::Normal);
    EXPECT_FALSE(shot->Destroyed());
    shot->BeHit({}, GunType::Normal);
    RunFrames(3);
    EXPECT_EQ(shot->currentState, ControlDynamicObject::eState::Destroyed);

    RunSeconds(3.45);
    EXPECT_NEAR(left->Object().LocalScale().x, 0.5f, 0.06f);
    RunSeconds(0.7);
    EXPECT_EQ(left->currentState, ControlDynamicObject::eState::Destroyed);
    EXPECT_LT(left->Object().LocalScale().x, 0.01f);
}

TEST_F(Scenery, TheQueensRootFollowsHerAndBreaksAtAThirdOfHerHealth) {
    Write(R"({
      "QueenRootBase": {"part": ".", "rope": "Holder/Rope"}, "Renderer": {},
      "/Holder": {"/Rope": {"Rope": {}, "/Head": {"Body": {"kinematic": true}}}}
    })");
    const Ref<ZombieBase> queen = LineUp(Gun::Pistol, {{2, 0, 8}}).front();
    const Ref<QueenRootBase> root = Place()->Get<QueenRootBase>();
    RunFrames(2);
    EXPECT_FALSE(root->rope->Object().IsActive());

    queen->totalHP = 900;
    queen->curTotalHP = 301;
    root->AttachZombie(queen);
    RunFrames(2);
    EXPECT_TRUE(root->sm.IsCurrentState(QueenRootBase::STATE_IDLE));
    EXPECT_NEAR(root->rope->Head()->Object().Position().z, 8, 0.5f);

    queen->curTotalHP = 300;
    RunFrames(2);
    EXPECT_TRUE(root->sm.IsCurrentState(QueenRootBase::STATE_BROKEN));
    EXPECT_FALSE(root->rope->Head()->kinematic);
}

TEST_F(Scenery, TheQueensCordEndsAtHerWhicheverFrameSheComesIn) {
    Write(R"({
      "QueenRootBase": {"part": ".", "rope": "Rope"}, "Renderer": {},
      "/Rope": {
        "Rope": {}, "/Head": {"at": [0, 1, 0], "Body": {"kinematic": true}},
        "/Link": {"Body": {}, "Collider": {}, "Joint": {"anchor": [0, 1, 0], "other": "Head"}}
      }
    })");
    const Ref<ZombieBase> queen = LineUp(Gun::Pistol, {{2, 0, 8}}).front();
    // Not every frame has a step of the physics, and each round begins one frame later between two of them.
    for (int round = 0; round < 6; ++round) {
        const Ref<QueenRootBase> root = Place()->Get<QueenRootBase>();
        RunFrames();
        root->AttachZombie(queen);
        RunSeconds(1);
        const SceneObject& link = *root->rope->Object().Child("Link");
        const Vec3 end = link.Position() + link.Rotation() * Vec3(0, 1, 0);
        EXPECT_THAT(end, IsNear(root->rope->Head()->Object().Position(), 2.f)) << round;
    }
}

TEST_F(Scenery, AnArenaShotIsOneLineForOneFrameAndABadColourIsTheDefault) {
    Write(R"({
      "Eff_BulletTrail": {"trail": ".", "minigunTrail": "."}, "Particles": {},
      "/First": {"Line": {}}, "/Second": {"Line": {}}
    })");
    Enter({Gun::Pistol});
    const Ref<Eff_BulletTrail> trail = Place()->Get<Eff_BulletTrail>();
    const auto lines = trail->Object().AllBelow<Line>(Which::Any);
    RunFrames(2);

    trail->Emit({0, 0, 9}, 9, 50, 0.1f, false, true);
    RunFrames();
    ASSERT_TRUE(lines[0]->IsOn());
    EXPECT_EQ(lines[0]->points.back(), Vec3(0, 0, 9));
    EXPECT_FALSE(lines[1]->IsOn());
    RunFrames();
    EXPECT_FALSE(lines[0]->IsOn());

    for (const char* bad : {"", "1:2:3", "1:2:3:4:5", "1:red:3:4"}) {
        trail->SetColor("255:0:0:255");
        EXPECT_EQ(trail->trail->colour, Colour::FromBytes(255, 0, 0));
        trail->SetColor(bad);
        EXPECT_EQ(trail->trail->colour, Eff_BulletTrail::DEFAULT_COLOR) << bad;
    }
}

TEST_F(Scenery, AGrenadePassesThroughItsThrowerAndStrikesThemInAnothersHand) {
    const auto zombies = LineUp(Gun::Pistol, {{0, 0, 6}, {5, 0, 6}});
    const auto throwAtFirst = [](Ref<ZombieBase> thrower) {
        const Ref<GrenadesController> grenade = EffectPoolManager::instance()
                                                    ->SpawnEff(PlayerController::grenadesPrefab, {0, 1.4f, 5})
                                                    ->Get<GrenadesController>();
        grenade->SetOwner(thrower->Object());
        grenade->ThrowGrenades({0, 0, 10});
        RunSeconds(0.3);
        return grenade;
    };
    const Ref<GrenadesController> grenade = throwAtFirst(zombies[0]);
    EXPECT_GT(grenade->Object().Position().z, 7);
    EXPECT_TRUE(grenade->IsActive());

    EffectPoolManager::instance()->DeSpawnEff(grenade->Object());
    EXPECT_EQ(throwAtFirst(zombies[1]), grenade);
    EXPECT_FALSE(grenade->IsActive());
}

}  // namespace

}  // namespace game

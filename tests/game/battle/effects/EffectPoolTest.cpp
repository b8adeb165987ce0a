#include "engine/drawing/Particles.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "game/battle/effects/DestroyThisTimed.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigSkillSpAbEff.hpp"
#include "game/config/values/ConfigEff.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

class EffectPool : public ::testing::Test {
protected:
    EffectPool() {
        PutContent(
            {{"Puff.template.json", "{}"}, {"Timed.template.json", R"({"DestroyThisTimed": {"destroyTime": 2}})"}});
        BareHub();
    }

    Ref<EffectPoolManager> effects = EffectPoolManager::instance();
};

TEST_F(EffectPool, HandsOutTheCopiesThatItMadeAhead) {
    effects->InitEff("Puff", 2);
    effects->InitOneTime("Puff", 9);
    ASSERT_EQ(effects->Object().ChildCount(), 2);

    const Ref<SceneObject> first = effects->SpawnEff("Puff", {1, 2, 3});
    EXPECT_TRUE(first->IsActive());
    EXPECT_EQ(first->Position(), Vec3(1, 2, 3));
    effects->SpawnEff("Puff");
    EXPECT_EQ(effects->Object().ChildCount(), 2);
    effects->SpawnEff("Puff");
    EXPECT_EQ(effects->Object().ChildCount(), 3);

    EXPECT_FALSE(effects->SpawnEff("Missing"));
    EXPECT_FALSE(effects->SpawnEff(""));
}

TEST_F(EffectPool, KeepsACopyThatComesBackTwiceButDestroysAStranger) {
    const Ref<SceneObject> copy = effects->SpawnEff("Puff");
    effects->DeSpawnEff(copy);
    effects->DeSpawnEff(copy);
    RunFrames();
    EXPECT_EQ(effects->SpawnEff("Puff"), copy);

    const Ref<SceneObject> stranger = Scenes::Make("Stranger");
    effects->DeSpawnEff(stranger);
    EXPECT_FALSE(stranger);
}

TEST_F(EffectPool, ALateReturnLeavesACopyThatWasHandedOutAgain) {
    const Ref<SceneObject> copy = effects->SpawnEff("Puff");
    effects->DeSpawnEffByTime(copy, 1);
    effects->DeSpawnEff(copy);
    ASSERT_EQ(effects->SpawnEff("Puff"), copy);
    RunSeconds(2);
    EXPECT_TRUE(copy->IsActive());

    effects->DeSpawnEffByTime(copy, 1);
    RunSeconds(1.1);
    EXPECT_FALSE(copy->IsActive());
}

TEST_F(EffectPool, ATimedEffectHasItsWholeTimeInEachUse) {
    for (int use = 0; use < 2; ++use) {
        const Ref<SceneObject> copy = effects->SpawnEff("Timed");
        RunSeconds(1.9);
        EXPECT_TRUE(copy->IsActive());
        RunSeconds(0.2);
        EXPECT_FALSE(copy->IsActive());
    }
    EXPECT_EQ(effects->Object().ChildCount(), 1);
}

TEST_F(EffectPool, PreloadsTheShippedRowsAndShowsNoneOfThem) {
    effects->InitAllResource();
    EXPECT_THAT(effects->Object().AllBelow<Particles>(Which::Active), IsEmpty());

    const int made = effects->Object().ChildCount();
    for (const Row<EffConfig> row : ConfigManager::instance()->configEff()->GetAllConfig()) {
        if (row->type == "eff" && row->num > 0) EXPECT_TRUE(effects->SpawnEff(row->path)) << row->path;
    }
    EXPECT_TRUE(effects->SpawnEff(
        ConfigManager::instance()->configSkillSpAbEff()->GetSkillSpAbEff(Skill_Type::FireEnvir, StepSkill::Step4)));
    EXPECT_EQ(effects->Object().ChildCount(), made);
}

}  // namespace
}  // namespace game

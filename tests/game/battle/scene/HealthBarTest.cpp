#include "engine/drawing/Camera.hpp"
#include "engine/ui/UiRoot.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/scene/HealthBar.hpp"
#include "game/battle/scene/MyProgressBar.hpp"
#include "game/battle/zombies/body/ZombieBone.hpp"
#include "tests/game/battle/zombies/InBattle.hpp"
#include "tests/support/Pictures.hpp"

namespace game {
namespace {

using HealthBars = InBattle;

std::vector<Ref<HealthBar>> BarsOnShow() { return Scenes::All<HealthBar>(Which::Active); }

TEST_F(HealthBars, OneFollowsAHeadAndShowsWhatWasHitLast) {
    const Ref<ZombieBase> zombie = BringOn(WithHat);
    Shoot(zombie, ZombiePart::BodyUpper, 25);
    RunFrames(20);
    ASSERT_EQ(BarsOnShow().size(), 1u);
    const Ref<HealthBar> bar = BarsOnShow().front();
    EXPECT_EQ(bar->zombieHP->fore->LocalScale(), Vec3(0.75f, 1, 1));
    const Vec2 crown =
        hub->player->mainCamera->ToScreen(ZombieBone::Find(zombie->Object(), BonePartName::HeadTop)->Position());
    EXPECT_LT(glm::distance(UiRoot::UnitsToPixels(UiRoot::WorldToUnits(bar->Object().Position())), crown), 2);
    const Held<Image> picture = DrawPicture("HealthBar");
    EXPECT_TRUE(LooksLike(ColourAt(*picture, UiRoot::WorldToUnits(bar->zombieHP->Object().Position()) - Vec2(0, 1)),
                          Colour::FromBytes(0xe0, 0x50, 0x3c)));

    Shoot(zombie, ZombiePart::Hat, 30);
    RunFrames();
    EXPECT_THAT(BarsOnShow(), ElementsAre(bar));
    EXPECT_FALSE(bar->zombieHP->IsActive());
    EXPECT_EQ(bar->hatHP->value(), 0.5f);
}

TEST_F(HealthBars, StayForATimeThatDependsOnKindAndValue) {
    const std::tuple<ShowHPType, float, double> cases[] = {
        {ShowHPType::Total, 0.5f, 2}, {ShowHPType::Hat, 0, 0.1},     {ShowHPType::Victim, 1.3f, 5},
        {ShowHPType::Victim, 0, 1},   {ShowHPType::Total, -0.1f, 0},
    };
    const Ref<SceneObject> post = Scenes::Make("Post");
    for (const auto& [type, value, seconds] : cases) {
        EffectPoolManager::instance()->ShowHPBarZB(post, value, type);
        EXPECT_NEAR(FightUntil([] { return BarsOnShow().empty(); }), seconds, 0.05) << NameOf(type) << " " << value;
    }
}

TEST_F(HealthBars, ABarThatWentToAnotherIsNotTakenBack) {
    const Ref<EffectPoolManager> effects = EffectPoolManager::instance();
    const Ref<SceneObject> first = Scenes::Make("First"), second = Scenes::Make("Second");
    effects->ShowHPBarZB(first, 0, ShowHPType::Total);
    RunSeconds(0.2);
    effects->ShowHPBarZB(second, 0.5f, ShowHPType::Total);
    effects->ShowHPBarZB(first, 0.9f, ShowHPType::Total);
    EXPECT_EQ(BarsOnShow().size(), 2u);
    EXPECT_EQ(effects->GetHPBarFree(second)->Get<HealthBar>()->zombieHP->value(), 0.5f);
}

}  // namespace
}  // namespace game

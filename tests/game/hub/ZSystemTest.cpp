/*
 * Checks that asking for the hub finds one already in the scene and otherwise gives nothing,
 * creating no object.
 */
#include "game/hub/ZSystem.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

TEST(ZSystem, IsFoundInTheSceneAndNeverMadeOnDemand) {
    EXPECT_FALSE(ZSystem::instance());
    EXPECT_THAT(Scenes::Roots(), IsEmpty());

    const Ref<ZSystem> hub = Scenes::Make("ZSystem")->Add<ZSystem>();
    EXPECT_EQ(ZSystem::instance(), hub);
}

}  // namespace
}  // namespace game

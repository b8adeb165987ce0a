#include "engine/assets/ContentCheck.hpp"
#include "game/battle/zombies/CheckZombieKinds.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

TEST(CheckZombieKinds, NamesWhatAKindLacks) {
    UseOnlyContent({{"Prefab/Zombie/Z_Toad.template.json", R"({"ZombieToad": {}})"},
                    {"Prefab/Zombie/Z_Bombmer.template.json", R"({"ZombieToad": {}})"},
                    {"Previews.template.json", R"({"UiZombie3D": {}})"}});
    ContentCheck check;
    TakeLog();

    CheckZombieKinds(check);
    EXPECT_THAT(TakeLog(),
                testing::IsSupersetOf(
                    {HasSubstr("Zombie/Zombie_Queen: Queen: there is no such template"),
                     HasSubstr("Zombie/Z_Toad: Toad: it has no mesh Z_Toad_0000_H"),
                     HasSubstr("Zombie/Z_Bombmer: Boomer: it needs a component whose ZOMBIE_TYPE is this kind"),
                     HasSubstr("Homeless: arrClipAni and arrClipAniAttack need its clips, at the place 1")}));
}

}  // namespace
}  // namespace game

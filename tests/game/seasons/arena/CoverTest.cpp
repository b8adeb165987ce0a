/*
 * Checks covers and the boxes that belong to them on bare objects, without booting a fight. A
 * helper builds a cover from named looks and steps it until it has started. The tests then raise
 * its hit event, generate its links or claim its box with scripted draws.
 */
#include "engine/core/Random.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/scene/ControlEffectObject.hpp"
#include "game/battle/scene/eTypeGiftReward.hpp"
#include "game/seasons/arena/BattleObstacle.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "game/seasons/arena/PvPBattleBox.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

/// A cover that has started.
Ref<BattleObstacle> PutCover(std::initializer_list<std::string> looks, int hits = 3) {
    // The looks are made before the cover, and in order: child 0 is the intact one and child 1, if
    // there is one, the broken one.
    const Ref<SceneObject> object = Scenes::Make("Cover");
    for (const std::string& look : looks) Scenes::Make(look, object)->Add<ControlEffectObject>();
    const Ref<BattleObstacle> cover = object->Add<BattleObstacle>();
    // The hits are set before the frames run, so the cover starts with them.
    cover->Hp = hits;
    RunFrames(2);
    return cover;
}

TEST(Cover, BreaksAtItsLastHitIfItHasABrokenLook) {
    const Ref<BattleObstacle> crates = PutCover({"Intact", "Broken"}), wall = PutCover({"Intact"});
    const auto isShown = [](Ref<BattleObstacle> cover, int look) { return cover->Object().Child(look)->IsActive(); };
    EXPECT_TRUE(isShown(crates, 0) && !isShown(crates, 1));
    // With three hits to take, the crates hold after the first and second and break at the third.
    // The fourth shows that a hit on a broken cover does no more.
    for (int hit = 1; hit <= 4; ++hit) {
        for (const Ref<BattleObstacle> cover : {crates, wall})
            cover->Object().Child(0)->Get<ControlEffectObject>()->OnBehit.Raise({});
        EXPECT_EQ(crates->isBroken(), hit >= 3);
    }
    EXPECT_TRUE(!isShown(crates, 0) && isShown(crates, 1));
    EXPECT_TRUE(!wall->isBroken() && isShown(wall, 0));
}

TEST(Cover, IsLinkedBothWaysOnce) {
    const Ref<BattleObstacle> one = PutCover({"Intact"}), other = PutCover({"Intact"});
    one->links = {other};
    // The first call adds the way back from the other cover. The next two find both links in
    // place, and a duplicate would fail the exact lists below.
    for (const Ref<BattleObstacle> cover : {one, other, one}) cover->Generate2DirLinks();
    EXPECT_THAT(one->links, ElementsAre(other));
    EXPECT_THAT(other->links, ElementsAre(one));
}

TEST(BattleBox, HoldsGrenadesAidKitsOrScore) {
    const Ref<BattleObstacle> cover = PutCover({"Intact"});
    const Ref<BattlePlayer> fighter = Scenes::Make("Bot")->Add<BattlePlayer>();
    const struct {
        int roll;
        eTypeGiftReward gift;
    } rolls[] = {{39, eTypeGiftReward::Grenades},
                 {40, eTypeGiftReward::AidKit},
                 {79, eTypeGiftReward::AidKit},
                 {80, eTypeGiftReward::PvPMedal}};
    // The rolls sit on the borders: up to 39 gives grenades, 40 to 79 a kit, and from 80 on a
    // medal, which pays score.
    for (const auto& [roll, gift] : rolls) {
        Random::Shared().Script({static_cast<double>(roll)});
        EXPECT_EQ(PvPBattleBox::GetGift(), gift) << roll;
    }

    cover->battleBox->ReSpawn();
    // With the first flag false the box disappears and no score is paid.
    cover->battleBox->OnPlayerClaimBox(*fighter, false, false);
    EXPECT_FALSE(cover->isBattleBoxVisible || cover->battleBox->Object().IsOn());
    EXPECT_EQ(fighter->Score, 0);
    // The first draw, 99, picks the medal and the second, 15, is the score it pays.
    Random::Shared().Script({99, 15});
    cover->battleBox->OnPlayerClaimBox(*fighter, true, false);
    EXPECT_EQ(fighter->Score, 15);
}

}  // namespace
}  // namespace game

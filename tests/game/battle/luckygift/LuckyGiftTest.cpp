/*
 * Flies gifts along two routes that the test itself supplies, and checks when they come, when they
 * go and what a hit on each kind does. The fixture puts the template in place, enters a battle,
 * copies the routes into the scene and starts them with small tables. Gifts then come either from
 * the rhythm in those tables or from a direct request, and the results are read from the gifts,
 * the purse and the HUD.
 */
#include "engine/assets/Resources.hpp"
#include "engine/core/Random.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "game/battle/luckygift/GiftRouteManager.hpp"
#include "game/config/battle/ConfigGiftRoute.hpp"
#include "game/config/battle/ConfigGiftRouteReward.hpp"
#include "tests/game/battle/Range.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Pictures.hpp"

namespace game {
namespace {

const TestFile TwoRoutes{"Test/Gifts.template.json", R"({
  "template": "Prefab/LuckyGift/GiftRoutes",
  "/Low": { "ZRoute": {}, "Spline": { "nodes": [[-2, 1.5, 6], [0, 1.5, 6], [2, 1.5, 6]] } },
  "/High": { "ZRoute": {}, "Spline": { "nodes": [[2, 3, 8], [0, 3, 8], [-2, 3, 8]] } } })"};

class LuckyGifts : public Range {
protected:
    void Start(const std::string& rhythms) {
        // The template has to be in place before it is fetched by name below.
        PutContent({TwoRoutes});
        Enter({Gun::Pistol});
        routes = Scenes::Copy(Resources::Get<Template>("Test/Gifts"))->Get<GiftRouteManager>();
        // The reward table has one row at 100 percent, so the 7 that an opened gift pays does not
        // depend on chance.
        routes->Init(*TableFrom<ConfigGiftRoute>("index\tspeed\ttimeSpawn\n" + rhythms),
                     TableFrom<ConfigGiftRouteReward>("Type\tvalue\tpercent\n1\t7\t100"));
    }

    static std::vector<Ref<LuckyGiftController>> Flying() { return Scenes::All<LuckyGiftController>(Which::Active); }

    Ref<LuckyGiftController> Send(int route, float speed, eLuckyGift holds) {
        routes->CreateGift(route, speed, holds, {});
        // The request itself returns nothing here, so the new gift is taken as the last one that
        // the pool has handed out.
        return routes->giftPool->Out().back()->Get<LuckyGiftController>();
    }

    Ref<GiftRouteManager> routes;
};

TEST_F(LuckyGifts, EachRouteSendsOneAtOnceAndThenAtItsRhythmAndUnopenedOnesLeave) {
    // The third row names route 5, which the template lacks. It must add no gift, although its
    // rhythm is the shortest.
    Start("0\t2\t3\n1\t1\t100\n5\t1\t1");
    RunSeconds(1);
    DrawPicture("LuckyGifts");
    EXPECT_EQ(Flying().size(), 2u);
    // After 2.5 seconds the faster gift has left unopened. Its route sends the next at 3 seconds,
    // so two are flying again at 3.5.
    RunSeconds(1.5);
    EXPECT_EQ(Flying().size(), 1u);
    RunSeconds(1);
    EXPECT_EQ(Flying().size(), 2u);
}

TEST_F(LuckyGifts, ShotOpenTheyPayHoldTheOthersOrGiveTime) {
    // The only rhythm belongs to a route that does not exist, so no gift flies here but those that
    // the test sends.
    Start("5\t1\t100");
    const int gold = hub->payMoney();
    // Speed 0 keeps the gift in place, so that the shot further down meets it.
    const Ref<LuckyGiftController> reward = Send(0, 0, eLuckyGift::Gift);
    reward->BeHit({}, GunType::Normal);
    reward->BeHit({}, GunType::ShotGun);
    RunFrames(3);
    EXPECT_EQ(hub->payMoney(), gold);
    ShootAt(reward->Object().Position());
    RunFrames(5);
    EXPECT_EQ(hub->payMoney(), gold + 7);
    EXPECT_TRUE(Flying().empty());

    const Ref<LuckyGiftController> held = Send(1, 0.5f, eLuckyGift::Gift), time = Send(1, 0.5f, eLuckyGift::PlusTime);
    Send(0, 1, eLuckyGift::SlowDownGift)->BeHit({}, GunType::Normal);
    RunFrames();
    // Its hit falls between the opening of the pause and its first frame.
    Hud()->currentTimeGift = 12;
    time->BeHit({}, GunType::Normal);
    RunFrames(2);
    // 12 - 5 = 7: the hit changes the clock by five seconds even though a pause has just been
    // opened.
    EXPECT_NEAR(Hud()->currentTimeGift, 7, 0.1);
    const float stoppedAt = held->routeFactor;
    // Looks 0.2 seconds before the end of the pause, then 0.4 seconds later, so that both sides of
    // the end are covered with room for the frames already run.
    RunSeconds(routes->timeStop - 0.2);
    EXPECT_EQ(held->routeFactor, stoppedAt);
    EXPECT_FALSE(Hud()->CountingTimeGift);
    RunSeconds(0.4);
    EXPECT_GT(held->routeFactor, stoppedAt);
    EXPECT_TRUE(Hud()->CountingTimeGift);
}

}  // namespace
}  // namespace game

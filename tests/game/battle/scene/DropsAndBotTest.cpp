#include "engine/animation/Spline.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "game/battle/BattleScripting.hpp"
#include "game/battle/effects/HoleBulletEff.hpp"
#include "game/battle/effects/ParNumControler.hpp"
#include "game/battle/scene/AutoPlay.hpp"
#include "game/battle/scene/DynamicObjectManager.hpp"
#include "game/battle/scene/Gift.hpp"
#include "game/battle/scene/MovingOnZRoute.hpp"
#include "game/battle/scene/RouteManagers.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"
#include "tests/game/battle/Range.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Pictures.hpp"

namespace game {
namespace {

using Drops = Range;
using Bot = Range;

ConfigGiftRewardRecord Drop(eTypeGiftReward kind, std::uint16_t amount) {
    ConfigGiftRewardRecord drop;
    drop.typeGiftReward = kind;
    drop.value = amount;
    return drop;
}

/// Kind, which of that kind, and amount.
using Entry = std::tuple<eTypeLuckyGift, int, int>;

std::vector<Entry> EntriesOf(const RewardList& rewards) {
    std::vector<Entry> entries;
    for (const auto& reward : rewards) entries.emplace_back(reward.typeGift, reward.value, reward.number);
    return entries;
}

TEST_F(Drops, AreBookedNewestFirstThreeSecondsAfterTheyShow) {
    Enter({Gun::Pistol});
    Gifts()->CreateGift(Drop(eTypeGiftReward::CrossbowArrow, 1), {0, 0, 5}, false);
    Gifts()->CreateGift(Drop(eTypeGiftReward::Event, 3), {-2, 0, 8}, false);
    Gifts()->CreateGift(Drop(eTypeGiftReward::AidKit, 1), {0.5f, 0, 6}, false);
    Gifts()->CreateGift(Drop(eTypeGiftReward::GameMoney, 25), {-1, 0.5f, 6}, false);
    RunSeconds(1.1);
    ParNumControler::instance()->Play(ePopup::MultiKill, 3);
    RunFrames(5);
    DrawPicture("Drops");
    RunSeconds(1.7);
    EXPECT_TRUE(battle->itemDrops.empty());

    RunSeconds(0.55);
    EXPECT_EQ(battle->itemDrops.size(), 2u);
    RunSeconds(2);
    const std::vector<Entry> booked{
        {eTypeLuckyGift::GameMoney, 0, 25}, {eTypeLuckyGift::Consumable, 1, 1}, {eTypeLuckyGift::Event, 0, 3}};
    EXPECT_EQ(EntriesOf(battle->itemDrops), booked);
    EXPECT_EQ(EntriesOf(battle->totalReward), booked);
    EXPECT_TRUE(Gifts()->giftPool->Out().empty());
}

TEST_F(Drops, OnTheirWayAtTheEndAreEachBookedOnce) {
    Enter({Gun::Pistol});
    for (int drop = 0; drop < 11; ++drop) Gifts()->CreateGift(Drop(eTypeGiftReward::Event, 2), {0, 0, 5}, true);
    RunSeconds(1.7);
    Gifts()->BookWaitingDrops();
    const std::vector<Entry> booked{{eTypeLuckyGift::Event, 0, 22}};
    EXPECT_EQ(EntriesOf(battle->totalReward), booked);
    RunSeconds(4);
    EXPECT_EQ(EntriesOf(battle->totalReward), booked);
}

TEST_F(Drops, NumbersShowTheirLastFourDigitsAndHolesGoBack) {
    Enter({Gun::Pistol});
    const Ref<ParNumControler> numbers = ParNumControler::instance();
    numbers->Play(ePopup::BodyShot, -12305);
    const std::pair<std::size_t, float> places[] = {{2, 0.f}, {3, 1.f}, {0, 2.f}, {5, 3.f}};
    for (const auto& [digit, place] : places) {
        ASSERT_EQ(numbers->numParticles[digit]->Live().size(), 1u);
        EXPECT_FLOAT_EQ(numbers->numParticles[digit]->Live()[0].position.x, place * numbers->Space);
    }
    EXPECT_TRUE(numbers->numParticles[1]->Live().empty());

    const Ref<SceneObject> hole = EffectPoolManager::instance()->ShowHoldBullet({0.5f, 0, 0}, 0, 0.5f, 0.f);
    EXPECT_EQ(hole->Position(), Vec3(0.5f, 0, -2.3f));
    RunSeconds(0.6);
    EXPECT_FALSE(hole->IsOn());
}

TEST_F(Bot, TakesTheNearerZombieUnlessItStandsFarToTheSide) {
    // 5 m straight ahead scores about 53; 4.6 m at 60 degrees about 64.
    const auto zombies = LineUp(Gun::Pistol, {{4, 0, 2.3f}, {0, 0, 5}});
    hub->autoPlay().isAutoPlayBattle = true;
    RunFrames();
    EXPECT_EQ(hub->autoPlay().curtargetzombie, zombies[1]);

    zombies[1]->Teleport({0, 0, 9});
    EXPECT_TRUE(RunUntil([&] { return IsHurt(zombies[0]); }));
}

TEST_F(Bot, AimsIntoADistantHeadAndNotJustBesideIt) {
    const auto zombies = LineUp(Gun::Pistol, {{0, 0, 20}});
    const FastCollider& head = *zombies[0]->headPart->Get<FastCollider>();
    LookAt(head.colliderNodes[0].GetWorldCenter() + Axis::Up * 0.3f);  // less than a degree above it
    hub->autoPlay().isAutoPlayBattle = true;
    RunFrames(2);  // the first shot throws the head back
    const Vec3 eye = player->Object().Position();
    Vec3 point;
    EXPECT_TRUE(head.IsLineSegmentIntersect(eye, eye + player->Object().Forward() * 30.f, point));
}

TEST_F(Bot, WhenClumsyNoticesLateAndStillHitsInTheEnd) {
    const auto zombies = LineUp(Gun::Pistol, {{0, 0, 5}});
    hub->autoPlay().isAutoPlayBattle = true;
    hub->autoPlay().clumsiness = 1;
    RunSeconds(0.3);
    EXPECT_EQ(battle->numberOfShootedAmmo, 0);
    EXPECT_TRUE(RunUntil([&] { return IsHurt(zombies[0]); }));
}

TEST_F(Bot, WhenClumsyShootsThroughTheScope) {
    const auto zombies = LineUp(Gun::Sniper, {{0, 0, 20}});
    hub->autoPlay().isAutoPlayBattle = true;
    hub->autoPlay().clumsiness = 1;
    ASSERT_TRUE(RunUntil([&] { return battle->numberOfShootedAmmo > 0; }));
    EXPECT_TRUE(hub->player->gun->isZoomIn);
    EXPECT_TRUE(RunUntil([&] { return IsHurt(zombies[0]); }));
}

TEST_F(Bot, TouchesTheLoadingScreenWinsAndClosesTheResult) {
    PutBattle({.waves = {{.number = 2}, {.wave = 2, .point = SpawnPoint::Manhole}}});
    hub = BootToMap();
    EnterBattleById(TestBattleId);
    hub->autoPlay().SetOn(true);
    RunUntilSettledIn(GameState::GAME_STATE_ACTION_PHRASE);
    FightUntil([] { return Gameplay::instance()->IsOver(); });
    EXPECT_TRUE(Gameplay::instance()->showwingame);
    FightUntil([&] { return hub->gameCurState() != GameState::GAME_STATE_ACTION_PHRASE; });
    RunUntilSettledIn(GameState::GAME_STATE_MAP);
}

// ---- Routes and the lift

TEST(Routes, CarryAMoverToTheirEndAndStandInForThoseThatAreMissing) {
    EXPECT_FALSE(CrawlRouteManager::instance()->GetRoute(0));
    PutContent({{"Routes.template.json", R"({
      "FlyRouteManager": {},
      "/Straight": {"Spline": {"nodes": [[0, 0, 0], [0, 0, 20]]}, "ZRoute": {}},
      "/Point": {"at": [1, 2, 3], "Spline": {}, "ZRoute": {}},
      "/Mover": {"MovingOnZRoute": {"Route": "Straight", "Speed": 4, "AutoBrake": true, "MinSpeed": 1, "Accelerate": 2}}
    })"}});
    const Ref<MovingOnZRoute> mover =
        Scenes::Copy(Resources::Get<Template>("Routes"))->Below<MovingOnZRoute>(Which::Any);
    FlyRouteManager::instance()->Init();
    EXPECT_EQ(FlyRouteManager::instance()->GetRoute(5), mover->Route);
    EXPECT_EQ(FlyRouteManager::instance()->GetRoute(1)->Further(0, 0.1f), 1);
    EXPECT_NEAR(mover->Route->GetPositionOnRoute(0.51f).z, 10.2f, 0.01f);

    RunSeconds(2);
    EXPECT_NEAR(mover->Object().Position().z, 4, 0.1f);
    RunSeconds(4.02);
    EXPECT_TRUE(mover->IsOn()) << "without braking it would be there";
    RunSeconds(0.2);
    EXPECT_FALSE(mover->IsOn());
    EXPECT_NEAR(mover->Object().Position().z, 20, 0.001f);
}

TEST_F(Range, ALiftKnowsThePlayerOnItsEdgeAndSlidesItsDoors) {
    PutContent({{"Lift.template.json", R"({
      "DynamicObjectManager": {"elevator": ".", "ElevatorPos": ".", "ElevatorSize": [2, 4, 2]},
      "Elevator": {"tweenDoor1": "Left", "tweenDoor2": "Right"},
      "/Left": {"TweenPosition": {"on": false, "to": [-1, 0, 0]}}, "/Right": {"TweenPosition": {"on": false, "to": [1, 0, 0]}}
    })"}});
    Enter({Gun::Pistol});
    const Ref<SceneObject> lift = Scenes::Copy(Resources::Get<Template>("Lift"));
    lift->SetPosition(player->getStandingPosition() + Axis::Right);
    EXPECT_TRUE(lift->Get<DynamicObjectManager>()->isPlayerInElevator());
    lift->Move(Axis::Right * 0.01f);
    EXPECT_FALSE(lift->Get<DynamicObjectManager>()->isPlayerInElevator());

    RunFrames();
    for (int call = 0; call < 2; ++call) {
        lift->Get<Elevator>()->OpenDoor();
        RunSeconds(0.55);
    }
    EXPECT_EQ(lift->Child("Right")->LocalPosition().x, 1);
    lift->Get<Elevator>()->CloseDoor();
    RunSeconds(1.1);
    EXPECT_EQ(lift->Child("Left")->LocalPosition().x, 0);
}

}  // namespace

}  // namespace game

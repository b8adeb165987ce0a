#include "engine/input/Device.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/FrankensteinEvent.hpp"
#include "game/events/challenge/FrankensteinRewardItem.hpp"
#include "game/missions/equip/BattleEquip.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/events/HubWithEvents.hpp"
#include "tests/game/support/Battle.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

constexpr int Boss = 32609;

Ref<SceneObject> ChallengeScreen() { return GuiManager::instance()->frankensteinEvent->Object().Child("Content"); }

TEST(BossChallenge, RewardsAreClaimedOnceWhenTheirPointsAreReached) {
    *EventStatics::EVENT_BOSS_CHALLENGE = true;
    const Ref<ZSystem> hub = HubWithEvents();
    const auto fill = [] { return ChallengeScreen()->Descendant("Front")->Get<Sprite>()->Fill(); };

    hub->userData->lazyEventFrankensteinScore = 90;  // the second of eight ranks asks for 60, the third for 120
    hub->userData->frankensteinBattelId = 99;
    FrankensteinEvent::ShowEvent();
    RunFrames(2);
    EXPECT_THAT(hub->userData->frankensteinBattelId, ::testing::AllOf(::testing::Ge(1), ::testing::Le(3)));
    EXPECT_FLOAT_EQ(fill(), 2.5f / 8);

    const std::vector<Ref<FrankensteinRewardItem>> rewards =
        ChallengeScreen()->AllBelow<FrankensteinRewardItem>(Which::Active);
    ASSERT_EQ(rewards.size(), 8u);
    const int cash = hub->gameMoney();
    for (int tap = 0; tap < 2; ++tap) {
        rewards[0]->ClaimReward();
        rewards[2]->ClaimReward();
    }
    EXPECT_THAT(hub->userData->claimRewardFrankensteinEvent, ElementsAre(1));
    EXPECT_EQ(hub->gameMoney(), cash + 2000);
    DrawPicture("BossChallenge");

    Device::SetScreenSize(960, 720);
    hub->userData->lazyEventFrankensteinScore = 5000;
    FrankensteinEvent::ShowEvent();
    RunFrames(2);
    EXPECT_EQ(fill(), 1);
    DrawPicture("BossChallengeNarrow");
}

TEST(BossChallenge, ItsGloveCanBeGivenInAnEventWithoutTheChallenge) {
    const Ref<ZSystem> hub = HubWithEvents();
    hub->lazyEventController->ForceGetRewardFromFrankEvent(LazyEventRewardEnum::GLOVE);
    hub->lazyEventController->ForceGetRewardFromFrankEvent(LazyEventRewardEnum::GUN);
    EXPECT_TRUE(hub->IsOwnGlove(*EventStatics::eventGlove));
    EXPECT_THAT(hub->userData->claimRewardFrankensteinEvent, ElementsAre(8)) << "no rank gives a gun";
}

TEST(BossChallenge, LeadsFromItsScreenIntoTheBattleWhoseKillsEarnPoints) {
    const Ref<ZSystem> hub = BootToMap();
    *EventStatics::EVENT_BOSS_CHALLENGE = true;
    ServerConfigManager& server = *ServerConfigManager::instance();
    server.isSpecEventValid = true;
    server.endSpecEvent = Clock::Local() + Duration::FromDays(1);
    *BundleUtil::abBundles = OpenBundle({{"Note.txt", "the event's content"}});
    *BundleUtil::requestLoadFromBundles = true;

    FrankensteinEvent::ShowEvent();
    TapButton(ChallengeScreen(), "FIGHT");
    RunFrames(2);
    ASSERT_TRUE(GuiManager::instance()->battleEquip()->IsActive());
    BattleEquip::EnterBattle();
    const Ref<Gameplay> battle = PlayLoadedBattle();
    EXPECT_EQ(battle->currBattle->battleInfoID, hub->userData->frankensteinBattelId);

    Ref<ZombieBase> boss;
    const auto hasBossCome = [&boss] {
        for (const Ref<ZombieBase> zombie : LivingZombies())
            if (zombie->zombieConfig->zombieId == Boss) boss = zombie;
        return static_cast<bool>(boss);
    };
    FightUntil(hasBossCome, KillAllZombies);
    ASSERT_TRUE(RunUntil([&] { return boss->Object().Position().z < 8; }, 3600));
    DrawPicture("BossChallengeBattle");
    FightUntil([&] { return battle->IsOver(); }, KillAllZombies);
    ASSERT_TRUE(RunUntil([&] { return hub->userData->lazyEventFrankensteinScore > 0; }, 3600));
    EXPECT_EQ(hub->userData->lazyEventFrankensteinScore, 14 + 10) << "fourteen of the guard, and the boss";
}

}  // namespace
}  // namespace game

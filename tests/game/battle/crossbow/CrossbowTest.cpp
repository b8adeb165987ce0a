#include "engine/core/Clock.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "engine/script/OnScreen.hpp"
#include "game/battle/crossbow/Arrow.hpp"
#include "game/battle/crossbow/ArrowInEnv.hpp"
#include "game/battle/crossbow/TargetObject.hpp"
#include "game/battle/player/DirectionLine.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/battle/popups/BuyArrowUIController.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigCrossbowMission.hpp"
#include "game/missions/result/ControlResult.hpp"
#include "game/ui/GuiManager.hpp"
#include "tests/game/battle/Range.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Pictures.hpp"

namespace game {
namespace {

using Status = TargetObject::ObjectState;

class Crossbow : public Range {
protected:
    void EnterTrial(MissionType kind, int battleId = 1) {
        hub = BootToMap();
        hub->missiontype = kind;
        hub->curBattleCrossbowTrial1 = hub->curBattleCrossbowTrial2 = hub->curBattleCrossbowTrial4 = battleId;
        hub->SwitchState(GameState::GAME_STATE_LOADING_SENCE);
        battle = PlayLoadedBattle();
        player = hub->player;
        gun = player->gun;
        AwaitIdle();
    }

    static std::vector<Ref<ArrowInEnv>> StuckBolts() { return Scenes::All<ArrowInEnv>(Which::Active); }

    bool IsLoaded() const {
        return gun->curBullet() > 0 && gun->handStatus == TwoHandStatus::Idle && gun->directionLineForCrossbow->IsOn();
    }

    /// Aims so high that the bolt drops to the point, and shoots.
    void Loose(const Vec3& point) {
        ASSERT_TRUE(RunUntil([this] { return IsLoaded(); }));
        const float seconds = glm::distance(point, player->Object().Position()) / gun->gunConfig->arrowVelocity;
        const Vec3 aim = point + Axis::Up * (4.9f * seconds * seconds + 0.05f);
        LookAt(aim);
        RunFrames(3);
        ShootAt(aim, 1);
        ASSERT_TRUE(RunUntil([] { return bool(Scenes::First<Arrow>()); }));
    }

    void Shoot(const Vec3& point) {
        Loose(point);
        ASSERT_TRUE(RunUntil([] { return !Scenes::First<Arrow>(); }));
    }

    int Earned(eTypeLuckyGift kind) const {
        int sum = 0;
        for (const auto& reward : battle->totalReward) sum += reward.typeGift == kind ? reward.number : 0;
        return sum;
    }
};

TEST_F(Crossbow, ABoltOfAnySpeedPiercesOneZombieAndSticksInTheNext) {
    const auto zombies = LineUp(Gun::Crossbow, {{0, 0, 5}, {0, 0, 7}, {0, 0, 12}});
    const Vec3 chest = zombies[1]->bodyPart->fastCollider->colliderNodes.at(0).GetWorldCenter();
    ASSERT_TRUE(RunUntil([this] { return IsLoaded(); }));
    gun->gunConfig->arrowVelocity = *DirectionLine::velocity = 400;
    LookAt(chest);
    RunFrames(3);
    ShootAt(chest, 1);
    RunFrames(10);

    EXPECT_TRUE(IsHurt(zombies[0]));
    EXPECT_TRUE(IsHurt(zombies[1]));
    EXPECT_FALSE(IsHurt(zombies[2]));
    const Ref<ArrowInEnv> stuck = zombies[1]->Object().Below<ArrowInEnv>(Which::Active);
    ASSERT_TRUE(stuck);
    EXPECT_THAT(stuck->Object().Scale(), IsNear(Vec3(1), 0.01f));
    EXPECT_FALSE(Scenes::First<Arrow>());
}

TEST_F(Crossbow, ABoltWaitsInAPauseThenSticksWhereItLandsForAWhile) {
    Enter({Gun::Crossbow});
    Loose({1, 0, 20});
    const Ref<Arrow> bolt = Scenes::First<Arrow>();
    RunFrames(3);
    DrawPicture("BoltInFlight");
    Clock::SetScale(0);
    RunFrames();
    const Vec3 held = bolt->Object().Position();
    RunFrames(5);
    EXPECT_EQ(bolt->Object().Position(), held);
    Clock::SetScale(1);

    RunSeconds(1);
    ASSERT_EQ(StuckBolts().size(), 1u);
    EXPECT_THAT(StuckBolts()[0]->Object().Position(), IsNear(Vec3(1, 0, 19.5f), 1.5f));
    RunSeconds(StuckBolts()[0]->lifeTime);
    EXPECT_TRUE(StuckBolts().empty());
}

TEST_F(Crossbow, EveryTargetOfTheShippedTrialsCanBeHitFromTheStand) {
    EnterTrial(MissionType::CrossbowEventTrialTarget);
    const Vec3 eye = player->Object().Position();
    const Ref<ConfigManager> tables = ConfigManager::instance();
    for (const auto table :
         {tables->configMissionCrossbowTrialTarget(), tables->configMissionCrossbowTrialBullseye()}) {
        for (const auto row : table->records) {
            for (const Vec3& end :
                 {Vec3(row->PosX, row->PosY, row->PosZ), Vec3(row->TargetX, row->TargetY, row->TargetZ)}) {
                const Vec3 way = end + Axis::Up * 0.5f - eye;
                EXPECT_FALSE(Physics::CastRay(eye, way, glm::length(way), Layer::Mask(Layer::Ground)))
                    << "design " << row->DesignId << ", from second " << row->StartFrom;
            }
        }
    }
}

TEST_F(Crossbow, TargetsScoreWhenShotAndTheTrialIsWonWhenTheRestHaveLeft) {
    EnterTrial(MissionType::CrossbowEventTrialTarget);
    const Ref<TargetObject> cutout = battle->targetObjects.at(0), drum = battle->targetObjects.at(1);
    ASSERT_TRUE(RunUntil([&] { return drum->status == Status::Active; }));
    DrawPicture("TargetTrial");

    const Vec3 foot = cutout->Object().Position();
    Shoot(foot + Axis::Up * 1.2f);
    EXPECT_EQ(cutout->status, Status::Hit);
    EXPECT_TRUE(cutout->Object().Below<ArrowInEnv>(Which::Active));
    RunSeconds(0.25);
    DrawPicture("TargetHit");
    EXPECT_GT(cutout->Object().Position().z, foot.z + 0.3f);
    EXPECT_EQ(TargetObject::GetNumofObjectDestroyed(1), 1);
    EXPECT_EQ(Hud()->specialWeaponChallengeScore, 10);

    Shoot(drum->Object().Position() + Axis::Up * 0.5f);
    const Ref<TargetObject> balloon = battle->targetObjects.at(3);
    ASSERT_TRUE(RunUntil([&] { return balloon->status == Status::Active && IsLoaded(); }, 20 * 60));
    Loose(balloon->Object().Position() + Axis::Up * 0.2f);
    DrawPicture("TargetBalloon");
    RunSeconds(0.5);
    EXPECT_EQ(balloon->status, Status::Done);
    EXPECT_EQ(Earned(eTypeLuckyGift::SpecialWeaponEventScore), 10 + 15 + 25);

    EXPECT_TRUE(RunUntil([&] { return battle->showwingame; }, 60 * 60));
    EXPECT_TRUE(StuckBolts().empty());
    EXPECT_TRUE(RunUntil([] { return IsOnScreen("Continue/Prompt"); }, 20 * 60));
    DrawPicture("TargetResult");
    ControlResult::ResetScore();
    EXPECT_EQ(TargetObject::GetNumofObjectDestroyed(1), 0);
}

TEST_F(Crossbow, ATargetBlinksWhenItsTimeEndsAndLeavesOnlyAtAnEndOfItsPatrol) {
    PutTable<ConfigCrossbowMission>(
        "Config/CroosbowMission/ConfigMissionCrossbowTrialTarget",
        "DesignId\tObjectId\tPosZ\tTargetX\tTargetZ\tScale\tHP\tStartFrom\tDuration\tSpeed\n"
        "1\t2\t8\t5\t8\t1\t0\t3\t3\t1\n");
    EnterTrial(MissionType::CrossbowEventTrialTarget);
    const Ref<TargetObject> drum = battle->targetObjects.at(0);
    ASSERT_TRUE(RunUntil([&] { return drum->status == Status::Active; }));
    drum->Behit({0, 0, 8});
    RunSeconds(0.9);
    EXPECT_TRUE(drum->goObject->IsOn());
    RunSeconds(0.25);
    EXPECT_FALSE(drum->goObject->IsOn());
    RunSeconds(3.5);
    EXPECT_EQ(drum->status, Status::Active);
    RunSeconds(0.4);
    EXPECT_EQ(drum->status, Status::Done);
    EXPECT_TRUE(hub->IsWin());
}

TEST_F(Crossbow, TheBullseyePaysByRingAndGivesOneBoltBackOnce) {
    EnterTrial(MissionType::CrossbowEventTrialBullseye);
    const Ref<TargetObject> boss = battle->targetObjects.at(0);
    const Vec3 centre = boss->Object().Position();
    Shoot(centre);
    RunSeconds(0.15);
    DrawPicture("Bullseye");
    EXPECT_EQ(boss->hitEffect_Particle->colour, TargetObject::ColorValue[TargetObject::Yellow]);
    EXPECT_EQ(Earned(eTypeLuckyGift::CrossbowPiece), 1);

    Shoot(centre);
    EXPECT_EQ(Earned(eTypeLuckyGift::PayMoney), 4);
    EXPECT_EQ(gun->lentStock, 0);
    EXPECT_EQ(gun->curBullet(), 0);

    const auto goldAndPieces = [this] {
        return Earned(eTypeLuckyGift::PayMoney) + Earned(eTypeLuckyGift::CrossbowPiece);
    };
    const int atTheCentre = goldAndPieces();
    boss->Behit(centre + Vec3(0.27f, 0, 0));
    EXPECT_EQ(goldAndPieces(), atTheCentre + 1);
    boss->Behit(centre + Vec3(0.45f, 0, 0));
    EXPECT_EQ(Earned(eTypeLuckyGift::Consumable), 1);
    boss->Behit(centre + Vec3(0.6f, 0, 0));
    EXPECT_EQ(Earned(eTypeLuckyGift::GameMoney), 400);
    boss->Behit(centre + Vec3(0.9f, 0.9f, 0));
    EXPECT_EQ(Earned(eTypeLuckyGift::GameMoney), 550);
    EXPECT_EQ(boss->status, Status::Active);
    EXPECT_EQ(StuckBolts().size(), 2u);
}

TEST_F(Crossbow, AtTheBullseyeABoughtBoltIsLoadedAndGivingUpEndsTheTrial) {
    EnterTrial(MissionType::CrossbowEventTrialBullseye);
    const Vec3 rim = battle->targetObjects.at(0)->Object().Position() + Vec3(0.6f, 0, 0);
    const auto missAndAnswer = [&](std::string_view button) {
        Shoot(rim);
        ASSERT_TRUE(RunUntil([] { return Clock::Scale() == 0; }));
        RunSeconds(0.5);
        TapButton(GuiManager::instance()->buyArrowUIController->guiObject, button);
    };
    hub->SetPayMoney(BuyArrowUI::PRICE);
    missAndAnswer("BUY");
    AnswerMessageBox("YES");
    EXPECT_EQ(hub->payMoney(), 0);

    missAndAnswer("GIVE UP");
    EXPECT_TRUE(RunUntil([&] { return battle->showwingame; }));
}

TEST_F(Crossbow, NoBoltIsOfferedForATrialThatIsWonMeanwhile) {
    EnterTrial(MissionType::CrossbowEventTrialBullseye);
    Shoot(battle->targetObjects.at(0)->Object().Position() + Vec3(0.6f, 0, 0));
    battle->DisableAllObject();
    ASSERT_TRUE(RunUntil([&] { return battle->showwingame; }));
    RunSeconds(3);
    EXPECT_FALSE(IsOnScreen("BuyArrowUI") || *BuyArrowUI::isShowing);
}

TEST_F(Crossbow, TheZombieHuntScoresEachKillAndEnds) {
    EnterTrial(MissionType::CrossbowEventTrialZombie);
    Ref<ZombieBase> zombie;
    const Ref<SceneObject> eye = player->Object();
    ASSERT_TRUE(
        RunUntil([&] { return bool(zombie = battle->findZombieNearPosition(eye->Position(), 5, eye)); }, 40 * 60));
    Shoot(zombie->bodyPart->fastCollider->colliderNodes.at(0).GetWorldCenter());
    RunSeconds(0.3);
    DrawPicture("ZombieHunt");
    EXPECT_TRUE(zombie->isDead());
    EXPECT_GE(Hud()->specialWeaponChallengeScore, 10);
    FightUntil([&] { return battle->IsOver(); }, KillAllZombies);
    EXPECT_EQ(Earned(eTypeLuckyGift::SpecialWeaponEventScore), 13 * 10 + 2 * 15 + 2 * 20);
}

}  // namespace
}  // namespace game

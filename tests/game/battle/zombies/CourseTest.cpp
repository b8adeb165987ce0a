#include <set>

#include "game/battle/zombies/TargetPositionZombie.hpp"
#include "game/battle/zombies/walkers/ZombieWalkingBase.hpp"
#include "game/config/battle/ConfigBehaviorTrigger.hpp"
#include "game/config/battle/ConfigZombieBehavior.hpp"
#include "game/config/battle/ConfigZombieTargetPos.hpp"
#include "tests/game/battle/zombies/InBattle.hpp"

namespace game {
namespace {

/// Goes nowhere by itself, and notes where it is sent.
class Dummy : public ZombieBase {
public:
    std::vector<Vec3> destinations, teleports;

    ZombieModel ZOMBIE_TYPE() const override { return ZombieModel::Homeless; }
    void ChangeDestination() override { destinations.push_back(CurTargetPos); }
    void Teleport(Vec3 pos) override { teleports.push_back(pos); }

private:
    void OnFrame() override { StepFrame(); }
};

constexpr Vec3 A{1, 0, 10}, C{3, 0, 30};

class Course : public InBattle {
protected:
    void SetUp() override {
        PutTable<ConfigZombieBehavior>("Config/ZombieBehavior/ZombieBehavior",
                                       "Id\tBehavior\tTarget\tParam\tEndAction\tChangeBehaviorTrigger\n"
                                       "1\t1\t-\t0\t0\t99;x;1\n2\t1\t-\t0\t0\t2\n3\t1\t-\t0\t0\t3\n4\t1\t-\t0\t0\t4\n"
                                       "10\t2\tA\t3\t0\t0\n11\t2\tA|B|C\t0\t0\t0\n12\t2\tNPC\t0\t0\t0\n"
                                       "13\t2\tA\t0\t1\t0\n14\t2\tA\t0\t2\t0\n20\t4\tC\t0\t0\t0\n30\t3\t-\t0\t0\t0\n");
        PutTable<ConfigBehaviorTrigger>("Config/ZombieBehavior/ZombieChangeBehaviorCondition",
                                        "Id\tCondition\tParam\n1\t1\t3\n2\t2\t2\n3\t4\t50\n4\t6\t4\n");
        PutTable<ConfigZombieTargetPos>("Config/ZombieBehavior/ZombieTargetPositionOnMap",
                                        "Id\tName\tPosX\tPosZ\tRadius\n1\tA\t1\t10\t1\n2\tC\t3\t30\t2\n");
        InBattle::SetUp();
    }

    static Ref<Dummy> Following(std::string_view course) {
        const Ref<Dummy> dummy = Scenes::Make("Dummy")->Add<Dummy>();
        dummy->Init(Plain, 1);
        dummy->SetAction(course);
        dummy->ApplyNextBehavior();
        return dummy;
    }
};

TEST_F(Course, MovesTeleportsAndSkipsWhatItDoesNotKnow) {
    EXPECT_EQ(Following("0")->curBehavior, ZombieBehavior::None);

    const Ref<Dummy> dummy = Following("x;55;10;20;1");
    EXPECT_THAT(dummy->destinations, ElementsAre(A));
    EXPECT_EQ(dummy->originalSpeed, 3);
    dummy->ApplyNextBehavior();
    EXPECT_THAT(dummy->teleports, ElementsAre(IsNear(C, 2.f)));
    EXPECT_EQ(dummy->curBehavior, ZombieBehavior::Stand);
    dummy->ApplyNextBehavior();
    EXPECT_EQ(dummy->curBehavior, ZombieBehavior::None);

    const Ref<Dummy> patrol = Following("11");
    patrol->MoveNextPos();
    patrol->MoveNextPos();
    EXPECT_THAT(patrol->destinations, ElementsAre(A, C, A));
}

TEST_F(Course, WithoutAVictimItGoesForThePlayersFeet) {
    const Vec3 feet = hub->player->Object().Position() - Vec3(0, 1.7f, 0);
    EXPECT_THAT(Following("12")->destinations, ElementsAre(IsNear(feet, 0.001f)));

    const Ref<Dummy> attacker = Following("30");
    EXPECT_THAT(attacker->destinations, ElementsAre(IsNear(feet, 0.001f)));
    const int health = hub->player->curHP();
    attacker->AttackDone();
    EXPECT_EQ(hub->player->curHP(), health - BlowDamage);
}

TEST_F(Course, EachTriggerFiresAtItsThreshold) {
    const struct {
        const char* course;
        int nudges;
        std::function<void(Ref<Dummy>)> nudge;
    } cases[] = {
        {"1;10", 3, [](Ref<Dummy>) { RunSeconds(1); }},
        {"2;10", 2, [](Ref<Dummy> dummy) { Shoot(dummy, ZombiePart::BodyUpper, 1); }},
        {"3;10", 5, [](Ref<Dummy> dummy) { Shoot(dummy, ZombiePart::BodyUpper, 10); }},
        {"4;10", 4, [](Ref<Dummy> dummy) { dummy->HearShot(); }},
    };
    for (const auto& it : cases) {
        const Ref<Dummy> dummy = Following(it.course);
        int nudges = 0;
        for (; dummy->curBehavior == ZombieBehavior::Stand && nudges < 10; ++nudges) {
            it.nudge(dummy);
            RunFrames();
        }
        EXPECT_EQ(nudges, it.nudges) << it.course;
    }
}

TEST_F(Course, ItsEndTakesTheZombieAwayOnceAndLeavesNoBody) {
    for (const char* course : {"13", "14"}) {
        const Ref<ZombieBase> zombie = BringOn(Plain, course);
        zombie->EndActionEffect();
        zombie->EndActionEffect();
        EXPECT_TRUE(zombie->isDespawned());
        EXPECT_THAT(zombie->skinnedMesh, IsEmpty());
    }
    EXPECT_EQ(departures.times, 2);
}

TEST_F(Course, AWalkerThatADoorOnceHeldGoesForThePlayerWhenItsCourseIsOver) {
    const Ref<ZombieWalkingBase> walker = BringOn(Plain, "10").As<ZombieWalkingBase>();
    walker->stopbyobstacle = true;
    const int health = hub->player->curHP();
    EXPECT_TRUE(RunUntil([&] { return hub->player->curHP() < health; }, 60 * 30));
}

TEST_F(Course, AWalkerStrikesWithTheArmsThatItHas) {
    using enum AnimAttackType;
    const std::tuple<int, int, std::set<AnimAttackType>> cases[] = {
        {1, 1, {LeftHandDown, LeftHandUp, RightHandDown, RightHandUp}},
        {1, 0, {LeftHandDown, LeftHandUp}},
        {0, 1, {RightHandDown, RightHandUp}},
        {0, 0, {Head}},
    };
    const Ref<ZombieBase> zombie = BringOn();
    for (const auto& [left, right, expected] : cases) {
        zombie->curLArmHP = left;
        zombie->curRArmHP = right;
        std::set<AnimAttackType> seen;
        for (int blow = 0; blow < 60; ++blow) {
            zombie->stateManager->UnLockAll();
            zombie->Attack(nullptr, ZombieModel::Homeless);
            seen.insert(zombie->stateManager->attackType);
        }
        EXPECT_EQ(seen, expected);
    }
}

}  // namespace
}  // namespace game

#include <set>

#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/hits/FastColliderWallGroup.hpp"
#include "game/battle/hits/RagdollEffect.hpp"
#include "game/battle/zombies/body/RagdollBoneType.hpp"
#include "game/battle/zombies/pool/ZombiePlacement.hpp"
#include "tests/game/battle/zombies/Bodies.hpp"

namespace game {
namespace {

/// All that a life must not leave behind, in words.
std::vector<std::string> StateOfBody(Ref<ZombieBase> zombie) {
    std::vector<std::string> lines = ShownMeshes(zombie);
    const std::function<void(const SceneObject&)> describe = [&](const SceneObject& bone) {
        const Ref<FastCollider> shape = bone.Get<FastCollider>();
        lines.push_back(fmt::format("{}: {:.4f} from its parent, layer {}, {} components, {}", bone.name,
                                    glm::length(bone.LocalPosition()), bone.Layer(), bone.Components().size(),
                                    shape && shape->isActive));
        bone.ForEachChild(describe);
    };
    describe(*zombie->Object().Child("Bip001/Bip001 Pelvis"));
    return lines;
}

TEST(Pool, AZombieIsInItsThirtiethLifeAsInItsFirst) {
    FightSubjects({{.zombie = HattedMechanic, .number = 99, .mostAtOnce = 1}});
    const Ref<ZombieBase> zombie = AwaitWalker();
    const std::vector<std::string> firstLife = StateOfBody(zombie);
    const Vec3 hidden = Gameplay::ZOMBIE_HIDDEN_PLACE;
    std::size_t children = 0;

    for (int life = 1; life < 30; ++life) {
        HitOn(zombie, ZombiePart::LeftArmBelow, 10);
        HitOn(zombie, ZombiePart::RightArmUpper, 10);
        if (life % 2) HitOn(zombie, ZombiePart::Hat, 1000);
        RunFrames(2);
        zombie->myRagdollEff = std::make_shared<RagdollEffect>();
        zombie->myRagdollEff->SetMixEffect({0, 3000, 9000}, zombie->Object().Position(), 9000, {}, 100);
        zombie->ApplyRagdoll(RagdollBoneType::HumanBone);
        RunFrames(10);
        const Vec3 place = zombie->zombieStartPos;
        zombie->Despawn(true);

        ASSERT_EQ(Pool()->SpawnZombieType(ZombieModel::Machinist, HattedMechanic, hidden, true, 1), &zombie->Object());
        zombie->SetOriginalSpeed(1);
        zombie->StartAction(AppearanceType::Normal, place, 180);
        FightUntil([&] { return zombie->IsActing() && zombie->stateManager->currentState == ZombieState::Move; });
        if (life == 1) children = zombie->Object().Children().size();
    }
    EXPECT_EQ(StateOfBody(zombie), firstLife);
    EXPECT_EQ(zombie->Object().Children().size(), children);
    EXPECT_FALSE(zombie->Get<Collider>()->IsTrigger()) << "a grenade must bump into it";
}

TEST(Pool, LoadsWhatTheBattleSpawns_AndDropsItForOneThatDoesNot) {
    FightSubjects({{.zombie = ShieldedOfficer}});
    EXPECT_TRUE(Pool()->HasTemplate(ZombieModel::Policeman));
    EXPECT_FALSE(Pool()->SpawnZombieType(ZombieModel::Machinist, HattedMechanic, {}, true, 1));
    EXPECT_FALSE(Pool()->SpawnZombieType(static_cast<ZombieModel>(999), Drifter, {}, true, 1));

    ZSystem::instance()->missiontype = MissionType::Endless;
    Pool()->LoadZombiePrefabs(true);
    EXPECT_TRUE(Pool()->HasTemplate(ZombieModel::Machinist));
    Pool()->ClearZombiePrefabs();
    EXPECT_FALSE(Pool()->HasTemplate(ZombieModel::Machinist));
    EXPECT_TRUE(Pool()->HasTemplate(ZombieModel::Policeman));
}

TEST(Pool, LightningHopsFromEachZombieToTheNearestThatItHasNotStruck) {
    FightSubjects({{.number = 4}});
    FightUntil([] { return LivingZombies().size() == 4; });
    const std::vector<Ref<ZombieBase>> zombies = LivingZombies();
    const float places[] = {0, 6, 3, 11};
    for (std::size_t index = 0; index < 4; ++index) zombies[index]->Object().SetPosition({places[index], 0, 0});

    const Ref<ZombiePartDetectOnHit> first = zombies[0]->headPart;
    EXPECT_THAT(Pool()->GetListColliderLighting(first, 9, 4),
                ElementsAre(first, zombies[2]->bodyPart, zombies[1]->bodyPart));
    EXPECT_THAT(Pool()->GetListColliderLighting(first, 2, 4), ElementsAre(first, zombies[2]->bodyPart));
    EXPECT_THAT(Pool()->GetListColliderLighting(first, 1, 4), ElementsAre(first));

    EXPECT_EQ(Pool()->NumOfActiveZombie(), 4);
    Pool()->KillAllActiveZombies();
    EXPECT_EQ(Pool()->NumOfActiveZombie(), 0);
}

TEST(Pool, ItsShapesIncludeTheScenesWalls_AndAllGoWithTheBattle) {
    const Ref<ZombieBase> zombie = Meet(Drifter);
    const Ref<FastColliderWallGroup> walls = FastColliderWallGroup::instance();
    const Ref<FastCollider> wall = Scenes::Make("Wall", walls->Object())->Add<FastCollider>();
    const Ref<FastCollider> stray = Scenes::Make("Stray")->Add<FastCollider>();
    walls->InitMe();
    EXPECT_TRUE(wall->isWall);
    EXPECT_THAT(Pool()->GetActiveFastColliders(), ::testing::IsSupersetOf({wall, zombie->headCollider}));
    EXPECT_THAT(Pool()->GetActiveFastColliders(), ::testing::Not(::testing::Contains(stray)));

    ZSystem::instance()->SwitchState(GameState::GAME_STATE_LOADING_MAP);
    RunUntilSettledIn(GameState::GAME_STATE_MAP);
    EXPECT_EQ(Pool()->Object().ChildCount(), 0);
}

TEST(SpawnArea, HandsOutEveryTargetBeforeAnyComesAgain) {
    const Ref<ZombiePlacement> area = Scenes::Make("Area")->Add<ZombiePlacement>();
    EXPECT_FALSE(area->GetTargetShouldBeGo());
    area->Target = {Scenes::Make("A"), Scenes::Make("B"), Scenes::Make("C")};
    std::set<std::string> orders;
    for (int round = 0; round < 20; ++round) {
        std::string order;
        for (int zombie = 0; zombie < 3; ++zombie) order += area->GetTargetShouldBeGo()->name;
        EXPECT_THAT(order, ::testing::UnorderedElementsAre('A', 'B', 'C'));
        orders.insert(order);
    }
    EXPECT_GT(orders.size(), 1u);
}

}  // namespace

}  // namespace game

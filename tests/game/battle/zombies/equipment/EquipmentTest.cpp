#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/zombies/equipment/EquipmentType.hpp"
#include "game/battle/zombies/equipment/ShieldEquipment.hpp"
#include "game/config/battle/ConfigEquipment.hpp"
#include "tests/game/battle/zombies/Bodies.hpp"

namespace game {
namespace {

std::size_t PiecesInScene() { return Scenes::All<Equipment>(Which::Any).size(); }

TEST(Equipment, AHatTakesItsHitPoints_ThenFliesOffWithItsBonus) {
    PutTable<ConfigEquipment>("Config/ConfigEquipment",
                              "EquipmentId\tEquipmentType\tSourceName\tHp\tDamage\n1\t1\tHardHat\t10\t7");
    const Ref<ZombieBase> zombie = Meet(HattedMechanic);
    const Ref<SceneObject> hat = zombie->zombieEquipment->HatObject;
    EXPECT_EQ(zombie->damage, 7);
    EXPECT_THAT(hat->Scale(), IsNear(Vec3(1.2f), 1e-4f));

    HitOn(zombie, ZombiePart::Hat, 9);
    EXPECT_TRUE(zombie->zombieEquipment->hasHat);
    HitOn(zombie, ZombiePart::Hat, 1);
    EXPECT_FALSE(zombie->zombieEquipment->hasHat);
    EXPECT_EQ(zombie->damage, 0);
    EXPECT_EQ(zombie->curTotalHP, 1000);

    RunSeconds(0.5);
    EXPECT_GT(glm::distance(hat->Position(), zombie->headPart->Object().Position()), 1);
    RunSeconds(1.6);
    EXPECT_FALSE(hat);
}

TEST(Equipment, AShieldCoversTheChestButNotTheHead_AndItsBearerWalksOnWithoutIt) {
    const Ref<ZombieBase> zombie = Meet(ShieldedOfficer);
    RunSeconds(1);
    const auto isCovered = [&](ZombiePart part) {
        const Vec3 aim = PartOf(zombie, part)->fastCollider->colliderNodes.front().GetWorldCenter();
        std::vector<BulletHit> hits;
        return zombie->zombieEquipment->ShieldEquip.As<ShieldEquipment>()->IsBulletHit(
            aim + zombie->Object().Forward() * 8.f, aim, 0, hits);
    };
    EXPECT_TRUE(isCovered(ZombiePart::BodyUpper));
    EXPECT_TRUE(isCovered(ZombiePart::BodyBelow));
    EXPECT_FALSE(isCovered(ZombiePart::Head));
    EXPECT_EQ(zombie->stateManager->Id(), StateManagerID::BringShield);

    HitOn(zombie, ZombiePart::Shield, 1000);
    RunSeconds(2);
    EXPECT_EQ(zombie->stateManager->Id(), StateManagerID::Normal);
    EXPECT_EQ(zombie->stateManager->currentState, ZombieState::Move);
}

TEST(Equipment, AShieldBearerWhoLosesALegDoesNotStandUpAgain) {
    const Ref<ZombieBase> zombie = Meet(ShieldedOfficer);
    HitOn(zombie, ZombiePart::LeftLegBelow, 10);
    RunSeconds(4);
    EXPECT_FALSE(zombie->zombieEquipment->hasShield);
    EXPECT_EQ(zombie->stateManager->Id(), StateManagerID::Crawl);
}

TEST(Equipment, DressingAgainLeavesNoOldPieceBehind) {
    const Ref<ZombieEquipment> equipment = Meet(Drifter)->zombieEquipment;
    const auto stick = static_cast<std::uint16_t>(EquipmentType::EventHandEquip1);
    equipment->InitEquipment(1, 2, stick);
    equipment->EventEquip->DropAndDeactive(true);
    equipment->InitEquipment(1, 2, stick);
    EXPECT_EQ(PiecesInScene(), 3u);

    equipment->InitEquipment(999, 0, 0);
    EXPECT_FALSE(equipment->hasHat);
    EXPECT_EQ(PiecesInScene(), 1u) << "the event's piece is kept for later lives";
}

TEST(Equipment, ADroppedEventPieceIsWornAgainAsIfItHadNeverFallen) {
    const Ref<ZombieEquipment> equipment = Meet(Drifter)->zombieEquipment;
    equipment->InitEquipment(0, 0, static_cast<std::uint16_t>(EquipmentType::EventNoelHat));
    equipment->EventEquip->DropAndDeactive(false);
    RunSeconds(1);
    equipment->ActiveEventEquip(true);
    RunSeconds(4);
    EXPECT_TRUE(equipment->EventEquiptObject->IsActive());
    EXPECT_EQ(equipment->EventEquiptObject->Position(), equipment->Head->Position());
    EXPECT_FALSE(equipment->EventEquip->rigidCollider->IsOn());
}

}  // namespace

}  // namespace game

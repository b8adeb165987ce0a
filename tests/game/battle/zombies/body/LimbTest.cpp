#include "engine/drawing/DetailLevels.hpp"
#include "engine/physics/Hit.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/zombies/body/DropPart.hpp"
#include "game/battle/zombies/body/ZombieBone.hpp"
#include "game/battle/zombies/body/ZombieMeshPartConfig.hpp"
#include "game/battle/zombies/body/ZombieModelData.hpp"
#include "game/framework/ZUtil.hpp"
#include "tests/game/battle/zombies/Bodies.hpp"

namespace game {
namespace {

using enum ZombiePart;

std::vector<Ref<DropPart>> LoosePieces() { return Scenes::All<DropPart>(Which::Active); }

/// What a thin shot hits first that comes from this side at the middle of a part's shape.
ZombiePart FirstHitTowards(Ref<ZombieBase> zombie, ZombiePart part, const Vec3& side) {
    const Vec3 aim = PartOf(zombie, part)->fastCollider->colliderNodes.front().GetWorldCenter();
    const Vec3 from = aim + zombie->Object().DirectionToWorld(side) * 3.f, to = 2.f * aim - from;
    std::vector<Hit> rough;
    std::vector<BulletHit> hits;
    ZUtil::GetZombieColForGun(from, to, 0, rough);
    if (!ZUtil::GetZombiePartColForGun(from, to, rough, 0, 1, false, hits)) return None;
    const Ref<ZombiePartDetectOnHit> hit = hits.front().hitObject->Get<ZombiePartDetectOnHit>();
    return hit ? hit->part : None;
}

TEST(Limbs, EveryVariantHasLostJustWhatItsNameSays) {
    for (int index = 1; index < NumberOf(ModelStatus::End); ++index) {
        const auto status = static_cast<ModelStatus>(index);
        const auto names = [&](const char* one, const char* both) {
            return NameOf(status).find(one) != std::string::npos || NameOf(status).find(both) != std::string::npos;
        };
        const auto kept = ZombieMeshPartConfig::MechanicMeshPart(status);
        ZombiePart lost = None;
        const auto expect = [&](bool isKept, bool isNamed, ZombiePart segment) {
            EXPECT_NE(isKept, isNamed) << NameOf(status) << " " << NameOf(segment);
            if (isNamed) lost |= segment;
        };
        expect(kept.Head, names("Head", "Head"), Head);
        expect(kept.LeftHand, names("LeftHand", "Hands"), LeftArmBelow);
        expect(kept.RightHand, names("RightHand", "Hands"), RightArmUpper);
        expect(kept.LeftFoot, names("LeftLeg", "Legs"), LeftLegUpper);
        expect(kept.RightFoot, names("RightLeg", "Legs"), RightLegBelow);
        EXPECT_EQ(ZombieMeshPartConfig::StatusWithout(lost), status);
    }
    for (const ZombiePart lost : {None, ZombieParts::LeftArm, Head | BodyUpper, Head | Hat})
        EXPECT_EQ(ZombieMeshPartConfig::StatusWithout(lost), std::nullopt);
}

TEST(Limbs, ShotsFindThePartThatTheyAreAimedAt_AndPassWhereOneIsGone) {
    const Ref<ZombieBase> zombie = Meet(Drifter);
    EXPECT_EQ(FirstHitTowards(zombie, Head, Axis::Forward), Head);
    EXPECT_EQ(FirstHitTowards(zombie, BodyBelow, -Axis::Forward), BodyBelow);
    EXPECT_EQ(FirstHitTowards(zombie, LeftLegBelow, Axis::Forward), LeftLegBelow);
    EXPECT_TRUE(HasAny(FirstHitTowards(zombie, RightArmBelow, Axis::Forward), ZombieParts::RightArm));

    HitOn(zombie, RightArmUpper, 10);
    RunFrames();
    EXPECT_FALSE(HasAny(FirstHitTowards(zombie, RightArmBelow, Axis::Forward), ZombieParts::RightArm));
}

TEST(Limbs, ALimbFliesOffFromWhereItWas_OnceHoweverManyPelletsHitIt) {
    const Ref<ZombieBase> zombie = Meet(HattedMechanic);
    HitOn(zombie, LeftArmBelow, 9);
    RunFrames();
    EXPECT_THAT(ShownMeshes(zombie), ElementsAre("ZM002_Cutoff_0000_H"));

    for (const ZombiePart part : {LeftArmBelow, LeftArmUpper, LeftArmBelow}) HitOn(zombie, part, 5);
    RunFrames();
    EXPECT_THAT(ShownMeshes(zombie), ElementsAre("ZM002_Cutoff_0011_H"));
    ASSERT_EQ(LoosePieces().size(), 1u);
    const auto handOf = [](const SceneObject& body) { return ZombieBone::Find(body, BonePartName::LeftHand); };
    const Ref<SceneObject> looseHand = handOf(LoosePieces()[0]->Object());
    EXPECT_THAT(looseHand->Position(), IsNear(handOf(zombie->Object())->Position(), 1e-3f));

    // This variant was not cut in advance.
    HitOn(zombie, RightLegUpper, 10);
    RunFrames();
    EXPECT_THAT(ShownMeshes(zombie), ElementsAre("ZM002_Cutoff_0008_H"));
    EXPECT_THAT(zombie->skinnedMesh[0]->Get<Renderer>()->subMeshes, ::testing::UnorderedElementsAre(0, 1, 3, 4));

    RunSeconds(3.5);
    EXPECT_NEAR(looseHand->Position().y, 0, 0.5f) << "it lies on the ground";
    RunSeconds(1);
    EXPECT_THAT(LoosePieces(), IsEmpty());
}

TEST(Limbs, ABodyShotToPiecesThrowsWhatItStillHas_Once) {
    const Ref<ZombieBase> zombie = Meet(Drifter);
    HitOn(zombie, RightArmBelow, 10);
    RunFrames();
    for (const ZombiePart part : {BodyUpper, BodyBelow}) HitOn(zombie, part, 250);
    RunFrames();
    EXPECT_TRUE(zombie->isDeadImmediate());
    EXPECT_EQ(LoosePieces().size(), 5u);
}

TEST(Limbs, InTheSnipersReplayTheHeadStaysOnUntilTheBulletArrives) {
    const Ref<ZombieBase> zombie = Meet(Drifter);
    Gameplay::instance()->playingLastShotSniperStep = ReplayStep::BulletFlies;
    HitOn(zombie, Head, 1000);
    RunFrames(10);
    EXPECT_EQ(zombie->misspart, None);

    Gameplay::instance()->playingLastShotSniperStep = ReplayStep::BulletHasHit;
    RunFrames();
    EXPECT_THAT(ShownMeshes(zombie), ElementsAre("ZM_Cutoff_0014_H"));
    EXPECT_EQ(Player().gun->lastHitZombiePart, &zombie->headPart->Object());
}

TEST(Limbs, AModelWithLevelsInTheContentShowsThoseOfTheDevice_EachCutFromItsOwnMesh) {
    PutContent({{"Zombies/ZombieAsset/Homeless_M/Readme.txt", ""},
                {"Zombies/ZombieAsset/Homeless_L/Readme.txt", ""},
                {"Prefab/Zombie/MaleZombieHigh_NoAnimator.template.json", R"({
                    "template": "./Walker", "ZombieWalk": {},
                    "/ZM_Cutoff_0000_H": {"template": "./WalkerMesh"},
                    "/ZM_Cutoff_0000_M": {"template": "./WalkerMesh"},
                    "/ZM_Cutoff_0000_L": {"template": "./WalkerMesh"}})"}});
    BootToMap();
    *ZSystem::supportedLODs = {ModelLOD::Med, ModelLOD::Lo};
    Pool()->LoadZombiePrefabs(false);
    const Ref<ZombieBase> zombie = Pool()->SpawnZombieType(ZombieModel::Homeless, 1, {}, false, 1)->Get<ZombieBase>();

    ZombieModelData::instance()->ActivateModel(ZombieModel::Homeless, ModelStatus::Hands, zombie);
    EXPECT_THAT(ShownMeshes(zombie), ElementsAre("ZM_Cutoff_0025_M", "ZM_Cutoff_0025_L"));
    const std::vector<DetailLevel>& levels = zombie->Get<DetailLevels>()->levels;
    EXPECT_EQ(levels.at(0).leastShare, 0.18f);
    EXPECT_EQ(levels.at(1).leastShare, 0);
    EXPECT_THAT(ZombieModelData::CheckAvailableLODs(ZombieModel::Chief), ElementsAre(ModelLOD::Hi));
}

TEST(Limbs, TheSetUpToolFitsThirteenBonesWithFourteenCapsules) {
    const Ref<ZombieBase> zombie = Meet(Drifter);
    zombie->Object().Add<FastCollider>()->AddColliderFast();
    const auto shapes = zombie->Object().Child("Bip001")->AllBelow<FastCollider>(Which::Any);
    EXPECT_EQ(shapes.size(), 13u);
    EXPECT_EQ(PartOf(zombie, BodyUpper)->Get<FastCollider>()->colliderNodes.size(), 2u);
    const FastColliderNode& shin = PartOf(zombie, RightLegBelow)->Get<FastCollider>()->colliderNodes.at(0);
    EXPECT_EQ(shin.name, "Node 13");
    EXPECT_THAT(shin.GetWorldLastPt(), IsNear(zombie->Object().Descendant("Bip001 R Foot")->Position(), 1e-4f));
}

}  // namespace

}  // namespace game

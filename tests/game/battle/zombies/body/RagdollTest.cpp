#include "engine/animation/ClipPlayer.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Joint.hpp"
#include "game/battle/hits/RagdollEffect.hpp"
#include "game/battle/zombies/body/RagdollLayout.hpp"
#include "tests/game/battle/zombies/Bodies.hpp"

namespace game {
namespace {

template <class T>
std::vector<Ref<T>> OnBones(Ref<ZombieBase> zombie) {
    std::vector<Ref<T>> found = zombie->Object().AllBelow<T>(Which::Any);
    std::erase(found, zombie->Get<T>());
    return found;
}

/// Puts the bones of a layout in place of the zombie's own, each a little beside its parent.
void GiveSkeleton(Ref<ZombieBase> zombie, RagdollBoneType type) {
    zombie->Object().Child("Bip001")->DestroyNow();
    std::array<Ref<SceneObject>, ZombieRagdoll::AnchorCount> bones;
    for (const RagdollLayout::BonePath& path : RagdollLayout::PathsOf(type)) {
        Ref<SceneObject> bone = path.from ? bones[*path.from] : zombie->Object();
        for (const std::string_view name : Split(path.path, '/')) {
            bone = bone->Child(name) ? bone->Child(name) : Scenes::Make(std::string(name), bone);
            bone->SetLocalPosition({path.anchor % 2 ? 0.05f : -0.05f, 0.1f, 0});
        }
        bones[path.anchor] = bone;
    }
}

/// Leaves the bones as they are at that time of the clip.
void PoseBones(const ZombieBase& zombie, std::string_view clip, float time) {
    const Ref<ClipPlayer> clips = zombie.Get<ClipPlayer>();
    clips->SetOn(true);
    clips->Play(clip, ClipPlayer::StopAll);
    clips->State(clip).time = time;
    clips->Pose();
    clips->SetOn(false);
}

TEST(Ragdoll, EachLayoutHasItsBodiesJointsAndColliders_AndLeavesNoneBehind) {
    struct Case {
        RagdollBoneType type;
        std::size_t bodies, colliders;
    };
    const Ref<ZombieBase> zombie = Meet(Drifter);
    for (const auto& [type, bodies, colliders] :
         {Case{RagdollBoneType::HumanBone, 15, 11}, Case{RagdollBoneType::Dog, 15, 11},
          Case{RagdollBoneType::Desmodus, 5, 3}, Case{RagdollBoneType::FlyHead, 5, 2}}) {
        SCOPED_TRACE(NameOf(type));
        if (type != RagdollBoneType::HumanBone) {
            if (!zombie->Object().Child("Bip001")) Scenes::Make("Bip001", zombie->Object());
            GiveSkeleton(zombie, type);
        }
        ZombieRagdoll ragdoll(*zombie, type);
        ragdoll.CreateRagdoll();
        EXPECT_EQ(OnBones<Body>(zombie).size(), bodies);
        EXPECT_EQ(OnBones<Joint>(zombie).size(), bodies - 1);
        EXPECT_EQ(OnBones<Collider>(zombie).size(), colliders);
        float mass = 0;
        for (const Ref<Body> body : OnBones<Body>(zombie)) mass += body->mass;
        EXPECT_NEAR(mass, 20, 1e-3f);

        ragdoll.Cleanup();
        EXPECT_EQ(OnBones<Body>(zombie).size() + OnBones<Joint>(zombie).size() + OnBones<Collider>(zombie).size(), 0u);
    }
}

TEST(Ragdoll, ASkeletonThatLacksABoneGetsNone) {
    const Ref<ZombieBase> zombie = Meet(Drifter);
    ZombieRagdoll ragdoll(*zombie, RagdollBoneType::Dog);
    ragdoll.CreateRagdoll();
    ragdoll.ApplyRagdollEffect({.type = RagdollEffectType::Mix});
    EXPECT_THAT(OnBones<Body>(zombie), IsEmpty());
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("HorseLink")));
}

TEST(Ragdoll, HangsWhileGravityIsBalanced_IsThrownAlongItsPush_AndComesToLieInOnePiece) {
    const Ref<ZombieBase> zombie = Meet(HattedMechanic);
    zombie->SetOn(false);
    zombie->Get<ClipPlayer>()->SetOn(false);
    zombie->Object().Move(Axis::Up * 0.3f);
    ZombieRagdoll ragdoll(*zombie, RagdollBoneType::HumanBone);
    ragdoll.CreateRagdoll();
    const Ref<SceneObject> hips = ragdoll.FindBone(ZombieRagdoll::Root), head = ragdoll.FindBone(ZombieRagdoll::Head);
    const Vec3 start = hips->Position();
    const float trunk = glm::distance(start, head->Position());

    Clock::SetFixedStep(Clock::RealFrameTime());
    for (int step = 0; step < 20; ++step) {
        ragdoll.BalanceGraviy(0);
        RunFrames();
    }
    EXPECT_THAT(hips->Position(), IsNear(start, 0.02f));

    RagdollEffect push;
    push.SetForceEffect(Axis::Forward * 6000.f, start);
    ragdoll.ApplyRagdollEffect(push);
    RunSeconds(3);
    EXPECT_GT(hips->Position().z - start.z, 1);
    EXPECT_NEAR(head->Position().y, 0.2f, 0.25f);
    EXPECT_NEAR(glm::distance(hips->Position(), head->Position()), trunk, 0.12f);
}

TEST(Ragdoll, ABodyThatWasGettingUpOrClimbingOutOfAHoleComesToLieOnTheGround) {
    const Ref<ZombieBase> zombie = Meet(Drifter);
    zombie->SetOn(false);
    const float ground = zombie->Object().Position().y;
    struct Pose {
        const char* clip;
        float time;
    };
    for (const auto& [clip, time] : {Pose{"CreepOut", 1.5f}, Pose{"ClimbUp", 0.8f}}) {  // on all fours, hip-deep
        SCOPED_TRACE(clip);
        PoseBones(*zombie, clip, time);
        ZombieRagdoll ragdoll(*zombie, RagdollBoneType::HumanBone);
        ragdoll.CreateRagdoll();
        ragdoll.ApplyRagdollEffect({.type = RagdollEffectType::Force});
        RunSeconds(3);
        EXPECT_LT(ragdoll.FindBone(ZombieRagdoll::Head)->Position().y - ground, 0.35f);
        EXPECT_GT(ragdoll.FindBone(ZombieRagdoll::LeftFoot)->Position().y - ground, -0.1f);
        ragdoll.Cleanup();
    }
}

TEST(Ragdoll, ABodyThatTheGroundPushesOutInSlowMotionDoesNotRiseIntoTheSky) {
    const Ref<ZombieBase> zombie = Meet(Drifter);
    zombie->SetOn(false);
    PoseBones(*zombie, "ClimbUp", 0.8f);
    ZombieRagdoll ragdoll(*zombie, RagdollBoneType::HumanBone);
    ragdoll.CreateRagdoll();
    ragdoll.ApplyRagdollEffect({.type = RagdollEffectType::Force});
    Clock::SetFixedStep(Clock::RealFrameTime());
    for (int step = 0; step < 180; ++step) {
        ragdoll.BalanceGraviy(0.01f);
        RunFrames();
    }
    const float height = ragdoll.FindBone(ZombieRagdoll::Root)->Position().y - zombie->Object().Position().y;
    EXPECT_GT(height, 0);
    EXPECT_LT(height, 1);
}

TEST(Ragdoll, AHoundComesToLieAndNeverSits) {
    const Ref<ZombieBase> hound = Meet(Hound);
    hound->SetOn(false);
    hound->Get<ClipPlayer>()->SetOn(false);
    const Vec3 place = hound->Object().Position() + Axis::Up * 0.1f;
    for (const float force : {0.f, 500.f, 1500.f}) {
        for (const float yaw : {0.f, 90.f, 180.f, 270.f}) {
            hound->Object().SetPosition(place);
            ZombieRagdoll ragdoll(*hound, RagdollBoneType::Dog);
            ragdoll.CreateRagdoll();
            const Ref<SceneObject> hips = ragdoll.FindBone(ZombieRagdoll::Root);
            const Ref<SceneObject> chest = ragdoll.FindBone(ZombieRagdoll::MiddleSpine);
            RagdollEffect push;
            push.SetForceEffect(AroundAxis(yaw, Axis::Up) * Axis::Forward * force, chest->Position());
            ragdoll.ApplyRagdollEffect(push);
            RunSeconds(4);
            const float rise = glm::normalize(chest->Position() - hips->Position()).y;
            EXPECT_LT(rise, 0.45f) << "pushed by " << force << " at " << yaw << " degrees";
        }
    }
}

}  // namespace

}  // namespace game

#include "tests/engine/yard/Walker.hpp"

#include "engine/animation/BoneCapsules.hpp"
#include "engine/animation/ClipPlayer.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"
#include "engine/navigation/NavAgent.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "tests/engine/yard/Limp.hpp"

namespace yard {
namespace {

constexpr float ArrivalRadius = 1.5f;
constexpr float FadeSeconds = 0.2f;
/// Slower than this share of its gait, it is held up and stands.
constexpr float StandingPace = 0.2f;

}  // namespace

struct Walker::Limb {
    const char* bone;  ///< the one at which it comes off
    int subMesh;
    bool isLeg;
};

const Walker::Limb Walker::Limbs[] = {
    {"Bip001 L UpperArm", 2, false},
    {"Bip001 R UpperArm", 3, false},
    {"Bip001 L Thigh", 4, true},
    {"Bip001 R Thigh", 5, true},
};

void Walker::Describe(ClassList<Walker>& it) {
    FIELDS(fullHealth, corpseSeconds, looseLimb, agent, clips, capsules, outline, skin, limp);
    METHODS(OnHitEnd);
}

void Walker::Init(const Vec3& goal, const Gait& firstGait) {
    health = fullHealth;
    for (const Limb& limb : Limbs) Object().Descendant(limb.bone)->SetOn(true);
    skin->subMeshes = {0, 1, 2, 3, 4, 5};
    outline->SetOn(true);

    clips->SetOn(true);
    clips->Play(firstGait.clip);
    agent->SetOn(true);
    agent->GoTo(goal);
    SetGait(firstGait);
}

void Walker::OnFrame() {
    if (!IsAlive() || agent->stopped) return;
    if (HasArrived()) {
        arrived.Raise();
        done.Raise(this);
        return;
    }
    ShowPace();
}

// A short way ends before a shut door: there it waits, and the agent goes on by itself when the door opens.
bool Walker::HasArrived() const {
    return agent->Way() != WayState::Short && glm::distance(Object().Position(), agent->Destination()) < ArrivalRadius;
}

void Walker::SetGait(const Gait& newGait) {
    gait = newGait;
    agent->speed = gait.speed;
    agent->stopped = false;
}

void Walker::ShowPace() {
    const float pace = glm::length(agent->velocity) / gait.speed;
    clips->State(gait.clip).speed = pace;
    clips->Fade(pace < StandingPace && gait != Crawling ? "Idle" : gait.clip, FadeSeconds);
}

void Walker::Shoot(Ref<SceneObject> bone, const Vec3& point, const Vec3& force) {
    if (!IsAlive()) return;
    health = bone->name == "Bip001 Head" ? 0 : health - 1;
    if (!IsAlive()) {
        Die();
        bone->InParents<Body>()->PushAt(force, point);
        return;
    }
    for (const Limb& limb : Limbs) {
        const Ref<SceneObject> root = Object().Descendant(limb.bone);
        if (bone->IsAtOrBelow(*root)) Lose(limb, *root, force);
    }
    if (gait != Crawling) Flinch();
}

void Walker::Blast(const Vec3& centre, float force, float radius) {
    if (!IsAlive()) return;
    Die();
    limp->PushFrom(centre, force, radius);
}

void Walker::Flinch() {
    agent->stopped = true;
    clips->Queue("Hit", FadeSeconds / 2, ClipPlayer::Now);
}

void Walker::OnHitEnd() { agent->stopped = false; }

void Walker::Lose(const Limb& limb, SceneObject& root, const Vec3& force) {
    // Switching the bone off takes its capsules and its part of the ragdoll along.
    root.SetOn(false);
    std::erase(skin->subMeshes, limb.subMesh);
    if (limb.isLeg) SetGait(Crawling);

    const Ref<ObjectPool> debris = ObjectPool::Named("Debris");
    const Ref<SceneObject> piece = debris->Spawn(looseLimb, root.Position(), root.Rotation());
    const Ref<Body> body = piece->Get<Body>();
    body->velocity = body->spin = {};
    body->PushAt(force, root.Position());
    debris->ReturnAfter(piece, corpseSeconds);
    limbLost.Raise();
}

void Walker::Die() {
    health = 0;
    agent->SetOn(false);
    outline->SetOn(false);
    clips->SetOn(false);
    limp->SetOn(true);
    Run(LieAWhile());
    died.Raise();
}

// Not a call by name: that would go on in the pool, and could end the copy's next life.
Routine Walker::LieAWhile() {
    co_await Seconds(corpseSeconds);
    done.Raise(this);
}

// A copy is active again before its `Init`, and must not wake as a ragdoll.
void Walker::OnDisable() {
    if (limp) limp->SetOn(false);
}

}  // namespace yard

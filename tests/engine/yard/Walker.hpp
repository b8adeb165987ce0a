#pragma once

#include "engine/core/Event.hpp"
#include "tests/engine/yard/Yard.hpp"

namespace engine {
class BoneCapsules;
class ClipPlayer;
class NavAgent;
class SkinnedRenderer;
}  // namespace engine

namespace yard {

class Limp;

/// A figure that walks to a point. A shot takes off the limb that it hits, and without a leg the walker crawls.
/// It is done when it arrives, or some seconds after a shot to the head, a blast or its last wound has killed it.
class Walker : public Component {
public:
    int fullHealth = 4;       ///< wounds that kill it
    float corpseSeconds = 4;  ///< how long it lies
    Ref<Template> looseLimb;  ///< what falls to the ground, from the pool "Debris"

    Ref<NavAgent> agent;
    Ref<ClipPlayer> clips;
    Ref<BoneCapsules> capsules;
    Ref<Collider> outline;  ///< holds the figure in every pose: a ray that misses it need not try the capsules
    Ref<SkinnedRenderer> skin;
    Ref<Limp> limp;

    Event<> limbLost, died, arrived;
    Event<Ref<Walker>> done;  ///< it can go back to its pool

    /// How it moves.
    struct Gait {
        std::string_view clip;
        float speed;  ///< at which the clip's feet keep pace

        bool operator==(const Gait&) const = default;
    };
    static constexpr Gait Walking{"Walk", 1.1f}, Running{"Run", 3.5f}, Crawling{"Crawl", 0.5f};

    /// Begins a life. A pooled copy still has the wounds of its last one.
    void Init(const Vec3& goal, const Gait& firstGait);
    bool IsAlive() const { return health > 0; }

    // Neither does anything to the dead.
    void Shoot(Ref<SceneObject> bone, const Vec3& point, const Vec3& force);
    void Blast(const Vec3& centre, float force, float radius);

    static void Describe(ClassList<Walker>& it);

private:
    struct Limb;

    void OnFrame() override;
    void OnHitEnd();
    void OnDisable() override;

    bool HasArrived() const;
    void SetGait(const Gait& newGait);
    void ShowPace();
    void Flinch();
    void Lose(const Limb& limb, SceneObject& root, const Vec3& force);
    void Die();
    Routine LieAWhile();

    static const Limb Limbs[4];

    int health = 0;
    Gait gait = Walking;
};

}  // namespace yard

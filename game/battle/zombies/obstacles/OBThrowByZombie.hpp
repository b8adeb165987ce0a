#pragma once

#include <string>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/zombies/ZombieModel.hpp"

namespace engine {
class Body;
class Tween;
}  // namespace engine

namespace game {

class FastCollider;
class ZombieBase;

/// A stone, flask, container or anchor that a zombie throws at the player, who can shoot it down.
///
/// It is held from `Create`, flies from `ZombieThrow`, and ends when it arrives, when it is shot down or when its
/// thrower says so. Its object flies straight; its model rises, spins and falls on the way. It can be armed again.
class OBThrowByZombie : public Component {
public:
    enum class ObjectThrowType { Stone = 1, Poison, Anchor, Container };

    /// The parts of a flight, in seconds.
    struct Flight {
        float timeUp = 0, timeStill = 0, timeDown = 0;
        float rise = 0;  ///< how far the model climbs above its start

        float timeThrow() const { return timeUp + timeStill + timeDown; }
    };

    // Set by its template.
    ObjectThrowType type = ObjectThrowType::Stone;
    Ref<SceneObject> obThrow;         ///< the model, a child that carries the hit shape
    float speed = 1;                  ///< units a second; twice that from the scale 5 on
    float amountY = 0;                ///< how high it arcs
    float amouttYDown = 0;            ///< how far below the target it comes down
    std::string nameEffectDestroyed;  ///< shows when it is shot down; may be empty
    Ref<SceneObject> posEffect;       ///< where; none is at the model
    float forceDrop = 100;            ///< pushes one that is dropped, and a container that was hit
    float forceDrop2 = 500;           ///< pushes a container that was never hit

    // `Create` replaces these.
    int damage = 100;
    int health = 0;
    ZombieModel model = ZombieModel::None;  ///< the thrower's kind
    Ref<ZombieBase> zombie;                 ///< the thrower

    int currentHealth = 0;
    bool isActive = false;  ///< in play: it can be hit and can hurt
    bool isDead = false;    ///< it has ended
    bool reach = false;     ///< it has reached the player

    /// Arms it in the thrower's hand, where shots do not find it.
    void Create(Ref<ZombieBase> attacker, int hitPoints);
    /// Puts one that has ended at rest again, whole and unarmed, for its thrower to carry.
    void TakeBack();
    void ZombieThrow(const Vec3& fromPoint, const Vec3& toPoint);
    /// Puts one in play that its thrower moves.
    void ZombieThrow();
    Flight FlightBetween(const Vec3& fromPoint, const Vec3& toPoint) const;
    /// The share of its speed at which it flies from the next frame on.
    void SlowMotion(float share) { speedTweener = share; }

    /// A hit by the player.
    void Behit(const Vec3& pointHitFast, int amount, bool isCrit);
    bool Destroyed() const { return currentHealth < 1; }

    /// Both hurt the player. The second is for one that its thrower moves, and leaves it where it is.
    void ReachPlayer();
    void ReachPlayerAndMakeDamage();
    /// Ends it: one that flies goes, and the thrower of one that is held is told. The second only takes it out of play.
    void OBDead();
    void OBDead2();
    /// Lets a held one fall.
    void Drop();
    void DestroyMe() { Object().Destroy(); }

    /// A point near `target`, along the axes of the butcher's target.
    static Vec3 RandomPos(const Vec3& target);

    static void Describe(ClassList<OBThrowByZombie>& it);

private:
    void OnCreate() override;
    void OnFrame() override;
    void FaceMarkTo(const SceneObject& eye);

    void Hold();
    void Descend();
    void SetModelHeight(float height);
    void StopFlight();

    void HurtPlayer();
    void DeadImmediate();
    void ShowDestruction();
    void FallAsContainer();
    /// The body of its object, else of its model; may be none.
    Ref<Body> FindBody() const;
    void Release(const Vec3& force, const Vec3& point);

    Ref<FastCollider> fast;      ///< the model's hit shape; may be none
    Ref<SceneObject> markpoint;  ///< the mark to aim at; may be none
    Vec3 markScale{1};           ///< of the mark, as its template has it
    Vec3 localPos;               ///< of the model, at rest
    Ref<SceneObject> goEff;      ///< the last effect of its destruction
    bool cankill = false;        ///< it has left the hand
    Vec3 lastPointBeHit;         ///< zero until it is hit

    Flight flight;
    float endHeight = 0;  ///< of the model
    float speedTweener = 1;
    Ref<Tween> tweener1;  ///< the way
    Ref<Tween> tweener2;  ///< the rise, then the hold
    Ref<Tween> tweener3;  ///< the descent
    Ref<Tween> tweener4;  ///< the spin
};

}  // namespace game

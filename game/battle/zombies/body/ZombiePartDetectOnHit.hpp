#pragma once

#include <optional>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/zombies/ZombiePart.hpp"

namespace game {

struct BulletHit;
class FastCollider;
class ZombieBase;

/// One part of a zombie that can be hit. It turns a shot into damage, and at the end of that frame, when all hits are
/// in, sees whether the part is lost. Thrown and scene objects carry one too, only to say what they are.
class ZombiePartDetectOnHit : public Component {
public:
    ZombiePart part = ZombiePart::None;
    Ref<SceneObject> zombieRoot;     ///< found above it when it starts, unless the template names it
    Ref<FastCollider> fastCollider;  ///< the shape on the same object; a hat has none

    /// Finds its shape.
    void Init();
    /// The zombie on `zombieRoot`; may be none.
    Ref<ZombieBase> Zombie() const;

    /// A shot. Without `othersDamage` it is the player's, whose gun draws the damage. False only when a living zombie
    /// is immune to it.
    bool BeHit(const Vec3& pointHit, const Vec3& dir, bool freezeBySkin, std::optional<int> othersDamage = {});
    /// The damage of `BeHit` alone, with its number and popups.
    void CallMyPartHit(const Vec3& pointHit, const Vec3& dir, bool freezeBySkin, std::optional<int> othersDamage = {});

    // Whether shots can hit its shape.
    void EnableDetect();
    void DisableDetect();
    void ResetDetect() { EnableDetect(); }
    /// False once either segment of its limb is among the lost parts.
    bool NeedDetectWithMissPart(ZombiePart misspart) const;

    /// Whether that head or limb has no hit points left. The body never counts as dead.
    static bool IsPartDead(ZombiePart part, const ZombieBase& mZombie);
    /// Shows a common walker without its lost parts. Other kinds keep their model.
    static void CalReloadModel(ZombiePart misspart, Ref<SceneObject> zombieRoot);

    /// Sticks a crossbow bolt into it.
    void CreateArrow(Ref<SceneObject> arrow, const BulletHit& hit);
    void RemoveAllArrow();

    static void Describe(ClassList<ZombiePartDetectOnHit>& it);

private:
    void OnStart() override;
    void OnZombieInit() { EnableDetect(); }
    void OnMissPartChange();

    Routine CriticalDelay(Vec3 pos);
    Routine ForcedDeadDelay(Vec3 pos);
    Routine DoSomethingWithMyPart(Vec3 dir);
    void LoseLimb(ZombieBase& zombie, const Vec3& dir);
    void BurstBody(ZombieBase& zombie, const Vec3& dir);
    void BleedInSniperReplay(const ZombieBase& zombie);
};

}  // namespace game

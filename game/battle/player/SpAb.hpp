#pragma once

#include "engine/core/Math.hpp"
#include "engine/core/Recycling.hpp"
#include "engine/core/Row.hpp"
#include "game/Game.hpp"
#include "game/battle/player/Skill_Type.hpp"
#include "game/battle/zombies/pool/ZombieSkillAffect.hpp"

namespace engine {
class SceneObject;
}

namespace game {

struct SkillSpAbConfig;

enum class SpAbStatus { Ready, Cooldown };

/// A special ability. It picks its zombies and starts the ability's effect on each, which deals the damage.
class SpAb : public Tracked {
public:
    /// Whether its button may use it: it deals damage, and was not used in this frame.
    bool IsReady() const;
    /// Mana limits no ability.
    static bool isEnoughMana(int /*curMP*/) { return true; }

    /// Strikes at a point. `zombieObject` is the zombie that was hit there, and may be none.
    virtual void OnFirstHit(Ref<SceneObject> zombieObject, const Vec3& point) = 0;
    /// Strikes without a point, as its button does.
    virtual void OnFirstHit() = 0;
    void OnUpdate(float seconds);

    /// Shows the burst of its kind, if it has one.
    void ShowBurst(const Vec3& point) const;

    const RecycledVector<ZombieSkillAffect>& GetListZombieAffected() const { return zombiesAffected; }

    const Skill_Type skilltype;
    Row<SkillSpAbConfig> fireSpABConfig;  ///< the sum of its branch, shared with the hub: a change to it lasts
    SpAbStatus status = SpAbStatus::Ready;
    int timeCooldown = 0;  ///< whole seconds

protected:
    explicit SpAb(Skill_Type kind);

    /// Lists the living zombies that stand within the ability's radius.
    void FindAllInReach(const Vec3& centre);
    /// Starts the effect on one zombie. With 0 seconds, ice lasts as long as the skill table says.
    void Strike(Ref<ZombieBase> zombie, const Vec3& point, bool mayFallAsRagdoll, int freezeSeconds = 0) const;

    RecycledVector<ZombieSkillAffect> zombiesAffected;  ///< by the last strike

private:
    float timeElapsed = 0;
};

/// A burst of fire, which reaches the nearest zombie first.
class SpAbArea : public SpAb {
public:
    explicit SpAbArea(Skill_Type kind) : SpAb(kind) {}

    void OnFirstHit(Ref<SceneObject> zombieObject, const Vec3& point) override;
    /// Around the player.
    void OnFirstHit() override;

private:
    void FindZombies(Ref<SceneObject> zombieObject, const Vec3& point);
};

/// A nova that freezes.
class SpAbIce : public SpAb {
public:
    SpAbIce() : SpAb(Skill_Type::Ice) {}

    void OnFirstHit(Ref<SceneObject> zombieObject, const Vec3& point) override;
    /// Around the player.
    void OnFirstHit() override;
};

/// A chain through the zombies nearest to the player, wherever it is aimed.
class SpAbLightning : public SpAb {
public:
    SpAbLightning() : SpAb(Skill_Type::Lightning) {}

    void OnFirstHit(Ref<SceneObject> zombieObject, const Vec3& point) override;
    /// Also crackles around the player.
    void OnFirstHit() override;
};

}  // namespace game

#pragma once

#include <vector>

#include "engine/physics/Hit.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

class ZombieBase;

/// The base of the shots that are seen to fly. Each move tests the whole way since the last, so that no
/// speed lets one slip past a zombie, and meets each collider once in a flight. The first target that it touches makes
/// the player's shot a hit.
class Projectile : public Component {
public:
    float lifeTime = 1;   ///< seconds
    float speed = 1;      ///< how often in a second it covers the way to the point that it was aimed at
    float radius = 0.5f;  ///< of what it touches

    // Of the shot.
    int damage = 0;
    bool isCrit = false;
    bool freezeBySkin = false;
    int kills = 0;

    /// The zombie that it has killed calls this.
    void AddKill() { ++kills; }

    static void Describe(ClassList<Projectile>& it);

protected:
    void Launch(const Vec3& des, int rolled, bool isCritical, bool freezes);
    /// One frame's way; it meets the nearest thing first.
    void Fly();
    /// Meets what lies on a way that it has just come.
    void Sweep(const Vec3& start, const Vec3& way);
    /// `place` is where the projectile is as it touches the collider.
    virtual void Meet(const Hit& hit, const Vec3& place);
    /// Counts the shot among those that hit, once.
    void CountAsHit();
    /// Reports its kills and goes back to the effect pool.
    void Expire();

    /// How many colliders it has met before the present one, whatever they belong to.
    int hitcounter() const { return static_cast<int>(met.size()); }

    Vec3 direction;  ///< from its start to the point that it was aimed at

private:
    virtual bool IsSpent() const { return false; }
    virtual void HitZombie(ZombieBase& zombie, const Vec3& place) = 0;

    std::vector<Ref<Collider>> met;
    bool hasHit = false;
    std::vector<Hit> hits;  ///< of the present move; it keeps its memory
};

}  // namespace game

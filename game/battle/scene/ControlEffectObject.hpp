#pragma once

#include <cstdint>

#include "engine/core/Event.hpp"
#include "engine/core/Static.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/player/GunType.hpp"
#include "game/battle/scene/EffectType.hpp"

namespace game {

class EnvHitEff;
class ParticleEffects;
enum class EffectID;

/// A surface that shows where a shot hit it. Without a collider on its object it takes no hits.
class ControlEffectObject : public Component {
public:
    static constexpr int MostHitsOfFrame = 5;  ///< further ones do nothing at all

    EffectType effectType = EffectType::Wall;
    float llong = 15;     ///< hits from farther away than this show the far effects
    Event<Vec3> OnBehit;  ///< raised with the point where the effect shows

    /// The first surface that started in this scene; may be none.
    static Ref<ControlEffectObject> instance() { return *first; }

    /// `ll` is the distance from the shot's origin. A crossbow's bolt is neither seen nor heard.
    void BeHit(const Vec3& pointHit, GunType type, float ll);
    /// The near effect alone, for a shot that is only shown.
    void SimulateBeHit(const Vec3& pointHit, GunType type);
    /// Places and turns an effect, which may be none, on this surface.
    void PrepareEffect(Ref<SceneObject> eff, const Vec3& pointHit) const;

    // Effects that have no surface of their own. In a scene without surfaces they show nothing.
    static void HitProtectedZombie(Ref<SceneObject> par, const Vec3& pointHit);
    static void BossTrollAttack(const Vec3& pointHit);
    static void BossTrollPowAttack(const Vec3& pointHit);
    static void ZombieServantDead(const Vec3& pos);
    static void TrollHowl(const Vec3& pos);

    static void Describe(ClassList<ControlEffectObject>& it);

private:
    void OnStart() override;
    bool CountHitOfFrame();
    void ShowHit(const Vec3& point, GunType type, bool isFar) const;
    /// Brings one of the scene's emitters to a point; none if the scene lacks it, or has no surface.
    static Ref<EnvHitEff> BringEmitter(Ref<EnvHitEff> ParticleEffects::*which, const Vec3& point);

    static inline Static<Ref<ControlEffectObject>> first;
    std::int64_t curFrameCount = -1;  ///< the frame of the last hit
    int numTrail = 0;                 ///< the hits of that frame
};

}  // namespace game

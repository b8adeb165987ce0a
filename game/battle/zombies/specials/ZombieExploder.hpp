#pragma once

#include <string>

#include "game/battle/zombies/walkers/ZombieWalkingBase.hpp"

namespace engine {
class Particles;
}

namespace game {

/// What the boomer and the toad share. It walks to the gathering point and dies there by itself; its death starts a
/// countdown; and however it leaves the battle, it leaves with one blast, which hurts a player who is near.
class ZombieExploder : public ZombieWalkingBase {
public:
    // Set by its template.
    float alphaDistance = 0;      ///< how far beyond the gathering point's radius it blows itself up
    float rangeExplore = 0;       ///< its blast hurts the player from this far off the gathering point
    std::string boomExplore;      ///< the blast's effect; may be empty
    Ref<Particles> EffBeginDead;  ///< plays during the countdown; may be none

    float AGENT_HEIGHT() const override { return 0.5f; }
    float AGENT_RADIUS() const override { return 0.4f; }
    int AGENT_PRIORITY() const override { return 40; }

    void ChooseDestination() override;
    /// Unlike the common rule, it shows no number, rolls no damage and throws no ragdoll.
    void BeHitSkill(SkillHit hit) override;
    /// Starts the countdown.
    void DeadDone(float timeLength) override;
    /// The blast.
    void Despawn(bool force) override;

    static void Describe(ClassList<ZombieExploder>& it);

protected:
    /// The seconds from the start of a death clip of this length to the blast.
    virtual float Countdown(float clipSeconds) const = 0;
    /// Whether a flame only burns its body, and burning scenery sets it on fire.
    virtual bool IsFlammable() const = 0;
    virtual bool BlastReachesPlayer() const;
    /// One step on its way, while the player is out of reach.
    virtual void Advance(float deltaTime) = 0;

    /// Dies by itself: the battle counts it, but it pays nothing and is nobody's kill.
    void BoomExplore();

private:
    void OnCreate() override;
    void BeginAction(AppearanceType appType) override;
    void ZombieUpdate(float deltaTime) override;
    void DieBySkill(const SkillHit& hit);
    Routine AutoDestroy(float time);
};

}  // namespace game

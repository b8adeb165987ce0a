#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "engine/scene/SceneObject.hpp"
#include "game/Game.hpp"

namespace game {

class OBThrowByZombie;
class ZombieBase;

/// The stones or flasks of a zombie, which it throws in turn. They serve all its lives, and are destroyed with it.
class ThrownStock {
public:
    /// Begins a life: makes copies of the template until there are `count`, and puts all away at their full pace.
    void Fill(std::string_view templatePath, std::size_t count);
    void Destroy();

    /// Puts the next one into a hand and arms it with the thrower's `rightAimBoss` as hit points.
    void TakeUp(ZombieBase& thrower, Ref<SceneObject> hand);
    /// Flies that one at the player; the one after it is then next.
    void Throw(const ZombieBase& thrower);
    /// Puts away the one in the hand, unthrown.
    void PutBack();
    /// Lets the one in the hand fall; it is next again.
    void Drop();
    /// Ends all, held or flying.
    void EndAll();
    /// The share of their speed at which they fly and play their clips.
    void SlowMotion(float share);

    /// None while the hand is empty.
    Ref<OBThrowByZombie> InHand() const;
    std::span<const Ref<SceneObject>> Objects() const { return objects; }

private:
    std::vector<Ref<SceneObject>> objects;
    std::size_t next = 0;
    bool isHeld = false;
};

}  // namespace game

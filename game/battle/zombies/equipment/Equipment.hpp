#pragma once

#include <cstdint>

#include "engine/core/Event.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/zombies/equipment/ShieldAnimation.hpp"

namespace game {

/// A piece that a zombie wears, and that takes the hits aimed at it until it breaks and flies off.
class Equipment : public Component {
public:
    std::uint16_t equipId = 0;
    int curHP = 0;
    int totalHp = 0;
    // What it adds to its wearer's numbers. The damage comes from the table, the others from the template.
    int damage = 0;
    int attackSpeed = 0;
    int moveSpeed = 0;
    Ref<Collider> rigidCollider;  ///< off while it is worn; may be none

    /// Raised with its object when it breaks, while it is still worn.
    Event<Ref<SceneObject>> OnDestroyed;

    /// Reads its row. Without one it keeps the template's numbers.
    void Init(std::uint16_t _equipId);

    /// With no hit points left it breaks, flies off and is destroyed 2 s later.
    virtual void BeHit(int dame);
    /// Breaks it. Hides `Component::Destroy`.
    void Destroy() { BeHit(curHP); }
    /// Lets it fall unbroken, or with `force` throws it, and switches it off 4 s later.
    virtual void DropAndDeactive(bool force);
    /// Undoes a drop, for the wearer's next life.
    void PickUp();

    virtual void PlayShieldAnimation(ShieldAnimation /*anim*/, float /*speed*/) {}

    static void Describe(ClassList<Equipment>& it);

protected:
    /// Throws the broken piece.
    virtual void OnBeHit();

private:
    Routine WaitForDeactive(float time);
    void SwitchCollider(bool on);

    bool isBroken = false;
};

}  // namespace game

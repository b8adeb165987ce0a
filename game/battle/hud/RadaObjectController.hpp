#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Sprite;
}

namespace game {

class ZombieBase;

/// An arrow that turns about the screen's middle toward its target, and shows while that is out of view.
/// It ends when its time is up, when its target dies or leaves, and when the player dies or wins.
class RadaObjectController : public Component {
public:
    Ref<Sprite> image;
    float reach = 0;         ///< units from the screen's middle to the arrow
    float reachInScope = 0;  ///< the same on the rim of the scope, whose lens is for aiming
    float timeDespawn = 0;   ///< seconds left; 0 for no limit

    void Init(Ref<SceneObject> target, float t);
    /// An arrow that has ended is handed out again for another target.
    bool PointsTo(Ref<SceneObject> target) const { return zombie == target; }

    /// Redder and more opaque as the target comes near.
    static Colour ColourAt(float distance);
    /// Degrees from straight up, to the left, for a point in the player's space.
    static float AngleTo(const Vec3& point);

    static void Describe(ClassList<RadaObjectController>& it);

private:
    void OnFrame() override;
    bool HasEnded() const;
    void Point();

    Ref<SceneObject> zombie;
    Ref<ZombieBase> zombieBase;  ///< none for a fighter of the arena
    float height = 1;            ///< of the target's head above its position
};

}  // namespace game

#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Tween;
}  // namespace engine

namespace game {

class FastCollider;
class PlayerController;
class SpAb;

/// The fire ability's bullet. Its own object is an unseen guide, which slides from where the player aimed to the target
/// and which the bullet chases. Both go at the first hit, or when the bullet has reached the guide's last place.
class ControlSkillBullet : public Component {
public:
    /// With the sky in the crosshair nothing flies, and the ability stays ready.
    void FireSpAb(Ref<SpAb> ability, Ref<PlayerController> player);

private:
    void OnDestroy() override;
    Ref<FastCollider> FindTarget() const;
    void OnUpdateParam1();
    void OnComplete1();
    void Steer(float distance, Handler<> arrived);
    bool StrikesOnTheWay();
    void StrikeWhereItIs();
    void End();

    Ref<PlayerController> playerController;
    Ref<SpAb> spAb;
    Ref<SceneObject> bulletSkill;  ///< what is seen; from the effect pool
    Ref<FastCollider> fastTarget;  ///< may be none
    Ref<Tween> tweener2;           ///< moves the guide
    Ref<Tween> tweener3;           ///< moves the bullet
    Vec3 lastPos;                  ///< of the bullet, at the last test for a hit
    int fame = 0;                  ///< frames since then
};

}  // namespace game

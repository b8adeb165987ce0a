#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

class ZombieBase;

/// The bullet that the camera rides in the replay of the sniper's last shot. It flies in slow motion until it is
/// within a unit of its target or meets a zombie, then lets time run again and draws back from the wound.
/// The map's loader puts it away.
class SniperBullet : public Component {
public:
    /// Its size in the world. The camera's places behind it are given in this small space.
    static constexpr float WorldScale = 1.f / 150;

    Ref<SceneObject> Bullet;              ///< the model
    float speed = 0;                      ///< the top speed, in whole flights a second
    float accelerate = 0;                 ///< in whole flights a second, each second
    float bulletRotateSpeed = 0;          ///< degrees a second from which the spin grows no more
    float bulletRotateAcc = 0;            ///< what the spin gains in a frame, for each second that the game has run
    float backSpeed = 0.25f;              ///< units a second after the touch
    float timeDelayActionState2 = 0.25f;  ///< seconds from the touch until it draws back

    /// Flies from where it stands.
    void Init(const Vec3& des, Ref<ZombieBase> target);
    /// Ends the flight; a second call does nothing.
    void OnTouchZombie();

    static void Describe(ClassList<SniperBullet>& it);

private:
    void OnFrame() override;
    void OnDisable() override;
    void OnTriggerEnter(Ref<Collider> other) override;

    bool HasArrived() const;
    void UpdateMovingState1();
    void UpdateMovingState2();
    Routine PlaySoundEffectDelay(float seconds);
    Routine ChangeTimeScaleDelay(float seconds);
    Routine TimeScaleProcess();

    Ref<ZombieBase> zombie;
    Ref<SceneObject> damageNumbers;  ///< off in the flight: that of the shot must not be seen before it hits
    Vec3 toPoint{};
    Vec3 direction{};  ///< the whole flight
    float currentspeed = 0;
    float currentrotatespeed = 0;
    bool isTouchZombie = false;
    bool isSlowingTime = false;
    double timeActionState2 = 0;  ///< game time at which it begins to draw back
};

}  // namespace game

#pragma once

#include <array>
#include <vector>

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Camera;
class Particles;
}  // namespace engine

namespace game {

struct ConfigCrossbowMissionRecord;

/// A target of a crossbow trial. It comes up, patrols between two points, and goes when it is destroyed or its time is
/// over; then it asks the battle for the next. One whose name starts with "Target_Bullseye" pays by the ring instead.
class TargetObject : public Component {
public:
    enum class AppearType { None, Rotate };            ///< at once, or rising from flat
    enum class DestroyState { None, Rotate, Physic };  ///< it bursts, stays where it is, or is knocked away
    enum class ObjectState { InActive, Appear, Active, Hit, Hide, Done };
    /// The rings of a bull's-eye, from its centre.
    enum ColorIndex { Yellow, Red, Blue, Green, White, Total };

    static constexpr std::array<Colour, Total> ColorValue{Colour::FromBytes(255, 255, 0), Colour::FromBytes(255, 0, 0),
                                                          Colour::FromBytes(0, 182, 233), Colour::FromBytes(0, 171, 0),
                                                          Colour::FromBytes(255, 255, 255)};

    // Set by its template.
    Ref<SceneObject> goObject;  ///< what blinks before it leaves
    AppearType appeartype = AppearType::None;
    DestroyState destroytype = DestroyState::Physic;
    Ref<SceneObject> hitEffect;
    Ref<Particles> hitEffect_Particle;
    std::vector<Ref<SceneObject>> marks;  ///< one on the outer edge of each ring, from the centre
    Ref<Camera> miniCamera;               ///< shows it from close by; may be none

    ObjectState status = ObjectState::InActive;
    float startfrom = 0;  ///< seconds until it shows; the battle counts them down
    int hp = 0;           ///< hits that it still takes

    /// Places it, hidden.
    void SetUp(Row<ConfigCrossbowMissionRecord> row);
    void Active();
    void Behit(const Vec3& hitpoint);
    /// Has it leave, whatever time it has left.
    void ForceHide();

    // How many targets of each `ObjectId` this battle has destroyed.
    static void AddToDestroyList(int objectId);
    static int GetNumofObjectDestroyed(int objectId);

    static void Describe(ClassList<TargetObject>& it);

private:
    void OnFrame() override;
    void UpdateAppear();
    void UpdateActive();
    void UpdateDestroy();
    void UpdateHide();
    void StartPatrol();
    void BlinkBeforeLeaving();
    void SetPitch(float degrees);
    void Finish();

    void BeDestroy(const Vec3& hitpoint);
    void BookScore() const;
    void KnockAway(const Vec3& hitpoint) const;
    void PlayHitEffect(const Vec3& point) const;
    void DropReward(const Vec3& hitpoint);
    ColorIndex RingAt(const Vec3& point) const;
    bool GiveBoltBack();

    int id = 0;  ///< its kind's `ObjectId`
    int score = 0;
    Vec3 pos, target;  ///< the ends of its patrol
    Vec3 rot;          ///< degrees, when it stands upright
    float pitch = 0;   ///< degrees
    float speed = 0;
    float duration = 0;  ///< seconds of patrol left, or once it is destroyed, until it is gone
    bool movetotarget = true;
    int freeLife = 0;                  ///< bolts that it may still give back
    double nexttimecheckshowhide = 0;  ///< game time of the next blink
};

}  // namespace game

#pragma once

#include "engine/animation/Curve.hpp"
#include "engine/core/Random.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class ClipPlayer;
class Particles;
}  // namespace engine

namespace game {

/// Has the strength of the light on its object follow a curve, in steps of a twentieth of a second.
class SC_EF_LightAnim_01 : public Component {
public:
    Curve LightAnimCurve;  ///< by the seconds since its start, the delay included
    float DelayLight = 0;  ///< seconds before the first step

    float getCurrTime() const { return currTime; }

    static void Describe(ClassList<SC_EF_LightAnim_01>& it);

private:
    void OnStart() override;
    void OnFrame() override;

    float currTime = 0;
    float nextRefresh = 0;  ///< the `currTime` of the next step
};

/// Has the particles at and below its object drawn after other see-through things. Nothing carries it.
class SC_EF_DisWakeUp_01 : public Component {
public:
    static void Describe(ClassList<SC_EF_DisWakeUp_01>&) {}

private:
    void OnStart() override;
};

/// Holds a scene's flying cartridge cases. Nothing carries it.
class SC_EF_ShellEF_01 : public Component {
public:
    Ref<Particles> ShellEfect;

    static void Describe(ClassList<SC_EF_ShellEF_01>& it);
};

/// Plays the start clip of its object's clip player at a chosen speed; with `isDelay`, again and again after a pause.
/// Nothing carries it.
class speedController : public Component {
public:
    float AnimSpeed = 0.5f;
    bool IsLoop = false;
    bool IsRandomStart = false;  ///< it fades in, from somewhere in the clip's last second
    float percentStart = 0;      ///< the share of the clip's length that this fade takes
    bool IsScale = false;
    float ScaleX = 1, ScaleY = 1, ScaleZ = 1;
    bool isDelay = false;
    float timeDelay = 0;            ///< seconds of the pause
    Ref<SceneObject> objReference;  ///< is hidden during the pause; may be none

    static void Describe(ClassList<speedController>& it);

private:
    void OnStart() override;
    float PlayOnce(ClipPlayer& clips);
    Routine Repeat(Ref<ClipPlayer> clips);
    Routine HideAfter(float seconds);

    Random chance = Random::FromClock();
};

}  // namespace game

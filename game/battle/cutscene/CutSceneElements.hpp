#pragma once

#include <string>
#include <vector>

#include "engine/animation/Clip.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/hub/sound/EffectID.hpp"

// What a scene's file says of its cut-scene. Times are seconds.

namespace game {

class ZRoute;

/// One shot.
class CutSceneElemBase : public Component {
public:
    bool UseBlackScene = true;  ///< it ends in a fade to black
    float EndSceneDelay = 0;    ///< the pause after it

    static void Describe(ClassList<CutSceneElemBase>& it);
};

/// The camera moves and turns from one pose to another.
class CutSceneElemSimple : public CutSceneElemBase {
public:
    Ref<SceneObject> From, To;
    float MoveSpeed = 1;  ///< metres a second
    float RotSpeed = 30;  ///< degrees a second
    float MoveDelay = 0, RotateDelay = 0;
    Vec3 ForceRotate;  ///< each angle that is not 0 takes the place of that of `To`

    static void Describe(ClassList<CutSceneElemSimple>& it);
};

/// The camera follows a route.
class CutSceneElemRoute : public CutSceneElemBase {
public:
    Ref<ZRoute> Route;
    float Speed = 1;
    bool Rotate = true;  ///< it looks along the route
    bool AutoBrake = false;
    float DelayBlack = 0;  ///< from the end of the way to the start of the fade

    static void Describe(ClassList<CutSceneElemRoute>& it);
};

/// The camera's rig plays a clip.
class CutSceneElemRouteAnim : public CutSceneElemBase {
public:
    Held<Clip> Anim;
    std::string Name;  ///< under which the rig keeps the clip

    static void Describe(ClassList<CutSceneElemRouteAnim>& it);
};

/// A scenario: shots in their order.
class CutSceneItem : public Component {
public:
    std::vector<Ref<CutSceneElemBase>> Elements;

    static void Describe(ClassList<CutSceneItem>& it);
};

class CutSceneSound : public Component {
public:
    EffectID soundid{};
    float time = 0;  ///< from the start

    static void Describe(ClassList<CutSceneSound>& it);
};

}  // namespace game

#pragma once

#include <vector>

#include "engine/animation/Clip.hpp"
#include "engine/scene/Component.hpp"
#include "engine/scene/Template.hpp"
#include "game/Game.hpp"
#include "game/hub/sound/EffectID.hpp"

namespace game {

class ZRoute;

/// The part of one zombie in a cut-scene, which it plays where this object stands. Times are seconds.
class CutSceneAction : public Component {
public:
    enum class eMoveType { None, MoveOnPath };
    enum class eActionType { None, Poison, Attack, AttackWindow };

    std::vector<Held<Template>> ZombieCutscene;  ///< one of them is drawn to play it
    float StartTime = 0, EndTime = 0;
    Held<Clip> Anim;
    bool isLoopAnim = false;
    Held<Clip> Idle;  ///< while it waits; may be none

    eMoveType MoveType = eMoveType::None;
    Ref<ZRoute> Route;
    float Speed = 0;

    eActionType ActionType = eActionType::None;
    float StartActionTime = 0;      ///< after `StartTime`
    Ref<SceneObject> ActionObject;  ///< the window that it pushes
    Ref<SceneObject> ForceDir;      ///< where and which way

    std::vector<EffectID> Sounds;
    std::vector<float> SoundTiming;  ///< one for each sound, after `StartTime`

    static void Describe(ClassList<CutSceneAction>& it);
};

}  // namespace game

/*
 * Registers the fields that describe one zombie's part in a cut-scene, so that a scene's file can
 * fill them in.
 */
#include "game/battle/cutscene/CutSceneAction.hpp"

#include "engine/core/ClassList.hpp"
#include "game/battle/scene/ZRoute.hpp"

namespace game {

void CutSceneAction::Describe(ClassList<CutSceneAction>& it) {
    FIELDS(ZombieCutscene, StartTime, EndTime, Anim, isLoopAnim, Idle, MoveType, Route, Speed, ActionType,
           StartActionTime, ActionObject, ForceDir, Sounds, SoundTiming);
}

}  // namespace game

/*
 * Registers the fields that a scene's file sets for shots, scenarios and sounds. Each Describe
 * names just what its own class declares, so the fade and the pause common to all shots are listed
 * by the base class alone.
 */
#include "game/battle/cutscene/CutSceneElements.hpp"

#include "engine/core/ClassList.hpp"
#include "game/battle/scene/ZRoute.hpp"

namespace game {

void CutSceneElemBase::Describe(ClassList<CutSceneElemBase>& it) { FIELDS(UseBlackScene, EndSceneDelay); }

void CutSceneElemSimple::Describe(ClassList<CutSceneElemSimple>& it) {
    FIELDS(From, To, MoveSpeed, RotSpeed, MoveDelay, RotateDelay, ForceRotate);
}

void CutSceneElemRoute::Describe(ClassList<CutSceneElemRoute>& it) {
    FIELDS(Route, Speed, Rotate, AutoBrake, DelayBlack);
}

void CutSceneElemRouteAnim::Describe(ClassList<CutSceneElemRouteAnim>& it) { FIELDS(Anim, Name); }

void CutSceneItem::Describe(ClassList<CutSceneItem>& it) { FIELDS(Elements); }

void CutSceneSound::Describe(ClassList<CutSceneSound>& it) { FIELDS(soundid, time); }

}  // namespace game

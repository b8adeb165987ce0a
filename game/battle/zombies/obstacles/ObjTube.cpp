#include "game/battle/zombies/obstacles/ObjTube.hpp"

namespace game {

void ObjTube::Describe(ClassList<ObjTube>& it) { FIELDS(ShowObj, PoisonWaterEffect); }

void ObjTube::Broken(const SceneObject& zombie) {
    if (!Object().IsActive()) return;
    PlayNextEffect(EffectRoot, *curEffectIndex, zombie.Rotation());
    PlayNextEffect(PoisonWaterEffect, *curWaterEffectIndex, std::nullopt);
    if (ShowObj) ShowObj->SetOn(true);
    Shatter();
}

Routine ObjTube::BrokenDelay(Ref<SceneObject> zombie, float delay) {
    co_await Seconds(delay);
    Broken(zombie ? *zombie : Object());
}

}  // namespace game

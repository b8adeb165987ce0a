#include "game/battle/zombies/obstacles/ObjWindow.hpp"

namespace game {

void ObjWindow::OnCreate() {
    BreakableObject::OnCreate();
    if (!Object().HasTag(Tag)) Object().tags.emplace_back(Tag);
}

void ObjWindow::Broken(const SceneObject& zombie) {
    if (!Object().IsActive()) return;
    PlayNextEffect(EffectRoot, *curEffectIndex, zombie.Rotation());
    Shatter();
}

}  // namespace game

#include "game/battle/zombies/obstacles/BreakThrough.hpp"

#include "game/battle/zombies/obstacles/ObjTube.hpp"
#include "game/battle/zombies/obstacles/ObjWindow.hpp"

namespace game {

void BreakThrough(const SceneObject& touched, SceneObject& zombie) {
    // A tube bursts when the zombie is half-way through it.
    constexpr float TubeBreakDelay = 0.5f;
    if (!touched.HasTag(ObjWindow::Tag)) return;
    if (const Ref<ObjWindow> window = touched.Get<ObjWindow>()) return window->Broken(zombie);
    if (const Ref<ObjTube> tube = touched.Get<ObjTube>()) tube->Broken(zombie, TubeBreakDelay);
}

}  // namespace game

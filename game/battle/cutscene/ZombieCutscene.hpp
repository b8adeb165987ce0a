#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

class CutSceneAction;

/// A zombie that only acts in a cut-scene.
class ZombieCutscene : public Component {
public:
    void Init(Ref<CutSceneAction> /*action*/) { PENDING("gives the actor its clips and its part"); }
    void Action() { PENDING("has the actor play its part"); }

    static void Describe(ClassList<ZombieCutscene>&) {}
};

}  // namespace game

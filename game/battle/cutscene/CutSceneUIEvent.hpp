#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The bars and the skip button over a cut-scene.
class CutSceneUIEvent : public Component {
public:
    void HideCutSceneUI() { PENDING("hides the cut-scene's bars and its skip button"); }

    static void Describe(ClassList<CutSceneUIEvent>&) {}
};

}  // namespace game

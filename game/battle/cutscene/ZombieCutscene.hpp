#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

class CutSceneAction;

/// A zombie that only acts in a cut-scene. It switches its object off at its part's end, which also calls off whatever
/// of the part is still to come.
class ZombieCutscene : public Component {
public:
    /// Gives it its part. It waits where it is, in the part's idle clip if there is one.
    void Init(Ref<CutSceneAction> action);
    /// Starts the clock of its part.
    void Action();

    static void Describe(ClassList<ZombieCutscene>&) {}

private:
    Routine BeginAct();
    Routine AttackDelay();
    Routine PlaySoundWithDelay(std::size_t index);
    Routine End();
    void PushWindow() const;

    Ref<CutSceneAction> part;
};

}  // namespace game

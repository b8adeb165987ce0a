#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Gives its object back to the effect pool when its time is up. An object that is not from there is destroyed.
class DestroyThisTimed : public Component {
public:
    float destroyTime = 1;    ///< seconds of game time from each time that it is handed out
    bool outControl = false;  ///< `timeDestroy` counts in place of that
    double timeDestroy = 0;   ///< a deadline in real time

    void DeSpawn();

    static void Describe(ClassList<DestroyThisTimed>& it);

private:
    void OnEnable() override;
    void OnFrame() override;

    double dueTime = 0;  ///< game time
};

}  // namespace game

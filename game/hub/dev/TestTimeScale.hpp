#pragma once

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Slows the scene that carries it, once. Nothing carries it.
class TestTimeScale : public Component {
public:
    bool isWanted = true;
    bool isDue = true;  ///< cleared when it has set the scale
    float timeScale = 0.1f;

    static void Describe(ClassList<TestTimeScale>& it) { FIELDS(isWanted, isDue, timeScale); }

private:
    void OnFrame() override {
        if (isWanted && std::exchange(isDue, false)) Clock::SetScale(timeScale);
    }
};

}  // namespace game

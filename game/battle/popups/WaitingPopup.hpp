#pragma once

#include "engine/core/Clock.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Covers a screen while a server is asked, and switches itself off if its owner has not done so in time.
class WaitingPopup : public Component {
private:
    static constexpr float LongestWaitSeconds = 10;

    void OnEnable() override { timer = LongestWaitSeconds; }
    void OnFrame() override {
        timer -= Clock::FrameTime();
        if (timer <= 0) Object().SetOn(false);
    }

    float timer = 0;  ///< seconds left
};

}  // namespace game

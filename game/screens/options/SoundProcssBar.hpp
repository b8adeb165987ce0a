#pragma once

#include <utility>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/hub/sound/EffectID.hpp"

namespace game {

/// Clicks while a slider is moved.
class SoundProcssBar : public Component {
public:
    float soundLenghtTime = 0.3f;  ///< seconds from a change to its click; the changes between them add none
    EffectID soundName = EffectID::ClickNormal;

    /// For the slider's `changed`, whose first report is no movement: it tells what the slider begins with.
    void OnSliderChange() { checkSliding = std::exchange(hasBegun, true); }

    static void Describe(ClassList<SoundProcssBar>& it);

private:
    void OnFrame() override;

    bool hasBegun = false;
    bool checkSliding = false;
    float countTime = 0;
};

}  // namespace game

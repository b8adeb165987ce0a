#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// What a block of endless waves has paid.
class WaveBonusDialog : public Component {
public:
    void ShowWaveBonus(int /*wave*/, bool /*isFirstTime*/, int /*gold*/, int /*cash*/) { PENDING("shows the bonus"); }
    void HideWaveBonus() { PENDING("fades the bonus out"); }

    static void Describe(ClassList<WaveBonusDialog>&) {}
};

}  // namespace game

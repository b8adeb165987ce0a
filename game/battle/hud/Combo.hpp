#pragma once

#include <cstdint>
#include <limits>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
}

namespace game {

/// Counts the kills of a battle. Its text shows from the first one on; the counts themselves are not shown.
class Combo : public Component {
public:
    Ref<Label> kills;     ///< without it nothing is counted
    float timeCombo = 0;  ///< the seconds after which a combo is over

    std::uint8_t currentCombo = 0;  ///< wraps round after 255
    int maxCombo = 0;
    /// 0 after a kill, `timeCombo` once it is over. Nothing reads it.
    float currentTimeCombo = std::numeric_limits<float>::lowest();

    void PlusCombo();
    /// At the battle's end, which also takes the text away.
    void EndCombo();

    static void Describe(ClassList<Combo>& it);

private:
    void OnCreate() override;

    Colour baseKillsColor;
};

}  // namespace game

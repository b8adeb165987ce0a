#pragma once

#include "engine/core/Static.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
}

namespace game {

/// The guide who introduces the AR mission on the world map. She explains it the first three times; after that she
/// lets the player through two or three times for each remark that she makes.
class NPCTextController : public Component {
public:
    static constexpr int BEGIN_RANDOM_TEXTID = 3;  ///< how many of her texts come in turn
    static constexpr int STEP_MIN = 2;
    static constexpr int STEP_MAX = 4;    ///< never reached
    static inline Static<int> countStep;  ///< showings until her next remark

    Ref<Label> uiLabel;

    /// She leaves, and the mission opens.
    void NPC_OnClick();

    static void Describe(ClassList<NPCTextController>& it);

private:
    void OnCreate() override;
    void OnEnable() override;
};

}  // namespace game

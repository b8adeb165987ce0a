#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/missions/equip/BattleEquip.hpp"

namespace game {

/// Tells the pre-battle screen when the player leaves the program. The screen itself hears nothing while the shop or
/// the bank covers it, so this stands on an object that is always active.
class ChosenBoostsKeeper : public Component {
public:
    Ref<BattleEquip> screen;

private:
    void OnPause(bool paused) override { paused ? screen->SetBoostsAside() : screen->TakeBoostsUpAgain(); }
    void OnQuit() override { screen->SetBoostsAside(); }
};

}  // namespace game

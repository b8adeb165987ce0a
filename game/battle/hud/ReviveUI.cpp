#include "game/battle/hud/ReviveUI.hpp"

#include "game/battle/Gameplay.hpp"

namespace game {

void ReviveUI::Show() {
    PENDING("offers the revive");
    Gameplay::instance()->PauseAllZombie();
    Gameplay::instance()->Lose("KILLED");
}

}  // namespace game

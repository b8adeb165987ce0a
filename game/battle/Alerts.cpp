#include "game/battle/Alerts.hpp"

#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"

namespace game {

void ShowAlert(std::string_view text, int textSize, int seconds) {
    constexpr std::string_view Red = "FF0000";
    constexpr float Height = 100;
    Hud()->ActiveAlert(seconds, text, textSize, Red, Height);
}

}  // namespace game

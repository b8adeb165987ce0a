#include "game/missions/result/Classes.hpp"

#include "game/missions/result/ControlResult.hpp"
#include "game/missions/result/ControlResult_Scroll.hpp"
#include "game/missions/result/EndBattleItemAlignment.hpp"
#include "game/missions/result/UIResultControl.hpp"

namespace game {

void ListResultClasses() {
    Class::List<UIResultControl, ControlResult, ControlResult_Scroll, EndBattleItemAlignment>();
}

}  // namespace game

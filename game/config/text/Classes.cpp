#include "game/config/Classes.hpp"

#include "game/config/text/ConfigLoadingTip.hpp"
#include "game/config/text/ConfigLocalizeStatic.hpp"
#include "game/config/text/ConfigResourceString.hpp"

namespace game {

void ListTextTables() { Class::List<ConfigLoadingTip, ConfigLocalizeStatic, ConfigResourceString, WordingTable>(); }

}  // namespace game

#include "game/framework/Classes.hpp"

#include "game/framework/BoxLogs.hpp"
#include "game/framework/GlobalData.hpp"
#include "game/framework/HudController.hpp"
#include "game/framework/IConfigDataTable.hpp"

namespace game {

void ListFrameworkClasses() { Class::List<BoxLogs, GlobalData, HudController, IConfigDataTable>(); }

}  // namespace game

#include "game/framework/Classes.hpp"

#include "game/framework/GlobalData.hpp"
#include "game/framework/IConfigDataTable.hpp"

namespace game {

void ListFrameworkClasses() { Class::List<GlobalData, IConfigDataTable>(); }

}  // namespace game

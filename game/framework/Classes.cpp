#include "game/framework/Classes.hpp"

#include "game/framework/GlobalData.hpp"

namespace game {

void ListFrameworkClasses() { Class::List<GlobalData>(); }

}  // namespace game

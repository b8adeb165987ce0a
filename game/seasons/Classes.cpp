#include "game/seasons/Classes.hpp"

#include "game/seasons/RankIconControl.hpp"

namespace game {

void ListSeasonsClasses() { Class::List<RankIconControl>(); }

}  // namespace game

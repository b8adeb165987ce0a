#include "game/tutorial/Classes.hpp"

#include "game/tutorial/TutorialManager.hpp"
#include "game/tutorial/UnlockItemControl.hpp"

namespace game {

void ListTutorialClasses() { Class::List<TutorialManager, UnlockItemControl>(); }

}  // namespace game

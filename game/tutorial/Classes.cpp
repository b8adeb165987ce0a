#include "game/tutorial/Classes.hpp"

#include "game/tutorial/TutorialManager.hpp"

namespace game {

void ListTutorialClasses() { Class::List<TutorialManager>(); }

}  // namespace game

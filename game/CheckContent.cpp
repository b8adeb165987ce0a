#include "game/CheckContent.hpp"

#include "engine/assets/ContentCheck.hpp"
#include "game/Game.hpp"
#include "game/battle/zombies/CheckZombieKinds.hpp"
#include "game/battle/zombies/animation/CheckAnimationTables.hpp"
#include "game/config/CheckRows.hpp"
#include "game/config/CheckTables.hpp"
#include "game/config/text/CheckTranslations.hpp"
#include "game/tutorial/CheckStories.hpp"

namespace game {

std::vector<std::string> CheckContent() {
    ContentCheck check;
    CheckTables(check);
    CheckRows(check);
    CheckTranslations(check);
    CheckAnimationTables(check);
    CheckZombieKinds(check);
    CheckStories(check);
    return check.Faults();
}

}  // namespace game

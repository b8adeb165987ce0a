#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {

Country_Use_Lang ZSystem::langUseByCountry() const { return userData->langUse; }

}  // namespace game

#include "game/hub/Classes.hpp"

#include "game/hub/AutoDetectCountry.hpp"
#include "game/hub/InitGame.hpp"
#include "game/hub/LogoController.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/dev/FastLogin.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {

void ListHubClasses() { Class::List<AutoDetectCountry, FastLogin, InitGame, LogoController, SoundManager, ZSystem>(); }

}  // namespace game

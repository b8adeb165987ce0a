#include "game/hub/Classes.hpp"

#include "game/hub/AutoDetectCountry.hpp"
#include "game/hub/InitGame.hpp"
#include "game/hub/LogoController.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/dev/FastLogin.hpp"
#include "game/hub/dev/FastPlay.hpp"
#include "game/hub/dev/TestDownloadManager.hpp"
#include "game/hub/dev/TestGun.hpp"
#include "game/hub/dev/TestSpline.hpp"
#include "game/hub/dev/TestTimeScale.hpp"
#include "game/hub/sound/SoundCue.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {

void ListHubClasses() {
    Class::List<AutoDetectCountry, InitGame, LogoController, SoundCue, SoundManager, ZSystem>();
    Class::List<FastLogin, FastPlay, TestDownloadManager, TestGun, TestSpline, TestTimeScale>();
}

}  // namespace game

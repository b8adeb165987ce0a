#include "tests/game/support/Boot.hpp"

#include "engine/core/Error.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/loading/TransitionManager.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "tests/support/Testing.hpp"

namespace game {

void StartGame() {
    if (ZSystem::instance()) Fail("The game runs already: call StartProgramAgain before booting it again");
    Start();
    Scenes::Load(static_cast<int>(SceneID::Map));
    Scenes::RunLoad();
}

Ref<ZSystem> BootToTitleMenu() {
    StartGame();
    RunUntilSettledIn(GameState::GAME_STATE_CHECK_SAVEGAME);
    ZSystem::instance()->isShowFirstPlay = false;
    return ZSystem::instance();
}

Ref<ZSystem> BootToMap() {
    const Ref<ZSystem> hub = BootToTitleMenu();
    const Ref<ServerConfigManager> server = ServerConfigManager::instance();
    if (server->HaveServerTime) {
        const int today = ZUtil::GetNumberOfDayFromMilestoneServer(hub->PlayersNow());
        if (hub->dayFirstGetGift() == 0) hub->SetDayFirstGetGift(today);
        hub->SetCountLastDayGift(today);
    }
    server->hasSpecialPopupFromServer = false;
    hub->SuperMenuPlay();
    RunUntilSettledIn(GameState::GAME_STATE_MAP);
    if (server->HaveServerTime) ControlMap2D::instance()->showedDailyRewards = true;
    return hub;
}

void RunUntilSettledIn(GameState state) {
    const auto isSettled = [state] {
        const Ref<ZSystem> hub = ZSystem::instance();
        return hub && hub->gameCurState() == state && hub->gameNextState == state && !hub->isGameLogoShowing &&
               TransitionManager::Instance()->fadingTexture->Alpha() == 0;
    };
    if (!RunUntil(isSettled))
        Fail("The game does not settle in {}, but stands in {}", NameOf(state),
             NameOf(ZSystem::instance()->gameCurState()));
}

}  // namespace game

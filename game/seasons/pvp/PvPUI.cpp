#include "game/seasons/pvp/PvPUI.hpp"

#include "game/hub/ZSystem.hpp"
#include "game/seasons/PvPManager.hpp"
#include "game/seasons/ranking/GlobalRankingUI.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

void PvPUI::OpenAfterLogin() {
    GuiManager::instance()->Open(ScreenId::pvpUI, {PvPTabIndex::Total});
    *isLoginPvP = true;
}

void PvPUI::AlmostReadyToPlay() {
    HideIconWaiting();
    ZSystem::instance()->pvpManager().StartPvPMission();
}

}  // namespace game

#include "game/seasons/WorldOpsUI.hpp"

#include "game/hub/ZSystem.hpp"
#include "game/seasons/GlobalRankingUI.hpp"
#include "game/seasons/WorldOpsManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

void WorldOpsUI::Describe(ClassList<WorldOpsUI>& it) { FIELDS(globalRanking, goWaiting); }

void WorldOpsUI::OpenAfterLogin() {
    GuiManager::instance()->Open(ScreenId::worldOps, {RankingType::Total});
    *isLoginWorldOps = true;
}

void WorldOpsUI::AlmostReadyToPlay() {
    HideIconWaiting();
    ZSystem::instance()->worldOpsManager().StartWorldOpsMission();
}

}  // namespace game

#include "game/hub/loading/Classes.hpp"

#include "game/hub/loading/LoadingManager.hpp"
#include "game/hub/loading/LoadingTipCotroller.hpp"
#include "game/hub/loading/StartBattleNotification.hpp"
#include "game/hub/loading/TransitionManager.hpp"
#include "game/hub/loading/ZMiniLoading.hpp"
#include "game/screens/UILoadingController.hpp"
#include "game/screens/preview/UiZombie3D.hpp"
#include "game/screens/preview/UiZombie3DController.hpp"
#include "game/screens/preview/ZombiePreviewer.hpp"

namespace game {

void ListLoadingClasses() {
    Class::List<LoadingManager, LoadingTipCotroller, StartBattleNotification, TransitionManager, UILoadingController,
                ZMiniLoading>();
    Class::List<UiZombie3DController, UiZombie3D, ZombiePreviewer>();
}

}  // namespace game

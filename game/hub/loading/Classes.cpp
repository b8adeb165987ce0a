/*
 * Puts the loading and transition classes on the engine's class list in one call, so that start-up
 * code needs just this function.
 */
#include "game/hub/loading/Classes.hpp"

#include "game/hub/loading/LoadingManager.hpp"
#include "game/hub/loading/LoadingTipCotroller.hpp"
#include "game/hub/loading/StartBattleNotification.hpp"
#include "game/hub/loading/TransitionManager.hpp"
#include "game/hub/loading/ZMiniLoading.hpp"

namespace game {

void ListLoadingClasses() {
    Class::List<LoadingManager, LoadingTipCotroller, StartBattleNotification, TransitionManager, ZMiniLoading>();
}

}  // namespace game

#include "game/loading/Classes.hpp"

#include "game/loading/LoadingManager.hpp"
#include "game/loading/LoadingTipCotroller.hpp"
#include "game/loading/StartBattleNotification.hpp"
#include "game/loading/TransitionManager.hpp"
#include "game/loading/ZMiniLoading.hpp"

namespace game {

void ListLoadingClasses() {
    Class::List<LoadingManager, LoadingTipCotroller, StartBattleNotification, TransitionManager, ZMiniLoading>();
}

}  // namespace game

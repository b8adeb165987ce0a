#include "game/screens/Classes.hpp"

#include "game/screens/CaptureUI.hpp"
#include "game/screens/CustomerSupport.hpp"
#include "game/screens/GuiAchievementEvent.hpp"
#include "game/screens/GuiFeedBack.hpp"
#include "game/screens/GuiFeedBackSniper.hpp"
#include "game/screens/GuiFreeGoldFB.hpp"
#include "game/screens/QuestionSniper.hpp"
#include "game/screens/RemindLoginFB.hpp"
#include "game/screens/ShowAdAtLose.hpp"
#include "game/screens/UILoadingController.hpp"
#include "game/screens/UIReplay.hpp"
#include "game/screens/UIReplayControl.hpp"
#include "game/screens/ZTouchAction.hpp"
#include "game/screens/preview/UiZombie3D.hpp"
#include "game/screens/preview/UiZombie3DController.hpp"
#include "game/screens/preview/ZombiePreviewer.hpp"

namespace game {

void ListScreenClasses() {
    Class::List<GuiAchievementEvent, UIReplayControl, UIReplay, ShowAdAtLose, ZTouchAction, CaptureUIController,
                CaptureUI>();
    Class::List<CustomerSupport, GuiFeedBack, GuiFeedBackSniper, QuestionSniper, GuiFreeGoldFB, RemindLoginFB>();
    Class::List<UILoadingController, UiZombie3DController, UiZombie3D, ZombiePreviewer>();
}

}  // namespace game

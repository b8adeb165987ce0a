#include "game/battle/hud/Classes.hpp"

#include "game/battle/hud/AutoTargetCrosshair.hpp"
#include "game/battle/hud/ComboController.hpp"
#include "game/battle/hud/EndlessProcessUI.hpp"
#include "game/battle/hud/FireBtnEvent.hpp"
#include "game/battle/hud/GiftController.hpp"
#include "game/battle/hud/MainUIController.hpp"
#include "game/battle/hud/PlayerBehitController.hpp"
#include "game/battle/hud/QuadRadianAnim.hpp"
#include "game/battle/hud/RadaController.hpp"
#include "game/battle/hud/RadaObjectController.hpp"
#include "game/battle/hud/ReviveUIController.hpp"
#include "game/battle/hud/SEF_PlayerBehit_01.hpp"
#include "game/battle/hud/ShotPopupBonus.hpp"
#include "game/battle/hud/ShotPopupController.hpp"
#include "game/battle/hud/ShowDamage.hpp"
#include "game/battle/hud/ShowDamageController.hpp"
#include "game/battle/hud/TargetPanel.hpp"
#include "game/battle/hud/WaveBonusDialog.hpp"
#include "game/battle/hud/ZoomSlider.hpp"

namespace game {

void ListHudClasses() {
    Class::List<MainUIController, MainUIEvent, TargetPanel, ZoomSlider, AutoTargetCrosshair, QuadRadianAnim>();
    Class::List<EndlessProcessUI, WaveBonusDialog>();
    Class::List<ComboController, Combo, ShotPopupController, ShotPopup, RadaController, Rada, GiftController>();
    Class::List<PlayerBehitController, PlayerBehit, ReviveUIController, ReviveUI>();
    Class::List<ShotPopupBonus, ShowDamageController, ShowDamage, RadaObjectController>();
    Class::List<SEF_PlayerBehit_01, FireBtnEvent>();
}

}  // namespace game

#include "game/battle/player/Classes.hpp"

#include "game/battle/player/CameraAnim.hpp"
#include "game/battle/player/CameraGun3D.hpp"
#include "game/battle/player/DirectionLine.hpp"
#include "game/battle/player/GunAnimEvent.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/GunTrainManager.hpp"
#include "game/battle/player/HandAnimEvent.hpp"
#include "game/battle/player/InputManager.hpp"
#include "game/battle/player/OverHeatUIControl.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/TestFishEye.hpp"

namespace game {

void ListPlayerClasses() {
    Class::List<PlayerController, CameraAnim, InputManager>();
    Class::List<GunController, GunAnimEvent, HandAnimEvent, DirectionLine, TestFishEye>();
    Class::List<OverHeatUIControl, CameraGun3D, GunTrainManager>();
}

}  // namespace game

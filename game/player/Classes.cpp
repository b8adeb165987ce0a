#include "game/player/Classes.hpp"

#include "game/player/CameraAnim.hpp"
#include "game/player/CameraGun3D.hpp"
#include "game/player/DirectionLine.hpp"
#include "game/player/GunAnimEvent.hpp"
#include "game/player/GunController.hpp"
#include "game/player/GunTrainManager.hpp"
#include "game/player/HandAnimEvent.hpp"
#include "game/player/InputManager.hpp"
#include "game/player/OverHeatUIControl.hpp"
#include "game/player/PlayerController.hpp"
#include "game/player/TestFishEye.hpp"

namespace game {

void ListPlayerClasses() {
    Class::List<PlayerController, CameraAnim, InputManager>();
    Class::List<GunController, GunAnimEvent, HandAnimEvent, DirectionLine, TestFishEye>();
    Class::List<OverHeatUIControl, CameraGun3D, GunTrainManager>();
}

}  // namespace game

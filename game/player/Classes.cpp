#include "game/player/Classes.hpp"

#include "game/battle/scene/EnviromenSplashSetColor.hpp"
#include "game/battle/scene/FlashLightColor.hpp"
#include "game/battle/scene/GrenadesController.hpp"
#include "game/battle/scene/PointStandOnScene.hpp"
#include "game/battle/scene/PosEffOnGun.hpp"
#include "game/player/CameraAnim.hpp"
#include "game/player/CameraGun3D.hpp"
#include "game/player/DirectionLine.hpp"
#include "game/player/GunAnimEvent.hpp"
#include "game/player/GunController.hpp"
#include "game/player/HandAnimEvent.hpp"
#include "game/player/InputManager.hpp"
#include "game/player/OverHeatUIControl.hpp"
#include "game/player/PlayerController.hpp"
#include "game/player/TestFishEye.hpp"

namespace game {

void ListPlayerClasses() {
    Class::List<PlayerController, CameraAnim, InputManager, PointStandOnScene, GrenadesController>();
    Class::List<GunController, GunAnimEvent, HandAnimEvent, PosEffOnGun, FlashLightColor, EnviromenSplashSetColor,
                DirectionLine, TestFishEye>();
    Class::List<OverHeatUIControl, CameraGun3D>();
}

}  // namespace game

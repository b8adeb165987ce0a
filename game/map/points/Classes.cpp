#include "game/map/points/Classes.hpp"

#include "game/map/points/BoTextureDu.hpp"
#include "game/map/points/ControlMap2DNotice.hpp"
#include "game/map/points/ControlMap2DScanner.hpp"
#include "game/map/points/ControlPointMap2D.hpp"
#include "game/map/points/MapDrag.hpp"
#include "game/map/points/PinchZoom.hpp"
#include "game/map/points/TownMark.hpp"

namespace game {

void ListMapPointClasses() {
    Class::List<BoTextureDu, reloadTexture, ControlMap2DNotice, ControlMap2DScanner, ControlPointMap2D, MapDrag,
                PinchZoom, TownMark>();
}

}  // namespace game

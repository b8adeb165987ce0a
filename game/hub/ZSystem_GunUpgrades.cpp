#include "game/hub/ZSystem.hpp"

namespace game {

void ZSystem::UpdateDeliveryTime() { PENDING("marks the deliveries that are due as arrived"); }

}  // namespace game

#pragma once

namespace game {

void ListServicesClasses();

}  // namespace game

#pragma once

namespace game {

void ListCloudClasses();

}  // namespace game

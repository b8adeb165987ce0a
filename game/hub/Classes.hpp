#pragma once

namespace game {

void ListHubClasses();

}  // namespace game

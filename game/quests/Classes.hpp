#pragma once

namespace game {

void ListQuestsClasses();

}  // namespace game

#pragma once

namespace game {

void ListQuestScreenClasses();

}  // namespace game

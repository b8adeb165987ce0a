#pragma once

namespace game {

/// The tab on which the quest screen opens.
enum class QuestSubTab { Main, Daily, Event };

}  // namespace game

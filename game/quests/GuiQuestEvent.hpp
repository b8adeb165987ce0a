#pragma once

#include "game/quests/QuestSubTab.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

/// The quest screen.
class GuiQuestEvent {
public:
    static void ShowQuest(QuestSubTab tab) { GuiManager::instance()->Open(ScreenId::guiQuest, {tab}); }
};

}  // namespace game

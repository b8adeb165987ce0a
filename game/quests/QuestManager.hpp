#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/quests/QuestType.hpp"

namespace game {

/// Keeps the main quests. It stands in the hub's scene.
class QuestManager : public Component {
public:
    void Init() { PENDING("builds or restores the main quests"); }

    /// The game reports its deeds here, but no main quest is counted this way.
    static void Counter(QuestType /*type*/, int /*idObject*/ = -1, int /*counter*/ = 1) {}

    /// Raises the open quests of a type to `value`.
    void CheckProperty(QuestType /*type*/, int /*value*/) { PENDING("raises main quests"); }
    /// Completes the open quests of a type whose objective is at least `value`.
    void CheckProperty2(QuestType /*type*/, int /*value*/) { PENDING("completes main quests that set a limit"); }

    // At the start of a battle.
    void ResetQuestBattle() { PENDING("resets the quests that count within one battle"); }
    void ProcessOneTimeOffer() { PENDING("counts the battle for the quests' one-time offers"); }

    static void Describe(ClassList<QuestManager>&) {}
};

}  // namespace game

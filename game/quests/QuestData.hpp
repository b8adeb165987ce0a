#pragma once

#include <optional>

#include "game/quests/QuestType.hpp"

namespace game {

/// One main quest of the active set.
struct QuestData {
    int questId = 0;
    QuestType questType{};
    int counterObjective = 0;
    int currCounter = 0;
    int oldCounter = 0;  ///< the progress when its skulls were credited; until then, when the player last looked
    int idObject = 0;
    int rewardPaymentMoney = 0;  ///< in cash
    bool rewarded = false;
    int oneTimeOffer = 0;  ///< battles started since it was made, or since its last skip offer

    /// A new quest from its row, with the reward of the current quest level; none when the id has no row.
    static std::optional<QuestData> createQuestData(int id);

    /// Takes kind, objective and object from the row again. False, and no change, when the id has no row.
    bool checkQuestData(int id);

    bool operator==(const QuestData&) const = default;
};

}  // namespace game

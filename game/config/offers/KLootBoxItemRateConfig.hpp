#pragma once

#include <string>

#include "game/config/offers/GameReward.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct KLootBoxItemRateRecord {
    int id = 0;
    std::string type;  ///< exactly "gun" for a gun; anything else is a mod
    int itemid = 0;
    int rate = 0;      ///< weight
    int maxlevel = 0;  ///< the highest level that a mod from this row gets

    GameReward::GameRewardType itemType = GameReward::GameRewardType::MOD;  ///< what `type` says; no column

    static void Describe(ClassList<KLootBoxItemRateRecord>& it);
};

/// The guns and mods that a box can hold.
class KLootBoxItemRateConfig : public KConfigDataTable<KLootBoxItemRateRecord> {
public:
    KLootBoxItemRateConfig();

    /// The sum of the weights.
    int GetTotalPercent() const;

private:
    void OnDataLoaded() override;
};

}  // namespace game

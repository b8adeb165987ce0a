#pragma once

#include <cstdint>
#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigLootBoxRecord {
    std::uint8_t Type = 0;
    int DropRate = 0;
    std::uint16_t TimeOpen = 0;
    std::uint16_t SkipMinsPerGold = 0;

    // Numbers joined by ";". Loading moves them to the fields below, which are no columns.
    std::string RewardCash, RewardGold, RewardBoost, RewardConsumable, RewardSkinPart;
    int MinCash = 0, MaxCash = 0;
    int MinGold = 0, MaxGold = 0;
    int RateBoost = 0, MinBoost = 0, MaxBoost = 0;
    int RateConsumable = 0, MinConsumable = 0, MaxConsumable = 0;
    int NumofTypeSkinPart = 0, MinNumofSkinPart = 0, MaxNumofSkinPart = 0;

    /// Throws when a text that is not empty lacks one of its numbers.
    void ParseData();
    void PrintDebug() const;

    static void Describe(ClassList<ConfigLootBoxRecord>& it);
};

/// Boxes in the earlier format. The shop goes by `KLootBoxConfig`.
class ConfigLootBox : public KConfigDataTable<ConfigLootBoxRecord> {
public:
    ConfigLootBox();

    /// May be none.
    Row<ConfigLootBoxRecord> GetConfigById(std::uint8_t boxid) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game

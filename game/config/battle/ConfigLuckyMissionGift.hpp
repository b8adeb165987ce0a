#pragma once

#include "game/config/battle/ConfigLuckyMissionGiftRecord.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

/// The lucky gifts of the result screen.
class ConfigLuckyMissionGift : public KConfigDataTable<ConfigLuckyMissionGiftRecord> {
public:
    ConfigLuckyMissionGift();

    /// Rolls for each row in turn; at most four gifts, no two of one kind.
    Rows<ConfigLuckyMissionGiftRecord> GetRandomListLuckyMissionGift() const;

private:
    void OnDataLoaded() override;
};

}  // namespace game

#pragma once

#include <cstdint>
#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigTGItemData {
    std::uint8_t idItem = 0;
    std::uint8_t spinPanelID = 0;  ///< its reel, from 0
    std::string iconName;
    int amount = 0;
    std::uint8_t colorID = 0;
    std::string giftType;
    std::int16_t giftTypeId = 0;                 ///< which prize of that kind
    float freeSpinRate0 = 0, freeSpinRate1 = 0;  ///< percent on the reel's first free spin, and on later ones
    float goldSpinRate0 = 0, goldSpinRate1 = 0;  ///< the same for spins paid with gold

    static void Describe(ClassList<ConfigTGItemData>& it);
};

/// The prizes on the reels of the lucky spin.
class ConfigTimingGiftItem : public KConfigDataTable<ConfigTGItemData> {
public:
    ConfigTimingGiftItem();

    const Rows<ConfigTGItemData>& GetAllConfig() const { return records; }

    /// May be none.
    Row<ConfigTGItemData> GetConfigByID(std::uint8_t idItem) const;

    /// In table order.
    Rows<ConfigTGItemData> GetAllItemOfSpin(std::uint8_t spinPanelID) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game

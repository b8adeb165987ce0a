#pragma once

#include <cstdint>
#include <string_view>

#include "game/config/offers/PackConfig.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

/// The packs that the bank always has.
class ConfigBasicGamePack : public KConfigDataTable<PackConfig> {
public:
    ConfigBasicGamePack();

    /// Each gives the first pack that fits, or none.
    Row<PackConfig> GetConfigByIndex(int index) const;
    Row<PackConfig> GetConfigByTypeA(int itemID) const;
    Row<PackConfig> GetConfigByPaymentIdx(std::int16_t pmIdx) const;
    Row<PackConfig> GetConfigByNIAID(std::string_view value) const;

    /// The pack of that `typeA` with the smallest amount on the player's store, the earlier of equals. May be none.
    Row<PackConfig> GetMinConfigByID(int id) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game

#pragma once

#include <cstdint>
#include <string_view>

#include "engine/core/OrderedMap.hpp"
#include "game/framework/KConfigDataTable.hpp"
#include "game/shop/skins/HandSkinRecord.hpp"

namespace game {

/// The gloves.
class ConfigHandSkin : public KConfigDataTable<HandSkinRecord> {
public:
    ConfigHandSkin();

    Row<HandSkinRecord> GetIDSkinRecords(int handID) const;
    Row<HandSkinRecord> GetConfigByName(std::string_view picName) const;
    /// The table's own list, which the glove panel sorts in place.
    Rows<HandSkinRecord>& GetHandSkinRecord() { return records; }

    /// All rows of a glove, by their index.
    OrderedMap<int, Row<HandSkinRecord>> GetIDDicSkinRecords(int handID) const;
    OrderedMap<int, Row<HandSkinRecord>> GetSkinRecords(std::string_view picName) const;

    // The bonuses of a glove. One without a row has none, which is logged once.
    int GetClipSize(int handID) const;
    float GetDamageBonus(int handID) const;
    float GetFireRateBonus(int handID) const;
    float GetIceBulletPercent(int handID) const;

    // What the bonus comes to for a gun with that stat.
    int GetDamage(int handID, int damage) const;
    std::uint8_t GetCriticalRate(int handID, std::uint8_t criticalRate) const;
    std::uint16_t GetFireRate(int handID, std::uint16_t fireRate) const;

private:
    void OnDataLoaded() override;

    template <class Bonus>
    Bonus BonusOf(int handID, Bonus HandSkinRecord::*column) const;
};

}  // namespace game

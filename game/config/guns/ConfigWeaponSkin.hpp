#pragma once

#include <string_view>

#include "engine/core/OrderedMap.hpp"
#include "game/framework/KConfigDataTable.hpp"
#include "game/shop/skins/WeaponSkinRecord.hpp"

namespace game {

/// The skins of all guns.
class ConfigWeaponSkin : public KConfigDataTable<WeaponSkinRecord> {
public:
    ConfigWeaponSkin();

    Row<WeaponSkinRecord> GetSkinRecord(std::string_view picName, int index) const;
    /// The skins of a gun by their index. It makes a map: for one skin ask `GetSkinRecord`.
    OrderedMap<int, Row<WeaponSkinRecord>> GetSkinRecords(std::string_view picName) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game

/*
 * Declares the table of weapon mods, which gives a single row for an id or an icon name, and a
 * list of rows for a type or a category, since many mods can share those.
 */
#pragma once

#include <string_view>

#include "game/framework/KConfigDataTable.hpp"
#include "game/shop/mods/ModCategory.hpp"
#include "game/shop/mods/ModRecord.hpp"
#include "game/shop/mods/ModType.hpp"

namespace game {

/// The weapon mods, drones among them.
class ConfigMod : public KConfigDataTable<ModRecord> {
public:
    ConfigMod();

    Row<ModRecord> GetModConfigById(int id) const;
    Row<ModRecord> GetModConfigByIconName(std::string_view iconname) const;
    Rows<ModRecord> GetModConfigByType(ModType type) const;
    Rows<ModRecord> GetModConfigByCategory(ModCategory category) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game

#pragma once

#include <cstdint>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct DefaultIconConfig {
    std::uint8_t id = 0;
    std::uint8_t iconID = 0;      ///< a row of `ConfigIconOnMapUI`
    std::int16_t nameMapID = 0;   ///< text id of the caption
    std::uint8_t idPosition = 0;  ///< a row of `ConfigPosition`

    static void Describe(ClassList<DefaultIconConfig>& it);
};

/// The points that the world map always shows.
class ConfigDefaultIcon : public KConfigDataTable<DefaultIconConfig> {
public:
    ConfigDefaultIcon();

    const Rows<DefaultIconConfig>& GetAllConfig() const { return records; }

    /// May be none.
    Row<DefaultIconConfig> GetConfigByID(std::uint8_t id) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game

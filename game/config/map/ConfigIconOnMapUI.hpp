#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct IconOnMapUIConfig {
    std::uint8_t iconID = 0;
    std::string funcAction;  ///< what the world map does at a tap
    std::string type;        ///< "E", "M", "H" for battles by difficulty; also "S", "C", "SN", "AR"
    std::string iconName;    ///< sprite

    static void Describe(ClassList<IconOnMapUIConfig>& it);
};

/// The kinds of point on the world map.
class ConfigIconOnMapUI : public KConfigDataTable<IconOnMapUIConfig> {
public:
    ConfigIconOnMapUI();

    /// May be none.
    Row<IconOnMapUIConfig> GetConfigByID(std::uint8_t ID) const;

    /// The `iconID` of the first row of that type, or 0. Despite the name, nothing is drawn.
    std::uint8_t GetRandomID(std::string_view type) const;
    std::uint8_t GetRandomIDEasy() const { return GetRandomID("E"); }
    std::uint8_t GetRandomIDMedium() const { return GetRandomID("M"); }
    std::uint8_t GetRandomIDHard() const { return GetRandomID("H"); }
    /// Of a battle by its `difficultInfo`; 0 for another number.
    std::uint8_t IconOfDifficulty(int difficulty) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game

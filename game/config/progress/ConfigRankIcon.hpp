#pragma once

#include <cstdint>
#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct RankIconConfig {
    std::uint8_t ID = 0;                            ///< the PvP rank
    std::string back1, back2;                       ///< sprites of the background's layers; may be empty
    std::string icon1, icon2, icon3, icon4, icon5;  ///< sprites of the badge's layers; may be empty
    std::uint8_t obIndexNeo = 0;                    ///< which anchor of the badge takes the decoration
    float adjustY = 0;                              ///< the height of that anchor

    static void Describe(ClassList<RankIconConfig>& it);
};

/// The badges of the PvP ranks.
class ConfigRankIcon : public KConfigDataTable<RankIconConfig> {
public:
    ConfigRankIcon();

    /// A rank without a row gets the highest rank's. May be none.
    Row<RankIconConfig> GetConfigByLevel(std::uint8_t id) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game

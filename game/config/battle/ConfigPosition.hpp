#pragma once

#include <cstdint>
#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct PositionConfig {
    std::uint8_t idPosition = 0;
    std::uint8_t Pos = 0;           ///< the map point whose object has this number as its name
    std::string type;               ///< kind of icon; "S", "SN", "AR" and "C" are special
    std::uint16_t idScene = 0;      ///< a `SceneID`
    std::uint16_t nameIDAtPos = 0;  ///< text id of the place's name
    std::string picAtPos;           ///< mission panels show the sprite of this name and "0"
    std::string highlight;          ///< what is drawn on the map there
    float highlightPosX = 0, highlightPosY = 0;

    static void Describe(ClassList<PositionConfig>& it);
};

/// The places on the campaign map where battles sit.
class ConfigPosition : public KConfigDataTable<PositionConfig> {
public:
    ConfigPosition();

    Row<PositionConfig> GetConfigByID(int idPosition) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game

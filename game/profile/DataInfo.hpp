#pragma once

#include <string>

namespace game {

enum class DataType { CONFIG, PREFAB };

/// A piece of content that an A/B campaign swaps.
struct DataInfo {
    DataType Type = DataType::CONFIG;
    std::string Name;  ///< the file name, such as "ConfigBattleRegion_5.13"
};

}  // namespace game

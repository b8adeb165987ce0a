#pragma once

#include <string>

namespace game {

/// One difficulty of the running season of World Ops.
struct WorldOpsDifficulty {
    int id = 0;
    std::string name;  ///< English; screens translate it
};

}  // namespace game

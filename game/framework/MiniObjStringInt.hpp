#pragma once

#include <string>

namespace game {

/// A text with the number by which it is sorted.
struct MiniObjStringInt {
    std::string strValue;
    int intValue = 0;
};

}  // namespace game

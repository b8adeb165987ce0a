#pragma once

#include <string_view>
#include <vector>

namespace game {

/// One of the server's rules for the rewards of adverts.
struct AdsRule {
    /// From "1,3,5;2": the times, then the coefficient. A part that is no number is passed over.
    explicit AdsRule(std::string_view rules);

    std::vector<int> times;
    int COEFFICIENT = 1;
};

}  // namespace game

#pragma once

#include "game/offers/RecommendPackType.hpp"

namespace game {

/// One offer in a list.
struct RecommendPackID {
    int packID = 0;  ///< `id` of the offer's row
    RecommendPackType type = RecommendPackType::OTHER;

    bool operator==(const RecommendPackID&) const = default;
};

}  // namespace game

#pragma once

#include <utility>

#include "game/hub/enums/GameState.hpp"
#include "game/hub/enums/SubMapState.hpp"

namespace game {

/// Where the player has asked for an offer wall. It can come seconds later, and must not cover what he has gone to.
class PlaceOfAsking {
public:
    void Note() { place = PlayersPlace(); }
    bool IsLeft() const { return place != PlayersPlace(); }

private:
    using Place = std::pair<GameState, SubMapState>;

    static Place PlayersPlace();

    Place place;
};

}  // namespace game

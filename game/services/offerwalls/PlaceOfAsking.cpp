#include "game/services/offerwalls/PlaceOfAsking.hpp"

#include "game/hub/ZSystem.hpp"

namespace game {

PlaceOfAsking::Place PlaceOfAsking::PlayersPlace() {
    const Ref<ZSystem> hub = ZSystem::instance();
    return {hub->gameCurState(), hub->subMapState()};
}

}  // namespace game

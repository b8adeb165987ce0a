#include "game/hub/ZSystem.hpp"

namespace game {

void ZSystem::SetGameCurState(GameState state) {
    _gamecurstate = state;
    PENDING("has the auto-play bot plan anew");
}

void ZSystem::SetSubMapState(SubMapState state) {
    _submapstate = state;
    PENDING("has the auto-play bot plan anew");
}

void ZSystem::SwitchStateEnterGameNormal(bool) { PENDING("hides or shows the play controls"); }

}  // namespace game

#pragma once

namespace game {

enum class ePlayerState {
    Nomal,
    BeginImmortal,  ///< for one frame, in which hits still count
    Immortal,
    Dead,
    Move,  ///< walking to the next position, without firing
};

}  // namespace game

#pragma once

#include "engine/scene/Scenes.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {

/// A hub with a blank profile, for rules that only read it.
inline Ref<ZSystem> BareHub() { return Scenes::Make("ZSystem")->Add<ZSystem>(); }

}  // namespace game

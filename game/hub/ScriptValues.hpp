#pragma once

namespace game {

/// Lets scripts check the hub by name: "state", "cash", "gold", "level", "xp", "energy", "language" and a few more.
void NameHubValuesForScripts();

}  // namespace game

#pragma once

#include "game/hub/ZSystem.hpp"

namespace game {

/// Saves a change on this device now, and leaves the cloud to the next `SaveGame`: a row of small changes is then sent
/// once. `SaveChange` does both at once.
inline void SaveOnDevice(ZSystem& hub) {
    hub.MarkChanged();  // the save below may be refused, and never reaches the cloud
    hub.SaveGameLocal();
}

}  // namespace game

#pragma once

namespace game {

/// One zombie as the preview of a mission shows it.
struct PreviewZBInfo {
    int idZB = 0;
    int idHat = 0;
    int idShield = 0;
};

}  // namespace game

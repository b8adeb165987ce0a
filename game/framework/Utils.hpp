#pragma once

namespace game {

/// Small helpers that belong to no subsystem.
class Utils {
public:
    /// Whether the device's detected country is Japan or Korea, which have packs of their own.
    static bool is_JP_KR();
};

}  // namespace game

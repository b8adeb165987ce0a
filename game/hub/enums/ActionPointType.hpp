#pragma once

namespace game {

/// The energy pools that the device keeps; the value is the index in `UserData::AP`.
enum class ActionPointType { MAIN, FARM };

}  // namespace game

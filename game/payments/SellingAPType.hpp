#pragma once

namespace game {

/// An energy pool that can be refilled for gold. `OFFLINE` is the campaign's.
enum class SellingAPType { OFFLINE, WORLDOPS, PVP };

}  // namespace game

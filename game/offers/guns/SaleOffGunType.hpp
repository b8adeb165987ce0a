#pragma once

namespace game {

/// What the popup of one-time offers sells: a gun after a mission, after its trial or for World Ops, or a loot box.
enum class SaleOffGunType { GUN_RECOMMEND, GUN_TRIAL_SALE_OFF, GUN_RECOMMEND_WO, BOX_RECOMMEND_WO };

}  // namespace game

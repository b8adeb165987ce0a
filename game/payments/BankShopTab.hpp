#pragma once

namespace game {

/// The tab on which the bank opens.
enum class BankShopTab { Pack, PayMoney, GameMoney, PvPMedal, Item, Extra };

}  // namespace game

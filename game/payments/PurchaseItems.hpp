#pragma once

namespace game {

/// A product of the store, by its place in the catalogue. Tables and saves hold these numbers; a live event may use
/// higher ones for products of its own.
enum class PurchaseItems {
    RestorePurchase = -100,  ///< no product: asks the store for earlier purchases
    StarterPack001USD = 0,
    PayMoneySmall,
    PayMoneyMedium,
    PayMoneyDeluxe,
    PayMoneyXLarge,
    PayMoneyHuge,
    GameMoneySmall,
    GameMoneyMedium,
    GameMoneyDeluxe,
    GameMoneyXLarge,
    GameMoneyHuge,
    PayMoneyLarge,
    GameMoneyLarge,
    TinyGoldPack,
    TinyCashPack,
    DailyGoldPack,
    DailyCashPack,
    StarterPack,
    PermanentZombieHunter,
    PermanentRampageKiller,
    PermanentSupportingPack,
    ResupplyGrenadePack,
    ResupplyAIDKit,
    PiggyBank1,
    PiggyBank2,
    PocketOfGold,
    LootBoxSilver,
    LootBoxGold,
    LootBoxPlatinum,
    LootBoxDiamond,
    ModUnlockSlotRare,
    ModUnlockSlotEpic,
    ModUnlockSlotLG,
    PvPMedalSmall,
    PvPMedalMedium,
    PvPMedalLarge,
    PvPMedalDeluxe,
    PvPMedalXLarge,
    PvPMedalHuge,
};

}  // namespace game

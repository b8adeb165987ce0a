#pragma once

namespace game {

/// The kinds of trade inside the game that analytics hear of.
enum class DNATransactionBuy {
    NONE,
    WEAPON,
    ITEMS_GRENADES,
    ITEMS_AIDKIT,
    BOOST,
    CASINO,
    UPGRADE_ARMOR,
    REPAIR_WEAPON,
    BATTLE_REBORN,
    QUEST,
    REPAIR_ARMOR,
    UPGRADE_WEAPON,
    BULLETS,
    SPECIAL_OFFER,
    CASINO_ADS,
    CASINO_FREE,
    EVENT_CLAIM_MILESTONE,
    EVENT_OPEN_CRATE,
    UPGRADE_GUN_PART,
    SKIP_UPGRADE_GUN_PART_WAITING,
    ACTION_POINT,
    LOOTBOX,
    MODSLOT,
    QUICK_REVIVE_PVP,
};

}  // namespace game

#pragma once

namespace game {

/// What a new player starts with, and a few fixed prices and limits.
struct DataPlayerDefault {
    static constexpr int Default_Level = 1;
    static constexpr int Default_XP = 0;
    static constexpr int Default_Level_PvP = 1;
    static constexpr int Default_XP_PvP = 0;
    static constexpr int Default_GameMoney = 2500;
    static constexpr int Default_PayMoney = 15;
    static constexpr int Default_PvPMedal = 0;
    static constexpr int Default_Grenades_Count = 3;
    static constexpr int Default_AidKit_Count = 3;
    static constexpr int Default_LevelBossMission = 1;
    static constexpr int Default_CountBattleInit = 1;
    static constexpr int Default_LevelGun = 0;
    static constexpr int Default_Ammo = 90;
    static constexpr int Default_AldreadyEqui1 = 2;
    static constexpr int Default_AldreadyEqui2 = 3;
    static constexpr int Default_SlotEqui1 = 0;
    static constexpr int Default_SlotEqui2 = 1;
    static constexpr int Default_LevelArmor = 1;
    static constexpr int Default_LevelGetArmor = 5;  ///< player level that grants the first armour
    static constexpr int Default_PercentGetMoneyLose = 0;
    static constexpr int Default_PercentDameBossByCurHP = 80;
    static constexpr int Default_SaleInSeconds = 3600;
    static constexpr int GOLD_REPAIR_ARMOR = 50;  ///< price of mending one point of armour
    /// The lowest cap on the reward of a battle past the table's end.
    static constexpr int MAX_GOLD_REWARD_IN_BATTLE = 300000;
    static constexpr int GOLD_BATTLE_LOOP = 1000;  ///< what each such battle pays more than the one before
    static constexpr int CHALLENGEMODE_FREEPLAY_TOTAL = 3;
    static constexpr int CHALLENGEMODE_UNLOCK_NUMOFDAY = 3;
    static constexpr int CUR_NEW_USER_VERSION = 10;
};

}  // namespace game

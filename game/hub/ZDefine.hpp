#pragma once

#include <array>
#include <limits>
#include <string_view>

#include "game/Game.hpp"
#include "game/hub/enums/SceneID.hpp"

namespace game {

/// Constants of the whole game. The four that the rank system's table may change are `Static`s.
struct ZDefine {
    static inline Static<int> MAX_GUN_LEVEL{[] { return std::numeric_limits<int>::max(); }};
    static inline Static<int> MAX_DAILY_MISSION_SHOW{[] { return 4; }};
    static inline Static<int> MIN_LEVEL_UNLOCK_ENLESS_MISSION{[] { return 6; }};
    static inline Static<int> LEVEL_UNLOCK_CHALLENGE_MODE{[] { return 5; }};

    // What zombies wear.
    static constexpr std::string_view Hat_Equip_Path = "Prefab/Equipment/Hat/";
    static constexpr std::string_view Shield_Equip_Path = "Prefab/Equipment/Shield/";
    static constexpr std::string_view Pumpkin_Equip_Path = "Prefab/Equipment/Pumpkin/Zombie_pumpkin_001";
    static constexpr std::string_view Event_Hat_Equip_Path_1 = "Prefab/Equipment/Anniversary/Laurel_Wreath_001";
    static constexpr std::string_view Event_Hat_Equip_Path_2 = Event_Hat_Equip_Path_1;
    static constexpr std::string_view Event_Hand_Equip_Path_1 = "Prefab/Equipment/HandEquip/Hammer_001";
    static constexpr std::string_view Event_Hand_Equip_Path_2 = "Prefab/Equipment/HandEquip/Spanner_001";
    static constexpr std::string_view Event_Equip_Template_Path = "Prefab/Equipment/Event/Event_Equip_Template";
    static constexpr std::string_view Event_Head_Template_Path = "Prefab/Equipment/Event/Event_Head_Template";

    // Limits and ids.
    static constexpr int MAX_ZOMBIE = 15;
    static constexpr int MIN_IDMISSION_DAILY_BONUS = 1000;
    static constexpr int MAX_IDMISSION_DAILY_BONUS = 1009;  ///< itself never drawn
    static constexpr int defaultLanguage = 1;
    static constexpr int MAX_DAILY_MISSION_SHOW_DISABLE = 1;
    static constexpr int TIME_FREE_CASH_SECTION = 10;
    static constexpr float RATIO_FORCE_DIFF = 0.7f;
    static constexpr SceneID MAX_SCENE_UNLOCK = SceneID::Slum;
    static constexpr bool USE_CUSTOM_PLAYER_POSITION = true;

    // Ads on the world map.
    static constexpr int MAX_ADS_WORLDMAP_LIMIT_INTIME_PAY_USER = 2;
    static constexpr int MAX_ADS_WORLDMAP_LIMIT_INTIME_FREE_USER = 7;
    static constexpr int MAX_ADS_WORLDMAP_IN_TIME = 7;
    static constexpr int CUR_MISSION_PASS_VIDEO_ADS = 2;
    static constexpr int NUMBER_MISION_SHOW_ADS_1 = 2;
    static constexpr int NUMBER_MISION_SHOW_ADS_2 = 3;

    // The endless mode.
    static constexpr int MIN_LEVEL_UNLOCK_ENDLESS_MISSION_DISABLE = 1;
    static constexpr bool UNLIMIT_TIME_OF_PLAY_ENDLESS = true;
    static constexpr bool UNLIMIT_GOLD_REWARD = false;
    static constexpr bool REFRESH_REWARD_BY_NEW_DAY = true;
    static constexpr int NUM_OF_TIMES_PLAY_ENDLESS_PER_DAY = 1;
    static constexpr int NUM_OF_TIMES_REVIVE_ENDLESS = 1;
    static constexpr int NUM_OF_DAYS_REFRESH_ENDLESS_REWARD = 7;
    static constexpr int NUM_OF_HOURS_REFRESH_ENDLESS_REWARD_FOR_CHEAT = 1;
    static constexpr int NUM_OF_ENDLESS_WAVE = 45;
    static constexpr float ENDLESS_WAVE_BIAS_HEALTH_MULTI = 0.5f;
    static constexpr float RATE_OF_RANGE_ZOMBIE_TARGET_NORMAL = 0.7f;
    static constexpr float RATE_OF_RANGE_ZOMBIE_TARGET_ENDLESS = 0.5f;

    // The augmented-reality mode.
    static constexpr int MIN_LEVEL_UNLOCK_AR_MISSION = 6;
    static constexpr int MIN_LEVEL_UNLOCK_AR_MISSION_DISABLE = 1;
    static constexpr bool UNLIMIT_TIME_OF_PLAY_AR = true;
    static constexpr bool UNLIMIT_GOLD_REWARD_AR = false;
    static constexpr bool REFRESH_REWARD_BY_NEW_DAY_AR = true;
    static constexpr int NUM_OF_TIMES_PLAY_AR_PER_DAY = 1;
    static constexpr int NUM_OF_TIMES_REVIVE_AR = 1;
    static constexpr int NUM_OF_DAYS_REFRESH_AR_REWARD = 7;
    static constexpr int NUM_OF_AR_WAVE = 20;
    static constexpr float AR_WAVE_BIAS_HEALTH_MULTI = 0.5f;
    static constexpr float RATE_OF_RANGE_ZOMBIE_TARGET_AR = 0.5f;

    // How far a shot reaches.
    static constexpr float LENGHT_RAYCAST_NORMAL = 65;
    static constexpr float LENGHT_RAYCAST_ENDLESS = 100;
    static constexpr float LENGHT_RAYCAST_SNIPER = 250;

    /// The guns of the challenge mode, in its order.
    static constexpr std::array GunChallengModeUnlocked{2, 1, 9, 4, 3, 7, 10, 5, 15, 11, 14, 8, 13, 12, 16};

    // Unlock levels and counts.
    static constexpr int CUR_MISSION_PASS_RECOMMEND_MISSION = 85;
    static constexpr int NUM_MISSION_WIN_FOR_TRIGGER_RECOMMEND = 2;
    static constexpr int LEVEL_UNLOCK_TUTORIAL_INVITEFRIEND = 3;
    static constexpr int LEVEL_UNLOCK_TUTORIAL_SNIPER = 4;
    static constexpr int LEVEL_UNLOCK_POPUP_REMINDFB = 4;
    static constexpr int MAXIMUM_ASKING_POPUP_REMINDFB = 3;
    static constexpr int MIN_LEVEL_UNLOCK_SNIPER_MISSION_DISABLE = 7;
    static constexpr int NUM_LOOT_BOX_SLOTS = 3;
    static constexpr int AP_CELL_WIDTH = 8;
    static constexpr int AP_MAX_SHOW = 18;

    // Rewards in battle.
    static constexpr int HEAD_KILL_CASH = 10;
    static constexpr int MULTI_KILL_CASH = 10;
    static constexpr bool UNLIMIT_RAGE_TIME = false;
    static constexpr float HEAD_KILL_RAGE_BONUS = 0.1f;
    static constexpr int REGION_UNLOCK_RAGE = 2;
    static constexpr int PERCENT_BATTLE_BOX_VISIBLE = 90;
    static constexpr int TIME_TO_DELAY_RESPAWN_BATTLE_BOX = 45;

    // The region and the mission that unlock a feature.
    static constexpr int REGION_UNLOCK_WORLD_QUESTS = 1, MISSION_UNLOCK_WORLD_QUESTS = 10;
    static constexpr int REGION_UNLOCK_PVP = 1, MISSION_UNLOCK_PVP = 1;
    static constexpr int REGION_UNLOCK_PIGGY_BANK = 1, MISSION_UNLOCK_PIGGY_BANK = 8;
    static constexpr int REGION_UNLOCK_POCKET_GOLD = 1, MISSION_UNLOCK_POCKET_GOLD = 7;

    static constexpr int MAX_TIME_TO_RENAME_WO_ALIAS = 1;
    static constexpr int PVP_DEFAULT_PAIN_POINT = 100;
};

}  // namespace game

#pragma once

namespace game {

/// The rows of the effect table that code names. Other rows, such as the sounds of guns, are named by tables only.
enum class EffectID {
    s_player_death_01 = 7,
    s_zb_attack01 = 9,
    s_zb_attack02 = 10,
    s_zb_attack03 = 11,
    s_zb_attack04 = 12,
    s_zb_attack05 = 13,
    s_zb_attack06 = 14,
    s_zb_attack07 = 15,
    s_zb_death_01 = 16,
    s_zb_death_02 = 17,
    s_zb_death_03 = 18,
    s_zb_init_01 = 19,
    s_zb_inj_01 = 20,
    s_zb_inj_02 = 21,
    s_zb_inj_04 = 23,
    s_zb_inj_05 = 24,
    s_zb_inj_06 = 25,
    s_zb_inj_07 = 26,
    s_player_hit01 = 27,
    s_player_hit02 = 28,
    s_player_hit03 = 29,
    s_player_hit04 = 30,
    s_player_hit05 = 31,
    s_player_hit06 = 32,
    s_player_low_health01 = 33,
    s_partEx_splash01 = 37,
    blizzard_shot = 38,
    blizzard_explosion = 39,
    fire_explosion = 40,
    fire_shot = 41,
    Headshot = 72,
    GunBulletEmpty = 76,
    GunEmptyReload = 77,
    ClickOk = 81,
    ClickNormal = 82,
    s_BulletFreeHitWall = 98,
    s_BulletFreeHitGround = 99,
    s_BulletFreeHitIron = 100,
    WindowBroken = 224,
    UpgradeSuccess = 237,
    Bat_Appear = 242,
    Bat_Attack = 243,
    Bat_Behit = 244,
    Bat_Death = 245,
    s_InBattle_Train = 604,  ///< the music of every battle
    s_InMap = 605,           ///< the music of the maps
};

}  // namespace game

#pragma once

namespace game {

/// What an achievement counts. Tables and saves hold the numbers.
enum class AchievementType {
    KillZombie = 1,
    KillBoss,
    UnlockBoost,
    UnlockGun,
    Headshot,
    Combo,
    FinishMission,
    HeadshotContinuously,
    Accuracy,
    ShotBullet,
    KillZBSeriesZBType,
    WinSeriesFullHP,
    KillBossWithGun,
    CountQuadraKill,
    KillBossWithoutGun,
    KillZBSeriesNoReload,
    WinBattle0amTo1am,
    BehitCount,
    UpgradeGunID,
    ReachRank,
    HeadShotXXXIn1Battle,
    CollectXXXArm,
    CollectXXXLeg,
    GrenadesKillXXX,
    UpgradeGun_01_ToLevel = 101,  ///< from here on: 100 + the id of the gun
    UpgradeGun_02_ToLevel,
    UpgradeGun_03_ToLevel,
    UpgradeGun_04_ToLevel,
    UpgradeGun_05_ToLevel,
    UpgradeGun_06_ToLevel,
    UpgradeGun_07_ToLevel,
    UpgradeGun_08_ToLevel,
    UpgradeGun_09_ToLevel,
    UpgradeGun_10_ToLevel,
    UpgradeGun_11_ToLevel,
    UpgradeGun_12_ToLevel,
    UpgradeGun_13_ToLevel,
    UpgradeGun_14_ToLevel,
    UpgradeGun_15_ToLevel,
    UpgradeGun_16_ToLevel,
    UpgradeGun_17_ToLevel,
    UpgradeGun_18_ToLevel,
    UpgradeGun_19_ToLevel,
    UpgradeGun_20_ToLevel,
};

}  // namespace game

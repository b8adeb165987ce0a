#pragma once

#include <array>
#include <span>
#include <string>
#include <vector>

#include "game/Game.hpp"
#include "game/missions/BattleRequirement.hpp"
#include "game/shop/guns/GunPartType.hpp"
#include "game/shop/guns/GunStats.hpp"

namespace game {

class GunPowerCalculator;
struct InfoGun;

/// What the next level of a part adds to a stat that a mission asks for. Values are those that the stat bars show.
struct StatUpgradeInfo {
    GunStats stat{};
    float curValue = 0, nextValue = 0, requireValue = 0;

    bool Passed() const { return nextValue >= requireValue; }
    float DeltaValue() const { return nextValue - curValue; }
    std::string ToString() const;
};

/// The next level of one part of a gun.
struct PartUpgradeInfo {
    GunPartType type{};
    int level = 0;  ///< after the upgrade
    int cashPrice = 0, goldPrice = 0;
    int indexInShop = 0;
    int passedStatNum = 0;  ///< how many of its gains reach what is asked
    std::vector<StatUpgradeInfo> statUpgradeInfoList{};

    std::string ToString() const;
};

/// Which upgrades bring a gun up to a mission's requirements. Levels that cost medals are never advised.
class UpgradeAdvice {
public:
    static constexpr std::array GunPartIndexMapInShop{GunPartType::Ammo,   GunPartType::Body, GunPartType::Barrel,
                                                      GunPartType::Muzzle, GunPartType::Grip, GunPartType::Magazine};

    /// The gun's stats with every part at its highest level without medals.
    static GunPowerCalculator StatsAtBest(int gunId);

    static bool HasPartToUpgrade(const InfoGun& gun);
    static bool CanReach(int gunId, std::span<const BattleRequirement> requirements);

    /// The upgrades that raise a stat of the requirements, in the order of `GunPartType`.
    static std::vector<PartUpgradeInfo> HelpfulUpgrades(const InfoGun& gun,
                                                        std::span<const BattleRequirement> requirements);

    /// Those that reach a requirement, the best first.
    static std::vector<PartUpgradeInfo> GetPassedParts(std::vector<PartUpgradeInfo> parts);
    /// Those of the lowest level, the best first.
    static std::vector<PartUpgradeInfo> GetBestParts(std::vector<PartUpgradeInfo> parts);

    /// The first of `GetPassedParts`, else of `GetBestParts`, else `Ammo`.
    static GunPartType BestOf(const std::vector<PartUpgradeInfo>& parts);
};

}  // namespace game

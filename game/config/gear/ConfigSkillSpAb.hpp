#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/core/OrderedMap.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

/// One level of one node of the skill tree.
struct SkillSpAbConfig {
    std::uint8_t skillId = 0;
    std::uint8_t tree = 0, branch = 0, leaf = 0;
    std::uint8_t level = 0;
    int totalDam = 0;
    std::uint8_t instancekill = 0;
    std::uint16_t percentdamageonboss = 0;
    std::uint16_t areaOfEffect = 0;
    std::uint8_t numChain = 0;   ///< zombies that lightning jumps to
    std::uint8_t timeAlive = 0;  ///< seconds
    std::uint8_t damPerSecond = 0;
    std::uint8_t specialEff = 0;
    std::uint16_t HP = 0;
    int isDefault = 0;  ///< 1: a new player has it
    std::string des;

    static void Describe(ClassList<SkillSpAbConfig>& it);
};

/// The tree of special abilities. The key of a node is "tree_branch_leaf".
class ConfigSkillSpAb : public KConfigDataTable<SkillSpAbConfig> {
public:
    ConfigSkillSpAb();

    Row<SkillSpAbConfig> GetFireSpAb(int tree, int branch, int leaf, int level) const;
    Row<SkillSpAbConfig> GetFireSpAb(std::string_view key, int level) const;

    /// The first level of every node.
    Rows<SkillSpAbConfig> GetSpAbDefaultGraph() const;
    /// The nodes of a new player with their levels: "1_1_2:1;1_2_1:3;".
    std::string GetSpAbDefaultData() const;

private:
    void OnDataLoaded() override;

    void FillData();

    OrderedMap<std::string, OrderedMap<int, Row<SkillSpAbConfig>>> levelsByNode;
};

}  // namespace game

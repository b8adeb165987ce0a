/*
 * Turns the skill tree and the effects of its abilities into structures that can be searched
 * quickly. After loading, the skill rows are grouped by node and then by level, and the lookups
 * read that grouping, not the records. The effect rows get the full path of each stage's template
 * at the same point, so a later request only picks one out.
 */
#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "game/config/gear/ConfigSkillSpAb.hpp"
#include "game/config/gear/ConfigSkillSpAbEff.hpp"

namespace game {
namespace {

// Both the filling of the map and the lookup by numbers build their keys here, so the two cannot
// drift apart. Tree 2, branch 1, leaf 3 gives "2_1_3".
std::string NodeKey(int tree, int branch, int leaf) { return Fill("{0}_{1}_{2}", tree, branch, leaf); }

}  // namespace

void SkillSpAbConfig::Describe(ClassList<SkillSpAbConfig>& it) {
    FIELDS(skillId, tree, branch, leaf, level, totalDam, instancekill, percentdamageonboss, areaOfEffect, numChain,
           timeAlive, damPerSecond, specialEff, HP, isDefault, des);
    it.WhenEmpty("isDefault", "0");
}

ConfigSkillSpAb::ConfigSkillSpAb() : KConfigDataTable("ConfigSkillSpAb") {}

void ConfigSkillSpAb::OnDataLoaded() {
    RebuildIndexField("skillId");
    FillData();
}

void ConfigSkillSpAb::FillData() {
    // Starts from an empty map, so nothing of an earlier load stays beside the new rows.
    levelsByNode = {};
    for (const Row<SkillSpAbConfig> row : records)
        levelsByNode[NodeKey(row->tree, row->branch, row->leaf)].Set(row->level, row);
}

Row<SkillSpAbConfig> ConfigSkillSpAb::GetFireSpAb(int tree, int branch, int leaf, int level) const {
    return GetFireSpAb(NodeKey(tree, branch, leaf), level);
}

Row<SkillSpAbConfig> ConfigSkillSpAb::GetFireSpAb(std::string_view key, int level) const {
    const OrderedMap<int, Row<SkillSpAbConfig>>* levels = levelsByNode.Find(key);
    // An unknown node and a level that the node lacks both give none.
    return levels && levels->Has(level) ? levels->At(level) : nullptr;
}

Rows<SkillSpAbConfig> ConfigSkillSpAb::GetSpAbDefaultGraph() const {
    return AllWhere([](const SkillSpAbConfig& row) { return row.level == 1; });
}

std::string ConfigSkillSpAb::GetSpAbDefaultData() const {
    std::string nodes;
    // Each level's row is tested by itself, so a node flagged on two levels would appear twice.
    for (const Row<SkillSpAbConfig> row : records)
        if (row->isDefault == 1) nodes += Fill("{0}:{1};", NodeKey(row->tree, row->branch, row->leaf), row->level);
    return nodes;
}

void SkillSpAbEffConfig::Describe(ClassList<SkillSpAbEffConfig>& it) {
    FIELDS(Type, Folder, Step1, Step2, Step3, Step4, Step5, Step6);
}

ConfigSkillSpAbEff::ConfigSkillSpAbEff() : KConfigDataTable("ConfigSkillSpAbEff", {.headerLines = 2}) {}

void ConfigSkillSpAbEff::OnDataLoaded() {
    RebuildIndexField("Type");
    for (const Row<SkillSpAbEffConfig> row : records) {
        // Copied afresh from the step names, so that running this again does not put the folder in
        // front twice.
        row->paths = {row->Step1, row->Step2, row->Step3, row->Step4, row->Step5, row->Step6};
        // A step without a template stays empty; with the folder added it would look like a real
        // path.
        for (std::string& path : row->paths)
            if (!path.empty()) path.insert(0, row->Folder);
    }
}

Row<SkillSpAbEffConfig> ConfigSkillSpAbEff::GetSkillSpAbEff(int type) const { return Find("Type", type); }

const std::string& ConfigSkillSpAbEff::GetSkillSpAbEff(Skill_Type skillType, StepSkill step) const {
    const Row<SkillSpAbEffConfig> row = GetSkillSpAbEff(NumberOf(skillType));
    // Static because the function returns a reference, which must outlive the call.
    static const std::string None;
    if (!row || step < StepSkill::Step1 || step > StepSkill::Step6) return None;
    // The distance from the first step is the index: Step1 gives 0 and Step6 gives 5. The check
    // above keeps it within the six paths.
    return row->paths.at(static_cast<std::size_t>(NumberOf(step) - NumberOf(StepSkill::Step1)));
}

}  // namespace game

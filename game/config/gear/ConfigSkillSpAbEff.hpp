#pragma once

#include <array>
#include <cstdint>
#include <string>

#include "game/battle/player/Skill_Type.hpp"
#include "game/battle/player/StepSkill.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct SkillSpAbEffConfig {
    std::uint8_t Type = 0;                                 ///< a `Skill_Type`
    std::string Folder;                                    ///< with its final "/"
    std::string Step1, Step2, Step3, Step4, Step5, Step6;  ///< templates in that folder; may be empty
    std::array<std::string, 6> paths;                      ///< theirs, with the folder

    static void Describe(ClassList<SkillSpAbEffConfig>& it);
};

/// The effects that show the stages of each special ability.
class ConfigSkillSpAbEff : public KConfigDataTable<SkillSpAbEffConfig> {
public:
    ConfigSkillSpAbEff();

    Row<SkillSpAbEffConfig> GetSkillSpAbEff(int type) const;
    /// The path of a stage's template, or the empty text.
    const std::string& GetSkillSpAbEff(Skill_Type skillType, StepSkill step) const;
    const Rows<SkillSpAbEffConfig>& GetAllConfig() const { return records; }

private:
    void OnDataLoaded() override;
};

}  // namespace game

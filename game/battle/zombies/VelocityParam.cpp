#include "game/battle/zombies/VelocityParam.hpp"

#include "engine/core/Enum.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/values/ConfigParam.hpp"

namespace game {

void VelocityParam::LoadParam() {
    const Row<ConfigParam> table = ConfigManager::instance()->configVelocity();
    if (!table) return;

    using enum VelocityParamID;
    const std::pair<float&, VelocityParamID> values[] = {
        {*FAST, Fast},
        {*NORMAL, Normal},
        {*SLOW, Slow},
        {*RATE_EASY_FAST, Rate_Easy_Fast},
        {*RATE_EASY_NORMAL, Rate_Easy_Normal},
        {*RATE_EASY_SLOW, Rate_Easy_Slow},
        {*RATE_NORMAL_FAST, Rate_Normal_Fast},
        {*RATE_NORMAL_NORMAL, Rate_Normal_Normal},
        {*RATE_NORMAL_SLOW, Rate_Normal_Slow},
        {*RATE_DIFFICULT_FAST, Rate_Difficult_Fast},
        {*RATE_DIFFICULT_NORMAL, Rate_Difficult_Normal},
        {*RATE_DIFFICULT_SLOW, Rate_Difficult_Slow},
    };
    for (const auto& [value, id] : values) value = table->GetValue(NumberOf(id));
}

}  // namespace game

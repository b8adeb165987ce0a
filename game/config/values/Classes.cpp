#include "game/config/Classes.hpp"

#include "game/config/values/AnimationData.hpp"
#include "game/config/values/ConfigEff.hpp"
#include "game/config/values/ConfigKey.hpp"
#include "game/config/values/ConfigParam.hpp"
#include "game/config/values/ConfigStepDistance.hpp"
#include "game/config/values/VariableData.hpp"

namespace game {

void ListValueTables() {
    Class::List<AnimationData, ConfigEff, ConfigKey, ConfigParam, ConfigStepDistance, VariableData>();
}

}  // namespace game

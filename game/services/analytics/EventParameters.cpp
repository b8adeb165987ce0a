#include "game/services/analytics/EventParameters.hpp"

namespace game {

ValueMap Parameters(ParameterTable table) {
    ValueMap parameters;
    for (const Parameter& row : table) {
        if (!row.isPartOfEvent) continue;
        if (!row.name.empty())
            parameters.Set(row.name, row.value);
        else
            for (const auto& [name, value] : row.value.Map()) parameters.Set(name, value);
    }
    return parameters;
}

}  // namespace game

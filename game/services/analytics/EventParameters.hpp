#pragma once

#include <initializer_list>
#include <string_view>

#include "engine/core/Value.hpp"
#include "game/Game.hpp"

namespace game {

/// One row in the table of an event's parameters: a name with its value, or a block of further rows. The last column
/// may say that this event goes without it.
struct Parameter {
    Parameter(std::string_view parameterName, Value itsValue, bool isSent = true)
        : name(parameterName), value(std::move(itsValue)), isPartOfEvent(isSent) {}
    Parameter(ValueMap block, bool isSent = true) : value(std::move(block)), isPartOfEvent(isSent) {}

    std::string_view name;  ///< empty for a block
    Value value;
    bool isPartOfEvent;
};
using ParameterTable = std::initializer_list<Parameter>;

/// Dashboards get an event's parameters in the order of its table.
ValueMap Parameters(ParameterTable table);

}  // namespace game

#pragma once

#include <functional>
#include <string>

namespace engine {

class ScriptLine;

/// Whether a condition holds, and what is the case, in words.
struct Finding {
    bool holds = false;
    std::string fact;
};
using Condition = std::function<Finding()>;

/// Takes a condition off a line. Paths are those of "OnScreen.hpp", names those of `NamedValues`.
///
///     visible PATH              text PATH COMPARISON VALUE
///     pressable PATH            NAME COMPARISON VALUE
///     not CONDITION             CONDITION or CONDITION       ("not" is for the one condition that follows it)
///
/// A comparison is ==, !=, <, <=, >, >= or contains. Two numbers compare as numbers; else they are equal or not as
/// texts, where a flag is True or False. A label that cannot be seen meets no comparison.
Condition TakeCondition(ScriptLine& line);

}  // namespace engine

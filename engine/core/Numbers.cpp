/*
 * Ends `Div` and `Mod` on a zero divisor, outside their templates.
 */
#include "engine/core/Numbers.hpp"

#include "engine/core/Error.hpp"

namespace engine {

void FailOnDivisionByZero() { Fail("division by zero"); }

}  // namespace engine

/*
 * Raises the error for using an empty row, naming its type.
 */
#include "engine/core/Row.hpp"

#include "engine/core/Error.hpp"

namespace engine {

void FailEmptyRow(std::string_view typeName) { Fail("no {} row", typeName); }

}  // namespace engine

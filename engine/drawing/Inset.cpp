#include "engine/drawing/Inset.hpp"

#include "engine/core/ClassList.hpp"

namespace engine {

void Inset::Describe(ClassList<Inset>& it) { FIELDS(centre, side, frame); }

}  // namespace engine

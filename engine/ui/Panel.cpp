#include "engine/ui/Panel.hpp"

namespace engine {

void Panel::Describe(ClassList<Panel>& it) { FIELDS(depth, alpha, clipCentre, clipSize, clipOffset); }

}  // namespace engine

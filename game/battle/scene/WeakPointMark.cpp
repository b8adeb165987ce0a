#include "game/battle/scene/WeakPointMark.hpp"

#include "engine/core/Static.hpp"

namespace game {
namespace {

Static<StepList<WeakPointMark>> shownMarks;

}  // namespace

StepList<WeakPointMark>& WeakPointMark::All() { return *shownMarks; }

}  // namespace game

#include "game/map/region/RegionMapDragControl.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/input/Input.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/tutorial/TutorialManager.hpp"

namespace game {

void RegionMapDragControl::Describe(ClassList<RegionMapDragControl>& it) { METHODS(OnDrag); }

/// A swipe is a finger that still moves as it is lifted.
void RegionMapDragControl::OnDrag(Vec2 delta) {
    const std::span<const Finger> fingers = Input::Fingers();
    if (fingers.empty() || fingers.front().phase != Finger::Phase::Ended) return;
    if (TutorialManager::IsLeading()) return;

    if (delta.x <= -1) RegionMap::instance()->NextRegion();
    if (delta.x >= 1) RegionMap::instance()->PrevRegion();
}

}  // namespace game

#include "game/battle/scene/HoleManager.hpp"

#include "engine/core/At.hpp"
#include "engine/core/ClassList.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {

void ZHole::Describe(ClassList<ZHole>& it) { FIELDS(holeType); }

void HoleManager::Init() {
    holesDown.clear();
    holesUp.clear();
    for (const Ref<ZHole> hole : Object().AllBelow<ZHole>(Which::Active)) {
        if (hole->holeType == HoleType::Down) holesDown.push_back(hole);
        if (hole->holeType == HoleType::Up) holesUp.push_back(hole);
    }
}

Ref<ZHole> HoleManager::AnyHoleOf(const std::vector<Ref<ZHole>>& holes) {
    return holes.empty() ? nullptr : At(holes, ZSystem::instance()->random.Below(static_cast<int>(holes.size())));
}

}  // namespace game

#include "game/battle/zombies/pool/ZombiePlacement.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/core/Random.hpp"

namespace game {

void ZombiePlacement::Describe(ClassList<ZombiePlacement>& it) {
    FIELDS(appearanceType, zombieRotate, Target, longRangeAttack);
}

Ref<SceneObject> ZombiePlacement::GetTargetShouldBeGo() {
    if (Target.empty()) return nullptr;
    if (TargetCheckedList.size() != Target.size()) InitCheckList();

    const auto isDue = [this](int timesHandedOut) { return timesHandedOut < CurrentCheck; };
    if (std::ranges::none_of(TargetCheckedList, isDue)) ++CurrentCheck;

    int toPassOver = Random::Shared().Below(static_cast<int>(std::ranges::count_if(TargetCheckedList, isDue)));
    std::size_t index = 0;
    while (!isDue(TargetCheckedList[index]) || toPassOver-- > 0) ++index;
    ++TargetCheckedList[index];
    return Target[index];
}

}  // namespace game

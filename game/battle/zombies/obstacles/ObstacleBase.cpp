#include "game/battle/zombies/obstacles/ObstacleBase.hpp"

#include <algorithm>

#include "engine/core/Numbers.hpp"
#include "game/battle/zombies/ZombieBase.hpp"

namespace game {

void ObstacleBase::Describe(ClassList<ObstacleBase>& it) { FIELDS(State, HP); }

void ObstacleBase::InitLayer() {
    if (!Object().HasTag(Tag)) Object().tags.emplace_back(Tag);
}

void ObstacleBase::RemoveFromStuckList(Ref<ZombieBase> zombie) {
    const auto entry = std::ranges::find(zombiestucklist, zombie);
    if (entry != zombiestucklist.end()) zombiestucklist.erase(entry);
}

void ObstacleBase::AttackByZombie(int damage) {
    if (HP <= 0) return;
    HP = Add(HP, -std::int64_t{damage});
    if (HP <= 0) return Down();
    GetAttackEffect();
}

void ObstacleBase::Broken() {
    if (HP <= 0) return;
    HP = 0;
    Down();
}

void ObstacleBase::Down() {
    // A copy, since a zombie that is told may leave the list.
    for (const Ref<ZombieBase> zombie : std::vector(zombiestucklist))
        if (zombie) zombie->ObstacleDown();
    State = ObstacleState::Down;
}

}  // namespace game

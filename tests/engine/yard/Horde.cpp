/*
 * Keeps up to `size` walkers out until the reserve is used up. Each frame fills the gaps from the
 * pool, a walker that raises `done` goes back and leaves a gap, and the walkers' other events feed
 * the tally.
 */
#include "tests/engine/yard/Horde.hpp"

#include "engine/core/Random.hpp"
#include "tests/engine/yard/Walker.hpp"

namespace yard {
namespace {

constexpr Vec2 StartingField{8, 2.5f};  ///< half its width and depth
constexpr float GoalReach = 6;          ///< to either side of the goal
constexpr float RunnerShare = 0.2f;

}  // namespace

void Horde::Describe(ClassList<Horde>& it) { FIELDS(figure, goal, size, reserve); }

void Horde::OnFrame() {
    for (; reserve > 0 && std::ssize(walkers) < size; --reserve) SendOne();
}

void Horde::SendOne() {
    // A point of the unit circle, stretched to an ellipse: (0.6, -0.8) becomes 4.8 to the side and
    // -2 in depth.
    const Vec2 offset = Random::Shared().InCircle(1) * StartingField;
    const Vec3 start = Object().ToWorld({offset.x, 0, offset.y});
    const Ref<Walker> walker = Get<ObjectPool>()->Spawn(figure, start)->Get<Walker>();
    const Vec3 end = goal->ToWorld({Random::Shared().Real(-GoalReach, GoalReach), 0, 0});
    walker->Init(end, Random::Shared().Unit() < RunnerShare ? Walker::Running : Walker::Walking);

    // A pooled copy still has the handlers of its last life.
    walker->limbLost.AddSingle(this, &Horde::CountLimb);
    walker->died.AddSingle(this, &Horde::CountDeath);
    walker->arrived.AddSingle(this, &Horde::CountArrival);
    walker->done.AddSingle(this, &Horde::TakeBack);
    walkers.push_back(walker);
}

void Horde::TakeBack(Ref<Walker> walker) {
    std::erase(walkers, walker);
    Get<ObjectPool>()->Return(walker->Object());
}

}  // namespace yard

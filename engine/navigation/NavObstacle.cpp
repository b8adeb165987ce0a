/*
 * Keeps the enabled obstacles in one list and turns those that block into round posts for a crowd.
 * Enabling and disabling enter and remove an obstacle; `PutAllInto` walks the list and lets each
 * decide whether it counts. A round one becomes a single post, a box a row of them, unless the
 * crowd's ground is already closed by it.
 */
#include "engine/navigation/NavObstacle.hpp"

#include <algorithm>

#include "engine/core/Numbers.hpp"
#include "engine/core/Static.hpp"
#include "engine/navigation/Crowd.hpp"
#include "engine/navigation/Ground.hpp"
#include "engine/navigation/NavAgent.hpp"
#include "engine/scene/StepList.hpp"

namespace engine {
namespace {

constexpr float ThinnestPost = 0.25f;
constexpr int MostPostsInBox = 8;

Static<StepList<NavObstacle>> activeObstacles;

/// The crowd knows only round things: a box is a row of them along its longer side.
void PutRowOfPosts(Crowd& crowd, const Footprint& box) {
    const bool isWide = box.halfSize.x > box.halfSize.z;
    const Vec3 along = box.heading * (isWide ? Axis::Right : Axis::Forward);
    // A box with half sides 2 and 0.5 gets radius 0.5 and reach 1.5, hence 3 gaps and 4 posts, 1
    // apart, which just touch.
    const float radius = std::max(std::min(box.halfSize.x, box.halfSize.z), ThinnestPost);
    const float reach = std::max({box.halfSize.x, box.halfSize.z, radius}) - radius;
    const int gaps = std::min(Whole<int>(std::ceil(reach / radius)), MostPostsInBox - 1);

    const Vec3 first = box.centre - Axis::Up * box.halfSize.y - along * reach;
    // With reach 0 there is one post and no gap; the 1 avoids a division by zero.
    const Vec3 gap = along * (2 * reach / static_cast<float>(std::max(gaps, 1)));
    for (int post = 0; post <= gaps; ++post)
        crowd.PutPost(first + gap * static_cast<float>(post), radius, 2 * box.halfSize.y);
}

}  // namespace

void NavObstacle::Describe(ClassList<NavObstacle>& it) { FIELDS(form, centre, radius, height, size, area, opens); }

void NavObstacle::OnEnable() { activeObstacles->Add(*this); }

void NavObstacle::OnDisable() { activeObstacles->Remove(*this); }

bool NavObstacle::Blocks() const {
    if (!IsActive()) return false;
    const Ref<NavAgent> agent = Get<NavAgent>();
    return !agent || !agent->IsActive();
}

void NavObstacle::PutAllInto(Crowd& crowd) {
    activeObstacles->Walk("navigation", [&crowd](const NavObstacle& obstacle) { obstacle.PutInto(crowd); });
}

void NavObstacle::PutInto(Crowd& crowd) const {
    if (!Blocks()) return;
    if (form == Form::Round) {
        crowd.PutPost(Object().ToWorld(centre), radius, height);
    } else if (!crowd.GetGround().IsClosedBy(*this)) {
        PutRowOfPosts(crowd, Footprint::Of(*this));
    }
}

}  // namespace engine

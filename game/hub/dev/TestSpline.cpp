/*
 * Moves a particle object along a spline, frame by frame, from PlayEF until share reaches 1 or
 * StopEF is called. Both ends go through EndWay.
 */
#include "game/hub/dev/TestSpline.hpp"

#include "engine/animation/Spline.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/drawing/Trail.hpp"

namespace game {

void TestSpline::Describe(ClassList<TestSpline>& it) {
    FIELDS(spline, particles, trail, duration, sortingOrder);
    METHODS(PlayEF, StopEF);
}

void TestSpline::OnCreate() { trail->sortOrder = particles->sortOrder = sortingOrder; }

void TestSpline::PlayEF() {
    isMoving = true;
    share = 0;
    particles->Object().SetPosition(spline->PositionAt(0));
    particles->Play();
    // Cleared after the jump to the start, or the trail could draw a streak from the old place.
    trail->Clear();
}

void TestSpline::StopEF() {
    EndWay();
    particles->Clear();
}

void TestSpline::OnFrame() {
    if (!isMoving) return;
    // With a duration of 2, a frame of 0.02 seconds adds 0.01.
    share += Clock::FrameTime() / duration;
    particles->Object().SetPosition(spline->PositionAt(share));
    if (share >= 1) EndWay();
}

void TestSpline::EndWay() {
    isMoving = false;
    particles->Stop();
    trail->Clear();
}

}  // namespace game

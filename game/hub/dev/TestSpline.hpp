#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Particles;
class Spline;
class Trail;
}  // namespace engine

namespace game {

/// Sends particles with a trail along a spline, to try their look. Nothing carries it.
class TestSpline : public Component {
public:
    Ref<Spline> spline;
    Ref<Particles> particles;  ///< their object is what moves
    Ref<Trail> trail;
    float duration = 1;  ///< seconds for the whole way
    int sortingOrder = 1;

    /// Begins the way anew.
    void PlayEF();
    void StopEF();

    static void Describe(ClassList<TestSpline>& it);

private:
    void OnCreate() override;
    void OnStart() override { PlayEF(); }
    void OnFrame() override;
    void EndWay();

    bool isMoving = false;
    float share = 0;
};

}  // namespace game

#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Spline;
}  // namespace engine

namespace game {

/// Spreads a chain of bones evenly along a spline: the objects at and below its own whose names begin with "P_".
/// Nothing carries it.
class SplineSkinner : public Component {
public:
    Ref<Spline> spline;

    static void Describe(ClassList<SplineSkinner>& it);

private:
    void OnCreate() override;
    void OnFrame() override;

    std::vector<Ref<SceneObject>> trans;
};

}  // namespace game

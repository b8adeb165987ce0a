#include "game/battle/effects/BoxFaces.hpp"

#include <cmath>

namespace game {
namespace {

struct BoxFace {
    int axis;
    float side;
    Vec3 turn;
};

/// On an edge, the earlier face counts.
constexpr BoxFace FacesOfBox[] = {
    {2, -1, {0, 0, 0}},  {2, 1, {0, 0, 0}},    {1, -1, {-270, 0, 0}},
    {1, 1, {-90, 0, 0}}, {0, -1, {0, 270, 0}}, {0, 1, {0, 90, 0}},
};

constexpr float FaceTolerance = 0.001f;

}  // namespace

Vec3 DirectionEff(const Vec3& point, const Vec3& boxSize) {
    for (const BoxFace& face : FacesOfBox)
        if (std::abs(point[face.axis] - face.side * boxSize[face.axis] / 2) < FaceTolerance) return face.turn;
    return {};
}

void PlaceOnFace(SceneObject& effect, const Vec3& point, const SceneObject& box, const Vec3& boxSize) {
    effect.SetPosition(point);
    effect.SetRotation(box.Rotation() * FromEuler(DirectionEff(box.ToLocal(point), boxSize)));
}

}  // namespace game

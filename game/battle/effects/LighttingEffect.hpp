#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Line;
class Particles;
}  // namespace engine

namespace game {

/// A bolt of lightning, which fades within `FadeSeconds` and can be drawn anew at any time. Its points are in the
/// space that its line and its glow are set to.
class LighttingEffect : public Component {
public:
    static constexpr float FadeSeconds = 0.2f;

    Ref<Line> LightingMesh;
    Colour BeginColor, Endcolor;
    Ref<Particles> SpaxParticles;  ///< plays at the end; may be none
    Ref<Particles> Glow;           ///< gets one particle for each bend
    Colour GlowColor;
    Vec2 RandomParSize{0.7f, 1};  ///< the least and the most size of those

    /// The bolt is halved until this, halved as often, is below 2. Each middle is moved by it times the ranges below.
    int TotalDisplace = 0;
    Vec2 RndX{-0.12f, 0.12f}, RndY{-0.12f, 0.12f}, RndZ{-0.12f, 0.12f};

    /// If there are any, the bolt runs through their local positions and not between the two ends.
    std::vector<Ref<SceneObject>> PosChain;

    void StartAction(const Vec3& begin, const Vec3& end);

    static void Describe(ClassList<LighttingEffect>& it);

private:
    void OnFrame() override;
    void Play();
    void Subdivide(const Vec3& start, const Vec3& end, int displacement);
    void ShowFade();

    Vec3 BeginPos, EndPos;
    float alphaMesh = 0;  ///< seconds of the fade that are left
};

}  // namespace game

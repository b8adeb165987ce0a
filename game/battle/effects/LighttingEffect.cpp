#include "game/battle/effects/LighttingEffect.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Random.hpp"
#include "engine/drawing/Line.hpp"
#include "engine/drawing/Particles.hpp"

namespace game {
namespace {

float DrawnWithin(const Vec2& range) { return Random::Shared().Real(range.x, range.y); }

}  // namespace

void LighttingEffect::Describe(ClassList<LighttingEffect>& it) {
    FIELDS(LightingMesh, BeginColor, Endcolor, SpaxParticles, Glow, GlowColor, RandomParSize, TotalDisplace, RndX, RndY,
           RndZ, PosChain);
}

void LighttingEffect::StartAction(const Vec3& begin, const Vec3& end) {
    BeginPos = begin;
    EndPos = PosChain.empty() ? end : PosChain.back()->LocalPosition();
    alphaMesh = FadeSeconds;
    ShowFade();
    Play();
}

void LighttingEffect::Play() {
    constexpr float GlowSeconds = 0.18f;
    std::vector<Vec3>& points = LightingMesh->points;
    points.clear();
    if (PosChain.empty()) Subdivide(BeginPos, EndPos, TotalDisplace);
    for (std::size_t link = 1; link < PosChain.size(); ++link)
        Subdivide(PosChain[link - 1]->LocalPosition(), PosChain[link]->LocalPosition(), TotalDisplace);

    for (const Vec3& point : points)
        Glow->Emit({.position = point,
                    .velocity = {},
                    .size = DrawnWithin(RandomParSize),
                    .life = GlowSeconds,
                    .colour = GlowColor});
    points.push_back(EndPos);

    if (!SpaxParticles) return;
    SpaxParticles->Object().SetPosition(LightingMesh->WorldPoint(points.size() - 1));
    SpaxParticles->Play();
}

/// Adds the points from `start` up to, but without, `end`.
void LighttingEffect::Subdivide(const Vec3& start, const Vec3& end, int displacement) {
    if (displacement < 2) return LightingMesh->points.push_back(start);

    const Vec3 jolt{DrawnWithin(RndX), DrawnWithin(RndY), DrawnWithin(RndZ)};
    const Vec3 middle = (start + end) / 2.f + jolt * static_cast<float>(displacement);
    Subdivide(start, middle, displacement / 2);
    Subdivide(middle, end, displacement / 2);
}

void LighttingEffect::OnFrame() {
    if (alphaMesh <= 0) return;
    alphaMesh -= Clock::FrameTime();
    ShowFade();
}

void LighttingEffect::ShowFade() {
    const float alpha = Clamp01(alphaMesh / FadeSeconds);
    LightingMesh->startColour = BeginColor.WithAlpha(alpha);
    LightingMesh->endColour = Endcolor.WithAlpha(alpha);
}

}  // namespace game

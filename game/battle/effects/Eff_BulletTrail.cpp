#include "game/battle/effects/Eff_BulletTrail.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/drawing/Line.hpp"
#include "engine/drawing/Particles.hpp"
#include "game/battle/effects/ColourText.hpp"

namespace game {
namespace {

constexpr std::size_t MostWaitingLines = 32;

}  // namespace

void Eff_BulletTrail::Describe(ClassList<Eff_BulletTrail>& it) { FIELDS(trail, minigunTrail); }

void Eff_BulletTrail::OnStart() {
    lines.reserve(MostWaitingLines);
    lineRenderers = Object().AllBelow<Line>(Which::Any);
    for (const Ref<Line> line : lineRenderers) line->points.reserve(2);
}

void Eff_BulletTrail::Emit(const Vec3& target, float routeLength, float bulletSpeed, float size, bool isMinigun,
                           bool isPvP) {
    constexpr float StretchPerSize = 300;
    if (isPvP && !lineRenderers.empty()) {
        trailSize = size;
        if (lines.size() < MostWaitingLines) lines.push_back(target);
        return;
    }
    if (bulletSpeed <= 0) return;

    Object().Face(target);
    trail->speed = bulletSpeed;
    trail->life = routeLength / bulletSpeed;
    trail->size = size;
    trail->stretch = size * StretchPerSize + 1;
    trail->Emit(1);
    if (isMinigun) minigunTrail->Play();
}

void Eff_BulletTrail::OnFrame() {
    for (const Ref<Line> line : lineRenderers) {
        line->SetOn(!lines.empty());
        if (lines.empty()) continue;
        DrawLineTo(*line, lines.front());
        lines.erase(lines.begin());
    }
}

void Eff_BulletTrail::DrawLineTo(Line& line, const Vec3& target) const {
    line.startWidth = trailSize;
    line.endWidth = trailSize * 0.2f;
    line.startColour = {1, 1, 1, 0.5f};
    line.endColour = {1, 1, 1, 0.1f};
    line.space = Space::World;
    line.points = {Object().Position(), target};
}

void Eff_BulletTrail::StopBulletTrail() { trail->Stop(); }

void Eff_BulletTrail::SetColor(std::string_view colour) {
    trail->colour = minigunTrail->colour = ParseColourText(colour).value_or(DEFAULT_COLOR);
}

}  // namespace game

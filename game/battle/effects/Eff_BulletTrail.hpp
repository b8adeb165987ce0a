#pragma once

#include <string_view>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Line;
class Particles;
}  // namespace engine

namespace game {

/// The streaks of one shooter's ordinary shots. Its object stands at the muzzle.
class Eff_BulletTrail : public Component {
public:
    static constexpr Colour DEFAULT_COLOR = Colour::FromBytes(255, 224, 175);

    Ref<Particles> trail;         ///< the streak
    Ref<Particles> minigunTrail;  ///< what a minigun adds to it

    /// A streak flies toward `target`, for `routeLength` units. In the arena a line shows for one frame instead.
    void Emit(const Vec3& target, float routeLength, float bulletSpeed, float size, bool isMinigun, bool isPvP);
    void StopBulletTrail();

    /// "red:green:blue:alpha", each from 0 to 255; any other text is the default colour.
    void SetColor(std::string_view colour);
    void SetDefaultColor() { SetColor({}); }

    static void Describe(ClassList<Eff_BulletTrail>& it);

private:
    void OnStart() override;
    void OnFrame() override;
    void DrawLineTo(Line& line, const Vec3& target) const;

    std::vector<Ref<Line>> lineRenderers;  ///< those below it
    std::vector<Vec3> lines;               ///< the targets that wait for one, the oldest first
    float trailSize = 0;                   ///< the width of the lines
};

}  // namespace game

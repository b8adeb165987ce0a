#include "game/map/points/ControlMap2DScanner.hpp"

#include <cmath>

#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"

namespace game {
namespace {

constexpr float ShareOfWidthThatFills = 0.8f;

}  // namespace

void ControlMap2DScanner::OnCreate() {
    uiSprite = Get<Sprite>();
    tweenAlpha = Get<TweenAlpha>();
}

void ControlMap2DScanner::OnEnable() {
    Clear();
    if (!*ZSystem::useMapEffect_Scanner) Object().SetOn(false);
}

void ControlMap2DScanner::Clear() {
    activeHightlight = false;
    if (!uiSprite) return;  // it has never been active
    uiSprite->SetFill(0);
    uiSprite->SetAlpha(0);
    tweenAlpha->Kill();
}

bool ControlMap2DScanner::IsTouchedBy(const SceneObject& line) const {
    return line.IsActive() && std::abs(Object().ToLocal(line.Position()).x) <= uiSprite->Width() / 2;
}

void ControlMap2DScanner::OnFrame() {
    if (!*ZSystem::useMapEffect_Scanner) return;
    const SceneObject& line = *ControlMap2D::instance()->scanner_line;
    const float lineX = line.LocalPosition().x;

    const bool isTouched = IsTouchedBy(line);
    if (!std::exchange(wasTouched, isTouched) && isTouched) {
        Clear();
        uiSprite->SetAlpha(1);
        activeHightlight = true;
        start = lineX;
    }
    if (!activeHightlight) return;

    uiSprite->SetFill((lineX - start) / (uiSprite->Width() * ShareOfWidthThatFills * ControlMap2D::PointScale));
    if (uiSprite->Fill() < 1) return;
    activeHightlight = false;
    tweenAlpha->Restart();
}

}  // namespace game

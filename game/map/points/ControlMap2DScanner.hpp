#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Sprite;
class TweenAlpha;
}  // namespace engine

namespace game {

/// The highlight of a map point: it fills while the scanner's line crosses it, then fades.
class ControlMap2DScanner : public Component {
public:
    /// Empty, unseen and at rest.
    void Clear();

    static void Describe(ClassList<ControlMap2DScanner>&) {}

private:
    void OnCreate() override;
    void OnEnable() override;
    void OnFrame() override;

    bool IsTouchedBy(const SceneObject& line) const;

    Ref<Sprite> uiSprite;
    Ref<TweenAlpha> tweenAlpha;
    bool activeHightlight = false;  ///< it is being filled
    bool wasTouched = false;
    float start = 0;  ///< the line's local x when it came in
};

}  // namespace game

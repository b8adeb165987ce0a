#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
class WidgetTween;
}  // namespace engine

namespace game {

/// One popup of a shot. Its tweens play each time that its pool hands it out, and the last of them sends it back.
class ShotPopupBonus : public Component {
public:
    Ref<Label> Amount;
    Ref<Sprite> cashicon;

    /// Below 1 neither an amount nor the icon shows.
    void SetAmount(int amount);
    void OnFinishMove();

    static void Describe(ClassList<ShotPopupBonus>& it);

private:
    void OnCreate() override;
    void OnEnable() override;

    RecycledVector<Ref<WidgetTween>> tweens;
};

}  // namespace game

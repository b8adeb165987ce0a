#pragma once

#include <string>
#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
class TweenScale;
}  // namespace engine

namespace game {

/// A small dialog that shows one reward. It grows and shrinks by its tween.
class EventDialog : public Component {
public:
    void Show(std::string_view spriteName, const std::string& amount);
    void Hide();
    void BtnExit() { Hide(); }
    void FinishMove();

    static void Describe(ClassList<EventDialog>& it);

private:
    Ref<Sprite> sprite;
    Ref<Label> number;
    Ref<TweenScale> tweenScale;
    bool isActive = false;
};

}  // namespace game

#include "game/events/EventDialog.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/framework/ZUtil.hpp"

namespace game {
namespace {

void PlayScale(TweenScale& tween, float from, float to) {
    tween.from = Vec3(from);
    tween.to = Vec3(to);
    tween.Restart();
}

}  // namespace

void EventDialog::Describe(ClassList<EventDialog>& it) {
    FIELDS(sprite, number, tweenScale);
    METHODS(BtnExit, FinishMove);
}

void EventDialog::Show(std::string_view spriteName, const std::string& amount) {
    sprite->SetSpriteName(spriteName);
    ZUtil::CheckAtlatHaveSprite(sprite);
    number->SetText(amount);
    Object().SetTreeOn(true);
    PlayScale(*tweenScale, 0, 1);
    isActive = true;
}

void EventDialog::Hide() {
    PlayScale(*tweenScale, 1, 0);
    isActive = false;
}

void EventDialog::FinishMove() {
    if (!isActive) Object().SetTreeOn(false);
}

}  // namespace game

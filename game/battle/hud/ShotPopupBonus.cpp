#include "game/battle/hud/ShotPopupBonus.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/scene/ListBelow.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"

namespace game {

void ShotPopupBonus::Describe(ClassList<ShotPopupBonus>& it) {
    FIELDS(Amount, cashicon);
    METHODS(OnFinishMove);
}

void ShotPopupBonus::OnCreate() {
    tweens = ListBelow<WidgetTween>(Object(), Which::Any);
    SetAmount(0);
}

void ShotPopupBonus::OnEnable() {
    for (const Ref<WidgetTween> tween : tweens) tween->Restart();
}

void ShotPopupBonus::SetAmount(int amount) {
    Amount->SetText(amount > 0 ? "+" + ToText(amount) : "");
    cashicon->Object().SetOn(amount > 0);
}

void ShotPopupBonus::OnFinishMove() { Object().InParents<ObjectPool>()->Return(Object()); }

}  // namespace game

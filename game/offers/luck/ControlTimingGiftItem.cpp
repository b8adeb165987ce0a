#include "game/offers/luck/ControlTimingGiftItem.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/tween/Tween.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/offers/ConfigTimingGiftItem.hpp"
#include "game/framework/ZUtil.hpp"

namespace game {
namespace {

constexpr float SecondsToSwell = 0.3f;
constexpr float SwollenScale = 1.1f;

Colour ColourOfNumber(int colorID) {
    if (colorID == 0) return Colour::FromBytes(150, 255, 150);
    return colorID == 1 ? Colour::FromBytes(255, 150, 0) : Colour::FromBytes(150, 150, 255);
}

}  // namespace

void ControlTimingGiftItem::Describe(ClassList<ControlTimingGiftItem>& it) { FIELDS(amount, icon, border); }

void ControlTimingGiftItem::OnCreate() { mScale = border->Object().LocalScale(); }

void ControlTimingGiftItem::SetDataView(const ConfigTGItemData& row) {
    icon->SetSpriteName(row.iconName);
    amount->SetText(ZUtil::GetStringFormatNum(row.amount));
    amount->SetColour(ColourOfNumber(row.colorID));
}

void ControlTimingGiftItem::OnGettingItem() {
    Tween::Scale(border->Object(), mScale * SwollenScale, SecondsToSwell,
                 {.easing = Easing::QuadInOut, .done = On(this, &ControlTimingGiftItem::FinishGettingItem)});
}

void ControlTimingGiftItem::FinishGettingItem() { Tween::Scale(border->Object(), mScale, SecondsToSwell); }

}  // namespace game

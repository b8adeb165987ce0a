#include "game/shop/guns/CtrProgressItemShop.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/shop/guns/ControlInfoItemShop.hpp"

namespace game {
namespace {

constexpr float UnstretchedWidth = 2;
constexpr float RoomRoundNumber = 7;

void StretchTo(Sprite& bar, TweenScale& tween, float width) {
    bar.SetWidth(UnstretchedWidth);
    tween.from = std::exchange(tween.to, {width / UnstretchedWidth, 1, 0});
    tween.Restart();
}

}  // namespace

void CtrProgressItemShop::Describe(ClassList<CtrProgressItemShop>& it) {
    FIELDS(controlInfoItemShop, backAll, backLine, backBase, backAdd1, backAdd2, numAdd, backAdd, TweenScaleBase,
           TweenScaleAdd1);
}

void CtrProgressItemShop::SetValue(int base, int add, int remain, int beyond) {
    const auto widthOf = [this](int segments) { return static_cast<float>(segments) * controlInfoItemShop->wShit; };
    const int total = Add(Add(base, add), remain);
    const int shownAdd = Add(add, std::max(beyond, 0));

    backAll->SetWidth(widthOf(total) + controlInfoItemShop->wShitAdd);
    backLine->SetWidth(widthOf(total));
    backAdd2->SetWidth(widthOf(total));
    StretchTo(*backBase, *TweenScaleBase, widthOf(base));
    StretchTo(*backAdd1, *TweenScaleAdd1, widthOf(std::min(total, Add(base, shownAdd))));

    numAdd->SetText(shownAdd != 0 ? "+" + ToText(shownAdd) : " ");
    backAdd->SetWidth(shownAdd != 0 ? numAdd->Width() + RoomRoundNumber : 0);
    backAdd->Object().SetLocalScale(shownAdd != 0 ? 1.f : 0.f);
}

}  // namespace game

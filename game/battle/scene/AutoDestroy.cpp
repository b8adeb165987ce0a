#include "game/battle/scene/AutoDestroy.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/ShotPopup.hpp"
#include "game/battle/scene/Gift.hpp"

namespace game {
namespace {

// Units of the world in a second, along the popup's own axes.
constexpr Vec3 RiseOfBadge{0, 1.f / 7, 0};
constexpr Vec3 RiseOfSkullLabel{0, 0.1f, 0};
constexpr Vec3 FlightOfGift{-1, 1, 0};

}  // namespace

void AutoDestroy::Describe(ClassList<AutoDestroy>& it) { FIELDS(etype, enable); }

void AutoDestroy::OnStart() {
    sprite = Get<Sprite>();
    label = Get<Label>();
    if (sprite) spriteColor = sprite->GetColour();
    if (label) labelColor = label->GetColour();
    localScaleLabel = Object().LocalScale();
}

void AutoDestroy::Enable(const Vec3& pos) {
    enable = true;
    posWorld = pos;
    t = 1;
}

void AutoDestroy::OnFrame() {
    if (!enable) return;
    if (sprite && etype != eType::Gift) FadeSprite();
    if (label && etype != eType::PlayerBehit) FadeLabel();
    if (t > 0) return;

    t = 1;
    if (sprite) sprite->SetColour(spriteColor);
    if (label) label->SetColour(labelColor);
    DespawnThis();
}

void AutoDestroy::FadeSprite() {
    const bool rises = etype != eType::PlayerBehit && etype != eType::Skull;
    Fade(*sprite, spriteColor, rises ? RiseOfBadge : Vec3());
}

void AutoDestroy::FadeLabel() {
    if (etype != eType::Gift) return Fade(*label, labelColor, etype == eType::Skull ? RiseOfSkullLabel : RiseOfBadge);
    Fade(*label, labelColor, FlightOfGift);
    Object().SetLocalScale(localScaleLabel * std::max(t, 0.f));
}

void AutoDestroy::Fade(Widget& widget, const Colour& colour, const Vec3& velocity) {
    t -= Clock::FrameTime();
    widget.SetColour(colour.WithAlpha(std::max(t, 0.f)));
    Object().Move(velocity * Clock::FrameTime());
}

void AutoDestroy::DespawnThis() {
    if (etype == eType::Gift) return Gifts()->GetRewardFormGift(Object(), posWorld);
    if (etype != eType::PlayerBehit) ShotPopups()->Despawn(Object());
}

}  // namespace game

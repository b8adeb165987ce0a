/*
 * Init sets the text, place, colour and one second of life; the frames then lift the world point,
 * carry it over into the UI and fade the label. Once the time is up the frames do nothing until
 * the next Init.
 */
#include "game/ui/effects/Text3D.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Log.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Picture.hpp"
#include "game/battle/scene/Gift.hpp"
#include "game/events/EventStatics.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

// World units a frame, not a second: 60 frames raise the text by 0.9.
constexpr float RisePerFrame = 0.015f;
constexpr int EventTokenIcon = 4;
constexpr int FrankensteinIcon = 5;

}  // namespace

void Text3D::Describe(ClassList<Text3D>& it) { FIELDS(label, icon, icons, gift); }

void Text3D::Init(std::string_view text, const Vec3& pos, const Colour& color, int index) {
    label->SetText(text);
    posWorld = pos;
    labelColor = color;
    timeUp = 1;
    icon->Object().SetOn(index != NoIcon);
    // Must follow the setting of the colour, since the event token's icon replaces it.
    if (index != NoIcon) ShowIcon(index);
}

void Text3D::SetSprite(Ref<Image> sprite) { icon->SetImage(sprite); }

void Text3D::ShowIcon(int index) {
    // A negative index becomes a huge one here and so takes the first icon too.
    const auto place = static_cast<std::size_t>(index);
    SetSprite(icons.at(place < icons.size() ? place : 0));
    icon->Object().SetLocalPosition(index == FrankensteinIcon ? Vec3(26, 7, 0) : Vec3(45, 5, 0));
    if (index == FrankensteinIcon && *Gift::frankenstein2dsprite) SetSprite(*Gift::frankenstein2dsprite);
    if (index != EventTokenIcon || !*EventStatics::FULL_UI) return;
    labelColor = *EventStatics::eventItemEffectColor1;
    if (const Ref<Image> token = gift->Get<Gift>()->token2dsprite) SetSprite(token);
}

void Text3D::OnFrame() {
    if (timeUp <= 0) return;
    timeUp -= Clock::FrameTime();
    posWorld.y += RisePerFrame;
    // Without a camera the text stays where it is, but its time still runs out.
    if (const Ref<Camera> eye = Camera::Primary()) {
        const Vec3 inUi = GuiManager::instance()->_UIcamera->ToWorld(eye->ToScreen(posWorld));
        Object().SetPosition({inUi.x, inUi.y, 0});
    }
    // The seconds left serve as the opacity; the last step may take them below zero, hence the
    // bound.
    label->SetColour(labelColor.WithAlpha(std::max(timeUp, 0.f)));
    if (timeUp <= 0) Tell(gift, "Despawn", Value(&Object()));
}

}  // namespace game

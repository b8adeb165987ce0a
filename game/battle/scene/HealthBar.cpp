#include "game/battle/scene/HealthBar.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/UiRoot.hpp"
#include "game/battle/effects/DestroyThisTimed.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/MyProgressBar.hpp"
#include "game/battle/zombies/body/ZombieBone.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

constexpr float HeadBoneToCrown = 0.25f;
/// A place in the UI that no screen reaches.
constexpr Vec3 OffScreen{0, 100, 0};

}  // namespace

void HealthBar::Describe(ClassList<HealthBar>& it) { FIELDS(zombieHP, hatHP, shieldHP); }

void HealthBar::SetHPZB(float valueSlider) { Show(zombieHP, valueSlider, ZombieStay); }

void HealthBar::SetHPHat(float valueSlider) { Show(hatHP, valueSlider, ZombieStay); }

void HealthBar::SetHPShield(float valueSlider) { Show(shieldHP, valueSlider, ZombieStay); }

void HealthBar::SetHPVictim(float valueSlider) { Show(shieldHP, valueSlider, VictimStay); }

void HealthBar::Show(Ref<MyProgressBar> shown, float share, Stay stay) {
    for (const Ref<MyProgressBar> bar : {zombieHP, hatHP, shieldHP}) bar->Object().SetOn(bar == shown);
    shown->SetValue(share);
    const double seconds = shown->value() > 0 ? stay.whileFilled : stay.whenEmpty;
    Get<DestroyThisTimed>()->timeDestroy = Clock::RealTime() + seconds;
    Follow();
}

void HealthBar::Follow() {
    const Ref<PlayerController> player = ZSystem::instance()->player;
    if (!goStick || !player) return;
    if (anchorOwner != goStick || !anchor) FindAnchor();

    const Vec3 onScreen = player->mainCamera->ToScreen(anchor->Position() + Axis::Up * anchorRaise);
    const bool isInFront = onScreen.z > 0;
    Object().SetPosition(isInFront ? UiRoot::UnitsToWorld(UiRoot::PixelsToUnits(onScreen)) : OffScreen);
}

void HealthBar::FindAnchor() {
    anchorOwner = goStick;
    anchor = ZombieBone::Find(*goStick, BonePartName::HeadTop);
    anchorRaise = 0;
    if (anchor) return;

    const Ref<SceneObject> head = ZombieBone::Find(*goStick, BonePartName::Head);
    anchor = head ? head : goStick;
    if (head) anchorRaise = HeadBoneToCrown;
}

void HealthBar::AutoHideSlider(Ref<Slider> slider) {
    constexpr float Steps = 100'000;
    if (slider->front) slider->front->Object().SetTreeOn(Whole(slider->GetValue() * Steps) != 0);
}

}  // namespace game

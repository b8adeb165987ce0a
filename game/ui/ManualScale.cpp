#include "game/ui/ManualScale.hpp"

#include <optional>
#include <utility>

#include "engine/input/Device.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Anchor.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/TouchArea.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/LoadingTipCotroller.hpp"
#include "game/screens/RemindLoginFB.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr Vec2 IphoneXPixels{2436, 1125};

// Of width to height.
constexpr float WideRatio = 1.8f;
constexpr float NarrowRatio = 128.f / 81;
constexpr float NarrowReminderRatio = 1.4f;
constexpr float NarrowEventRatio = 41.f / 30;

constexpr float NarrowBarScale = 0.8f;
constexpr float NarrowReminderScale = 0.85f;

constexpr std::nullopt_t Kept = std::nullopt;

float ScreenRatio() { return Device::ScreenSize().x / Device::ScreenSize().y; }

void Scale(Ref<SceneObject> object, const Vec3& scale) {
    if (object) object->SetLocalScale(scale);
}

void Place(Ref<SceneObject> object, std::optional<float> x, std::optional<float> y) {
    if (!object) return;
    const Vec3 before = object->LocalPosition();
    object->SetLocalPosition({x.value_or(before.x), y.value_or(before.y), before.z});
}

void MoveRight(Ref<SceneObject> object, float units) {
    if (object) Place(object, object->LocalPosition().x + units, Kept);
}

void Enlarge(Ref<TouchArea> area, const Vec2& factor) {
    if (!area) return;
    const Rect before = area->Area();
    area->centre = before.Centre();
    area->size = before.Size() * factor;
}

void FitGuide(Ref<SceneObject> guide, Ref<SceneObject> back, Ref<SceneObject> backdrop) {
    if (!guide) return;
    Place(guide, -16, -68);
    Scale(guide, Vec3(0.8f));
    Place(back, Kept, 162);
    Scale(backdrop, Vec3(1.5f));
    if (const Ref<Anchor> stretch = backdrop ? backdrop->Get<Anchor>() : nullptr) stretch->SetOn(false);
}

void FitLanguageChooser(Ref<SceneObject> chooser) {
    if (!chooser) return;
    Scale(chooser, {0.85f, 0.85f, 1});
    Scale(chooser->Child("Back"), {1.1f, 1.2f, 1});
    Place(chooser->Child("0btnBack"), Kept, -240);
}

float NarrowTipScale(int tipIndex) {
    if (tipIndex == 3 || tipIndex > 14) return 0.9f;
    if (tipIndex == 14) return 1;
    return tipIndex < 5 ? 0.8f : 0.85f;
}

void FitLoginReminder() {
    const Ref<GuiManager> gui = GuiManager::instance();
    const Ref<RemindLoginFB> reminder = gui ? gui->remindLoginFB : nullptr;
    if (!reminder) return;
    ManualScale::SetUpButton(reminder->popup, NarrowReminderScale, 120, 30);
    ManualScale::SetUpButton(reminder->npcGirl, NarrowReminderScale, -375, -300);
}

void FitLoadingTips(Ref<LoadingTipCotroller> tips) {
    if (!tips) return;
    for (int index = 0; const Ref<SceneObject> tip : tips->tip) {
        const float scale = NarrowTipScale(index++);
        Scale(tip, {scale, scale, 1});
    }
}

}  // namespace

void ManualScale::Describe(ClassList<ManualScale>& it) {
    FIELDS(Top, TopRight, TopLeft, menuBottom, NPCGirl, NPCGirl_Back, NPCGirl_Back_BG, NPCGirl_AR, NPCGirl_AR_Back,
           NPCGirl_AR_Back_BG, collider_Back, collider_Cash, collider_Gold, collider_Free, collider_Option,
           bigMap_leftmenu, bigMap_rightmenu, bigMap_btnOption, StPatrickRankGrid, StPatrickBtnInfo, StPatrickToken,
           StPatrickTime, btnExitStPatrick, bgpatrick, frankenstein_pic, frankenstein_reward);
}

void ManualScale::OnCreate() {
    for (const Ref<TouchArea> area : {collider_Back, collider_Cash, collider_Gold, collider_Free}) {
        Enlarge(area, {1, 1.5f});
    }
    Enlarge(collider_Option, {1.25f, 1.25f});

    isIphoneX = Device::ScreenSize() == IphoneXPixels;
    measuredRatio = ScreenRatio();
    isScale = measuredRatio < NarrowRatio;
    if (isIphoneX) AutoScaleIphoneX();
    if (isScale) AutoScale34();
    if (ScreenRatio() < NarrowReminderRatio) FitLoginReminder();
    if (ScreenRatio() > WideRatio) SetUpButton(bgpatrick, 1.155f, 0, -95);
}

void ManualScale::OnFrame() {
    if (std::exchange(measuredRatio, ScreenRatio()) == ScreenRatio()) return;
    const bool wasNarrow = std::exchange(isScale, ScreenRatio() < NarrowRatio);
    ScaleBars();
    if (isScale != wasNarrow) isScaleChanged.Raise();
}

void ManualScale::ScaleBars() {
    const float scale = isScale ? NarrowBarScale : 1;
    for (const Ref<SceneObject> bar : {Top, TopRight, TopLeft}) Scale(bar, Vec3(scale));
    Scale(menuBottom, {scale, scale, 1});
}

void ManualScale::AutoScaleIphoneX() {
    MoveRight(bigMap_leftmenu, 60);
    MoveRight(bigMap_rightmenu, -50);
    MoveRight(bigMap_btnOption, -50);
}

void ManualScale::AutoScale34() {
    ScaleBars();
    FitGuide(NPCGirl, NPCGirl_Back, NPCGirl_Back_BG);
    FitGuide(NPCGirl_AR, NPCGirl_AR_Back, NPCGirl_AR_Back_BG);
    if (const Ref<ZSystem> hub = ZSystem::instance()) {
        FitLanguageChooser(hub->goLangChoose);
        FitLoadingTips(hub->Object().Below<LoadingTipCotroller>(Which::Any));
    }
    FitEventScreens();
}

void ManualScale::FitEventScreens() {
    SetUpButton(btnExitStPatrick, 0.8f, 29, 281);
    if (ScreenRatio() > NarrowEventRatio) {
        SetUpButton(StPatrickRankGrid, 0.95f, 183, -90);
        Place(StPatrickBtnInfo, 420, Kept);
        SetUpButton(frankenstein_pic, 0.85f, 0, 60);
        SetUpButton(frankenstein_reward, 0.85f, 0, -7);
    } else {
        SetUpButton(StPatrickRankGrid, 0.87f, 158, -100);
        SetUpButton(StPatrickToken, 1, 0, 160);
        SetUpButton(StPatrickTime, 1, 0, 20);
        Place(StPatrickBtnInfo, 370, 144);
        SetUpButton(frankenstein_pic, 0.8f, 0, 60);
        SetUpButton(frankenstein_reward, 0.75f, 0, -15);
    }
}

void ManualScale::SetUpButton(Ref<SceneObject> btn, float ratio, float x, float y) {
    if (!btn) return;
    Scale(btn, {ratio, ratio, btn->LocalScale().z});
    Place(btn, x, y);
    if (const Ref<TweenScale> tween = btn->Get<TweenScale>()) tween->from = tween->to = {ratio, ratio, 1};
    if (const Ref<Button> button = btn->Get<Button>()) button->pressedScale = 1;
}

}  // namespace game

#include "engine/assets/Resources.hpp"
#include "engine/core/Error.hpp"
#include "engine/drawing/Camera.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"
#include "game/ui/ScreenEntry.hpp"

namespace game {
namespace {

constexpr float HiddenScale = 0.001f;
constexpr Vec3 EdgeOn{0, 90, 0};

std::size_t SlotOf(ScreenId screen) { return static_cast<std::size_t>(screen); }

const Class& ListedClass(const ScreenEntry& entry) {
    const Class* listed = Class::Named(entry.className);
    if (!listed) Fail("the class {} of the screen {} is not listed", entry.className, entry.property);
    return *listed;
}

}  // namespace

void GuiManager::OnCreate() {
    Scenes::Keep(Object());
#define SCREEN(...)
#define CONTROLLER(field, Class, ...) field = Typed<Class>(MakeController(ScreenEntry::Of(ScreenId::field)));
#include "game/ui/ScreenList.inc"
#undef SCREEN
#undef CONTROLLER
}

Ref<Component> GuiManager::MakeController(const ScreenEntry& entry) {
    Ref<Component>& made = screens[SlotOf(entry.id)];
    made = Scenes::Make(std::string(entry.property), controllers)->Add(ListedClass(entry));
    GuiController& controller = *made.As<GuiController>();
    controller.PrefabName = entry.templateName;
    controller.autoDeactiveOnLoadMap = entry.losses & ScreenEntry::AtMapLoad;
    controller.autoDeactiveOnLoadMapEnd = entry.losses & ScreenEntry::AfterMapLoad;
    controller.autoDestroyOnLoad = entry.losses & ScreenEntry::AtAnyLoad;
    return made;
}

Ref<Component> GuiManager::LazyScreen(ScreenId screen) {
    const Ref<Component> kept = screens[SlotOf(screen)];
    return kept ? kept : MakeScreen(ScreenEntry::Of(screen));
}

Ref<Component> GuiManager::MakeScreen(const ScreenEntry& entry) {
    const Ref<Template> original = Resources::Get<Template>(entry.templateName);
    const Class& screenClass = ListedClass(entry);
    if (!original || !original->Root().Find(screenClass)) {
        Fail("there is no template {} with a {}", entry.templateName, entry.className);
    }
    const bool isInUi = entry.steps.front().kind != ScreenStep::Kind::LeaveUi;
    const Ref<SceneObject> copy = Scenes::CopySwitchedOff(original, isInUi ? &_UIcamera->Object() : nullptr);

    // Kept before its first call, so that a screen which asks the registry for itself is not made again.
    const Ref<Component> made = static_cast<Component*>(copy->Find(screenClass));
    screens[SlotOf(entry.id)] = made;
    copy->SetOn(original->Root().IsOn());
    for (const ScreenStep& step : entry.steps) step.Take(*made, *manualScale);
    return made;
}

bool GuiManager::IsScreenActive(ScreenId screen) const {
    const Ref<Component> made = screens[SlotOf(screen)];
    return made && made->Object().IsActive();
}

void GuiManager::Show(Ref<GuiController> controller, const Values& params) {
    if (_dicGui.Has(controller->Object().name)) {
        if (controller == mainUIController) {
            controller->guiObject->SetLocalEuler({});
        } else {
            controller->guiObject->SetLocalScale(1);
        }
    } else {
        const Ref<SceneObject> screen = controller->Init();
        screen->PutUnder(_UIcamera->Object(), Keep::Local);
        screen->SetLocalScale(1);
        _dicGui[controller->Object().name] = controller;
    }
    controller->Show(params);
}

void GuiManager::Hide(Ref<GuiController> controller, const Values& params) {
    if (!controller || !_dicGui.Has(controller->Object().name)) return;
    if (controller == mainUIController) {
        controller->guiObject->SetLocalEuler(EdgeOn);
    } else {
        controller->guiObject->SetLocalScale(HiddenScale);
    }
    controller->Hide(params);
}

void GuiManager::RemoveGuiObject(Ref<GuiController> controller) { _dicGui.Remove(controller->Object().name); }

void GuiManager::Open(ScreenId screen, const Values& params) {
    if (ScreenEntry::Of(screen).isController) return Show(screens[SlotOf(screen)].As<GuiController>(), params);
    LazyScreen(screen)->Object().SetOn(true);
}

}  // namespace game

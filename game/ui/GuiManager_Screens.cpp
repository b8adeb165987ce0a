#include "engine/assets/Resources.hpp"
#include "engine/core/Error.hpp"
#include "engine/drawing/Camera.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"
#include "game/ui/ScreenEntry.hpp"
#include "game/ui/StandInScreen.hpp"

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
    if (entry.IsToCome()) {
        made = MakeIdle(entry);
        return made;
    }
    made = Scenes::Make(std::string(entry.property), controllers)->Add(ListedClass(entry));
    GuiController& controller = *made.As<GuiController>();
    controller.PrefabName = entry.templateName;
    controller.autoDeactiveOnLoadMap = entry.losses & ScreenEntry::AtMapLoad;
    controller.autoDeactiveOnLoadMapEnd = entry.losses & ScreenEntry::AfterMapLoad;
    controller.autoDestroyOnLoad = entry.losses & ScreenEntry::AtAnyLoad;
    return made;
}

Ref<Component> GuiManager::MakeIdle(const ScreenEntry& entry) {
    const Class* listed = Class::Named(entry.className);
    if (!listed) return nullptr;
    const Ref<SceneObject> holder = Scenes::Make(std::string(entry.property), controllers);
    holder->SetOn(false);
    return holder->Add(*listed);
}

Ref<Component> GuiManager::LazyScreen(ScreenId screen) {
    Ref<Component>& kept = screens[SlotOf(screen)];
    if (kept) return kept;

    const ScreenEntry& entry = ScreenEntry::Of(screen);
    if (entry.IsToCome()) {
        kept = MakeIdle(entry);
        return kept;
    }
    return MakeScreen(entry);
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

const ScreenEntry* GuiManager::EntryOf(Ref<GuiController> controller) const {
    for (const ScreenEntry& entry : ScreenEntry::All()) {
        if (screens[SlotOf(entry.id)] == controller) return &entry;
    }
    return nullptr;
}

void GuiManager::Show(Ref<GuiController> controller, const Values& params) {
    if (_dicGui.Has(controller->Object().name)) {
        if (controller == mainUIController) {
            controller->guiObject->SetLocalEuler({});
        } else {
            controller->guiObject->SetLocalScale(1);
        }
    } else if (const ScreenEntry* entry = EntryOf(controller); entry && entry->IsToCome()) {
        return ShowStandIn(*entry, {});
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

void GuiManager::Open(ScreenId screen, const Values& params, Handler<> standInClosed) {
    const ScreenEntry& entry = ScreenEntry::Of(screen);
    if (entry.IsToCome()) {
        ShowStandIn(entry, std::move(standInClosed));
    } else if (entry.isController) {
        Show(screens[SlotOf(screen)].As<GuiController>(), params);
    } else {
        Fail("the screen {} is built, so it is opened by an operation of {}", entry.property, entry.className);
    }
}

void GuiManager::ShowStandIn(const ScreenEntry& entry, Handler<> closed) {
    if (!standIn) {
        standIn =
            Scenes::Copy(Resources::Get<Template>("Prefab/UI/StandIn"), _UIcamera->Object())->Get<StandInScreen>();
    }
    standIn->Show(entry.className, std::move(closed));
}

bool GuiManager::IsStandInShowing() const { return standIn && standIn->IsActive(); }

}  // namespace game

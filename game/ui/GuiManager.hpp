#pragma once

#include <array>
#include <string>

#include "engine/core/Handler.hpp"
#include "engine/core/OrderedMap.hpp"
#include "game/framework/SingletonMono.hpp"
#include "game/ui/GuiController.hpp"
#include "game/ui/ScreenId.hpp"

namespace engine {
class Atlas;
class Camera;
class Font;
}  // namespace engine

namespace game {

class AutoEnableUIPanel;
class ControlMap2D;
class FrankensteinEvent;
class GuiFeedBack;
class GuiFeedBackSniper;
class GuiHandSkinInfo;
class GuiWatchVideo;
class ManualScale;
class RemindLoginFB;
class ShowDamageController;
class StPatrickEvent;
class TextChangeEff;
class ZTutorialManager;
struct ScreenEntry;

/// The registry through which every screen is reached. It is the root of the template "Prefab/UI/GuiManager", and is
/// kept across scene loads; `instance()` is none without that.
class GuiManager : public SingletonMono<GuiManager> {
public:
    static constexpr bool IsMadeOnDemand = false;

    // A method for each lazy screen, which makes it at the first call, and a field for each controller.
#define SCREEN(property, Class, ...) \
    Ref<Class> property() { return Typed<Class>(LazyScreen(ScreenId::property)); }
#define CONTROLLER(field, Class, ...) Ref<Class> field;
#include "game/ui/ScreenList.inc"
#undef SCREEN
#undef CONTROLLER

    Ref<Camera> _UIcamera;            ///< its object is the parent of the screens
    Ref<SceneObject> lockAllControl;  ///< while active, it swallows every touch
    Ref<ManualScale> manualScale;
    Ref<SceneObject> mapGO, goNpc, goNpc_AR;
    Ref<Font> trueTypFont, trueTypFontNonLatinh, trueTypFontThai;
    Ref<Atlas> uiAtlas1, uiAtlas2, uiAtlas3, uiAtlas4, uiAtlas5, uiAtlas6;
    Ref<Atlas> uiAtlasGun1, uiAtlasGun2, uiAtlasGun3, uiAtlasGloveDefault;
    Ref<Atlas> uiAtlasEventCDN, uiAtlasMonkeyEvent, uiAtlasMonkeyEventStatics;
    Ref<Atlas> uiAtlasLoading1, uiAtlasZBInfoBattle;

    // Further parts of its template. One that `Describe` does not list is always none.
    Ref<ControlMap2D> bigMap;
    Ref<ZTutorialManager> zTutorialManager;
    Ref<TextChangeEff> textChangeEff;
    Ref<ShowDamageController> showDamageController;
    Ref<AutoEnableUIPanel> autoEnableUIPanel;
    Ref<GuiFeedBack> guiFeedback;
    Ref<GuiFeedBackSniper> feedBackSniper;
    Ref<GuiWatchVideo> guiWatchVideo;
    Ref<GuiHandSkinInfo> guiHandSkinInfo;
    Ref<RemindLoginFB> remindLoginFB;
    Ref<StPatrickEvent> stpatrickEvent;
    Ref<FrankensteinEvent> frankensteinEvent;

    bool autoShowQ = false;            ///< the region map opens again after the next load of the map
    bool autoShowMonkeyEvent = false;  ///< the gun-trial week opens after the next load of the map without `autoShowQ`

    /// Whether the region map or the gun-trial week is about to open by itself.
    bool IsReentryWaiting() const { return autoShowQ || autoShowMonkeyEvent || reentry != Reentry::None; }

    /// Shows a controller's screen, which is made at the first time.
    void Show(Ref<GuiController> controller, const Values& params = {});
    /// The screen stays active, but is neither seen nor touched. Does nothing for one that is not made.
    void Hide(Ref<GuiController> controller, const Values& params = {});
    void RemoveGuiObject(Ref<GuiController> controller);

    /// Shows a screen by its id. A lazy one is only switched on: most have an operation of their own that does more.
    void Open(ScreenId screen, const Values& params = {});
    /// Whether a lazy screen is made and its object is active. Never makes it.
    bool IsScreenActive(ScreenId screen) const;

    // The history of plain dialogs: each replaces the one before, which comes back when it is hidden.
    Ref<SceneObject> curDialogShow;
    void ShowShow(Ref<SceneObject> goShow, bool showAllChild = false);
    void HideHide(Ref<SceneObject> goHide);
    /// Switches off all dialogs of the history, and forgets it.
    void HideAll();
    void HideAllWithDelay(float delay);
    /// Switches an object off, with all below it, after one second.
    static Routine DeactiveObject(Ref<SceneObject> obj);

    /// Whether the player's setting lets this hit show its number; `forceShow` counts as the setting "always".
    static bool ShowsDamage(int damage, bool crit, bool forceShow);
    void ShowDamage(int damage, bool crit, const Vec3& pos, bool forceShow = false);
    void ShowNotice();

    static void Describe(ClassList<GuiManager>& it);

private:
    /// What opens once the map has settled after a load.
    enum class Reentry { None, RegionMap, EventWeek };

    /// The list names each component's class, so the cast is sound although the class is not complete here.
    template <class T>
    static Ref<T> Typed(Ref<Component> component) {
        Ref<T> typed;
        static_cast<AnyRef&>(typed) = component;
        return typed;
    }

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;

    Ref<Component> LazyScreen(ScreenId screen);
    Ref<Component> MakeScreen(const ScreenEntry& entry);
    Ref<Component> MakeController(const ScreenEntry& entry);

    void LoadingSceneStart();
    void LoadingSceneEnd();
    void StepReentry();
    Routine HideAllAfter(float delay);
    /// Which screens are up, and which dialog has replaced which: scripts tell the states of the menus apart by it.
    std::string TextOfScreens() const;

    std::array<Ref<Component>, static_cast<std::size_t>(ScreenId::Count)> screens;
    Ref<SceneObject> controllers;                         ///< the parent of the controllers' objects
    OrderedMap<std::string, Ref<GuiController>> _dicGui;  ///< the controllers whose screen is made, by object name
    OrderedMap<Ref<SceneObject>, Ref<SceneObject>> dicHistoryGOShow;  ///< a dialog, and the one that it replaced
    Ref<SceneObject> curDialogRoot;
    Reentry reentry = Reentry::None;
    int curCountFrame = 0;
};

}  // namespace game

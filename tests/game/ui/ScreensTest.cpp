#include "engine/assets/Resources.hpp"
#include "engine/core/Error.hpp"
#include "engine/ui/Button.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/ManualScale.hpp"
#include "game/ui/ScreenEntry.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/ui/PretendScreen.hpp"
#include "tests/support/Testing.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

class Screens : public ::testing::Test {
protected:
    void SetUp() override {
        gui = PutUpShell();
        pretend = PretendController::Make();
        RunFrames();
    }
    static void BeginLoad(SceneID scene) {
        ZSystem::instance()->curSceneID = scene;
        LoadingManager::instance()->LoadingSceneStart.Raise();
    }
    static void EndLoad() { LoadingManager::instance()->LoadingSceneEnd.Raise(); }
    std::string Seen() const { return TextsOf(gui->Object()); }

    Ref<GuiManager> gui;
    Ref<PretendController> pretend;
};

TEST_F(Screens, AControllerMakesItsScreenOnceAndHidesItAlive) {
    gui->Hide(pretend);
    gui->Show(pretend, {1, 2});
    EXPECT_EQ(Seen(), "SUPPLY DROP | Three aid kits wait at the gate. | TAKE");

    gui->Hide(pretend);
    EXPECT_EQ(Seen(), "");
    EXPECT_TRUE(pretend->guiObject->IsActive());

    gui->Show(pretend);
    EXPECT_THAT(Seen(), HasSubstr("SUPPLY DROP"));
    EXPECT_EQ(pretend->calls, "Init Show2 Hide Show0 ");
}

TEST_F(Screens, TheHudIsTurnedAwayAndKeepsItsScale) {
    static_cast<AnyRef&>(gui->mainUIController) = pretend;
    gui->Show(pretend);
    gui->Hide(pretend);
    EXPECT_EQ(Seen(), "");
    EXPECT_EQ(pretend->guiObject->LocalScale(), Vec3(1));
    gui->Show(pretend);
    EXPECT_NE(Seen(), "");
}

TEST_F(Screens, AMissingTemplateRegistersNothing) {
    pretend->PrefabName = "Missing";
    EXPECT_THROW(gui->Show(pretend), Error);
    pretend->PrefabName = "Pretend";
    gui->Show(pretend);
    EXPECT_EQ(pretend->calls, "Init Show0 ");
}

TEST_F(Screens, LoadFlagsSayWhenAScreenIsLost) {
    struct Case {
        bool atMapLoad, afterMapLoad, atAnyLoad;
        SceneID scene;
        bool livesWhileLoading, livesAfterwards;
    };
    const Case cases[] = {
        {true, false, false, SceneID::Bridge, true, true},   {true, false, false, SceneID::Map, false, false},
        {false, false, true, SceneID::Bridge, false, false}, {true, false, true, SceneID::Map, false, false},
        {false, true, false, SceneID::Bridge, true, true},   {false, true, false, SceneID::Map, true, false},
    };
    for (const Case& one : cases) {
        pretend->DestroyThisUI();
        pretend->calls.clear();
        pretend->autoDeactiveOnLoadMap = one.atMapLoad;
        pretend->autoDeactiveOnLoadMapEnd = one.afterMapLoad;
        pretend->autoDestroyOnLoad = one.atAnyLoad;
        gui->Show(pretend);
        BeginLoad(one.scene);
        EXPECT_EQ(static_cast<bool>(pretend->guiObject), one.livesWhileLoading);
        EndLoad();
        EXPECT_EQ(pretend->calls, one.livesAfterwards ? "Init Show0 " : "Init Show0 Hide ");
    }
}

TEST_F(Screens, ALoadLocksTheInput) {
    gui->Show(pretend);
    pretend->guiObject->Below<Button>(Which::Any)->clicked.Add(gui->zMessageBox(), &ZMessageBox::OnBtnNo);
    int taps = 0;
    gui->zMessageBox()->NoAction = Unowned([&taps] { ++taps; });

    BeginLoad(SceneID::Bridge);
    TapButton(pretend->guiObject, "TAKE");
    EXPECT_EQ(taps, 0);
    EndLoad();
    TapButton(pretend->guiObject, "TAKE");
    EXPECT_EQ(taps, 1);
}

TEST_F(Screens, EachMapLoadServesOneReentryOnItsSixthFrame) {
    ZSystem::instance()->ApplyMissingTypeFromData();
    gui->autoShowQ = gui->autoShowMonkeyEvent = true;
    for (const bool weekStillWaits : {true, false}) {
        BeginLoad(SceneID::Map);
        EndLoad();
        EXPECT_FALSE(gui->autoShowQ);
        EXPECT_EQ(gui->autoShowMonkeyEvent, weekStillWaits);
        RunFrames(5);
        EXPECT_TRUE(gui->lockAllControl->IsActive());
        RunFrames();
        EXPECT_FALSE(gui->lockAllControl->IsActive());
    }
}

TEST_F(Screens, EveryScreenHasItsClassTemplateAndMethods) {
    for (const ScreenEntry& entry : ScreenEntry::All()) {
        SCOPED_TRACE(entry.property);
        const Class* listed = Class::Named(entry.className);
        ASSERT_TRUE(listed);
        const std::string folder =
            entry.isController ? gui->Object().Descendant(entry.property)->Get<GuiController>()->PrefabPath : "";
        EXPECT_TRUE(Resources::Get<Template>(folder + std::string(entry.templateName)));
        for (const ScreenStep& step : entry.steps) {
            EXPECT_TRUE(step.method.empty() || listed->Method(step.method)) << step.method;
        }
    }
}

TEST_F(Screens, ALazyScreenIsMadeAgainOnlyAfterItWasDestroyed) {
    const Ref<ZMessageBox> first = gui->zMessageBox();
    EXPECT_EQ(gui->zMessageBox(), first);
    first->Object().DestroyNow();
    EXPECT_TRUE(gui->zMessageBox());
}

class NotingScreen : public Component {
public:
    std::string calls;

    void Init() { calls += "Init "; }
    void AutoScaleIphoneX() { calls += "notch "; }
    void AutoScale34() { calls += "narrow "; }
    void AutoScale_34() { AutoScale34(); }

    static void Describe(ClassList<NotingScreen>& it) { METHODS(Init, AutoScaleIphoneX, AutoScale34, AutoScale_34); }
};

TEST_F(Screens, StepsFollowTheScreensShape) {
    const auto callsOf = [this](ScreenId id, bool isIphoneX, bool isScale) {
        gui->manualScale->isIphoneX = isIphoneX;
        gui->manualScale->isScale = isScale;
        const Ref<NotingScreen> screen = Scenes::Make("Screen")->Add<NotingScreen>();
        for (const ScreenStep& step : ScreenEntry::Of(id).steps) step.Take(*screen, *gui->manualScale);
        return screen->calls + (screen->IsActive() ? "" : "off");
    };
    EXPECT_EQ(callsOf(ScreenId::battleEquip, false, false), "Init ");
    EXPECT_EQ(callsOf(ScreenId::battleEquip, false, true), "Init narrow ");
    EXPECT_EQ(callsOf(ScreenId::battleEquip, true, true), "Init notch ");
    EXPECT_EQ(callsOf(ScreenId::halloweenEvent, true, true), "Init ");
    EXPECT_EQ(callsOf(ScreenId::unlockItemUI, true, true), "Init narrow ");
    EXPECT_EQ(callsOf(ScreenId::worldOps, false, false), "off");
    EXPECT_THROW(callsOf(ScreenId::eventSaleoff, false, false), Error);
}

TEST_F(Screens, HidingADialogBringsBackTheOneItReplaced) {
    const Ref<SceneObject> first = Scenes::Make("First"), second = Scenes::Make("Second");
    gui->ShowShow(first);
    gui->ShowShow(second);
    gui->ShowShow(second);
    EXPECT_FALSE(first->IsOn());

    gui->HideHide(second);
    EXPECT_TRUE(first->IsOn());
    EXPECT_FALSE(second->IsOn());
    EXPECT_EQ(gui->curDialogShow, first);

    gui->ShowShow(second);
    gui->HideAllWithDelay(0.5f);
    RunSeconds(0.4);
    EXPECT_TRUE(second->IsOn());
    RunSeconds(0.2);
    EXPECT_FALSE(first->IsOn() || second->IsOn());
    EXPECT_EQ(gui->curDialogShow->name, "NoDialog");
}

TEST_F(Screens, DamageNumbersFollowTheSetting) {
    struct Case {
        int setting, damage;
        bool crit, forced, shown;
    };
    const Case cases[] = {{0, 5, false, false, false}, {0, 5, true, false, true},  {1, 5, true, false, false},
                          {1, 5, false, true, true},   {2, 5, false, false, true}, {2, 0, true, true, false},
                          {3, 5, true, false, false}};
    for (const Case& one : cases) {
        Profile().showDamageType = one.setting;
        EXPECT_EQ(GuiManager::ShowsDamage(one.damage, one.crit, one.forced), one.shown) << &one - cases;
    }
}

}  // namespace
}  // namespace game

#include "engine/assets/Resources.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/scene/Template.hpp"
#include "engine/services/local/LocalAugmentedReality.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/hud/MainUIController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/popups/DroneReceivePopup.hpp"
#include "game/battle/popups/GuiHandSkinInfo.hpp"
#include "game/battle/popups/GuiSpawnZombieEvent.hpp"
#include "game/battle/popups/GuiWaveCompletedController.hpp"
#include "game/battle/popups/NewFeaturePopup.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/events/EventStatics.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/hub/NPCTextController.hpp"
#include "game/map/region/DailyMissionIntro.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"
#include "tests/game/support/Battle.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

class MapDialog : public ::testing::Test {
protected:
    const Ref<ZSystem> hub = BootToMap();
    const Ref<GuiManager> gui = GuiManager::instance();

    Ref<SceneObject> Nest(std::string_view path) {
        const Ref<SceneObject> dialog = Scenes::Copy(Resources::Get<Template>(path));
        dialog->PutUnder(gui->_UIcamera->Object(), Keep::Local);
        return dialog;
    }
};

TEST_F(MapDialog, ANewFeatureLeadsToItsMissionIfThereIsOne) {
    gui->Show(gui->newFeaturePopupController, {NewFeature::GunTrial});
    const Ref<SceneObject> popup = gui->newFeaturePopupController->guiObject;
    RunSeconds(0.3);
    TapButton(popup, "OK");
    RunSeconds(0.3);
    EXPECT_EQ(TextsOf(popup), "");
    EXPECT_EQ(hub->missiontype, MissionType::Normal);

    gui->Show(gui->newFeaturePopupController, {NewFeature::Endless});
    RunSeconds(0.3);
    DrawPicture("NewFeaturePopup");
    TapButton(popup, "Go");
    RunSeconds(0.3);
    EXPECT_EQ(hub->missiontype, MissionType::Endless);
    EXPECT_TRUE(gui->IsScreenActive(ScreenId::controlMission));
}

TEST_F(MapDialog, TheEventGloveKeepsItsPictureAndFollowsOwnership) {
    const Ref<GuiHandSkinInfo> info = gui->guiHandSkinInfo;
    *EventStatics::eventGlove = "WorkGloves";
    info->Show(false);
    RunFrames();
    DrawPicture("HandSkinInfo");
    EXPECT_EQ(info->txtDes2->GetColour(), (Colour{1, 0, 0}));
    TapButton(info->Object(), "OK");
    EXPECT_EQ(TextsOf(info->Object()), "");

    *EventStatics::eventGlove = "RiotGloves";
    info->Show(true);
    EXPECT_EQ(info->txtDes2->GetColour(), Colour());
    EXPECT_EQ(info->iconHand->SpriteName(), "WorkGloves");
}

TEST_F(MapDialog, TheWaitingOverlayGivesUpTenSecondsAfterEachShowing) {
    const Ref<SceneObject> overlay = Nest("Prefab/UI/WaitingPopup");
    overlay->SetOn(true);
    RunSeconds(4);
    overlay->SetOn(false);
    overlay->SetOn(true);
    RunSeconds(9.9);
    EXPECT_TRUE(overlay->IsOn());
    RunSeconds(0.2);
    EXPECT_FALSE(overlay->IsOn());
}

TEST_F(MapDialog, AnUnknownDroneIsPresentedWithoutAPicture) {
    const Ref<SceneObject> popup = Nest("Prefab/UI/DroneReceivePopup");
    popup->Get<DroneReceivePopup>()->Show(9999);
    RunFrames();
    EXPECT_THAT(TextsOf(popup), HasSubstr("A new drone is yours!"));
    TapButton(popup, "OK");
    EXPECT_FALSE(popup->IsOn());
}

TEST_F(MapDialog, TheGuideExplainsThreeTimesAndThenSpeaksOnlyNowAndThen) {
    std::string speaks;
    for (int visit = 0; visit < 12; ++visit) {
        gui->goNpc_AR->SetOn(true);
        speaks += gui->goNpc_AR->IsOn() ? 'S' : '-';
        if (gui->goNpc_AR->IsOn()) gui->goNpc_AR->Get<NPCTextController>()->NPC_OnClick();
        EXPECT_TRUE(gui->IsScreenActive(ScreenId::battleEquip));
        gui->HideAll();
    }
    EXPECT_THAT(speaks, ::testing::MatchesRegex("SSS(-{2,3}S){2,3}-*"));
    EXPECT_EQ(hub->userData->countClickAR, 12);
}

TEST_F(MapDialog, TheTrialsIntroClearsTheNotchOnceAndMarksAGunThatCannotCome) {
    const Ref<DailyMissionIntro> intro = gui->dailyMissionIntro();
    const auto part = [&](std::string_view name) { return intro->Object().Descendant(name); };
    const float backX = part("Back")->LocalPosition().x;
    gui->manualScale->isIphoneX = true;
    hub->userData->MissionTrialId = 4;
    intro->Show(99);
    EXPECT_TRUE(part("Gun")->IsOn());
    EXPECT_TRUE(*DailyMissionIntro::isShow);
    intro->Hide();
    EXPECT_FALSE(*DailyMissionIntro::isShow);

    const Row<ItemConfig> absent = ConfigManager::instance()->configItem()->GetConfigByID(7);
    absent->animName = absent->prefabName = "NotShipped";
    hub->userData->MissionTrialId = 7;
    intro->Show(1);
    EXPECT_TRUE(RunUntil([&] { return part("Failed")->IsOn(); }));
    EXPECT_FALSE(part("Gun")->IsOn());
    EXPECT_FALSE(part("Waiting")->IsOn());
    EXPECT_EQ(part("Back")->LocalPosition().x, backX + 50);
}

TEST(BattleDialog, TheDetailPanelGoesBackToTheBattleUnlessTheChoiceChanged) {
    BootToBattle({.rest = 60});
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<GuiManager> gui = GuiManager::instance();
    RunUntilSettledIn(GameState::GAME_STATE_ACTION_PHRASE);
    gui->Show(gui->guiWaveCompleted);
    EXPECT_EQ(TextsOf(gui->guiWaveCompleted->guiObject), "");
    gui->Show(gui->guiWaveCompleted, {3});
    EXPECT_EQ(TextsOf(gui->guiWaveCompleted->guiObject), "WAVE COMPLETED !");

    for (const auto& [choice, state] :
         {std::pair{"High", GameState::GAME_STATE_ACTION_PHRASE}, {"Low", GameState::GAME_STATE_LOADING_MAP}}) {
        hub->SwitchState(GameState::GAME_STATE_IGM);
        gui->Hide(gui->mainUIController);
        gui->Show(gui->guiSpawnZombieController);
        RunFrames(3);
        TapButton(gui->guiSpawnZombieController->guiObject, choice);
        TapButton(gui->guiSpawnZombieController->guiObject, "OK");
        RunFrames();
        EXPECT_EQ(hub->gameCurState(), state);
    }
    EXPECT_EQ(hub->zombieQuality(), ZombieQuality::Low);
}

TEST(AR, TheViewIsThatOfADeviceThatKnowsHowItIsHeld) {
    const Ref<ZSystem> hub = BootToMap();
    hub->missiontype = MissionType::AR;
    hub->SwitchState(GameState::GAME_STATE_LOADING_SENCE);
    PlayLoadedBattle();
    Services::Get<LocalAugmentedReality>().pose = {{1, 1.5f, 2}, FromEuler({0, 90, 0})};
    RunFrames();
    EXPECT_THAT(hub->player->Object().Position(), IsNear(Vec3(1, 1.5f, 2), 0.01f));
    EXPECT_THAT(hub->player->Object().Forward(), IsNear(Axis::Right, 0.01f));
}

}  // namespace
}  // namespace game

#include "engine/audio/SoundSource.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/input/Device.hpp"
#include "engine/script/OnScreen.hpp"
#include "engine/services/Settings.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Placement.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/TouchArea.hpp"
#include "engine/ui/UiRoot.hpp"
#include "game/battle/ChallengeChecker.hpp"
#include "game/battle/hits/ArmorController.hpp"
#include "game/battle/hud/QuadRadianAnim.hpp"
#include "game/battle/hud/TargetPanel.hpp"
#include "game/battle/player/SpAb.hpp"
#include "game/battle/scene/MyProgressBar.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/config/battle/ConfigPlayerPosition.hpp"
#include "game/map/region/RegionManager.hpp"
#include "tests/game/battle/AtTheRange.hpp"
#include "tests/support/Pictures.hpp"

namespace game {
namespace {

class BattleHud : public AtTheRange {
protected:
    /// As from the second region on.
    void AllowRage() {
        const_cast<BattleConfig&>(*battle->currBattle).powDamageReceived = 1;
        hud->powBar->Object().SetOn(true);
    }

    float HeadingAimedAt() const { return WrapAngle(std::round(ToEuler(player->destinationRot).y)); }
};

TEST_F(BattleHud, AHeldButtonFiresAtTheGunsRateAndGoesOnAfterAReload) {
    Enter(Gun::Rifle);
    HoldFire(1);
    EXPECT_NEAR(gun->clipSize - gun->curBullet(), 1000 / gun->fireRate + 1, 1);
    EXPECT_THAT(hud->bulletNum->Text(), HasSubstr("]" + ToText(gun->curBullet()) + "["));

    PressKey(Key::R);
    ASSERT_EQ(gun->handStatus, TwoHandStatus::Reloading);
    const int shots = battle->numberOfShootedAmmo;
    Input::Feed::KeyDown(Key::LeftMouse);
    ASSERT_TRUE(RunUntil([&] { return gun->handStatus != TwoHandStatus::Reloading; }));
    EXPECT_EQ(battle->numberOfShootedAmmo, shots);
    RunSeconds(0.5);
    EXPECT_GT(battle->numberOfShootedAmmo, shots);
}

TEST_F(BattleHud, AKeyWhoseItemIsUsedUpClicksAsAnEmptyGunDoes) {
    Enter(Gun::Pistol);
    hub->UpdateGrenades(-hub->grenadesCount(), false);
    hub->UpdateAidKit(-hub->aidKitCount(), false);
    const auto clicks = [] {
        return std::ranges::count_if(Scenes::All<SoundSource>(Which::Any), [](Ref<SoundSource> source) {
            return source->IsPlaying() && source->sound->name == "Empty";
        });
    };
    for (const Key key : {Key::G, Key::H}) {
        RunSeconds(1);
        EXPECT_EQ(clicks(), 0);
        PressKey(key);
        EXPECT_EQ(clicks(), 1);
    }
}

TEST_F(BattleHud, APistolFiresOnceForEachPressAndALowClipLightsTheReloadButton) {
    Enter(Gun::Pistol);
    HoldFire(1);
    EXPECT_EQ(gun->curBullet(), gun->clipSize - 1);
    EXPECT_FALSE(hud->btnReloadEffect->IsActive());

    gun->SetCurBullet(5);
    RunFrames();
    EXPECT_TRUE(hud->btnReloadEffect->IsActive());
    PressKey(Key::R);
    ASSERT_TRUE(RunUntil([&] { return gun->curBullet() == gun->clipSize; }));
    RunFrames();
    EXPECT_FALSE(hud->btnReloadEffect->IsActive());
}

TEST_F(BattleHud, LowHealthWarnsAndPointsToTheAidKitWhichHeals) {
    Enter(Gun::Pistol);
    player->SetCurHP(25);
    RunFrames();
    EXPECT_TRUE(battle->isPlayerLowHP);
    EXPECT_FLOAT_EQ(hud->HP_Bar->value(), 0.25f);
    EXPECT_FALSE(hud->btnAidEffect->IsActive());

    player->SetCurHP(15);
    RunFrames();
    EXPECT_TRUE(hud->btnAidEffect->IsActive());

    PressKey(Key::H);
    EXPECT_EQ(hud->healthNum->Text(), "100");
    EXPECT_EQ(hud->txtAidKitCount->Text(), "2");
    EXPECT_FALSE(battle->isPlayerLowHP || hud->btnAidEffect->IsActive() || IsOnScreen("LowHealth"));

    player->SetAidKitCount(0);
    player->SetCurHP(15);
    RunFrames();
    EXPECT_FALSE(hud->btnAidEffect->IsActive());
    EXPECT_TRUE(hud->btnGrenadeEffect->IsActive());
    PressKey(Key::G);
    EXPECT_TRUE(RunUntil([&] { return hud->txtGrenadesCount->Text() == "2"; }));
}

TEST_F(BattleHud, OnlyWornArmourHasABarWhichDrainsAfterAHit) {
    Enter(Gun::Pistol);
    EXPECT_FALSE(IsOnScreen("ArmourBar"));

    hub->SetLevel(5);
    player->armor->Init();
    RunFrames();
    EXPECT_TRUE(IsOnScreen("ArmourBar"));
    EXPECT_EQ(hud->armorBar->value(), 1);

    // It takes 15 of the vest's 50 points: it drains by a fifth of them a second.
    player->BeHit(50, ZombieModel::Homeless);
    RunSeconds(0.5);
    EXPECT_NEAR(hud->armorBar->value(), 0.9f, 0.01f);
    RunSeconds(2);
    EXPECT_FLOAT_EQ(hud->armorBar->value(), 0.7f);
}

TEST_F(BattleHud, AnAbilityCoolsDownBetweenTwoUses) {
    Enter(Gun::Pistol);
    const Ref<ZombieBase> zombie = PutUp(Tough, 5);
    PressKey(Key::Three);
    ASSERT_TRUE(RunUntil([&] { return DamageOf(zombie) > 0; }));
    RunSeconds(3);

    const int secondsLeft = player->spAbLight->timeCooldown;
    PressKey(Key::Three);
    EXPECT_LE(player->spAbLight->timeCooldown, secondsLeft);
    EXPECT_NEAR(secondsLeft, hud->lightningAbility.cooldown - 3, 1);
    EXPECT_TRUE(IsOnScreen("SpAbLightningBtn/Countdown"));
}

TEST_F(BattleHud, TheRageCanBeStartedOnlyWhenItsGaugeIsFullAndOnlyOnce) {
    Enter(Gun::Pistol, {.waves = {{.zombie = Tough, .point = SpawnPoint::Manhole}}});
    EXPECT_FALSE(hud->powBar->IsActive()) << "the first region has no rage";
    AllowRage();
    AwaitZombie();
    RunSeconds(3);
    hud->GiveBonusRage(0.5f);
    RunSeconds(1.1);
    PressKey(Key::Space);
    EXPECT_FLOAT_EQ(hud->powBar->value(), 0.5f);
    EXPECT_FALSE(player->IsPow());

    for (int headHit = 0; headHit < 5; ++headHit) hud->GiveBonusRage(0.1f);
    ASSERT_TRUE(RunUntil([&] { return hud->ReadyForRage(); }));
    PressKey(Key::Space);
    RunSeconds(1.5);
    EXPECT_TRUE(player->IsPow());
    EXPECT_TRUE(IsOnScreen("RageClock"));
    EXPECT_EQ(hud->secondTimePow->Text(), "03");
    hud->GiveBonusRage(1);
    EXPECT_EQ(hud->bonusRageTemp, 0) << "one rage does not pay for the next";
    DrawPicture("HudInRage");

    ASSERT_TRUE(RunUntil([&] { return !player->IsPow(); }));
    EXPECT_EQ(hud->secondTimePow->Text(), "00");
    hud->GiveBonusRage(2);
    RunSeconds(1.1);
    EXPECT_FALSE(IsOnScreen("RageClock") || hud->powFireEffect->IsActive() || hud->ReadyForRage());
}

TEST_F(BattleHud, TheRightButtonRaisesTheScopeAndTheWheelZoomsIt) {
    Enter(Gun::Sniper);
    AimAt(ChestOf(PutUp(Tough, 12)));
    PressKey(Key::RightMouse);
    RunSeconds(1.5);
    EXPECT_TRUE(IsOnScreen("Scope"));
    const float view = player->mainCamera->fieldOfView;
    DrawPicture("HudScope");

    Input::Feed::Roll(-3);
    RunSeconds(0.5);
    EXPECT_GT(player->mainCamera->fieldOfView, view);

    PressKey(Key::RightMouse);
    RunSeconds(1.5);
    EXPECT_FALSE(IsOnScreen("Scope"));
    EXPECT_FLOAT_EQ(player->mainCamera->fieldOfView, gun->fieldOfView);
}

TEST_F(BattleHud, TheBackKeyPausesFreesTheMouseAndLetsGoOfTheTrigger) {
    Enter(Gun::Rifle);
    Input::Feed::KeyDown(Key::LeftMouse);
    RunFrames(5);
    ASSERT_TRUE(Input::IsMouseCaptured());

    PressKey(Key::Back);
    RunFrames(30);
    EXPECT_EQ(hub->gameCurState(), GameState::GAME_STATE_IGM);
    EXPECT_FALSE(Input::IsMouseCaptured() || hud->isFireBtnPressed);

    PressKey(Key::Back);
    RunFrames(30);
    EXPECT_EQ(hub->gameCurState(), GameState::GAME_STATE_ACTION_PHRASE);
    EXPECT_TRUE(Input::IsMouseCaptured());
}

TEST_F(BattleHud, TheLastHitSlowsAndSilencesTheBattleBeforeItIsWon) {
    Enter(Gun::Pistol);
    hub->SetIsWin(true);
    RunSeconds(2);
    hud->SetLastHit();
    RunSeconds(1.4);
    EXPECT_FLOAT_EQ(Clock::Scale(), 0.2f);
    EXPECT_EQ(SoundSource::Listener().volume, 0);
    EXPECT_FALSE(battle->showwingame || IsOnScreen("FireBtn"));

    RunSeconds(0.2);
    EXPECT_TRUE(battle->showwingame);
    EXPECT_EQ(Clock::Scale(), 1);
    EXPECT_EQ(SoundSource::Listener().volume, 1);
}

TEST_F(BattleHud, ABattleThatIsWonInTheFrameOfAPauseEndsAfterIt) {
    Enter(Gun::Pistol);
    PressKey(Key::Back);
    hub->SetIsWin(true);
    RunSeconds(5);
    EXPECT_EQ(hub->gameCurState(), GameState::GAME_STATE_IGM);
    EXPECT_EQ(Clock::Scale(), 0);

    PressKey(Key::Back);
    RunSeconds(5);
    EXPECT_TRUE(battle->showwingame);
}

TEST_F(BattleHud, AnotherTryAfterTheResultHasItsHudAndItsRageAgain) {
    Enter(Gun::Pistol);
    AllowRage();
    hud->BtnPowOnClick();
    RunSeconds(1);
    hud->bonusRageTemp = 0.5f;
    hud->specialWeaponChallengeScore = 40;
    hub->SetIsWin(true);
    ASSERT_TRUE(RunUntil([&] { return hud->Object().LocalScale() == Vec3(0); })) << "the result hides the HUD";

    battle->InitBattleData();
    RunFrames();

    EXPECT_EQ(hud->Object().LocalScale(), Vec3(1));
    EXPECT_TRUE(hud->_btnFire->IsActive() && hud->thumbEffect->IsActive());
    EXPECT_EQ(hud->powBar->Object().LocalScale(), Vec3(1));
    EXPECT_EQ(hud->bonusRageTemp, 0);
    EXPECT_EQ(hud->specialWeaponChallengeScore, 0);
}

TEST_F(BattleHud, EachModeHasItsOwnPanelsAndButtons) {
    struct Layout {
        MissionType mode;
        std::vector<std::string> shown, hidden;
    };
    const Layout layouts[] = {
        {MissionType::CrossbowEventTrialZombie, {"Objective", "ScoreText"}, {"BtnAidKit", "BtnGrenades", "TimeLeft"}},
        {MissionType::AR, {"FireBtnAR", "Multiplier"}, {"Objective", "ScoreText", "ScanText"}},
        {MissionType::Endless, {"BtnAidKit", "BtnGrenades"}, {"Objective", "ScanText", "FireBtnAR"}},
    };
    Enter(Gun::Pistol);
    for (const Layout& layout : layouts) {
        RemoveBattleScreens();
        hub->missiontype = layout.mode;
        ShowBattleScreens();
        RunFrames(2);
        const auto isShown = [](const std::string& name) { return Hud()->Object().Descendant(name)->IsActive(); };
        for (const std::string& name : layout.shown) EXPECT_TRUE(isShown(name)) << NumberOf(layout.mode) << name;
        for (const std::string& name : layout.hidden) EXPECT_FALSE(isShown(name)) << NumberOf(layout.mode) << name;
    }
    EXPECT_THAT(TakeLog(), ::testing::Each(HasSubstr("has no "))) << "no battle of these modes was chosen";
}

TEST_F(BattleHud, LeavingDuringTheFinishRestoresTimeAndSound) {
    Enter(Gun::Pistol);
    hub->SetIsWin(true);
    RunSeconds(1);
    ASSERT_LT(SoundSource::Listener().volume, 1);

    hub->SwitchState(GameState::GAME_STATE_LOADING_MAP);
    RunUntilSettledIn(GameState::GAME_STATE_MAP);

    EXPECT_EQ(Clock::Scale(), 1);
    EXPECT_EQ(SoundSource::Listener().volume, 1);
}

TEST_F(BattleHud, BarsSlideToTheirValuesAndAlertsPulse) {
    Enter(Gun::Pistol);
    battle->currentZombieDestroyed = 10;
    hud->ActiveAlert(2, "Alert", 32, "FF0000", 100);
    RunSeconds(0.5);
    EXPECT_NEAR(hud->missionProgress->value(), 0.1f, 0.01f);
    RunSeconds(1.3);
    EXPECT_FLOAT_EQ(hud->missionProgress->value(), 0.2f);
    EXPECT_EQ(hud->missionProgressNum->Text(), "10/50");
    EXPECT_TRUE(IsOnScreen("Notices/Alert"));
    RunSeconds(0.4);
    EXPECT_FALSE(IsOnScreen("Notices/Alert"));

    hub->boss = PutUp(Tough, 8);
    hud->SetProgressVisible(false);
    RunFrames();
    EXPECT_TRUE(IsOnScreen("Boss") && !IsOnScreen("Progress"));
    hub->boss->curTotalHP /= 2;
    RunSeconds(0.5);
    EXPECT_NEAR(hud->bossHP->value(), 0.75f, 0.01f);
    hub->boss->curTotalHP = hub->boss->totalHP;
    RunFrames();
    EXPECT_EQ(hud->bossHP->value(), 1);
}

TEST_F(BattleHud, EachObjectiveHasItsText) {
    Enter(Gun::Pistol);
    ChallengeChecker checker;
    checker.CountTarget = 10;
    checker.KillZombie = 3;
    checker.KillZombieByType = 2;
    checker.killZombieType = ZombieModel::Homeless;
    checker.SetSurviveTime(75.5f);
    const std::pair<ChallengeType, std::string> cases[] = {
        {ChallengeType::ClearTheMap, "Clear the area"},
        {ChallengeType::Survive, "Survive\n01 : 15"},
        {ChallengeType::KillZombieByType, "Kill\nHomeless zombie: 2/10"},
        {ChallengeType::KillAnyZombie, "Zombies to kill: 7"},
        {ChallengeType::FindAndKill, "Zombies to find and kill: 7"}};
    for (const auto& [type, text] : cases) {
        checker.challengeType = type;
        hud->UpdateChallengeStatus(&checker);
        EXPECT_EQ(hud->ChallengeObjective->GivenText(), text);
    }
}

TEST_F(BattleHud, TheCrosshairTakesEachGunsPiecesAndSpreads) {
    Enter(Gun::Pistol);
    TargetPanel& crosshair = *hud->targetPanel;
    UpgradeWeaponRecord record = *gun->gunConfig;
    record.typeTarget = eTypeTarget::Nine;
    record.upLocalY = 20;
    record.upRightLocalY = 9;
    crosshair.SetTypeTarget(record);
    crosshair.UpdateAccuracy(4);
    EXPECT_EQ(crosshair.Left->Object().LocalPosition(), Vec3(-24, 0, 0));
    EXPECT_EQ(crosshair.DownRight->Object().LocalPosition(), Vec3(13, -13, 0));

    crosshair.ChangeTypeTarget(eTypeTarget::Crosshair);
    RunSeconds(0.3);
    crosshair.ChangeTypeTarget(eTypeTarget::FiveUp);
    RunSeconds(0.6);
    EXPECT_TRUE(crosshair.Center->IsVisible() && crosshair.Up->IsVisible()) << "a piece comes back while it fades out";
    EXPECT_FALSE(crosshair.UpLeft->IsActive());
}

TEST_F(BattleHud, TheSnipersDotComesBackAfterAReload) {
    Enter(Gun::Sniper);
    gun->SetCurBullet(1);
    PressKey(Key::R);
    ASSERT_TRUE(RunUntil([&] { return gun->handStatus == TwoHandStatus::Reloading; }));
    EXPECT_FALSE(hud->targetPanel->Center->IsActive());
    ASSERT_TRUE(RunUntil([&] { return gun->handStatus != TwoHandStatus::Reloading; }));
    RunFrames(2);
    EXPECT_TRUE(hud->targetPanel->Center->IsActive());
}

TEST_F(BattleHud, TheSwitchTurnsToTheOtherSideOrTheNextStop) {
    Enter(Gun::Pistol);
    const ConfigPlayerPositionRecord stand{.SwitchL = 300, .SwitchM = 360, .SwitchR = 420};
    for (const auto& [from, to] : {std::pair{30.f, 300.f}, {300.f, 60.f}, {60.f, 300.f}}) {
        player->Object().SetEuler({0, from, 0});
        MainUIEvent::SwitchBtnFor2Dir(stand);
        EXPECT_EQ(HeadingAimedAt(), to) << "from " << from;
    }
    for (const auto& [from, to] : {std::pair{10.f, 235.f}, {235.f, 180.f}, {180.f, 106.f}, {106.f, 0.f}}) {
        player->Object().SetEuler({0, from, 0});
        hud->SwitchBtnFor360MapV2();
        EXPECT_EQ(HeadingAimedAt(), to) << "from " << from;
    }
    EXPECT_EQ(hud->GetIndexForRightRotate(120), 2);
    EXPECT_EQ(hud->GetIndexForRightRotate(300), 0);
}

TEST_F(BattleHud, AFoundPlaneHoldsTheScanAtFullAndTheSearchRunsOut) {
    Enter(Gun::Pistol);
    hud->UpdateScanningProgress(0.426f, false);
    EXPECT_EQ(hud->ScanningText->GivenText(), "Scanning 43%");
    hud->HighlightScanningProgressBar();
    hud->UpdateScanningProgress(0.5f, false);
    EXPECT_EQ(hud->ScanningText->GivenText(), "Ground found 100%");
    hud->ResetScanningProgressBar();
    EXPECT_EQ(hud->ScanningProgress->value(), 0);

    hud->StartDetectPlane();
    hud->detectPlane_Timer = 2;
    RunSeconds(1.5);
    EXPECT_TRUE(hud->DetectPlaneCountdown->IsOn() && !hud->detectPlane_Overtime);
    RunSeconds(0.6);
    EXPECT_TRUE(!hud->DetectPlaneCountdown->IsOn() && hud->detectPlane_Overtime);
}

TEST_F(BattleHud, TheDevelopersPanelNeedsItsSetting) {
    Enter(Gun::Pistol);
    EXPECT_FALSE(IsOnScreen("BtnCheatWin"));

    StartProgramAgain();
    Settings::Set("developer", "on");
    Enter(Gun::Pistol);
    DrawPicture("HudDeveloper");
    Tap(hud->cheatPanel->Child("BtnMovingSetting"));
    EXPECT_TRUE(hub->isUseCheatPlayerImmortal);
    Tap(hud->cheatPanel->Child("BtnCheatWin"));
    EXPECT_TRUE(hub->IsWin());
}

class HudOnScreenOfWidth : public BattleHud, public ::testing::WithParamInterface<int> {};

TEST_P(HudOnScreenOfWidth, HasEveryButtonWholeAndUncovered) {
    Device::SetScreenSize(GetParam(), 720);
    Enter(Gun::Sniper);
    AllowRage();
    hub->boss = PutUp(Tough, 6);
    hud->SetProgressVisible(false);
    hud->GiveBonusRage(1);
    hud->btnChangeGun->SetOn(true);
    hud->obSwitchDir->SetOn(true);
    RunSeconds(1.1);
    player->SetCurHP(15);
    hud->BehitVenom(5);
    hud->ActiveAlert(1, "Alert", 32, "FF0000", 100);
    RunSeconds(0.5);
    DrawPicture("Hud" + ToText(GetParam()));

    const std::vector<Ref<TouchArea>> buttons = hud->Object().AllBelow<TouchArea>(Which::Active);
    EXPECT_EQ(buttons.size(), 13u);
    for (const Ref<TouchArea> button : buttons) {
        const Rect bounds = BoundsOnScreen(button->Object(), button->Area());
        EXPECT_TRUE(button->CanBePressed()) << button->Object().name;
        EXPECT_EQ(bounds.CutTo(UiRoot::Screen()), bounds) << button->Object().name;
    }
}

INSTANTIATE_TEST_SUITE_P(BattleHud, HudOnScreenOfWidth, ::testing::Values(960, 1680),
                         ::testing::PrintToStringParamName());

}  // namespace
}  // namespace game

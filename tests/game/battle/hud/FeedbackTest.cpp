#include "engine/core/Random.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "engine/script/OnScreen.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/Combo.hpp"
#include "game/battle/hud/EndlessProcessUI.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/hud/PlayerBehit.hpp"
#include "game/battle/hud/Rada.hpp"
#include "game/battle/hud/RadaObjectController.hpp"
#include "game/battle/hud/ShotPopup.hpp"
#include "game/battle/hud/ShowDamageController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/ePlayerBehit.hpp"
#include "game/battle/scene/ARScoreUI.hpp"
#include "game/battle/zombies/states/AnimTypes.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/GuiManager.hpp"
#include "tests/game/support/Battle.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

Vec3 PointAhead() { return Player().mainCamera->Object().ToWorld({0, 0, 5}); }

/// A battle in which nobody comes, once the loading screen has faded.
void BootToEmptyStreet() {
    BootToBattle({.waves = {{.wait = 50}}});
    RunSeconds(0.5);
}

TEST(ShotPopups, EachKindShowsOneEveryThirdFrameAndOnlyHeadShotsAreDropped) {
    BootToEmptyStreet();
    const Ref<ShotPopup> popups = ShotPopups();
    for (int shot = 0; shot < 6; ++shot) {
        for (const ePopup kind : {ePopup::HeadShort10, ePopup::BodyShot, ePopup::AddGold, ePopup::Count, ePopup{-1}})
            popups->CreateShotEffect(kind, {}, 0);
    }
    RunFrames(3);
    EXPECT_EQ(popups->ShotBonus->Out().size(), 2u);
    // Eleven have come, and the first four are gone.
    RunFrames(15);
    EXPECT_EQ(popups->ShotBonus->Out().size(), 7u);
    RunSeconds(1);
    EXPECT_THAT(popups->ShotBonus->Out(), IsEmpty());
}

TEST(ShotPopups, ABadgeThatIsUsedAgainShowsItsNewAmount) {
    BootToEmptyStreet();
    const SceneObject& badges = ShotPopups()->ShotBonus->Object();
    const int badgesMade = badges.ChildCount();
    for (const auto& [amount, text] : {std::pair{15, "HEADSHOT | +15"}, {0, "HEADSHOT"}, {40, "HEADSHOT | +40"}}) {
        ShotPopups()->CreateShotEffect2(ePopup::HeadKill, {}, amount);
        RunSeconds(0.3);
        EXPECT_EQ(TextsOf(ShotPopups()->Object()), text);
        EXPECT_EQ(IsOnScreen("ShotBadges/Icon"), amount > 0);
        RunSeconds(1);
    }
    EXPECT_EQ(badges.ChildCount(), badgesMade);
}

TEST(ShotPopups, TwoPaidKillsAtOnceCanBothBeRead) {
    BootToEmptyStreet();
    for (const int amount : {10, 18}) ShotPopups()->CreateShotEffect2(ePopup::HeadKill, {}, amount);
    const auto badges = ShotPopups()->ShotBonus->Out();
    EXPECT_GE(badges[0]->LocalPosition().y, badges[1]->LocalPosition().y + 70);
}

TEST(ShotPopups, KillsAtOnceLeaveTheClockOfWorldOpsReadable) {
    BootToEmptyStreet();
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->missiontype = MissionType::RegionMission;
    hub->regionManager().Init();
    hub->regionManager().curRegion->curMissionType = RegionMissionType::WorldOps;
    const auto show = [](ePopup kind) { ShotPopups()->CreateShotEffect2(kind, {}, 5); };
    show(ePopup::HeadKillWorldOps);
    show(ePopup::MultiKillWorldOps);
    EXPECT_EQ(ShotPopups()->ShotBonus->Out().size(), 2u) << "they stand side by side";
    show(ePopup::HeadKillWorldOps);
    EXPECT_EQ(ShotPopups()->ShotBonus->Out().size(), 2u) << "the clock stands where the older one would go";
}

TEST(ShotPopups, TheCombosTextStaysFromTheFirstKillOn) {
    BootToBattle({.waves = {{.number = 2}}});
    const Ref<ZombieBase> zombie = AwaitZombie();
    EXPECT_FALSE(KillCombo()->kills->IsVisible());
    Kill(zombie);
    RunSeconds(5);
    EXPECT_TRUE(KillCombo()->kills->IsVisible());
    EXPECT_EQ(KillCombo()->maxCombo, 1);
}

TEST(DamageNumbers, AreOffByUpToATenthAndFollowTheSetting) {
    BootToEmptyStreet();
    const Ref<GuiManager> gui = GuiManager::instance();
    const struct {
        int damage;
        bool isCrit;
        std::optional<double> percentOff;
        std::string shown;
    } cases[] = {{150, true, -10, "135"}, {150, true, 9, "163"},  {1234, true, 0, "1.2 k"},
                 {150, false, {}, ""},    {999999, true, {}, ""}, {2'000'000'000, true, 9, "2,147,483 k"}};
    for (const auto& hit : cases) {
        if (hit.percentOff) Random::Shared().Script({*hit.percentOff});
        gui->ShowDamage(hit.damage, hit.isCrit, PointAhead());
        RunFrames();
        EXPECT_EQ(TextsOf(gui->showDamageController->Object()), hit.shown);
        RunSeconds(1);
        EXPECT_THAT(gui->showDamageController->pool->Out(), IsEmpty());
    }
}

TEST(HitMarks, TheAttackChoosesTheMarkAndTheEdgeItsPlace) {
    BootToEmptyStreet();
    const Ref<PlayerBehit> marks = HitMarks();
    marks->CreateBehitEffect(ePlayerBehit::Left, AnimAttackType::RightHandUp);
    marks->CreateBehitEffect(ePlayerBehit::Top, AnimAttackType::Head);
    marks->CreateBehitEffect(ePlayerBehit::Right, AnimAttackType::Knife1);
    RunFrames();
    ASSERT_EQ(marks->par1->Live().size(), 1u);
    EXPECT_EQ(marks->par1->Live()[0].rotation, 90);
    EXPECT_THAT(marks->par1->Live()[0].position, IsNear(marks->transLeft->Position(), 0.01f));
    EXPECT_EQ(marks->par2->Live().size(), 1u);
    EXPECT_EQ(marks->par3->Live().size(), 0u);
}

TEST(Radar, AnArrowReddensAsItsTargetNearsAndNeverLacksAnAngle) {
    EXPECT_TRUE(LooksLike(RadaObjectController::ColourAt(3), {1, 0, 0}));
    EXPECT_TRUE(LooksLike(RadaObjectController::ColourAt(0), {1, 0, 0}));
    EXPECT_TRUE(LooksLike(RadaObjectController::ColourAt(25), {1, 0.7f, 0.7f}));
    EXPECT_FLOAT_EQ(RadaObjectController::ColourAt(25).a, 0.8f);

    const std::pair<Vec3, float> angles[] = {
        {{-1, 1, 0}, 45}, {{-1, -1, 5}, 135}, {{1, 1, 0}, 315}, {{1, -1, -5}, 225}, {{0, 0, -5}, 0}};
    for (const auto& [point, angle] : angles) EXPECT_NEAR(WrapAngle(RadaObjectController::AngleTo(point)), angle, 0.01);
}

TEST(Radar, AZombieHasAnArrowOnItsSideWhileItIsAliveAndOutOfView) {
    BootToBattle({.waves = {{}, {.wave = 2, .wait = 50}}});
    const Ref<ZombieBase> zombie = AwaitZombie();
    RunSeconds(1);
    ASSERT_EQ(Radar()->radaPool->Out().size(), 1u);
    const Ref<Sprite> arrow = Radar()->radaPool->Out()[0]->Get<RadaObjectController>()->image;
    EXPECT_FALSE(arrow->IsVisible());

    const SceneObject& eye = Player().mainCamera->Object();
    zombie->Object().SetPosition(eye.Position() + eye.Forward() * 0.5f + Vec3(0, -1.2f, 0));
    RunFrames();
    EXPECT_FALSE(arrow->IsVisible()) << "only its feet and the top of its head are off the screen";

    const auto turnAway = [] {
        Player().Object().Turn({0, 90, 0}, Space::World);
        RunFrames(2);
    };
    turnAway();
    EXPECT_TRUE(arrow->IsVisible());
    EXPECT_LT(arrow->Object().Position().x, -0.5f);

    const float reach = arrow->Object().LocalPosition().y;
    Hud()->ShowZoomSniperUI(true);
    turnAway();
    EXPECT_GT(arrow->Object().LocalPosition().y, reach) << "on the rim of the scope";

    zombie->Despawn(false);
    RunFrames(2);
    EXPECT_THAT(Radar()->radaPool->Out(), IsEmpty());
}

TEST(Radar, AnAttackersArrowEndsASecondAfterItsLastHit) {
    BootToEmptyStreet();
    const Ref<RadaObjectController> marker = Radar()->CreateRadaEffect(Scenes::Make("Attacker"), 1);
    RunSeconds(0.8);
    marker->timeDespawn = 1;
    RunSeconds(0.8);
    EXPECT_TRUE(marker->IsActive());
    RunSeconds(0.3);
    EXPECT_FALSE(marker->IsActive());
}

TEST(HudWidgets, TheEndlessLabelShowsTheBonusOfTheNextFifthWave) {
    BootToEmptyStreet();
    Profile().CurrentBonusEndlessWave = 5;
    const Ref<EndlessProcessUI> label = Hud()->endlessProcess;
    label->Object().SetOn(true);
    const std::pair<int, std::string> cases[] = {
        {4, "WAVE: 4"}, {10, "WAVE: 10 | 1500 | 2"}, {46, "WAVE: 46"}, {11, "WAVE: 11 | 6000 | 4"}};
    for (const auto& [wave, texts] : cases) {
        label->UpdateWave(wave);
        RunFrames();
        EXPECT_EQ(TextsOf(label->Object()), texts);
        EXPECT_NE(label->goRewardBox->IsOn(), label->goRewardGold->IsOn());
    }
    DrawPicture("EndlessLabel");
}

TEST(HudWidgets, TheARScoreCountsUpEverySecondFrame) {
    BootToEmptyStreet();
    Hud()->ARScore->SetOn(true);
    const Ref<ARScoreUI> score = *ARScoreUI::Instance;
    score->SetAppendScore(7);
    RunFrames(6);
    EXPECT_EQ(score->GetCurrentScore(), 3);
    score->SetMulti(3);
    score->SetAppendScore(41);
    RunSeconds(1);
    EXPECT_EQ(TextsOf(score->Object()), "130 | x3");
    DrawPicture("ARScore");
}

TEST(ShotPopups, AreDrawn) {
    BootToEmptyStreet();
    ShotPopups()->CreateShotEffect(ePopup::HeadKill, {}, 40);
    ShotPopups()->CreateShotEffect(ePopup::HeadShort10, {}, 0);
    ShotPopups()->CreateShotEffect(ePopup::Fatal, {-0.43f, -0.1f, 0}, 0);
    ShotPopups()->CreateShotEffect(ePopup::ForcedDead, {}, 0);
    GuiManager::instance()->ShowDamage(150, true, PointAhead());
    HitMarks()->CreateBehitEffect(ePlayerBehit::Left, AnimAttackType::LeftHandDown);
    HitMarks()->CreateBehitEffect(ePlayerBehit::Right, AnimAttackType::Head);
    HitMarks()->CreateBehitEffect(ePlayerBehit::Bottom, AnimAttackType::None);
    KillCombo()->PlusCombo();
    const Ref<SceneObject> lurker = Scenes::Make("Lurker");
    lurker->SetPosition(Player().Object().ToWorld({9, -1.6f, 0}));
    Radar()->CreateRadaEffect(lurker, 0);
    RunSeconds(0.25);
    EXPECT_GT(ShareOfColour(*DrawPicture("Popups"), {{-40, 90}, {100, 115}}, {1, 0.7f, 0.22f}), 0.1f);
}

}  // namespace
}  // namespace game

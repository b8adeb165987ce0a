#include "engine/app/App.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "engine/ui/Button.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/offers/luck/ControlTimingGiftItem.hpp"
#include "game/offers/luck/FreeSpins.hpp"
#include "game/offers/luck/GuiWatchVideo2.hpp"
#include "game/offers/luck/PiggyBankUI.hpp"
#include "game/offers/luck/TimingGiftController.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/PopupController.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Testing.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

class Luck : public ::testing::Test {
protected:
    static constexpr int CashReel = 0, GoldReel = 1;

    Luck() { RunFrames(12); }

    ControlTimingGift& OpenSpin() {
        ControlMap2D::instance()->OpenCasino();
        RunFrames(2);
        return *GuiManager::instance()->timingGiftController->controlTimingGift;
    }

    static const ConfigTGItemData& PrizeOf(const SpinItem& reel) {
        return *reel.configItems.at(static_cast<std::size_t>(reel.targetItemID));
    }

    Ref<ZSystem> hub = BootToMap();
    UserData& profile = *hub->userData;
};

TEST_F(Luck, EveryReelMeetsItsWeightsAndGoldSpinsMakeNoGold) {
    const std::vector<SpinItem>& reels = OpenSpin().curPinItem;
    for (const SpinItem& reel : reels) {
        std::vector<int> hits(reel.configItems.size());
        for (int draw = 0; draw < 100'000; ++draw)
            ++hits[static_cast<std::size_t>(reel.DrawRow(TGSpinType::Gold, false))];
        for (std::size_t row = 0; row < hits.size(); ++row)
            EXPECT_NEAR(hits[row] / 1000.0, reel.configItems[row]->goldSpinRate1, 0.5) << row;
    }
    float goldFromASpin = 0;
    for (const auto row : reels[GoldReel].configItems)
        goldFromASpin += row->goldSpinRate1 / 100 * static_cast<float>(row->amount);
    EXPECT_LT(goldFromASpin, 3);
}

TEST_F(Luck, AReelComesToRestOnItsPrizeAtAnyFrameRate) {
    const ControlTimingGift& spin = OpenSpin();
    SpinItem reel = spin.curPinItem[CashReel];
    for (const float frame : {1 / 240.f, 1 / 60.f, 1 / 15.f, 0.2f}) {
        for (const int target : {0, 5, 1, 1, 4, 0}) {
            reel.Begin(TGSpinType::Free, target);
            float seconds = 0;
            while (!reel.Spin(frame, {spin.curveStart, spin.curveDown, spin.curveEnd})) ASSERT_LT(seconds += frame, 15);
            EXPECT_EQ(reel.curItemID, target) << frame;
            reel.Stop();
        }
    }
}

TEST_F(Luck, AFreeSpinPaysWhatStandsOnTheLineAndComesBackAfterItsWait) {
    ControlTimingGift& spin = OpenSpin();
    const Ref<SceneObject> cashReel = spin.Object().Child("Cash");
    const int cash = hub->gameMoney();
    TapButton(cashReel, "FREE SPIN");
    Tell(spin.Object().Child("Exit"), "OnClick");
    spin.SetFreeSpin(CashReel);
    RunFrames();
    const Vec3 placeOfVideo = spin.reels[CashReel].btnVideoSpin->Object().Position();
    ASSERT_TRUE(RunUntil([&] { return !spin.isSpinning(); }));

    const int won = PrizeOf(spin.curPinItem[CashReel]).amount;
    EXPECT_EQ(hub->gameMoney(), cash + won);
    EXPECT_EQ(profile.playFreeSpinCounter[CashReel], 1);
    for (const Ref<ControlTimingGiftItem> cell : spin.reels[CashReel].giftItems) {
        if (std::abs(cashReel->ToLocal(cell->Object().Position()).y) < 1)
            EXPECT_EQ(TextsOf(cell->Object()), ToText(won));
    }
    EXPECT_THAT(TextsOf(spin.NextFree_Timer), HasSubstr("01 : 5"));
    EXPECT_TRUE(spin.reels[CashReel].btnGoldSpin->IsActive());
    EXPECT_EQ(spin.reels[CashReel].btnVideoSpin->Object().Position(), placeOfVideo)
        << "gold lies under a mouse that waits for the video";
    Tap(spin.reels[CashReel].btnFreeSpin->Object());
    EXPECT_FALSE(spin.isSpinning()) << "one tap too many took gold";

    Clock::Skip(120);
    RunFrames();
    EXPECT_TRUE(spin.reels[CashReel].btnFreeSpin->IsActive());
    EXPECT_FALSE(spin.NextFree_Timer->IsActive());
}

TEST_F(Luck, TheWaitsGrowWithEveryOtherRoundOfFreeSpins) {
    for (const auto& [usedBefore, wait] : {std::pair{5, 120}, {6, 300}, {17, 600}, {18, 1200}, {500, 1200}}) {
        profile.playFreeSpinTime = usedBefore;
        profile.numOfFreeSpin[0] = 1;
        FreeSpins::Use(0);
        EXPECT_EQ(FreeSpins::SecondsUntilNext(), wait) << usedBefore;
    }
}

TEST_F(Luck, APaidSpinIsNotLostWhenTheGameGoesAwayOrAVideoEnds) {
    ControlTimingGift& spin = OpenSpin();
    const int gold = hub->payMoney();
    spin.SetGoldSpin(GoldReel);
    const int paidFor = PrizeOf(spin.curPinItem[GoldReel]).amount;
    RunFrames(5);
    App::Pause(true);
    EXPECT_EQ(hub->payMoney(), gold - 3 + paidFor);
    App::Pause(false);

    const int cash = hub->gameMoney();
    spin.SetGoldSpin(CashReel);
    int won = PrizeOf(spin.curPinItem[CashReel]).amount;
    spin.SetVideoSpin();
    won += PrizeOf(spin.curPinItem[CashReel]).amount;
    ASSERT_TRUE(RunUntil([&] { return !spin.isSpinning(); }));
    EXPECT_TRUE(FreeSpins::IsHeld(CashReel));

    StartProgramAgain();
    EXPECT_EQ(BootToMap()->gameMoney(), cash + won);
}

TEST_F(Luck, ThePiggyBankFillsByWinsOnceUnlockedAndRestsAfterAPurchase) {
    const Ref<PiggyBankUI> pig = GuiManager::instance()->piggyBankUI();
    Region& region = *hub->regionManager().curRegion;
    const auto stepsOf = [&](RegionMissionType kind, bool isWon) {
        const int before = profile.piggyBank_CurStep;
        region.curMissionType = kind;
        hub->SetIsWin(isWon);
        pig->Check();
        return profile.piggyBank_CurStep - before;
    };
    using enum RegionMissionType;
    EXPECT_EQ(stepsOf(Main, true), 0);
    region.storeData().curmainmisson = 8;
    EXPECT_EQ(stepsOf(Main, false), 0);
    EXPECT_EQ(stepsOf(Trial, true), 0);
    EXPECT_EQ(stepsOf(Main, true), 1);
    EXPECT_FALSE(pig->IsPopupShowing());

    EXPECT_EQ(stepsOf(Farm, true), 1);
    EXPECT_EQ(TextsOf(pig->Object()), "10");
    RunSeconds(2.5);
    EXPECT_EQ(TextsOf(pig->Object()), "20");

    profile.piggyBank_CurStep = 28;
    stepsOf(Special, true);
    EXPECT_FALSE(pig->PiggyIcon_Full->IsActive());
    stepsOf(Special, true);
    EXPECT_TRUE(pig->PiggyIcon_Full->IsActive());
    EXPECT_FALSE(pig->IsPopupShowing()) << "it would cover the result";
    RunSeconds(2.5);
    TapButton(pig->Object(), "300");
    EXPECT_THAT(TextsOf(pig->Object()), AllOf(HasSubstr("PIGGY BANK IS FULL"), HasSubstr("300")));

    profile.piggyBank_BuyingTime = Clock::Local().steps;
    Clock::Skip(Duration::FromDays(2.9).TotalSeconds());
    EXPECT_EQ(stepsOf(Main, true), 0);
    Clock::Skip(Duration::FromDays(0.2).TotalSeconds());
    EXPECT_EQ(stepsOf(Main, true), 1);
    profile.piggyBank_BuyingTime += Duration::FromDays(400).steps;
    EXPECT_EQ(stepsOf(Main, true), 1) << "the clock was put back";
}

TEST(VideoGifts, AreDrawnByTheirOdds) {
    using enum VideoGift::Kind;
    const std::pair<int, VideoGift> cases[] = {{0, {GOLD, 1}},       {44, {GOLD, 5}},    {45, {CASH, 15'000}},
                                               {89, {CASH, 35'000}}, {90, {GRENADE, 1}}, {99, {FIRE, 1}}};
    for (const auto& [roll, gift] : cases) {
        Random::Shared().Script({static_cast<double>(roll)});
        EXPECT_EQ(VideoGift::GetWorldMapGift(2, 10), gift) << roll;
    }
}

TEST_F(Luck, OnlyOneBoxOfTheVideoGiftPaysAndTheQueueGoesOn) {
    const Ref<SceneObject> screen =
        Scenes::Copy(Resources::Get<Template>("Prefab/UI/GuiWatchVideo2"), GuiManager::instance()->_UIcamera->Object());
    const Ref<GuiWatchVideo2> popup = screen->Get<GuiWatchVideo2>();
    popup->WorldMapShow(GuiWatchVideo2::Type::ClaimAndWatch);
    ASSERT_TRUE(RunUntil([&] { return popup->boxes->IsActive(); }));

    const int gold = hub->payMoney(), cash = hub->gameMoney();
    for (const Ref<SceneObject> box : popup->boxes->Children()) Tell(box, "OnClick");
    EXPECT_THAT(std::pair(hub->payMoney() - gold, hub->gameMoney() - cash),
                testing::AnyOf(std::pair(5, 0), std::pair(0, 5000)));

    RunFrames();
    TapButton(screen, "No video");
    EXPECT_TRUE(RunUntil([] { return !PopupController::Instance()->CurPopup; }));
}

}  // namespace
}  // namespace game

#include "engine/assets/Resources.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Slider.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigQuest.hpp"
#include "game/offers/DialogNotEnoughController.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/quests/ZNofitication.hpp"
#include "game/quests/screens/GuiQuestEvent.hpp"
#include "game/quests/screens/GuiQuestItem.hpp"
#include "game/quests/screens/GuiQuestItemSimple.hpp"
#include "game/quests/screens/GuiSkipQuestController.hpp"
#include "game/quests/screens/SkullLevel.hpp"
#include "game/quests/screens/ZRecommend.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Testing.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

constexpr int FirstQuest = 1;

class QuestScreen : public ::testing::Test {
protected:
    static GuiQuestEvent& Open(QuestSubTab tab = QuestSubTab::Main) {
        GuiQuestEvent::ShowQuest(tab);
        RunFrames(2);
        return Screen();
    }
    static GuiQuestEvent& Screen() { return *GuiManager::instance()->guiQuest(); }
    static Ref<SceneObject> Dialog() { return GuiManager::instance()->guiSkipQuest->guiObject; }
    static QuestData& Quest(int id) { return *QuestManager::GetQuestData(id); }
    static const QuestRecord& RowOf(int id) { return *ConfigManager::instance()->configQuest()->GetQuest(id); }
    static bool Settles() {
        return RunUntil([] { return !Screen().RunningEffect(); }, 1200);
    }

    Ref<ZSystem> hub = BootToMap();
};

TEST_F(QuestScreen, PaysACompleteQuestOnceAlsoWhenTheProgramIsKilledOnTheWay) {
    const int cash = hub->gameMoney();
    const int reward = Quest(FirstQuest).rewardPaymentMoney;
    Quest(FirstQuest).currCounter = Quest(FirstQuest).counterObjective;
    EXPECT_EQ(GuiQuestEvent::NumberOfQuestComplete(), 1);

    // Killed while its skulls fly, and again when they have arrived.
    for (const double seconds : {1.0, 2.5}) {
        Open();
        RunSeconds(seconds);
        EXPECT_TRUE(Screen().RunningEffect());
        EXPECT_FALSE(Screen().Object().Child("Quests")->Child("First/Slide/Skip")->IsActive());
        EXPECT_EQ(hub->gameMoney(), cash + reward);
        hub->SaveGameLocal(true);
        StartProgramAgain();
        hub = BootToMap();
    }
    Open();
    ASSERT_TRUE(RunUntil([] { return Screen().RunningEffect(); }));
    ASSERT_TRUE(Settles());
    EXPECT_EQ(hub->gameMoney(), cash + reward);
    EXPECT_EQ(hub->currSkull(), RowOf(FirstQuest).skull);
    EXPECT_FALSE(QuestManager::GetQuestData(FirstQuest));
    EXPECT_EQ(hub->userData->questMissionData->Count(), 3);
    EXPECT_TRUE(Screen().Object().Child("Quests")->Child("First/Slide/Skip")->IsActive());
    EXPECT_THAT(TextsOf(Screen().Object().Child("Quests")), HasSubstr("zombies with one grenade (0/2)"));
}

TEST_F(QuestScreen, AFullQuestLevelRisesWithItsShowAndLocksNothingForGood) {
    hub->SetCurrSkull(4);
    GuiQuestEvent& screen = Open();
    ASSERT_TRUE(RunUntil([&] { return screen.RunningEffect(); }));
    Tell(screen.Object().Child("TopBar/Back"), "OnClick");
    EXPECT_TRUE(screen.IsActive()) << "the exit waits";
    // Another screen takes its place meanwhile.
    RunFrames(10);
    GuiManager::instance()->ShowShow(Scenes::Make("Other"));
    RunSeconds(1);
    GuiManager::instance()->HideHide(GuiManager::instance()->curDialogShow);

    ASSERT_TRUE(Settles());
    EXPECT_EQ(hub->levelQuestMission(), 2);
    EXPECT_EQ(hub->currSkull(), 1);
    EXPECT_THAT(TextsOf(screen.Object().Child("Rank/Panel")), HasSubstr("1 | / | 4"));
    Tell(screen.Object().Child("TopBar/Back"), "OnClick");
    EXPECT_FALSE(screen.IsActive());
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_NONE);
}

TEST_F(QuestScreen, OffersToSkipAStalledQuestForGold) {
    const int price = RowOf(FirstQuest).costSkip;
    for (int battle = 0; battle < RowOf(FirstQuest).battleSkip; ++battle) QuestManager::ProcessOneTimeOffer();
    hub->SetPayMoney(price - 1);
    Open();
    ASSERT_TRUE(Dialog()->IsActive());
    EXPECT_EQ(Quest(FirstQuest).oneTimeOffer, 0);
    TapButton(Dialog(), "Skip");
    EXPECT_TRUE(GuiManager::instance()->dialogNotEnoughController->guiObject->IsActive());
    EXPECT_EQ(hub->payMoney(), price - 1);
    EXPECT_TRUE(Dialog()->IsActive());

    hub->SetPayMoney(price);
    Tell(Dialog()->Child("Quest/Buy"), "OnClick");
    EXPECT_EQ(hub->payMoney(), 0);
    EXPECT_FALSE(Dialog()->IsActive());
    ASSERT_TRUE(RunUntil([] { return Screen().RunningEffect(); }));
    ASSERT_TRUE(Settles());
    EXPECT_FALSE(QuestManager::GetQuestData(FirstQuest));
}

TEST_F(QuestScreen, TheTipIsAHintInWordsOrAPictureOfWhatToShoot) {
    constexpr int FewShots = 5, FuelTanks = 7;
    auto& quests = *hub->userData->questMissionData;
    quests = {};
    for (const int id : {FewShots, FuelTanks}) quests.Set(id, *QuestData::createQuestData(id));
    const GuiQuestEvent& screen = Open();
    ASSERT_TRUE(Settles());
    const Ref<SceneObject> card = screen.Object().Child("Tip/Card");
    const auto showTip = [&](const char* row) {
        Tell(screen.Object().Child("Quests")->Child(row)->Child("Slide/Tip"), "OnClick");
        RunFrames(2);
        EXPECT_TRUE(card->IsActive());
        return TextsOf(card);
    };
    EXPECT_THAT(showTip("First"), HasSubstr("throw grenade to kill all remaining zombies"));
    Tell(card->Child("Close"), "OnClick");
    EXPECT_FALSE(card->IsActive());
    EXPECT_EQ(showTip("Second"), "BARREL");
    EXPECT_EQ(card->Child("Picture")->LocalScale(), Vec3(1));
}

TEST_F(QuestScreen, TheDialogAlsoOffersToShareAnAchievement) {
    const Ref<GuiSkipQuestController> controller = GuiManager::instance()->guiSkipQuest;
    GuiManager::instance()->Show(controller, {11, true});
    RunFrames(2);
    EXPECT_THAT(TextsOf(Dialog()), HasSubstr("Tell your friends?"));
    const int gold = hub->payMoney();
    hub->SetLevel(2);
    EXPECT_FALSE(Dialog()->IsActive()) << "a new rank closes it";
    EXPECT_EQ(hub->payMoney(), gold);
}

TEST_F(QuestScreen, ThePauseScreensRowShowsAQuestsProgress) {
    PutContent({{"Row.template.json", R"({"GuiQuestItemSimple": {"fill": true}})"}});
    const Ref<SceneObject> row =
        Scenes::Copy(Resources::Get<Template>("Row"), GuiManager::instance()->_UIcamera->Object());
    Quest(FirstQuest).currCounter = 1;
    row->Get<GuiQuestItemSimple>()->SetInfo(FirstQuest);
    EXPECT_THAT(TextsOf(row), HasSubstr("Land 3 head hits in one battle"));
    EXPECT_THAT(TextsOf(row), HasSubstr("(1/3)"));
    EXPECT_FALSE(row->Child("goFinished")->IsOn());
    Quest(FirstQuest).currCounter = 3;
    row->Get<GuiQuestItemSimple>()->SetInfo(FirstQuest);
    EXPECT_TRUE(row->Child("goFinished")->IsOn());
}

TEST_F(QuestScreen, TheRecommendedTaskLeadsToItsTab) {
    const Ref<ZRecommend> box = ZRecommend::instance();
    box->RecomentBoxClick();
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_NONE) << "it recommends nothing yet";

    box->ShowMainReCommend(*hub->userData->questMissionData);
    EXPECT_THAT(TextsOf(&box->Object()), HasSubstr("(0/"));
    box->RecomentBoxClick();
    EXPECT_TRUE(Screen().Object().Child("Quests")->IsActive());
    Screen().Hide(false);

    box->ShowDailyRecommend({{.descriptionId = 29001, .counterObjective = 20, .curCounter = 5}});
    EXPECT_THAT(TextsOf(&box->Object()), HasSubstr("20 head hits in one battle (5/20)"));
    box->RecomentBoxClick();
    EXPECT_TRUE(Screen().Object().Child("Today")->IsActive());
    EXPECT_THAT(TextsOf(&Screen().Object()), HasSubstr("Opens at rank 4"));
}

TEST_F(QuestScreen, TheBannerOfADailyQuestLeadsToTheDailyQuests) {
    const Ref<ZNofitication> banner = ZNofitication::instance();
    banner->ShowDailyQuest("Daily quest", "Win a battle");
    RunSeconds(0.5);
    Tap(banner->group);
    RunFrames();
    EXPECT_FALSE(banner->isShow);
    EXPECT_TRUE(Screen().Object().Child("Today")->IsActive());
}

TEST_F(QuestScreen, ARowOfSkullsLightsTheFirstOnes) {
    const Ref<SkullLevel> row = Scenes::Make("Row")->Add<SkullLevel>();
    row->distance = 40;
    row->maxLevel = 5;
    row->ManualSort = false;
    row->Init();
    row->Init();
    EXPECT_EQ(row->Object().ChildCount(), 5);
    EXPECT_EQ(row->Object().LocalPosition().x, -80);

    const auto isLit = [&](int place) {
        return row->Object().Child(place)->Get<SkullLevelItem>()->foreGround->LocalEuler().y == 0;
    };
    row->Show(2);
    EXPECT_TRUE(isLit(1));
    EXPECT_FALSE(isLit(2));
    row->Show(6);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("current level > maxlevel")));
    EXPECT_FALSE(isLit(2));
}

}  // namespace
}  // namespace game

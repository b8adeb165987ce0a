#include "engine/input/Device.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Panel.hpp"
#include "engine/ui/ScrollView.hpp"
#include "game/config/events/ConfigLazyEvent2ItemRequired.hpp"
#include "game/config/events/ConfigLazyEvent2Reward.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/StPatrickEvent.hpp"
#include "game/events/ranks/EventRankItem.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/skins/ItemGloveDetail.hpp"
#include "tests/game/events/HubWithEvents.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

constexpr int RankA = 4, RankB = 5, RankF = 9, RankG = 10;
constexpr int Thresher = 7, RiotGloves = 2;

/// A week with ten ranks.
class RankEvent : public ::testing::Test {
protected:
    RankEvent() {
        PutTable<ConfigLazyEvent2ItemRequired>(
            "DataEvents/Configs/EventForm2_Rank",
            "RandId\tRandName\tItemRequired\n1\tSSS\t1200\n2\tSS\t900\n3\tS\t650\n4\tA\t450\n5\tB\t320\n"
            "6\tC\t220\n7\tD\t140\n8\tE\t80\n9\tF\t40\n10\tG\t15");
        PutTable<ConfigLazyEvent2Reward>(
            "DataEvents/Configs/EventForm2_Rewards",
            "Id\tRankId\tRewardId\tNumber\n1\t10\t1\t50\n2\t10\t0\t1000\n3\t10\t60000\t1\n4\t10\t5\t3\n5\t9\t0\t500\n"
            "6\t8\t2\t2\n7\t7\t3\t2\n8\t6\t10\t1\n9\t6\t40700\t5\n10\t5\t30200\t1\n11\t5\t1\t20\n12\t4\t10704\t1\n"
            "13\t3\t20401\t1\n14\t2\t1\t60\n15\t1\t200\t1");
        hub = HubWithEvents();
        gui = GuiManager::instance();
        *EventStatics::Form = EventStatics::FormOfRanks;
        ServerConfigManager& server = *ServerConfigManager::instance();
        server.isSpecEventValid = true;
        server.endSpecEvent = Clock::Local() + Duration::FromDays(5);
    }

    void Open(int tokens) {
        hub->SetLazyEventTokens(tokens);
        hub->SetSubMapState(SubMapState::MAP_STATE_EVENT);
        StPatrickEvent::ShowEvent();
        RunSeconds(0.4);
    }

    Ref<SceneObject> Screen() const { return gui->stpatrickEvent->Object().Child("Content"); }
    std::string Texts(std::string_view name) const { return TextsOf(Screen()->Descendant(name)); }
    float ListPosition() const { return Screen()->Child("View")->LocalPosition().y + 92; }
    Ref<EventRankItem> Rank(int rankId) const {
        for (const Ref<EventRankItem> row : Screen()->AllBelow<EventRankItem>(Which::Any))
            if (row->RankId() == rankId) return row;
        return nullptr;
    }
    static Ref<SceneObject> Part(Ref<EventRankItem> rank, std::string_view name) {
        return rank->Object().Descendant(name);
    }

    Ref<ZSystem> hub;
    Ref<GuiManager> gui;
};

TEST_F(RankEvent, ScrollsToARankThatIsClaimedOnceForNoTokens) {
    Open(50);
    EXPECT_EQ(Texts("Tokens"), "50");
    EXPECT_EQ(hub->lazyEventController->NumOfRewardAvailable(), 2);
    EXPECT_EQ(ListPosition(), 3 * StPatrickEvent::RowHeight) << "seven ranks are listed, and four fit";

    const int gold = hub->payMoney(), cash = hub->gameMoney();
    Tap(Part(Rank(RankG), "Claim"));
    Rank(RankG)->OnClaimClick();
    EXPECT_THAT(hub->userData->claimRankRewardEvent2, ElementsAre(RankG));
    EXPECT_EQ(hub->payMoney(), gold + 50);
    EXPECT_EQ(hub->gameMoney(), cash + 1000);
    EXPECT_EQ(hub->lazyEventTokens(), 50);
    EXPECT_EQ(hub->lazyEventController->NumOfRewardAvailable(), 1);
    EXPECT_THAT(TextsOf(Rank(RankG)->Object()), HasSubstr("CLAIMED"));

    gui->stpatrickEvent->Hide();
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_NONE);
}

TEST_F(RankEvent, RewardsStandSideBySideWithoutTheUnknownOne) {
    Open(0);
    const std::pair<std::string_view, float> places[] = {{"Gold", 42}, {"Cash", 134}, {"Grenade", 219}};
    for (const auto& [slot, x] : places) EXPECT_EQ(Part(Rank(RankG), slot)->LocalPosition().x, x);
}

TEST_F(RankEvent, WithTooFewTokensTheButtonLeadsToTheBank) {
    Open(39);
    Tap(Part(Rank(RankF), "Claim"));
    EXPECT_THAT(hub->userData->claimRankRewardEvent2, IsEmpty());
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_BANK);
    EXPECT_FALSE(Screen()->IsActive());

    hub->AddLazyEventTokens(1, true);
    gui->guiPayment()->OnCloseClick();
    EXPECT_TRUE(Screen()->IsActive());
    EXPECT_EQ(Part(Rank(RankF), "Claim")->Get<Button>()->normalSprite, "button-green");
}

TEST_F(RankEvent, TheTopRanksOpenForABuyerWhoHasClaimedTheFourth) {
    Open(2000);
    EXPECT_EQ(hub->lazyEventController->NumOfRewardAvailable(), 7);
    Rank(RankA)->OnClaimClick();
    EXPECT_FALSE(Rank(3)->Object().IsOn());
    EXPECT_EQ(hub->lazyEventController->NumOfRewardAvailable(), 6);

    // As after a purchase in the bank, over this screen.
    hub->userData->isLazyEventPaidUser = true;
    Screen()->SetOn(false);
    Screen()->SetOn(true);
    EXPECT_TRUE(Rank(3)->Object().IsActive());
    EXPECT_EQ(hub->lazyEventController->NumOfRewardAvailable(), 9);
}

TEST_F(RankEvent, AnotherEventsRanksTakeThePlaceOfTheOld) {
    Open(0);
    PutTable<ConfigLazyEvent2ItemRequired>("DataEvents/Configs/EventForm2_Rank",
                                           "RandId\tRandName\tItemRequired\n1\tA\t7");
    hub->lazyEventController->UnLoad();
    gui->stpatrickEvent->Hide();
    Open(0);
    EXPECT_EQ(Screen()->AllBelow<EventRankItem>(Which::Any).size(), 1u);
}

TEST_F(RankEvent, FourRowsAreOnViewWhileNoneIsCutFarOff) {
    const struct {
        int y, hidden;
        std::vector<int> rows;
    } cases[] = {
        {0, 3, {3, 4, 5, 6}}, {100, 0, {1, 2, 3, 4}}, {170, 0, {2, 3, 4, 5}}, {150, 0, {2, 3, 4}}, {576, 3, {9}}};
    for (const auto& one : cases)
        EXPECT_EQ(StPatrickEvent::CurIndexItemDisplay(one.y, one.hidden, 10), one.rows) << one.y;
}

TEST_F(RankEvent, TheCountdownIsWrittenOnceASecond) {
    Open(0);
    const Ref<Label> line = Screen()->Descendant("TimeLeft")->Get<Label>();
    const int before = line->MeasureCount();
    RunSeconds(2);
    EXPECT_LE(line->MeasureCount(), before + 3);
    EXPECT_THAT(line->Text(), HasSubstr("4d"));
}

TEST_F(RankEvent, IsDrawnInBothShapes) {
    hub->userData->claimRankRewardEvent2 = {RankG};
    Open(330);
    DrawPicture("RankEvent");
    gui->stpatrickEvent->ShowInfo();
    RunFrames(2);
    DrawPicture("RankEventInfo");
    gui->stpatrickEvent->HideInfo();
    Rank(RankB)->OnGloveClick(RiotGloves);
    RunFrames(2);
    EXPECT_TRUE(gui->stpatrickEvent->glovedetail->IsActive());
    DrawPicture("RankEventGlove");
    gui->stpatrickEvent->glovedetail->Object().SetOn(false);
    Rank(RankA)->OnSkinClick(Thresher, 4);
    RunFrames(2);
    EXPECT_TRUE(gui->stpatrickEvent->goSkinDetail->IsActive());
    gui->stpatrickEvent->Hide();
    Device::SetScreenSize(960, 720);
    Open(330);
    DrawPicture("RankEventNarrow");
}

}  // namespace
}  // namespace game

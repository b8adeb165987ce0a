// The announcement of an event, and the screen of all packs on sale. Pictures are written to build/pictures.

#include "engine/assets/Preferences.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/core/Clock.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/config/offers/RecommendPackRecord.hpp"
#include "game/offers/cards/PromoPackObject.hpp"
#include "game/quests/event_screens/EventNotyPopupController.hpp"
#include "game/quests/event_screens/GuiRecommendPackController.hpp"
#include "game/ui/QueuedScreens.hpp"
#include "tests/game/offers/promos/OnTheMaps.hpp"
#include "tests/game/support/TestServer.hpp"
#include "tests/support/Pictures.hpp"

namespace game {
namespace {

class EventPopups : public OnTheMaps {
protected:
    void Announce(double seconds) {
        ServerConfigManager& server = *ServerConfigManager::instance();
        server.hasSpecialPopupFromServer = true;
        server.beginSpecialPopupTimer = Clock::Local();
        server.specialPopupRemainTimeInMilliseconds = Duration::FromSeconds(seconds).WholeMs();
        server.popupImage = Resources::Get<Image>("Prefab/UI/Missions/Railroad");
    }
    /// As the map does.
    static void QueueAnnouncement() {
        QueueScreen(POPUP_NAME::EVENTBANNER, DISPLAY_TYPE::WORLDMAP,
                    Unowned([] { GuiManager::instance()->Open(ScreenId::eventPopupController); }));
    }
    static std::vector<std::string> Cards() {
        std::vector<std::string> names;
        for (const Ref<PromoPackObject> card :
             GuiManager::instance()->Object().AllBelow<PromoPackObject>(Which::Active))
            names.push_back(card->cofPack_temp->name);
        return names;
    }
    static Ref<GuiManager> gui() { return GuiManager::instance(); }
};

TEST_F(EventPopups, TheAnnouncementClosesForTheDayAndFreesTheQueueOnce) {
    Announce(2 * Day + Hour);
    QueueAnnouncement();
    ASSERT_TRUE(BecomesPressable("EventNotyPopup/Close"));
    RunSeconds(0.5);
    EXPECT_THAT(Text("EventNotyPopup/Left"), HasSubstr("Ends in  2d 00:59"));
    DrawPicture("EventNotyPopup");

    Press("EventNotyPopup/Close");
    gui()->eventPopupController->eventpopup->Hide();
    EXPECT_TRUE(QueueDrains());
    EXPECT_TRUE(profile().skipEventPopupToday);
    EXPECT_EQ(Preferences::Get<int>("skipEventPopupToday"), 1);
    EXPECT_TRUE(BecomesPressable("WorldMap/Campaign"));
}

TEST_F(EventPopups, TheAnnouncementEndsWithItsTime) {
    Announce(Hour);
    QueueAnnouncement();
    ASSERT_TRUE(BecomesPressable("EventNotyPopup/Close"));
    Skip(Hour + 1);
    EXPECT_TRUE(QueueDrains());
    EXPECT_FALSE(IsOnScreen("EventNotyPopup"));
}

TEST_F(EventPopups, TheAnnouncementComesAgainTodayForWhoeverWantsIt) {
    Announce(Hour);
    QueueAnnouncement();
    ASSERT_TRUE(BecomesPressable("EventNotyPopup/Close"));
    RunSeconds(0.5);
    Press("EventNotyPopup/Skip");
    Press("EventNotyPopup/Close");
    EXPECT_TRUE(QueueDrains());
    EXPECT_FALSE(profile().skipEventPopupToday);
}

class ServersAnnouncement : public OnRegionMap {};

TEST_F(ServersAnnouncement, ComesUpOnTheWorldMapAtTheStartOfTheGame) {
    constexpr int PopupKey = 11;
    TestServer server;
    server.PutFile("/VH/live/Android//notice.png", Resources::Get<Image>("Prefab/UI/Missions/Railroad")->ToPng());
    server.SetConfiguration(WireRecord().Nested(
        PopupKey, WireRecord().Text(2, "all").Text(3, "all").Long(4, 3'600'000).Text(7, "notice.png")));
    BootToTitleMenu()->SuperMenuPlay();
    ASSERT_TRUE(RunUntil([] { return CanPress("DailyBonusGui/Claim"); }, 1200));
    Press("DailyBonusGui/Claim");
    ASSERT_TRUE(RunUntil([] { return CanPress("EventNotyPopup/Close"); }, 1200));
    EXPECT_TRUE(ControlMap2D::isOpenningEventPopup());
    RunSeconds(0.5);
    Press("EventNotyPopup/Close");
    EXPECT_TRUE(RunUntil([] { return !ControlMap2D::isOpenningEventPopup(); }));
}

TEST_F(EventPopups, WithoutAPictureNothingIsAnnounced) {
    gui()->Open(ScreenId::eventPopupController);
    RunFrames(2);
    EXPECT_FALSE(IsOnScreen("EventNotyPopup"));
}

TEST_F(EventPopups, ThePackScreenListsWhatIsOnSaleAndFollowsPurchases) {
    gui()->Open(ScreenId::guiRecommendPackController);
    RunSeconds(1);
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_RECOMMENDPACK);
    const std::vector<std::string> before = Cards();
    EXPECT_THAT(before, ::testing::Contains("Starter Pack"));
    DrawPicture("GuiRecommendPack");

    hub->SetBoughtAllPackInPromoType(Starter, RecommendPackType::STARTER);
    GuiRecommendPackEvent::InitIfOpen();
    EXPECT_LT(Cards().size(), before.size());
    Press("GuiRecommendPack/Back");
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_NONE);
    EXPECT_TRUE(BecomesPressable("WorldMap/Campaign"));
}

TEST_F(EventPopups, ThePackScreenClosesAtOnceWhenNothingIsOnSale) {
    ConfigManager::instance()->configRecommend_Permanent()->records.clear();
    hub->SetBoughtAllPackInPromoType(Starter, RecommendPackType::STARTER);
    hub->SetSubMapState(SubMapState::MAP_STATE_QUEST);
    gui()->Open(ScreenId::guiRecommendPackController);
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_QUEST) << "it was another screen's";
    hub->SetSubMapState(SubMapState::MAP_STATE_NONE);
    EXPECT_THAT(Cards(), IsEmpty());
    EXPECT_TRUE(BecomesPressable("WorldMap/Campaign"));
}

}  // namespace
}  // namespace game

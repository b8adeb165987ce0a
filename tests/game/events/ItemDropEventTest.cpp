// The item-drop event, from a text in the profile to its exchanges. Pictures are written to build/pictures.

#include "engine/core/Clock.hpp"
#include "engine/core/Random.hpp"
#include "engine/ui/Picture.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/events/EventController.hpp"
#include "game/quests/event_screens/EventIconOnMapController.hpp"
#include "game/ui/GuiManager.hpp"
#include "tests/game/map/region/OnRegionMap.hpp"
#include "tests/support/LoopbackServer.hpp"
#include "tests/support/Pictures.hpp"

namespace game {
namespace {

constexpr int Day = 1;

std::string DayFromToday(int days) { return FormatDate(Clock::Local() + Duration::FromDays(days), "yyyy/MM/dd"); }

std::string Offer(int needed, int reward, int amount) {
    return Fill(
        R"({"eventitemid": "crate7", "eventitemamout": "{0}", "rewarditemid": "{1}", "rewarditemamout": "{2}"})",
        needed, reward, amount);
}

/// It began yesterday, drops until `dropDays` from today and exchanges until `endDays` from today.
std::string EventText(int dropDays, int endDays, const std::string& pictures = {}, std::string_view rate = "100") {
    return R"({"requirelist": [)" + Offer(3, 0, 5) + "," + Offer(10, 9, 1) + "," + Offer(25, 2, 12) + "," +
           Offer(40, 4, 3) + "," + Offer(60, 1, 8) + R"(], "mapicon": ")" + pictures + R"(", "eventitemicon": ")" +
           pictures + R"(", "startdate": ")" + DayFromToday(-Day) + R"(", "enddateitemdropping": ")" +
           DayFromToday(dropDays) + R"(", "enddateexchangingitem": ")" + DayFromToday(endDays) +
           R"(", "droppingrate": ")" + std::string(rate) + R"("})";
}

class ItemDropEvent : public OnRegionMap {
protected:
    /// As a server's announcement does.
    void BootWith(const std::string& text) {
        Boot();
        ControlMap2D::instance()->eventIconOnMapController->SetData(text);
        screen = GuiManager::instance()->eventController();
        RunFrames();
    }
    int Count(const std::string& id) {
        const int* count = profile().eventItems.Find(id);
        return count ? *count : -1;
    }

    Ref<EventController> screen;
};

TEST_F(ItemDropEvent, ItsItemsAreCollectedInBattleAndExchangedOnce) {
    LoopbackServer server;
    const std::vector<std::uint8_t> png = Image(32, 32, {0, 1, 0, 1}).ToPng();
    server.Serve("/item.png", {.body = std::string(png.begin(), png.end())});
    BootWith(EventText(2 * Day, 5 * Day, server.Address("/item.png")));
    EXPECT_TRUE(RunUntil([&] { return static_cast<bool>(screen->iconEventTex); }));
    EXPECT_TRUE(IsOnScreen("ItemEvent/Icon"));
    DrawPicture("ItemEventOnMap");

    for (int kill = 0; kill < 12; ++kill) EXPECT_TRUE(EventController::DropFromKill());
    Press("ItemEvent/Icon");
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_EVENT);
    EXPECT_EQ(Text("EventController/Collected"), "12");
    EXPECT_TRUE(CanPress("Row1/Change"));
    EXPECT_TRUE(CanPress("Row2/Change"));
    EXPECT_FALSE(CanPress("Row3/Change")) << "it needs 25";
    EXPECT_NEAR(screen->Object().Descendant("Row3")->Descendant("Front")->Get<Sprite>()->Fill(), 0.48, 0.001);
    DrawPicture("ItemEvent");

    const int gold = hub->payMoney();
    Press("Row1/Change");
    EXPECT_EQ(hub->payMoney(), gold + 5);
    RunSeconds(1);
    DrawPicture("ItemEventReward");
    Press("Gained/OK");
    RunSeconds(1);
    Press("Row2/Change");
    EXPECT_EQ(hub->GetRemainBoostItemValue(BoostItems::NeverRepair), 1);
    RunSeconds(1);
    Press("Gained/OK");
    RunSeconds(1);
    Press("EventController/Back");
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_NONE);

    // The profile keeps the event. Its items are thresholds: they stay, and each exchange is gone for good.
    StartProgramAgain();
    Boot();
    Press("ItemEvent/Icon");
    EXPECT_EQ(Count("crate7"), 12);
    EXPECT_FALSE(CanPress("Row1/Change"));
    EXPECT_EQ(Upper(Text("Row1/Change")), "RECEIVED");
    EXPECT_EQ(hub->payMoney(), gold + 5);
}

TEST_F(ItemDropEvent, StopsDroppingBeforeItEndsAndLeavesTheMapWithItsLastDay) {
    BootWith(EventText(Day, 3 * Day));
    Clock::Skip(Duration::FromDays(1).TotalSeconds());
    RunFrames(2);
    EXPECT_FALSE(screen->DropEventItem());
    Press("ItemEvent/Icon");
    EXPECT_EQ(Text("EventController/Collected"), "0");
    EXPECT_EQ(Count("crate7A"), 0);
    EXPECT_EQ(Count("crate7E"), 0);
    Press("EventController/Back");

    Clock::Skip(Duration::FromDays(2).TotalSeconds());
    RunFrames(2);
    EXPECT_FALSE(IsOnScreen("ItemEvent/Icon"));
    EXPECT_FALSE(screen->isActive());
}

TEST_F(ItemDropEvent, DropsByItsRate) {
    BootWith(EventText(Day, Day, {}, "12.5"));
    Random::Shared().Script({12, 13});
    EXPECT_TRUE(screen->DropEventItem());
    EXPECT_FALSE(screen->DropEventItem());
}

TEST(EventDataText, IsNoEventWhenItSaysSoOrIsDamaged) {
    BootToMap();
    for (const char* text : {"", "noevent", "\"noevent\"", "\"noevent"}) {
        const EventData event(text);
        EXPECT_FALSE(event.isActive);
        EXPECT_THAT(event.requireList, IsEmpty());
    }
    const std::string sound = EventText(Day, Day);
    EXPECT_TRUE(EventData("  " + sound + "\n").isActive);
    EXPECT_FALSE(EventData(EventText(-2 * Day, -Day)).isActive) << "it is over";
    for (const std::string& text : {std::string("{"), std::string("[]"), Replace(sound, "\"25\"", "\"many\""),
                                    Replace(sound, DayFromToday(-Day), "2030-01-01")}) {
        const EventData event(text);
        EXPECT_FALSE(event.isActive);
        EXPECT_THAT(event.requireList, IsEmpty());
        EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("item-drop event cannot be read")));
    }
}

}  // namespace
}  // namespace game

#include "engine/assets/Bundle.hpp"
#include "engine/assets/Preferences.hpp"
#include "game/events/EventSaveKeys.hpp"
#include "game/events/EventStatics.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

constexpr const char* Autumn = R"({
    "FORM": "2", "TIME_START": "29/05/2017 12:30:00", "TIME_END": "11/06/2017 01:00:00",
    "CRT_EVT_CODENAME": 7, "CRT_EVT_LOGNAME": "Autumn", "CRT_EVT_CODENUMBER": 17, "FOLDER_DATAEVENT": "  ",
    "MONKEY_EVENT_CODE_NUMBER": 3, "MONKEY_EVENT_GUN_NAME": "Crossbow 001", "MONKEY_EVENT_SKIN_SCALE": [0.5, "0.25"],
    "MONKEY_EVENT_SKIN_COLOR_NAME": "Red",
    "MONKEY_EVENT_IAP_PRODUCTS": [{"index": 4, "iap": "tickets", "price": 1.5, "type": "EVT_TOKEN", "value": 10}],
    "MINI_EVENT_INFO": [{"week": 1, "form": 4, "gameplay": 2, "ticketperday": "5", "price": 2.5}, {"week": 1}]})";

void LoadSettings(const std::string& text) { EventStatics::LoadConfig(OpenBundle({{"eventConfigs.json", text}})); }

std::string SettingsOf(const char* name, int number) {
    return fmt::format(R"({{"FORM": 1, "TIME_START": "01/01/2030 12:00:00", "TIME_END": "08/01/2030 12:00:00",
        "CRT_EVT_CODENAME": "{}", "CRT_EVT_CODENUMBER": {}, "MONKEY_EVENT_CODE_NUMBER": {}}})",
                       name, number, number);
}

TEST(EventSettings, DescribeBothEvents) {
    const std::string versionFolder = *EventStatics::dynamicEventDataRootFolder;
    LoadSettings(Autumn);

    EXPECT_EQ(*EventStatics::Form, 2);
    EXPECT_EQ(*EventStatics::s_mStartEventTime, Date::Of(2017, 5, 29, 0, 30)) << "12 is midnight";
    EXPECT_EQ(*EventStatics::s_mEndEventTime, Date::Of(2017, 6, 11, 1));
    EXPECT_EQ(EventSaveKeys::crtUserDataEventTokenCode(), "7tokens");
    EXPECT_EQ(EventSaveKeys::crtUserDataEventTokenCodeNumber(), 34341);
    EXPECT_EQ(*EventStatics::dynamicEventDataRootFolder, versionFolder);

    EXPECT_EQ(EventSaveKeys::crtUserDataMiniEventStoreData(), "3crossbowminieventstoredata");
    EXPECT_EQ(*EventStatics::monkeyEventGunName, "Crossbow 001");
    EXPECT_EQ(*EventStatics::monkeyEventSkinScale, (Vec3{0.5f, 0.25f, 0}));
    EXPECT_EQ(*EventStatics::monkeyEventSkinColor, Colour()) << "names are in capitals";
    ASSERT_TRUE(EventStatics::GetIAPProduct("tickets"));
    EXPECT_EQ(EventStatics::GetIAPProduct("tickets")->rewardValue, 10);
    ASSERT_EQ(EventStatics::miniEventInfos->size(), 2u);
    EXPECT_EQ(EventStatics::miniEventInfos->front().ticketperday, 5);
    EXPECT_EQ(EventStatics::miniEventInfos->front().price, 0) << "2.5 is no whole number";
}

TEST(EventSettings, DamagedTextGivesOneLineAndNoEvent) {
    for (const char* text : {"{\"FORM\": 2", "[2]", ""}) {
        LoadSettings(text);
        EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("there is no event"))) << text;
        EXPECT_EQ(*EventStatics::Form, 1);
        EXPECT_EQ(*EventStatics::currentEventCodeName, "memorialday2017");
    }
}

TEST(EventSettings, OneBadMemberKeepsItsOldValueAndStopsNoOther) {
    LoadSettings(Autumn);
    LoadSettings(R"({"FORM": 2.5, "TIME_START": "29/05/2018 13:00:00", "TIME_END": "30/05/2018 01:00:00+07:00",
        "CRT_EVT_CODENUMBER": 18, "MONKEY_EVENT_CODE_NUMBER": 4,
        "MONKEY_EVENT_IAP_PRODUCTS": [{"iap": "free", "value": "x"}], "MINI_EVENT_INFO": {}})");
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("TIME_START"), HasSubstr("TIME_END"), HasSubstr("\"free\""),
                                       HasSubstr("MINI_EVENT_INFO")));
    EXPECT_EQ(*EventStatics::Form, 0);
    EXPECT_EQ(*EventStatics::s_mStartEventTime, Date::Of(2017, 5, 29, 0, 30));
    EXPECT_EQ(*EventStatics::currentEventCodeNumer, 18);
    EXPECT_TRUE(EventStatics::GetIAPProduct("tickets"));
    EXPECT_EQ(EventStatics::miniEventInfos->size(), 2u);
}

TEST(EventSettings, NextEventStartsEmptyAndTheOldOneLosesNothing) {
    const Ref<ZSystem> hub = NewPlayersHub();
    const auto profile = [&]() -> UserData& { return *hub->userData; };
    LoadSettings(SettingsOf("spring", 5));
    // Gained, but not saved when the settings of the next event come.
    profile().lazyEventTokens = 40;
    profile().GoldenBoxOpened = 3;
    profile().lazyEventCDNSuffix = "_TH";
    profile().eventQuestData.emplace_back().curCounter = 2;
    profile().eventQuestNewFeature = false;
    profile().crossbowminieventdata.emplace_back().ticket = 7;

    LoadSettings(SettingsOf("summer", 6));
    EXPECT_EQ(profile().lazyEventTokens, 0);
    EXPECT_EQ(profile().GoldenBoxOpened, 0);
    EXPECT_FALSE(profile().lazyEventCDNSuffix);
    EXPECT_TRUE(profile().eventQuestData.empty());
    EXPECT_TRUE(profile().eventQuestNewFeature);
    EXPECT_TRUE(profile().crossbowminieventdata.empty());

    LoadSettings(SettingsOf("spring", 5));
    EXPECT_EQ(profile().lazyEventTokens, 40);
    EXPECT_EQ(profile().GoldenBoxOpened, 3);
    EXPECT_EQ(profile().lazyEventCDNSuffix, "_TH");
    ASSERT_EQ(profile().eventQuestData.size(), 1u);
    EXPECT_EQ(profile().eventQuestData.front().curCounter, 2);
    ASSERT_EQ(profile().crossbowminieventdata.size(), 1u);
    EXPECT_EQ(profile().crossbowminieventdata.front().ticket, 7);
}

TEST(EventSettings, DamagedProgressOfAnEventCostsNothingElse) {
    const Ref<ZSystem> hub = NewPlayersHub();
    LoadSettings(SettingsOf("spring", 5));
    hub->userData->SilverBoxOpened = 4;
    hub->SaveGameLocal();
    Preferences::Set("springtokens", "many");
    Preferences::Set("5crossbowminieventstoredata", "1;2;3;0;null;null|x;2;3;0;null;null|4;5;6;1;null;null|");

    ASSERT_TRUE(hub->LoadGameLocal());
    EXPECT_EQ(TakeLog().size(), 2u);
    EXPECT_EQ(hub->userData->lazyEventTokens, 0);
    EXPECT_EQ(hub->userData->SilverBoxOpened, 4);
    EXPECT_EQ(hub->userData->MiniEventDataToString(), "1;2;3;0;null;null|0;0;0;0;null;null|4;5;6;1;null;null|");
}

TEST(EventSettings, ProductsAreFoundInTheirOrder) {
    *EventStatics::iapInfos = EventStatics::ConvertStringToListEventIAPInfo(
        R"([{"index": 1, "iap": "a", "price": 0.99, "type": "TOKEN", "value": 5}])", false);
    *EventStatics::monkeyEvtIapInfos =
        EventStatics::ConvertStringToListEventIAPInfo(R"([{"iap": "a", "value": 6}, {"iap": "b", "value": 7}])", false);
    *EventStatics::dynamicIapInfos = EventStatics::ConvertStringToListEventIAPInfoLite(
        R"([{"index": -1, "newiap": "c"}, {"index": 9, "newiap": "c", "key": "x"}])");
    EXPECT_EQ(EventStatics::GetIAPProduct("a")->rewardValue, 5);
    EXPECT_EQ(EventStatics::GetIAPProduct("b")->rewardValue, 7);
    EXPECT_EQ(EventStatics::GetIAPDynamicProduct("c")->index, 9);
    EXPECT_THAT(*EventStatics::GetListStringOfIAPInfos(), ElementsAre("a"));
}

// ---- Effects that come in the bundles of skins

std::string Effects(const std::string& members) {
    std::string text = "{" + members;
    for (const char* name : {"MATERIAL_PATHINFOS", "FLAME_BULLET_INFOS", "TRAIL_BULLET_INFOS", "CUBE_BULLET_INFOS",
                             "CIFI_EFFECT_INFOS", "RING_MATERIAL_INFOS", "BODY_EFFECT_INFOS", "BULLET_EFFECT_INFOS"})
        if (members.find(name) == members.npos)
            text.append(text.size() > 1 ? "," : "").append(fmt::format("\"{}\": []", name));
    return text + "}";
}

TEST(SkinEffects, EachFileLeadsToTheBundleOfItsSkin) {
    ASSERT_TRUE(EventStatics::DoLoadAffectResourceConfig(Effects(R"(
        "FLAME_BULLET_INFOS": [{"key": "FlameThrower", "value": [2]}, {"key": "Zuruz Uzuzodu", "value": [3]}],
        "SONICGUN_LIGHT": [{"key": "K", "value": ["empty", "", "Effects/Light;x"]}],
        "TRAIL_BULLET_INFOS": [{"key": "AC12", "value": [6]}], "CIFI_EFFECT_INFOS": [{"key": "X", "value": [4]}],
        "BODY_EFFECT_INFOS": [{"key": "MGL", "value": ["empty", "Guns/{0}/EF_A&MGL"]}])")));
    const auto skinOf = [](const char* file) { return EventStatics::skinEffectDataInfo->At(file); };
    EXPECT_EQ(skinOf("EF_Flame_2"), "FlameThrower_2");
    EXPECT_EQ(skinOf("EF_ShockWave_3"), "Zuruz Uzuzodu_3");
    EXPECT_EQ(skinOf("Light"), "K_2");
    EXPECT_EQ(skinOf("MyTrail_AS50_6c"), "AC12_6");
    EXPECT_EQ(skinOf("4"), "X_4");
    EXPECT_EQ(skinOf("EF_A"), "MGL_1");
    EXPECT_EQ(EventStatics::BodyEffectInfo->At("MGL").at(0), "");
}

TEST(SkinEffects, UnusableTextChangesNothing) {
    const auto load = [](const std::string& text) {
        EventStatics::LoadConfigResourceAffects(OpenBundle({{"eventAffectResource.json", text}}));
    };
    load(Effects(R"("SONICGUN_LIGHT": [{"key": "K", "value": ["", "A/B"]}], "CUBE_BULLET_INFOS": [{"key": "AC12"}])"));
    for (const char* members : {R"("CIFI_EFFECT_INFOS": 5)", R"("CUBE_BULLET_INFOS": [{"key": "A"}, {"key": "A"}])",
                                R"("TRAIL_BULLET_INFOS": [{"key": "A", "value": ["b"]}])",
                                R"("BODY_EFFECT_INFOS": [{"key": "A", "value": ["a&Nobody"]}])"}) {
        load(Effects(members));
        EXPECT_EQ(TakeLog().size(), 1u) << members;
        EXPECT_TRUE(EventStatics::CubeBulletInfo->Has("AC12"));
        EXPECT_TRUE(EventStatics::SonicGunLightInfo->Has("K"));
    }
    load(Effects(""));
    EXPECT_FALSE(EventStatics::SonicGunLightInfo->Has("K")) << "it ends with its event, though a text may omit it";
}

}  // namespace
}  // namespace game

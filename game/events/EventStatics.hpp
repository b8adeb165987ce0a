#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Date.hpp"
#include "engine/core/Math.hpp"
#include "engine/core/OrderedMap.hpp"
#include "engine/core/Ref.hpp"
#include "engine/core/Value.hpp"
#include "game/Game.hpp"
#include "game/events/EventBundleIAPInfo.hpp"
#include "game/events/MiniEventInfo.hpp"
#include "game/online/BuildInfo.hpp"

namespace engine {
class Bundle;
}

namespace game {

/// The one live event that the game runs at a time. At rest these describe a built-in event that is long over; the
/// downloaded configuration replaces them.
struct EventStatics {
    static constexpr int maxFieldToSave = 20;  ///< keys of the cloud record that each event owns

    /// In the first, tokens buy crates and there are quests; in the second, kills drop tokens, which raise a rank.
    static constexpr int FormOfCrates = 1, FormOfRanks = 2;
    static inline Static<int> Form{[] { return FormOfCrates; }};
    static inline Static<bool> EVENT_BOSS_CHALLENGE;

    // From when until when it runs, by the device's clock; the end itself is out.
    static inline Static<Date> s_mStartEventTime{[] { return Date::Of(2017, 5, 29); }};
    static inline Static<Date> s_mEndEventTime{[] { return Date::Of(2017, 6, 11); }};

    // The files of its tables, which `LazyEventController` reads.
    static constexpr const char* currentFileNameDataEvent_Controller = "EventForm1_Controller";
    static constexpr const char* currentFileNameDataEvent_PercentRewardsNormal = "EventForm1_PercentRewardsNormal";
    static constexpr const char* currentFileNameDataEvent_PercentRewardsEpic = "EventForm1_PercentRewardsEpic";
    static constexpr const char* currentFileNameDataEvent_PercentRewardsValueNormal =
        "EventForm1_PercentRewardsValueNormal";
    static constexpr const char* currentFileNameDataEvent_PercentRewardsValueEpic =
        "EventForm1_PercentRewardsValueEpic";
    static constexpr const char* currentFileNameDataEvent_EventObjectOnMap = "ConfigEventObjectPosition";
    static constexpr const char* currentFileNameDataEvent2_Rank = "EventForm2_Rank";
    static constexpr const char* currentFileNameDataEvent2_Rewards = "EventForm2_Rewards";
    static constexpr const char* currentFileNameDataEvent_ZombieEquip = "EventEquip";
    static constexpr const char* currentFileNameDataEvent_ZombieEquipDetail = "EventEquipDetail";
    static constexpr const char* currentFileNameDataEvent_ZombieSkin = "EventSkin";
    static constexpr const char* currentFileNameDataEvent_BossChallengeReward = "SubEvent_Reward";
    static constexpr const char* currentFileNameDataEvent_BossChallengeConfigBattle = "SubEvent_ConfigBattle";
    static constexpr const char* currentFileNameDataEvent_BossChallengeConfigMission = "SubEvent_ConfigMission";
    static constexpr const char* currentFileNameDataEvent_BossChallengeConfigZombie = "SubEvent_ConfigZombie";
    static constexpr const char* currentFileNameDataEvent_BossChallengeConfigBattleBiasHealth =
        "SubEvent_ConfigBattleBiasHealth";
    static constexpr const char* currentFileNameDataEvent_BossChallengeConfigSkin = "SubEvent_Skin";

    static inline Static<std::string> eventTokenName{[] { return std::string("Memorial Day Coin"); }};

    /// The first part of the event's preferences.
    static inline Static<std::string> currentEventCodeName{[] { return std::string("memorialday2017"); }};

    /// Select the keys in the cloud record: 1..49 for the event, 1..999 for the mini-events; 0 is not configured.
    static inline Static<int> currentEventCodeNumer;
    static inline Static<int> currentMonkeyEventCodeNumer;

    /// The gun, by its picture name, and the skin whose pieces the crossbow event hands out.
    static inline Static<std::string> monkeyEventGunName;
    static inline Static<int> monkeyEventSkinId;

    static inline Static<Vec3> monkeyEventSkinScale{[] { return Vec3{0.35f, 0.35f, 0.35f}; }};  ///< of their icon
    // How a label could show that skin; no screen has one.
    static inline Static<std::string> currentMonkeyEventLogName;
    static inline Static<Colour> monkeyEventSkinColor{[] { return Colour{1, 0.92156863f, 0.015686275f}; }};
    static inline Static<std::string> monkeyEventSkinName;
    static inline Static<int> monkeyEventSkinNameSize{[] { return 110; }};
    static inline Static<int> monkeyEventSkinNamePosition{[] { return 160; }};

    static inline Static<int> loginRewardMoney{[] { return 3000; }};  ///< cash for each of the player's levels

    /// The guns, by their picture names, and the skins that the event lets the player earn or buy.
    static inline Static<std::string> eventFarmGun{[] { return std::string("XM1014"); }};
    static inline Static<int> eventFarmSkinId{[] { return 4; }};
    static inline Static<std::string> eventPayGun{[] { return std::string("Zuruz Uzuzodu"); }};
    static inline Static<int> eventPaySkinId{[] { return 3; }};

    // How the rows of ranks show the two skins: the icon's scale, and the name with its colour, width and place.
    static inline Static<Vec3> eventFarmSkinScale{[] { return Vec3{0.35f, 0.35f, 0.35f}; }};
    static inline Static<Vec3> eventPaySkinScale{[] { return Vec3{0.3f, 0.3f, 0.3f}; }};
    static inline Static<std::string> eventFarmSkinName{[] { return std::string("Camo M4 Shotgun"); }};
    static inline Static<std::string> eventPaySkinName{[] { return std::string("Camo Zuruz Uzuzodu"); }};
    static inline Static<Colour> eventFarmSkinColorName{[] { return Colour{1, 0, 0}; }};
    static inline Static<Colour> eventPaySkinColorName{[] { return Colour{1, 0, 0}; }};
    static inline Static<int> eventFarmSkinNameSize{[] { return 110; }};
    static inline Static<int> eventPaySkinNameSize{[] { return 130; }};
    static inline Static<int> eventFarmSkinNamePos{[] { return 160; }};
    static inline Static<int> eventPaySkinNamePos{[] { return 175; }};

    /// Two more guns whose skins it may give; at rest these name none.
    static inline Static<std::string> eventFarmGun2{[] { return std::string("NA1"); }};
    static inline Static<std::string> eventPayGun2{[] { return std::string("NA2"); }};
    /// The `indexInShop` of the skins that it gives for those four guns.
    static inline Static<int> currentEventSkinID{[] { return 307; }};

    /// The event's name in analytics.
    static inline Static<std::string> currentEventLogName{[] { return std::string("MemorialDay2017"); }};

    /// The store products of the event, of the mini-events, and of the packs that the event adds.
    static inline Static<std::vector<EventBundleIAPInfo>> iapInfos;
    static inline Static<std::vector<EventBundleIAPInfo>> monkeyEvtIapInfos;
    static inline Static<std::vector<EventBundleIAPInfoLite>> dynamicIapInfos;

    /// The weeks of the crossbow event; each belongs to the same position of `UserData::crossbowminieventdata`.
    static inline Static<std::vector<MiniEventInfo>> miniEventInfos;

    static inline Static<int> KILL_BOSS_TOKEN{[] { return 20; }};  ///< tokens for a boss
    /// Tokens for a zombie: pairs of a chance in percent and an amount. None leaves it to the gift table.
    static inline Static<std::optional<std::vector<int>>> KILL_ZOMBIE_TOKEN_DROP_RATE;

    /// The folder of the event's data on the content server.
    static inline Static<std::string> dynamicEventDataRootFolder{[] { return std::string(BuildInfo::BuildVersion); }};

    /// The picture name of the glove that it gives.
    static inline Static<std::string> eventGlove{[] { return std::string("HandHalloween"); }};

    // The store products of the two skin packs while they are reduced.
    static inline Static<int> purchaseIdSaleOffSkinPack1{[] { return 148; }};
    static inline Static<int> purchaseIdSaleOffSkinPack2{[] { return 149; }};

    static inline Static<bool> FULL_UI;  ///< a switch of the build: the event's own art and colours are used

    // With `FULL_UI`, the colours of a dropped token; the first is also that of its text.
    static inline Static<Colour> eventItemEffectColor1{[] { return Colour::FromBytes(255, 201, 69); }};
    static inline Static<Colour> eventItemEffectColor2{[] { return Colour::FromBytes(255, 235, 189); }};
    static inline Static<Colour> eventItemEffectColor3{[] { return Colour::FromBytes(255, 151, 105); }};

    static inline Static<bool> EVENT_DECOR_FOR_MAP;     ///< the event decorates battles
    static inline Static<bool> EVENT_EQUIP_FOR_ZOMBIE;  ///< zombies wear its equipment
    static inline Static<bool> EVENT_SKIN_FOR_ZOMBIE;   ///< zombies wear its skins
    static inline Static<bool> eventHatEquip;           ///< its equipment takes the place of a hat, else of a shield
    static inline Static<int> PERCENT_PUMPKIN{[] { return 80; }};  ///< the chance that a dressed zombie shows it
    /// The `ZombieModel`s that may wear it.
    static inline Static<std::vector<int>> zombieHaveEquip{[] { return std::vector{1, 14, 16, 17}; }};

    /// More skins and gloves to fetch ahead, by their composite reward ids.
    static inline Static<std::vector<int>> extra_skin_list;

    /// The tips of the download before the map, by their keys.
    static inline Static<std::vector<std::string>> staticTextLoadings{[] {
        return std::vector<std::string>{
            "Boosters are vital in difficult missions.",
            "Upgrade armor to survive longer and kill them all!",
            "Finish all daily quests to earn gold bonus from HQ.",
            "Do main quests to rank up and unlock new guns.",
            "Weapon skins are much cooler and more powerful than the original ones.",
        };
    }};

    // The seconds that this download may take: as a whole, from its real start, and until its list must have come.
    // The extra ones are those that the player agreed to wait longer.
    static constexpr int checkingStatusTimeout = 120;
    static inline Static<int> checkingStatusTimeoutExtra;
    static constexpr int realDownloadingTimeout = 100;
    static inline Static<int> checkingStatusTimeoutExtraRealDownloading;
    static constexpr int preCheckingBMDataStatus = 5;

    // ---- EventStatics_SkinEffects.cpp: effects that come in the bundles of skins ------------------------------------

    /// By a gun's picture name: those of its skins that have such an effect.
    using SkinsOfGuns = OrderedMap<std::string, std::vector<int>>;
    static inline Static<SkinsOfGuns> MaterialPathInfo;
    static inline Static<SkinsOfGuns> FlameBulletInfo;
    static inline Static<SkinsOfGuns> TrailBulletInfo;
    static inline Static<SkinsOfGuns> CubeBulletInfo;
    static inline Static<SkinsOfGuns> CifiEffectInfo;
    static inline Static<SkinsOfGuns> RingMaterialInfo;  ///< the rings of the sonic gun

    /// By a gun's picture name: the path of each skin's effect, or the empty text. Place 0 is the gun without a skin.
    using PathsOfGuns = OrderedMap<std::string, std::vector<std::string>>;
    static inline Static<PathsOfGuns> SonicGunLightInfo;
    static Static<PathsOfGuns> BodyEffectInfo;
    static Static<PathsOfGuns> BulletEffectInfo;  ///< added to a shot; one at place 0 takes the muzzle's flash away

    /// By the name of an effect: the skin whose bundle holds it.
    static inline Static<OrderedMap<std::string, std::string>> skinEffectDataInfo;

    /// Takes these tables from a text, all or none; answers whether it did. A fault is logged.
    static bool DoLoadAffectResourceConfig(std::string_view rawJson);
    /// The same from the bundle's text "eventAffectResource", if it has one.
    static void LoadConfigResourceAffects(Ref<Bundle> bundle);
    /// The same from the first bundle or built in. The first bundle also brings the skin tables and texts.
    static void LoadSomethingPrerequisites();

    // These throw at a damaged text.
    static SkinsOfGuns ConvertStringToDictionaryStringListInt(std::string_view text);
    static PathsOfGuns ConvertStringToDictionaryStringArrayString(std::string_view text);
    /// "empty" is the empty text, and "Guns/{0}/Glow&MGL" the path with the folder of that gun. Throws for no gun.
    static std::string FilterStringByMyRule(const std::string& text);

    // ---- EventStatics.cpp -------------------------------------------------------------------------------------------

    /// Takes the settings of both events from the bundle's text "eventConfigs", if it has one, and the player's values
    /// of those events from the device. A damaged text is logged and changes nothing.
    static void LoadConfig(Ref<Bundle> bundle);

    // The events that the player came to last, as the preferences know them: what names their values in the profile.
    static void LoadDefaultConfigFromDB();
    static void SaveEventStaticInfoDB();
    /// Whether they are the present ones.
    static bool AreEventsOfDB();

    /// Asks for what `extra_skin_list` names and is not on the device.
    static void CheckDownloadExtraSkin();

    /// Without its double quotes.
    static std::string StringReplace(std::string_view text);
    static float GetFloat(std::string_view fraction);  ///< of "128/255"
    static Colour GetColorFromComplexStr(std::string_view r, std::string_view g, std::string_view b);

    // ---- EventStatics_Products.cpp ----------------------------------------------------------------------------------

    /// The first product with this id in the first two lists, and in the third; null for none.
    static const EventBundleIAPInfo* GetIAPProduct(std::string_view askIap);
    static const EventBundleIAPInfoLite* GetIAPDynamicProduct(std::string_view askIap);
    /// The ids of the event's products; none without one.
    static std::optional<std::vector<std::string>> GetListStringOfIAPInfos();

    // These throw at a damaged text.
    static std::vector<EventBundleIAPInfo> ConvertStringToListEventIAPInfo(std::string_view text, bool printDebug);
    static std::vector<EventBundleIAPInfoLite> ConvertStringToListEventIAPInfoLite(std::string_view text);

    // ---- EventStatics_MiniEvents.cpp --------------------------------------------------------------------------------

    /// Takes the settings of the crossbow event. A damaged list is logged, and the old one stays.
    static void LoadMonkeyEventConfig(const Value& content);
    /// Throws at a damaged text.
    static std::vector<MiniEventInfo> ConvertStringToListEventTicketInfo(std::string_view text);
    /// White for an unknown name. Names are in capitals.
    static Colour GetColorFromName(std::string_view name);
};

}  // namespace game

#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Date.hpp"
#include "engine/core/Math.hpp"
#include "engine/core/OrderedMap.hpp"
#include "engine/core/Ref.hpp"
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

    /// The guns, by their picture names, and the skins of the event's two skin packs.
    static inline Static<int> loginRewardMoney{[] { return 3000; }};  ///< cash for each of the player's levels
    static inline Static<std::string> eventFarmGun{[] { return std::string("XM1014"); }};
    static inline Static<int> eventFarmSkinId{[] { return 4; }};
    static inline Static<std::string> eventPayGun{[] { return std::string("Zuruz Uzuzodu"); }};
    static inline Static<int> eventPaySkinId{[] { return 3; }};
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

    /// The first product with this id in the first two lists, and in the third; null for none.
    static const EventBundleIAPInfo* GetIAPProduct(std::string_view askIap);
    static const EventBundleIAPInfoLite* GetIAPDynamicProduct(std::string_view askIap);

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

    static inline Static<bool> EVENT_DECOR_FOR_MAP;     ///< the event decorates the world map
    static inline Static<bool> EVENT_EQUIP_FOR_ZOMBIE;  ///< zombies wear its equipment
    static inline Static<bool> EVENT_SKIN_FOR_ZOMBIE;   ///< zombies wear its skins
    static inline Static<bool> eventHatEquip;           ///< its equipment takes the place of a hat, else of a shield
    static inline Static<int> PERCENT_PUMPKIN{[] { return 80; }};  ///< the chance that a dressed zombie shows it
    /// The `ZombieModel`s that may wear it.
    static inline Static<std::vector<int>> zombieHaveEquip{[] { return std::vector{1, 14, 16, 17}; }};
    /// By a gun's picture name: the skins whose trails come with the event.
    static inline Static<OrderedMap<std::string, std::vector<int>>> TrailBulletInfo;
    /// The same for the rings of the sonic gun.
    static inline Static<OrderedMap<std::string, std::vector<int>>> RingMaterialInfo;
    /// By a gun's picture name: the effect that each skin adds to a shot. One at skin 0 takes the muzzle's flash away.
    static inline Static<OrderedMap<std::string, std::vector<std::string>>> BulletEffectInfo{[] {
        OrderedMap<std::string, std::vector<std::string>> effects;
        effects["MGL"] = {"", "", "Effects/EF_Bullet_MGL_Skin_2"};
        effects["Zuruz Uzuzodu"] = {"", "", "Effects/EF_Bullet_SonicGun_Skin_2"};
        return effects;
    }};
    /// By the name of an effect: the skin whose bundle holds it.
    static inline Static<OrderedMap<std::string, std::string>> skinEffectDataInfo;
    /// Seconds that the player agreed to wait longer for a slow download.
    static inline Static<int> checkingStatusTimeoutExtraRealDownloading;

    /// Takes the settings from the bundle's text "eventConfigs", if it has one.
    static void LoadConfig(Ref<Bundle> bundle);
    /// Takes the looks and sounds that the event changes from the bundle's text "eventAffectResource".
    static void LoadConfigResourceAffects(Ref<Bundle> bundle);
    /// The same from the first bundle, which also brings the skin tables and texts.
    static void LoadSomethingPrerequisites();
};

}  // namespace game

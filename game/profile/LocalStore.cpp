/*
 * Moves the player's profile and the hub's counters between memory and the preferences.
 * `LocalStore` hands a `LocalWriter` or a `LocalReader` to the row lists of `ProfileFields.hpp`,
 * which call it once for each row they visit. The row's form picks a `Write` or `Read` overload,
 * and a plain row goes on to `Put` or `Take`, where the type of the field decides how it is
 * stored. Because a missing entry leaves its field alone, a load resets what must not survive
 * before it walks the rows, and derives the remaining values after the walk.
 */
#include "game/profile/LocalStore.hpp"

#include <tuple>
#include <utility>

#include "engine/assets/Preferences.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Text.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/OtherEventEntries.hpp"
#include "game/profile/ProfileFields.hpp"
#include "game/profile/SavedTexts.hpp"
#include "game/profile/TextPieces.hpp"

namespace game {
namespace {

using namespace stored;
using EntryName = std::string_view;

// Holds the saver and loader of one collection type. `std::get` finds the pair by its type, so the
// tuple must hold exactly one entry for each collection type that a row uses: a type without one,
// or with two, does not compile.
template <class T>
struct TextForm {
    void (*save)(EntryName, const T&);
    T (*load)(EntryName);
};

// Deduces `T` from both functions, so a saver and a loader of different collection types cannot be
// paired by mistake.
template <class T>
constexpr TextForm<T> Pair(void (*save)(EntryName, const T&), T (*load)(EntryName)) {
    return {save, load};
}

/// The text of each type of collection.
constexpr std::tuple TextForms{
    Pair(SaveListInt, LoadListInt),
    Pair(SaveListString, LoadListString),
    Pair(SaveDictionaryIntInt<int, int>, LoadDictionaryIntInt<int, int>),
    Pair(SaveDictionaryIntInt<BoostItems, int>, LoadDictionaryIntInt<BoostItems, int>),
    Pair(SaveDictionaryIntInt<BoostItems, eBoostTrialReason>, LoadDictionaryIntInt<BoostItems, eBoostTrialReason>),
    Pair(SaveDictionaryIntLong<int>, LoadDictionaryIntLong<int>),
    Pair(SaveDictionaryIntLong<BoostItems>, LoadDictionaryIntLong<BoostItems>),
    Pair(SaveDictionaryIntString, LoadDictionaryIntString),
    Pair(SaveDictionaryStringInt, LoadDictionaryStringInt),
    Pair(SaveDictionaryStringString, LoadDictionaryStringString),
    Pair(SaveDictionaryStringSkinData, LoadDictionaryStringSkinData),
    Pair(SaveDictionaryIntIntArray, LoadDictionaryIntIntArray),
    Pair(SaveUpgradeDeliveryTime, LoadUpgradeDeliveryTime),
    Pair(SaveMission, LoadMission),
    Pair(SaveDictionaryIntInfoArmor, LoadDictionaryIntInfoArmor),
    Pair(SaveDictionaryIntInfoGun, LoadDictionaryIntInfoGun),
    Pair(SaveAchievementData, LoadAchievementData),
    Pair(SaveAchievementActive, LoadAchievementActive),
    Pair(SaveQuestReceivedStatus, LoadQuestReceivedStatus),
    Pair(SaveQuestMissionData, LoadQuestMissionData),
    Pair(SaveDictionaryRecommendInfo, LoadDictionaryRecommendInfo),
    Pair(SaveLootBoxData, LoadLootBoxData),
    Pair(SaveLootBoxFreeTimeInfo, LoadLootBoxFreeTimeInfo),
    Pair(SaveMiniEventData, LoadMiniEventData),
};

// The callback for saving. Overloads that take a concrete type win over the templates at the end,
// so a type that needs special treatment gets its own `Put`.
class LocalWriter {
public:
    explicit LocalWriter(const UserData& written) : profile(written) {}

    template <class Form = Plain>
    void operator()(const auto& field, int /*key*/, EntryName name, Missing = Kept, Form how = {}) {
        // A row with `NoName` has no entry of its own; the quest flags, for example, travel inside
        // the text of their quests.
        if (name != NoName) Write(name, field, how);
    }

private:
    // By form.

    void Write(EntryName name, const auto& field, Plain) { Put(name, field); }
    void Write(EntryName name, std::int64_t number, SavedAsText) { Put(name, number); }
    // Widening selects the `Put` that writes decimal text. An int 250 is thus stored as "250" and
    // not as a number, which is the form that `SavedAsText` reads back.
    void Write(EntryName name, int number, SavedAsText) { Put(name, std::int64_t{number}); }
    void Write(EntryName name, std::int64_t number, SavedAsFloat) { Put(name, static_cast<float>(number)); }
    void Write(EntryName, const auto&, NotSaved) {}

    void Write(EntryName name, const auto& elements, DeletedWhenEmpty) {
        // Strings pass this test as well as collections. Deleting makes an empty value and a
        // missing entry the same thing to the next load.
        if (elements.begin() == elements.end()) return Preferences::Delete(name);
        Put(name, elements);
    }

    // By type.

    void Put(EntryName name, bool flag) { Preferences::Set(name, int{flag}); }
    void Put(EntryName name, int number) { Preferences::Set(name, number); }
    void Put(EntryName name, Country_Use_Lang language) { Preferences::Set(name, static_cast<int>(language)); }
    void Put(EntryName name, std::int64_t number) { Preferences::Set(name, std::to_string(number)); }
    void Put(EntryName name, float number) { Preferences::Set(name, number); }
    void Put(EntryName name, const std::string& text) { Preferences::Set(name, text); }
    void Put(EntryName name, const RecommendGunInfo& offer) { Put(name, offer.ToStringData()); }
    // The elements only choose the overload. The saver takes the whole profile because its text
    // also holds the two quest flags, whose rows have no name.
    void Put(EntryName name, const std::deque<DailyQuestData>&) { SaveDailyQuestData(name, profile); }
    void Put(EntryName name, const std::deque<EventQuestData>&) { SaveEventQuestData(name, profile); }
    void Put(EntryName name, const std::array<std::int64_t, 3>& values) { SaveLongArrayData(name, values); }
    void Put(EntryName name, const std::array<float, 3>& values) { SaveFloatArrayData(name, values); }

    template <std::size_t Size>
    void Put(EntryName name, const std::array<int, Size>& values) {
        SaveIntArrayData(name, values);
    }

    void Put(EntryName name, const std::deque<RegionStoreData>& regions) {
        // Goes back through `Write`, so that a list that turns into an empty text deletes its
        // entry.
        Write(name, UserData::RegionDataToString(regions), DeletedWhenEmpty());
    }

    void Put(EntryName name, const std::deque<ActionPoint>& pools) {
        std::string types;
        // Each pool saves its own entries, and this row keeps just the list of types that tells
        // the reader which pools to load.
        for (const ActionPoint& pool : pools) {
            AppendEach(types, ';', pool.typeAP);
            pool.SaveLocal();
        }
        Put(name, types);
    }

    // Guns that nobody has asked for yet are still in their preference.
    void Put(EntryName name, const std::optional<OrderedMap<int, InfoGun>>& guns) {
        // This overload must stay beside the template below, which would delete the entry of an
        // absent value and with it the guns.
        if (guns) Put(name, *guns);
    }

    template <class T>
    void Put(EntryName name, const std::optional<T>& value) {
        // Without the delete, a value that was cleared in memory would come back from its old
        // entry at the next load.
        if (!value) return Preferences::Delete(name);
        Put(name, *value);
    }

    template <class T>
    void Put(EntryName name, const T& collection) {
        std::get<TextForm<T>>(TextForms).save(name, collection);
    }

    const UserData& profile;
};

// The callback for loading, the mirror of `LocalWriter`. A change to how one stores a type needs
// the same change in the other.
class LocalReader {
public:
    explicit LocalReader(ZSystem& filled) : hub(filled) {}

    template <class Form = Plain>
    void operator()(auto& field, int /*key*/, EntryName name, Missing = Kept, Form how = {}) {
        // The field keeps its current value here, so callers must set any default before the walk.
        if (name == NoName || !Preferences::Has(name)) return;
        try {
            Read(name, field, how);
        } catch (const Error& error) {
            // Adds the entry's name to the error. Rows before this one have already changed the
            // profile, and the steps that follow the walk do not run.
            Fail("\"{}\": {}", name, error.what());
        }
    }

private:
    static std::string Text(EntryName name) { return Preferences::Get(name, ""); }

    // By form.

    void Read(EntryName name, auto& field, Plain) { Take(name, field); }
    void Read(EntryName name, auto& number, SavedAsText) { ReadPiece(Text(name), number); }
    void Read(EntryName, auto&, NotLoaded) {}

    // Damaged text in such a row costs its number and leaves a warning, while in a `SavedAsText`
    // row it would end the load.
    void Read(EntryName name, int& number, SavedAsLenientText) {
        const std::optional<int> read = ParseWhole(Text(name));
        if (!read) Log::Warning("\"{}\" is damaged and counts as 0: {}", name, Text(name));
        number = read.value_or(0);
    }

    void Read(EntryName name, std::int64_t& number, SavedAsFloat) {
        number = Whole<std::int64_t>(Preferences::Get<float>(name));
    }

    void Read(EntryName name, OrderedMap<BoostItems, int>& stock, BoostStock) {
        // The defaults must go in first, since the loader then works on the same map. Without an
        // entry neither step is reached.
        hub.InitDefaultBoost(stock);
        LoadDictionaryBoost(stock, name);
    }

    // By type.

    void Take(EntryName name, bool& flag) { flag = Preferences::Get<int>(name) == 1; }
    void Take(EntryName name, int& number) { number = Preferences::Get(name, number); }
    void Take(EntryName name, std::int64_t& number) { ReadPiece(Text(name), number); }
    void Take(EntryName name, float& number) { number = Preferences::Get(name, number); }
    void Take(EntryName name, std::string& text) { text = Text(name); }
    // Loads into the hub's profile and not into the parameter, because the two quest flags come
    // out of the same text.
    void Take(EntryName name, std::deque<DailyQuestData>&) { LoadDailyQuestData(name, *hub.userData); }
    void Take(EntryName name, std::deque<EventQuestData>&) { LoadEventQuestData(name, *hub.userData); }
    void Take(EntryName name, std::deque<RegionStoreData>& regions) {
        regions = UserData::RegionDataFromString(Text(name));
    }
    void Take(EntryName name, std::array<std::int64_t, 3>& values) { FillFromList(values, LoadLongArrayData(name)); }
    void Take(EntryName name, std::array<float, 3>& values) { FillFromList(values, LoadFloatArrayData(name)); }

    template <std::size_t Size>
    void Take(EntryName name, std::array<int, Size>& values) {
        FillFromList(values, LoadIntArrayData(name));
    }

    void Take(EntryName name, Country_Use_Lang& language) {
        language = static_cast<Country_Use_Lang>(Preferences::Get(name, static_cast<int>(language)));
    }

    void Take(EntryName name, std::optional<RecommendGunInfo>& offer) {
        const std::string text = Text(name);
        // An empty text leaves the offer as it was, whereas the template for other optionals
        // always creates a value.
        if (!text.empty()) offer = RecommendGunInfo::FromStringData(text);
    }

    void Take(EntryName name, std::deque<ActionPoint>& pools) {
        const std::string types = Text(name);
        // Clearing first keeps a second load from adding the same pools again. A text "a;b" gives
        // two pools, which then load their own entries by type; empty pieces give none.
        pools.clear();
        for (const std::string_view type : TextPieces::NotEmpty(types, ';')) pools.emplace_back().LoadLocal(type);
    }

    template <class T>
    void Take(EntryName name, std::optional<T>& value) {
        // The value exists from here on, so an entry that holds an empty collection differs from
        // one that is missing.
        Take(name, value.emplace());
    }

    template <class T>
    void Take(EntryName name, T& collection) {
        collection = std::get<TextForm<T>>(TextForms).load(name);
    }

    ZSystem& hub;
};

// The rows that depend on the running event, for both `ReadEvent` and `WriteEvent`. Their order
// differs from that of the full walk, which does no harm because preferences are found by name.
void ListRunningEvents(auto& profile, auto& it) {
    ListEventFields(profile, it);
    ListEventQuests(profile, it);
    ListMiniEvents(profile, it);
}

/// What one event left in the profile must not count in another.
void ResetEventFields(UserData& profile) {
    // An event without entries would otherwise show these values of the one before, since the
    // reader skips what is missing.
    profile.lazyEventTokens = profile.SilverBoxOpened = profile.GoldenBoxOpened = 0;
    profile.lazyEventFrankensteinScore = profile.frankensteinBattelId = 0;
    profile.isLazyEventPaidUser = profile.hadGetLoginReward = false;
    profile.havex2Token = profile.wasDownloadedEventData = false;
    profile.skinPackListPurchased.clear();
    profile.claimRankRewardEvent2.clear();
    profile.claimRewardFrankensteinEvent.clear();
}

}  // namespace

void LocalStore::Write(const ZSystem& hub) {
    const UserData& profile = *hub.userData;
    // Collects the values that have a row but are not stored straight from a profile field, such
    // as the mods.
    const BesideProfile beside = BesideProfile::Gather(hub);
    LocalWriter writer(profile);
    ListProfileFields(profile, beside, writer);
    ListHubFields(hub, writer);
    profile.dicVideoAdsInfo.SaveData();
}

void LocalStore::WritePools(const ZSystem& hub) {
    const UserData& profile = *hub.userData;
    LocalWriter writer(profile);
    ListEnergyPools(profile, writer);
}

void LocalStore::Read(ZSystem& hub) {
    UserData& profile = *hub.userData;
    ResetEventFields(profile);
    // These two are the values for a device without the entries; the walk replaces them where
    // entries exist.
    profile.isNewAdsWordMap = true;
    profile.isTriggerBannerAdsStart = false;

    BesideProfile beside;
    // Both values are copied back after the walk. Starting from the current ones keeps a missing
    // entry from replacing them with the defaults of `beside`.
    beside.lastPlayingTime = profile.lastLocalTimePlaying;
    beside.curPromo = profile.curPromo_;
    LocalReader reader(hub);
    ListProfileFields(profile, beside, reader);
    ListHubFields(hub, reader);
    profile.dicVideoAdsInfo.LoadData();

    // Needs both mod rows, so it has to wait for the end of the walk.
    beside.ApplyMods();
    profile.lastLocalTimePlaying = beside.lastPlayingTime;
    profile.SetCurPromo(beside.curPromo);
    // The fields alone cannot tell a missing entry from an empty one, so the repair is told
    // whether these two exist.
    profile.RepairAfterLoad(
        {.hasWoid = Preferences::Has("woid"), .hasNewerEndlessGuns = Preferences::Has("EndlessGunUsed_v2")});
}

void LocalStore::ReadEvent(ZSystem& hub) {
    UserData& profile = *hub.userData;
    ResetEventFields(profile);
    // `ResetEventFields` leaves these alone, as a full load does; here they could still hold
    // another event's progress.
    profile.eventQuestData.clear();
    profile.eventQuestClaimedBigReward = false;
    profile.eventQuestNewFeature = true;
    profile.lazyEventCDNSuffix.reset();
    profile.crossbowminieventdata.clear();
    LocalReader reader(hub);
    ListRunningEvents(profile, reader);
    // They are handed out only once, and the next full save may be far off.
    if (OtherEventEntries::CatchUp(profile)) WriteEvent(hub);
}

void LocalStore::WriteEvent(const ZSystem& hub) {
    const UserData& profile = *hub.userData;
    LocalWriter writer(profile);
    // The rows work out their keys and names during this walk, so a late call would put the old
    // event's values under the new one's entries.
    ListRunningEvents(profile, writer);
}

}  // namespace game

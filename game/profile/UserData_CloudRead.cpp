#include <algorithm>
#include <memory>
#include <utility>

#include "engine/core/Error.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Static.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/missions/equip/Armour.hpp"
#include "game/offers/daily/DailyBonus.hpp"
#include "game/offers/luck/FreeSpins.hpp"
#include "game/offers/promos/StarterPromo.hpp"
#include "game/profile/FBDecode.hpp"
#include "game/profile/OtherEventEntries.hpp"
#include "game/profile/ProfileFields.hpp"
#include "game/profile/RecordParts.hpp"
#include "game/profile/TextPieces.hpp"
#include "game/services/ads/DeltaDNAABTestMng.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/services/notifications/LocalNotificationManager.hpp"

namespace game {
namespace {

using namespace stored;

/// Map points of lower battles are left over from an older map.
constexpr int FirstBattleOnTheMap = 2;

/// What the last load replaced. Screens and guns hold `Row`s into it until the game has restarted.
Static<UserData> replacedProfile;

void DecodeWhole(FBDecode& record, ByteView bytes) {
    record.Clear();
    if (!record.decode(bytes) || record.wasCutShort()) Fail("it, or a record inside it, breaks off");
}

/// Reads one record: the profile's, or that of an element. It throws on whatever is damaged.
class CloudReader {
public:
    CloudReader(const FBDecode& record, UserData& filled) : in(record), profile(filled) {}

    template <class Form = Plain>
    void operator()(auto& field, int key, std::string_view /*name*/, Missing missing = Kept, Form how = {}) {
        if (key == NoKey || (missing.isKept && !in.containsKey(key))) return;
        Read(key, field, missing.value, how);
    }

private:
    // By form.

    void Read(int key, auto& field, int missing, Plain) { Take(key, field, missing); }
    void Read(int key, auto& number, int, AsText) { ReadPiece(in.getString(key, ""), number); }

    void Read(int key, auto& map, int, SkipsGaps) {
        map.Clear();
        ForEach(key, key + 1, [&](CloudReader& element, ByteView bytes) {
            if (!bytes.empty()) element.AddTo(map);
        });
    }

    void Read(int key, OrderedMap<std::string, int>& map, int, WideValues) {
        map.Clear();
        ForEach(key, key + 1, [&](CloudReader& element, ByteView) {
            map.Set(element.MapKey<std::string>(), Wrap<int>(element.in.getLong(QM_KEY_GENERAL_VALUE)));
        });
    }

    // Single entries.

    void Take(int key, bool& value, int missing = -1) { value = in.getBoolean(key, missing == 1); }
    void Take(int key, int& value, int missing = -1) { value = in.getInt(key, missing); }
    void Take(int key, std::uint8_t& value, int = -1) { value = Wrap<std::uint8_t>(in.getInt(key, -1)); }
    void Take(int key, std::int64_t& value, int = -1) { value = in.getLong(key); }
    void Take(int key, float& value, int missing = -1) { value = in.getFloat(key, static_cast<float>(missing)); }
    void Take(int key, std::string& text, int = -1) { text = in.getString(key, ""); }
    void Take(int key, std::optional<std::string>& text, int = -1) { text = in.getString(key); }
    void Take(int key, std::vector<int>& values, int = -1) { values = in.getArrayInt(key); }
    void Take(int key, std::vector<std::int64_t>& values, int = -1) { values = in.getArrayLong(key); }
    void Take(int key, std::vector<float>& values, int = -1) { values = in.getArrayFloat(key); }
    void Take(int key, std::vector<std::string>& values, int = -1) { values = in.getArrayString(key); }

    template <class E>
    requires std::is_enum_v<E>
    void Take(int key, E& value, int missing = -1) { value = static_cast<E>(in.getInt(key, missing)); }

    template <class T, std::size_t Size>
    void Take(int key, std::array<T, Size>& values, int = -1) {
        std::vector<T> found;
        Take(key, found);
        FillFromList(values, found);
    }

    void Take(int key, std::deque<MiniEventStoreData>&, int) { profile.MiniEventDataFromString(in.getString(key, "")); }

    void Take(int key, std::deque<RegionStoreData>& regions, int) {
        regions = UserData::RegionDataFromString(in.getString(key, ""));
    }

    void Take(int key, std::optional<RecommendGunInfo>& offer, int) {
        const std::string text = in.getString(key, "");
        offer = text.empty() ? std::nullopt : std::optional(RecommendGunInfo::FromStringData(text));
    }

    // Collections. An element that is missing reads as an empty record.

    void ForEach(int countKey, int firstKey, const auto& read, int room = 0) {
        // The count comes from outside, and needs no elements behind it.
        const int count = std::min(in.getInt(countKey, 0), room > 0 ? room : RoomFrom(firstKey));
        FBDecode record;
        CloudReader element(record, profile);
        for (int index = 0; index < count; ++index) {
            const ByteView bytes = in.getBinary(firstKey + index);
            DecodeWhole(record, bytes);
            read(element, bytes);
        }
    }

    void AddEach(int countKey, int firstKey, auto& collection) {
        ForEach(countKey, firstKey, [&](CloudReader& element, ByteView) { element.AddTo(collection); });
    }

    template <class Key, class T>
    void Take(int key, OrderedMap<Key, T>& map, int = -1) {
        map.Clear();
        AddEach(key, key + 1, map);
    }

    template <class T>
    void Take(int key, std::optional<OrderedMap<int, T>>& map, int) {
        Take(key, map.emplace());
    }

    void Take(int key, OrderedMap<std::string, SkinData>& skins, int) {
        skins = ZSystem::InitDefaultGunSkin();
        AddEach(key, key + 1, skins);
    }

    template <HasParts Quest>
    void Take(int key, std::deque<Quest>& quests, int) {
        quests.clear();
        ForEach(key, key + 1, [&](CloudReader& element, ByteView) { element.TakeParts(quests.emplace_back()); });
    }

    void Take(int key, UserData::PackIndexes& kinds, int) {
        const int packCountKey = PackCountKeyOf(key);
        FBDecode packs;
        kinds.Clear();
        ForEach(key, key + 1, [&](CloudReader& element, ByteView) {
            DecodeWhole(packs, element.in.getBinary(QM_KEY_GENERAL_VALUE));
            auto& ofKind = kinds.Set(element.MapKey<RecommendPackType>(), {});
            CloudReader(packs, profile).AddEach(packCountKey, packCountKey + 2, ofKind);
        });
    }

    void Take(int key, UserData::BoxSlots& slots, int) {
        slots = {};
        auto slot = slots.begin();
        const auto read = [&](CloudReader& element, ByteView) { *slot++ = element.LootBox(); };
        ForEach(key, key + 1, read, static_cast<int>(slots.size()));
    }

    void Take(int key, std::deque<ActionPoint>& pools, int) {
        pools.clear();
        const auto read = [&](CloudReader&, ByteView bytes) { pools.emplace_back().LoadFromBinary(bytes); };
        ForEach(key, QM_USERDATA_KEY_AP_ROOT, read, MostEnergyPools);
    }

    // The inside of an element.

    template <class Key>
    Key MapKey() {
        Key key{};
        Take(QM_KEY_GENERAL_KEY, key);
        return key;
    }

    void TakeParts(auto& record) {
        ListParts(record, [&](auto& part, int key) { Take(key, part); });
    }

    template <class Key, class T>
    void AddTo(OrderedMap<Key, T>& map) {
        T& value = map[MapKey<Key>()];
        if constexpr (HasParts<T>)
            TakeParts(value);
        else
            Take(ValueKeyOf<T>, value);
    }

    void AddTo(OrderedMap<int, InfoGun>& guns) {
        InfoGun gun;
        gun.decodeFrom(in);
        if (guns.Has(gun.gun_id)) Fail("it holds gun {} twice", gun.gun_id);
        guns.Set(gun.gun_id, gun);
    }

    void AddTo(OrderedMap<int, MisssionInfo>& missions) {
        MisssionInfo mission;
        TakeParts(mission);
        if (mission.battleInfoID < FirstBattleOnTheMap) return;
        mission.RecheckID();
        missions.Set(mission.idPosition, mission);
    }

    // A box that waits to be started has the same state as an empty slot: only its id tells them apart.
    std::optional<LootBoxData> LootBox() {
        LootBoxData box;
        Take(QM_KEY_LOOTBOX_TYPE, box.boxId);
        Take(QM_KEY_LOOTBOX_TIME_OPEN, box.time);
        Take(QM_KEY_LOOTBOX_STATUS, box.state);
        box.canReduceTime = in.getInt(QM_KEY_LOOTBOX_CAN_REDUCE_TIME, 1) == 1;
        if (box.state == LootBoxData::STATE_NONE && box.boxId <= 0) return std::nullopt;
        return box;
    }

    const FBDecode& in;
    UserData& profile;
};

/// Levels also give armour, and the map its missions. All of that befalls the profile that is about to go.
void TellOfLevels(ZSystem& hub, const UserData& loaded) {
    hub.SetLevel(loaded.level);
    if (const Ref<ControlMap2D> map = ControlMap2D::instance())
        map->EventEndlessChanger(loaded.level >= *ZDefine::MIN_LEVEL_UNLOCK_ENLESS_MISSION);
    hub.SetLevel_pvp(loaded.level_pvp);
}

/// An older record lacks what later versions give every player.
void FillInWhatIsMissing(ZSystem& hub, const FBDecode& record) {
    hub.ApplyMissingTypeFromData();
    Armour::AddFirst(hub);
    if (record.getInt(QM_USERDATA_KEY_LOOTBOX_FREE_TIME_INFO_LENGTH, 0) < 1) hub.ResetFreeBoxTime();
}

/// What follows from the values of a record that was taken over. It changes none of them.
void TellOfCloudLoad(ZSystem& hub, const FBDecode& record, const BesideProfile& beside) {
    UserData& profile = *hub.userData;
    hub.lastplayinglocaltime = beside.lastPlayingTime;
    beside.ApplyMods();
    OtherEventEntries::KeepLoaded(record);
    DailyBonus::ForgetDue();
    if (hub.notificationManager) hub.notificationManager->FollowSwitches();
    StarterPromo::ForgetWaiting();
    profile.SetCurPromoRepeat(profile.curPromoRepeat());
    FreeSpins::CatchUp();
    profile.abTestingManager.LoadFromRawData(beside.abTests);
    hub.boostMonitor.BeginHistories("Cloud");
    DeltaDNATrackingMng::Init(profile.abTesting_ddsdk_user_id);
    if (hub.deltaDNAABTestManager) hub.deltaDNAABTestManager->StartCheck();
}

}  // namespace

bool UserData::ToThisByBinaryData(std::span<const std::uint8_t> data) {
    ZSystem& hub = *ZSystem::instance();
    FBDecode record;
    BesideProfile beside;

    // Half a profile would be saved, and later sent over the good copy: so a copy takes the record first.
    UserData loaded = *this;
    // Looking up a map point's battle can set this one in the live profile.
    const int rewardLimit = moneyGameRewardLimit;
    try {
        DecodeWhole(record, data);
        CloudReader reader(record, loaded);
        ListProfileFields(loaded, beside, reader);
        beside.CheckMods();
    } catch (const Error& error) {
        Log::Warning("the cloud record is refused: {}", error.what());
        moneyGameRewardLimit = rewardLimit;
        return false;
    }
    loaded.SetCurPromo(beside.curPromo);
    loaded.RepairAfterLoad({.hasWoid = record.containsKey(QM_USERDATA_KEY_WO_ID),
                            .hasNewerEndlessGuns = record.containsKey(QM_USERDATA_KEY_ENDLESS_GUN_USED_V2_LENGTH)});

    TellOfLevels(hub, loaded);
    hub.regionManager().isinit = false;
    *replacedProfile = std::move(*this);
    *this = std::move(loaded);
    FillInWhatIsMissing(hub, record);
    TellOfCloudLoad(hub, record, beside);
    return true;
}

bool OtherEventEntries::CatchUp(UserData& profile) {
    const Unread unread = TakeUnread();
    if (!unread.ofEvent && !unread.ofMiniEvent) return false;
    FBDecode record;
    record.decode(unread.entries);

    const auto readInto = [&](UserData& filled) {
        CloudReader reader(record, filled);
        if (unread.ofMiniEvent) ListMiniEvents(filled, reader);
        if (!unread.ofEvent) return;
        ListEventFields(filled, reader);
        ListEventQuests(filled, reader);
    };
    try {
        // The load has not looked into these entries, so a copy takes them first.
        UserData trial = profile;
        readInto(trial);
    } catch (const Error& error) {
        Log::Warning("the cloud record's event is refused: {}", error.what());
        return false;
    }
    readInto(profile);
    return true;
}

}  // namespace game

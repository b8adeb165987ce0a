#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "game/profile/UserData.hpp"

// How the local save keeps collections: each as one text under the preference `name`, with "|" after every entry.
// A reader gives an empty collection for a missing preference. It throws on a damaged piece, and on a key that comes
// twice where the line says "once".

namespace game {

/// "3|-1|". Reading skips what is empty or no number.
void SaveListInt(std::string_view name, const std::vector<int>& list);
std::vector<int> LoadListInt(std::string_view name);
void SaveListString(std::string_view name, const std::vector<std::string>& list);
std::vector<std::string> LoadListString(std::string_view name);

/// The same, but reading skips nothing, and drops what follows the last mark.
void SaveIntArrayData(std::string_view name, std::span<const int> values);
std::vector<int> LoadIntArrayData(std::string_view name);
void SaveLongArrayData(std::string_view name, std::span<const std::int64_t> values);
std::vector<std::int64_t> LoadLongArrayData(std::string_view name);
void SaveFloatArrayData(std::string_view name, std::span<const float> values);
std::vector<float> LoadFloatArrayData(std::string_view name);

/// "True|False|", read in any letter case.
void SaveBoolArrayData(std::string_view name, const std::vector<bool>& flags);
std::vector<bool> LoadBoolArrayData(std::string_view name);

/// `VideoAdsInfo` keeps entries of its own: nothing is written here, and a text that is found reads as empty.
inline void SaveVideoAdsInfo(std::string_view /*name*/, const OrderedMap<int, VideoAdsInfo>& /*records*/) {}
std::optional<OrderedMap<int, VideoAdsInfo>> LoadVideoAdsInfo(std::string_view name);

/// "key|value|", each key once; a pair without its last mark is dropped. Enumerations count as ints.
template <class Key = int, class T = int>
void SaveDictionaryIntInt(std::string_view name, const OrderedMap<Key, T>& map);
template <class Key = int, class T = int>
OrderedMap<Key, T> LoadDictionaryIntInt(std::string_view name);
template <class Key = int>
void SaveDictionaryIntLong(std::string_view name, const OrderedMap<Key, std::int64_t>& map);
template <class Key = int>
OrderedMap<Key, std::int64_t> LoadDictionaryIntLong(std::string_view name);
void SaveDictionaryIntString(std::string_view name, const OrderedMap<int, std::string>& map);
OrderedMap<int, std::string> LoadDictionaryIntString(std::string_view name);
void SaveDictionaryStringInt(std::string_view name, const OrderedMap<std::string, int>& map);
OrderedMap<std::string, int> LoadDictionaryStringInt(std::string_view name);
void SaveDictionaryStringString(std::string_view name, const OrderedMap<std::string, std::string>& map);
OrderedMap<std::string, std::string> LoadDictionaryStringString(std::string_view name);

/// Lays the pairs of `SaveDictionaryIntInt` over `stock`.
void LoadDictionaryBoost(OrderedMap<BoostItems, int>& stock, std::string_view name);

/// "picture|12;2;0:5:|". Reading lays them over the default skins of every gun.
void SaveDictionaryStringSkinData(std::string_view name, const OrderedMap<std::string, SkinData>& skins);
OrderedMap<std::string, SkinData> LoadDictionaryStringSkinData(std::string_view name);

/// "key:a:b:|", each key once.
void SaveDictionaryIntIntArray(std::string_view name, const OrderedMap<int, std::array<int, 2>>& map);
OrderedMap<int, std::array<int, 2>> LoadDictionaryIntIntArray(std::string_view name);

/// "gun:part:time:part:time:|", each gun once.
void SaveUpgradeDeliveryTime(std::string_view name, const OrderedMap<int, UserData::Deliveries>& deliveries);
OrderedMap<int, UserData::Deliveries> LoadUpgradeDeliveryTime(std::string_view name);

/// "key|battle|icon|position|". Reading files each point under its position, whatever its key was.
void SaveMission(std::string_view name, const OrderedMap<int, MisssionInfo>& missions);
OrderedMap<int, MisssionInfo> LoadMission(std::string_view name);

/// "id|level|durability|" and "id|" with six times "level|", each id once.
void SaveDictionaryIntInfoArmor(std::string_view name, const OrderedMap<int, InfoArmor>& armors);
OrderedMap<int, InfoArmor> LoadDictionaryIntInfoArmor(std::string_view name);
void SaveDictionaryIntInfoGun(std::string_view name, const OrderedMap<int, InfoGun>& guns);
OrderedMap<int, InfoGun> LoadDictionaryIntInfoGun(std::string_view name);

/// "key:value|". Reading skips entries of another shape.
void SaveAchievementData(std::string_view name, const OrderedMap<AchievementType, int>& map);
OrderedMap<AchievementType, int> LoadAchievementData(std::string_view name);
void SaveAchievementActive(std::string_view name, const OrderedMap<AchievementType, bool>& map);
OrderedMap<AchievementType, bool> LoadAchievementActive(std::string_view name);
void SaveQuestReceivedStatus(std::string_view name, const OrderedMap<int, bool>& map);
OrderedMap<int, bool> LoadQuestReceivedStatus(std::string_view name);

/// "key:" and the quest's parts with ";" between them.
void SaveQuestMissionData(std::string_view name, const OrderedMap<int, QuestData>& quests);
OrderedMap<int, QuestData> LoadQuestMissionData(std::string_view name);

/// "claimed:new:" for the list's two flags in the profile, then each quest's parts with ";" between them.
void SaveDailyQuestData(std::string_view name, const UserData& profile);
void LoadDailyQuestData(std::string_view name, UserData& profile);
void SaveEventQuestData(std::string_view name, const UserData& profile);
void LoadEventQuestData(std::string_view name, UserData& profile);

/// "kind:pack,index,index,;pack,index,;|". A kind without packs does not come back.
void SaveDictionaryRecommendInfo(std::string_view name, const UserData::PackIndexes& kinds);
UserData::PackIndexes LoadDictionaryRecommendInfo(std::string_view name);

/// "box;time;state;True|", or "null|" for an empty slot.
void SaveLootBoxData(std::string_view name, const UserData::BoxSlots& slots);
UserData::BoxSlots LoadLootBoxData(std::string_view name);

/// "box;count;time|". Reading skips entries of another shape.
void SaveLootBoxFreeTimeInfo(std::string_view name, const OrderedMap<int, LootBoxFreeTime>& boxes);
OrderedMap<int, LootBoxFreeTime> LoadLootBoxFreeTimeInfo(std::string_view name);

/// The text of `UserData::MiniEventsToText`.
void SaveMiniEventData(std::string_view name, const std::deque<MiniEventStoreData>& weeks);
std::deque<MiniEventStoreData> LoadMiniEventData(std::string_view name);

}  // namespace game

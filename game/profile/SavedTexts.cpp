/*
 * Turns each collection of a profile into one marked text in the preferences and back again. The
 * savers built on SaveEach pass it a callback that appends one entry to the shared buffer; no
 * callback may start another save, because both would write into that buffer. Loaders fetch a text
 * with Stored, cut it with TextPieces, and build a new collection or lay the values over an
 * existing one. Some count the piece after the last mark to drop an unfinished entry, others
 * remove empty pieces first, so a saver and its loader have to change together.
 */
#include "game/profile/SavedTexts.hpp"

#include <utility>

#include "engine/assets/Preferences.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/RecordParts.hpp"
#include "game/profile/TextPieces.hpp"

namespace game {
namespace {

using SaveKey = std::string_view;

// With another word here, a stored "null" would reach LootBoxFrom, which makes a default box of a
// single part, and the empty slot would come back filled.
constexpr std::string_view EmptySlot = "null";

/// Every text of a save is built here, so that a save allocates only for what changed.
Static<std::string> buffer;

/// Stores `head`, and then what `append(text, entry)` adds for each entry.
void SaveEach(SaveKey name, const auto& entries, const auto& append, std::string_view head = {}) {
    std::string& text = *buffer = head;
    for (const auto& entry : entries) append(text, entry);
    Preferences::Set(name, text);
}

// A missing preference reads as an empty text, for which ForEachRun and ForEachEntry call nothing.
std::string Stored(SaveKey name) { return Preferences::Get(name, ""); }

/// Ends an entry whose last part has its own mark after it.
void EndEntry(std::string& text) { text.back() = '|'; }

// The last part gets `mark` after it too. Where an entry closes with another mark, EndEntry
// follows and turns "4;7;" into "4;7|".
void AppendParts(std::string& text, char mark, const auto& record) {
    ListParts(record, [&](const auto& part, int) { AppendEach(text, mark, part); });
}

// Reads the parts in the order of ListParts, the same walk that AppendParts writes with, so a part
// added or moved there no longer fits texts already stored. Too few pieces throw.
template <class Record>
Record PartsFrom(const TextPieces& pieces, std::size_t first) {
    Record record;
    ListParts(record, [&](auto& part, int) { pieces.Read(first++, part); });
    return record;
}

// Refuses a repeated key instead of overwriting its first value. Loaders that accept repeats use
// Set or operator[] directly.
template <class Key, class T>
T& AddSingle(OrderedMap<Key, T>& map, const Key& key) {
    if (map.Has(key)) Fail("a saved text holds a key twice");
    return map[key];
}

void SaveValues(SaveKey name, const auto& values) {
    SaveEach(name, values, [](std::string& text, const auto& value) { AppendEach(text, '|', value); });
}

template <class T>
std::vector<T> LoadValues(SaveKey name) {
    const std::string text = Stored(name);
    const TextPieces pieces = TextPieces::All(text, '|');
    // All gives at least one piece, so the subtraction cannot wrap. "3|-1|" cuts into "3", "-1"
    // and an empty rest, which makes two values; "3|-1" makes one, and the unfinished -1 is
    // dropped.
    std::vector<T> values(pieces.Count() - 1);
    // Assigning by index also suits std::vector<bool>, whose elements cannot be bound as bool&.
    for (std::size_t index = 0; index < values.size(); ++index) values[index] = pieces.As<T>(index);
    return values;
}

// With its mark replaced, a key could equal another one and so fail the next load: it is left out.
bool CanBeKey(const std::string& key) { return !Contains(key, "|"); }
// A std::string key picks the plain overload above, which wins over this template.
bool CanBeKey(const auto&) { return true; }

// A refused key takes its value with it, so the remaining pieces still alternate between key and
// value. A value with the mark is kept in changed form: "a|b" is stored as "a_b".
void SavePairs(SaveKey name, const auto& map) {
    SaveEach(name, map, [](std::string& text, const auto& pair) {
        if (CanBeKey(pair.key)) AppendEach(text, '|', pair.key, pair.value);
    });
}

/// Calls `read(pieces, first)` for each run of `size` pieces that ends in a mark.
void ForEachRun(SaveKey name, std::size_t size, const auto& read) {
    const std::string text = Stored(name);
    const TextPieces pieces = TextPieces::All(text, '|');
    // The comparison is strict because the count includes the rest after the last mark. With size
    // 2, "1|5|2|7|" has five pieces and gives runs at 0 and 2; "1|5|2|7" has four, so the run at 2
    // fails 4 < 4 and is dropped.
    for (std::size_t first = 0; first + size < pieces.Count(); first += size) read(pieces, first);
}

template <class Key, class T>
OrderedMap<Key, T> LoadPairs(SaveKey name) {
    OrderedMap<Key, T> map;
    // The key is claimed first, then the value is read straight into its place. A damaged piece
    // throws and abandons the local map, so no caller gets a half-read one.
    ForEachRun(name, 2, [&](const TextPieces& pieces, std::size_t first) {
        pieces.Read(first + 1, AddSingle(map, pieces.As<Key>(first)));
    });
    return map;
}

/// Calls `read(entry)` for each piece that is not empty.
void ForEachEntry(SaveKey name, const auto& read) {
    const std::string text = Stored(name);
    // The entries are views into the local text, so `read` must copy what it keeps. Unlike
    // ForEachRun, this also passes on a last entry without its mark.
    for (const std::string_view entry : TextPieces::NotEmpty(text, '|')) read(entry);
}

// Key 3 with value 5 becomes "3:5:" and then "3:5|". LoadColonPairs wants exactly two pieces and
// would skip "3:5:", which has three.
void SaveColonPairs(SaveKey name, const auto& map) {
    SaveEach(name, map, [](std::string& text, const auto& pair) {
        AppendEach(text, ':', pair.key, pair.value);
        EndEntry(text);
    });
}

template <class Key, class T>
OrderedMap<Key, T> LoadColonPairs(SaveKey name) {
    OrderedMap<Key, T> map;
    ForEachEntry(name, [&](std::string_view entry) {
        const TextPieces pair = TextPieces::All(entry, ':');
        // For a repeated key the later value stays. "3:" still counts as two pieces, so its empty
        // value is read and not skipped.
        if (pair.Count() == 2) pair.Read(1, map[pair.As<Key>(0)]);
    });
    return map;
}

void SaveQuests(SaveKey name, const auto& quests, bool isClaimed, bool isNew) {
    std::string flags;
    // The flags go in as int because a bool would be appended as a word, while LoadQuests compares
    // with "1". Claimed but not new gives "1:0:".
    AppendEach(flags, ':', int{isClaimed}, int{isNew});
    const auto append = [](std::string& text, const auto& quest) {
        AppendParts(text, ';', quest);
        EndEntry(text);
    };
    SaveEach(name, quests, append, flags);
}

template <class Quest>
void LoadQuests(SaveKey name, std::deque<Quest>& quests, bool& isClaimed, bool& isNew) {
    const std::string text = Stored(name);
    // "1:0:4;7|5;2|" cuts into "1", "0" and the list of quests.
    const TextPieces sections = TextPieces::All(text, ':');
    isClaimed = sections[0] == "1";
    isNew = sections[1] == "1";
    quests.clear();
    // The parts of a quest are cut with All, so that an empty one keeps its place and those after
    // it do not shift.
    for (const std::string_view entry : TextPieces::NotEmpty(sections[2], '|'))
        quests.push_back(PartsFrom<Quest>(TextPieces::All(entry, ';'), 0));
}

// Accepts 0 to 65535. std::in_range does not wrap, so -1 is refused and not taken for 65535.
// SaveMission and LoadMission share the check, so that nothing is written that the loader would
// refuse.
bool IsStorableBattle(int battleId) { return std::in_range<std::uint16_t>(battleId); }

LootBoxData LootBoxFrom(const TextPieces& parts) {
    LootBoxData box;
    // Fewer than three parts leave a default box; with just three, as in "5;90;1", canReduceTime
    // keeps its default.
    if (parts.Count() > 2) parts.Read(0, box.boxId, box.time, box.state);
    if (parts.Count() > 3) parts.Read(3, box.canReduceTime);
    return box;
}

}  // namespace

void SaveListInt(SaveKey name, const std::vector<int>& list) { SaveValues(name, list); }

std::vector<int> LoadListInt(SaveKey name) {
    std::vector<int> list;
    // Where LoadIntArrayData would throw, this moves on: "3|x|-1|" gives 3 and -1. The test is for
    // presence, so a stored 0 is kept.
    ForEachEntry(name, [&](std::string_view entry) {
        if (const std::optional<int> number = ParseWhole(entry)) list.push_back(*number);
    });
    return list;
}

void SaveListString(SaveKey name, const std::vector<std::string>& list) { SaveValues(name, list); }

std::vector<std::string> LoadListString(SaveKey name) {
    std::vector<std::string> list;
    ForEachEntry(name, [&](std::string_view entry) { list.emplace_back(entry); });
    return list;
}

void SaveIntArrayData(SaveKey name, std::span<const int> values) { SaveValues(name, values); }
std::vector<int> LoadIntArrayData(SaveKey name) { return LoadValues<int>(name); }
void SaveLongArrayData(SaveKey name, std::span<const std::int64_t> values) { SaveValues(name, values); }
std::vector<std::int64_t> LoadLongArrayData(SaveKey name) { return LoadValues<std::int64_t>(name); }
void SaveFloatArrayData(SaveKey name, std::span<const float> values) { SaveValues(name, values); }
std::vector<float> LoadFloatArrayData(SaveKey name) { return LoadValues<float>(name); }
void SaveBoolArrayData(SaveKey name, const std::vector<bool>& flags) { SaveValues(name, flags); }
std::vector<bool> LoadBoolArrayData(SaveKey name) { return LoadValues<bool>(name); }

std::optional<OrderedMap<int, VideoAdsInfo>> LoadVideoAdsInfo(SaveKey name) {
    if (!Preferences::Has(name)) return std::nullopt;
    return OrderedMap<int, VideoAdsInfo>();
}

template <class Key, class T>
void SaveDictionaryIntInt(SaveKey name, const OrderedMap<Key, T>& map) {
    SavePairs(name, map);
}
// The template bodies are in a source file, so each combination of types used elsewhere needs an
// instantiation here and one for its loader below, or linking fails.
template void SaveDictionaryIntInt(SaveKey, const OrderedMap<int, int>&);
template void SaveDictionaryIntInt(SaveKey, const OrderedMap<BoostItems, int>&);
template void SaveDictionaryIntInt(SaveKey, const OrderedMap<BoostItems, eBoostTrialReason>&);

template <class Key, class T>
OrderedMap<Key, T> LoadDictionaryIntInt(SaveKey name) {
    return LoadPairs<Key, T>(name);
}
template OrderedMap<int, int> LoadDictionaryIntInt(SaveKey);
template OrderedMap<BoostItems, int> LoadDictionaryIntInt(SaveKey);
template OrderedMap<BoostItems, eBoostTrialReason> LoadDictionaryIntInt(SaveKey);

template <class Key>
void SaveDictionaryIntLong(SaveKey name, const OrderedMap<Key, std::int64_t>& map) {
    SavePairs(name, map);
}
template void SaveDictionaryIntLong(SaveKey, const OrderedMap<int, std::int64_t>&);
template void SaveDictionaryIntLong(SaveKey, const OrderedMap<BoostItems, std::int64_t>&);

template <class Key>
OrderedMap<Key, std::int64_t> LoadDictionaryIntLong(SaveKey name) {
    return LoadPairs<Key, std::int64_t>(name);
}
template OrderedMap<int, std::int64_t> LoadDictionaryIntLong(SaveKey);
template OrderedMap<BoostItems, std::int64_t> LoadDictionaryIntLong(SaveKey);

void SaveDictionaryIntString(SaveKey name, const OrderedMap<int, std::string>& map) { SavePairs(name, map); }
OrderedMap<int, std::string> LoadDictionaryIntString(SaveKey name) { return LoadPairs<int, std::string>(name); }
void SaveDictionaryStringInt(SaveKey name, const OrderedMap<std::string, int>& map) { SavePairs(name, map); }
OrderedMap<std::string, int> LoadDictionaryStringInt(SaveKey name) { return LoadPairs<std::string, int>(name); }
void SaveDictionaryStringString(SaveKey name, const OrderedMap<std::string, std::string>& map) { SavePairs(name, map); }

OrderedMap<std::string, std::string> LoadDictionaryStringString(SaveKey name) {
    return LoadPairs<std::string, std::string>(name);
}

void LoadDictionaryBoost(OrderedMap<BoostItems, int>& stock, SaveKey name) {
    // Boosts that the text does not name keep their amount in `stock`, and of a repeated key the
    // last amount stays.
    ForEachRun(name, 2, [&](const TextPieces& pieces, std::size_t first) {
        pieces.Read(first + 1, stock[pieces.As<BoostItems>(first)]);
    });
}

void SaveDictionaryStringSkinData(SaveKey name, const OrderedMap<std::string, SkinData>& skins) {
    SaveEach(name, skins, [](std::string& text, const auto& gun) {
        if (CanBeKey(gun.key)) AppendEach(text, '|', gun.key, gun.value.ToString());
    });
}

OrderedMap<std::string, SkinData> LoadDictionaryStringSkinData(SaveKey name) {
    // A gun that the text does not name keeps its default skin.
    OrderedMap<std::string, SkinData> skins = ZSystem::InitDefaultGunSkin();
    ForEachRun(name, 2, [&](const TextPieces& pieces, std::size_t first) {
        skins.Set(pieces[first], SkinData::Parse(pieces[first + 1]));
    });
    return skins;
}

void SaveDictionaryIntIntArray(SaveKey name, const OrderedMap<int, std::array<int, 2>>& map) {
    SaveEach(name, map, [](std::string& text, const auto& pair) {
        AppendEach(text, ':', pair.key, pair.value[0], pair.value[1]);
        text += '|';
    });
}

OrderedMap<int, std::array<int, 2>> LoadDictionaryIntIntArray(SaveKey name) {
    OrderedMap<int, std::array<int, 2>> map;
    ForEachEntry(name, [&](std::string_view entry) {
        const TextPieces parts = TextPieces::NotEmpty(entry, ':');
        std::array<int, 2>& values = AddSingle(map, parts.As<int>(0));
        // Short entries are accepted: "7:4:" has two parts, so only the first value is read. Parts
        // beyond the third are ignored.
        for (std::size_t index = 0; index < values.size() && index + 1 < parts.Count(); ++index)
            parts.Read(index + 1, values[index]);
    });
    return map;
}

void SaveUpgradeDeliveryTime(SaveKey name, const OrderedMap<int, UserData::Deliveries>& deliveries) {
    SaveEach(name, deliveries, [](std::string& text, const auto& gun) {
        // The key is written even for a gun without deliveries, so "5:|" brings it back with none.
        AppendEach(text, ':', gun.key);
        for (const auto& [part, time] : gun.value) AppendEach(text, ':', part, time);
        text += '|';
    });
}

OrderedMap<int, UserData::Deliveries> LoadUpgradeDeliveryTime(SaveKey name) {
    OrderedMap<int, UserData::Deliveries> deliveries;
    ForEachEntry(name, [&](std::string_view entry) {
        const TextPieces parts = TextPieces::NotEmpty(entry, ':');
        UserData::Deliveries& ofGun = AddSingle(deliveries, parts.As<int>(0));
        // Part 0 is the gun, so the pairs start at 1. "5:1:100:2:200:" has five parts and gives
        // pairs at 1 and 3; a last part without its time is dropped.
        for (std::size_t first = 1; first + 1 < parts.Count(); first += 2)
            parts.Read(first + 1, ofGun[parts.As<GunPartType>(first)]);
    });
    return deliveries;
}

void SaveMission(SaveKey name, const OrderedMap<int, MisssionInfo>& missions) {
    SaveEach(name, missions, [](std::string& text, const auto& point) {
        // A cloud record can bring such an id, and written here it would fail every later load.
        if (!IsStorableBattle(point.value.battleInfoID))
            return Log::Warning("the map point of battle {} cannot be saved", point.value.battleInfoID);
        AppendEach(text, '|', point.key);
        AppendParts(text, '|', point.value);
    });
}

OrderedMap<int, MisssionInfo> LoadMission(SaveKey name) {
    OrderedMap<int, MisssionInfo> missions;
    ForEachRun(name, 4, [&](const TextPieces& pieces, std::size_t first) {
        const auto mission = PartsFrom<MisssionInfo>(pieces, first + 1);
        if (!IsStorableBattle(mission.battleInfoID)) Fail("a saved map point has the battle {}", mission.battleInfoID);
        // The key in the text is never parsed: "9|12|0|3|" is filed under 3. A later point at the
        // same position replaces the earlier one.
        missions.Set(mission.idPosition, mission);
    });
    return missions;
}

void SaveDictionaryIntInfoArmor(SaveKey name, const OrderedMap<int, InfoArmor>& armors) {
    SaveEach(name, armors, [](std::string& text, const auto& armor) {
        AppendEach(text, '|', armor.key);
        AppendParts(text, '|', armor.value);
    });
}

OrderedMap<int, InfoArmor> LoadDictionaryIntInfoArmor(SaveKey name) {
    const std::string text = Stored(name);
    const TextPieces pieces = TextPieces::NotEmpty(text, '|');
    OrderedMap<int, InfoArmor> armors;
    // NotEmpty leaves no rest after the last mark, hence <= here and < in ForEachRun: "1|2|50|"
    // has exactly three pieces and gives one armor. One or two pieces left over at the end are
    // ignored.
    for (std::size_t first = 0; first + 3 <= pieces.Count(); first += 3)
        AddSingle(armors, pieces.As<int>(first)) = PartsFrom<InfoArmor>(pieces, first + 1);
    return armors;
}

void SaveDictionaryIntInfoGun(SaveKey name, const OrderedMap<int, InfoGun>& guns) {
    SaveEach(name, guns, [](std::string& text, const auto& gun) {
        // The id comes from the record and not from the map's key, so a gun is always loaded under
        // its gun_id.
        AppendEach(text, '|', gun.value.gun_id);
        for (const int level : gun.value.part_levels) AppendEach(text, '|', level);
    });
}

OrderedMap<int, InfoGun> LoadDictionaryIntInfoGun(SaveKey name) {
    const std::string text = Stored(name);
    const TextPieces pieces = TextPieces::NotEmpty(text, '|');
    OrderedMap<int, InfoGun> guns;
    // The body itself moves `next` on, past one id and six levels. With 14 pieces there are guns
    // at 0 and 7, since 7 + 6 < 14; with 13 the second is incomplete and dropped.
    for (std::size_t next = 0; next + std::tuple_size_v<InfoGun::PartLevels> < pieces.Count();) {
        InfoGun gun{.gun_id = pieces.As<int>(next++)};
        for (int& level : gun.part_levels) pieces.Read(next++, level);
        AddSingle(guns, gun.gun_id) = gun;
    }
    return guns;
}

void SaveAchievementData(SaveKey name, const OrderedMap<AchievementType, int>& map) { SaveColonPairs(name, map); }
OrderedMap<AchievementType, int> LoadAchievementData(SaveKey name) {
    return LoadColonPairs<AchievementType, int>(name);
}
void SaveAchievementActive(SaveKey name, const OrderedMap<AchievementType, bool>& map) { SaveColonPairs(name, map); }

OrderedMap<AchievementType, bool> LoadAchievementActive(SaveKey name) {
    return LoadColonPairs<AchievementType, bool>(name);
}

void SaveQuestReceivedStatus(SaveKey name, const OrderedMap<int, bool>& map) { SaveColonPairs(name, map); }
OrderedMap<int, bool> LoadQuestReceivedStatus(SaveKey name) { return LoadColonPairs<int, bool>(name); }

void SaveQuestMissionData(SaveKey name, const OrderedMap<int, QuestData>& quests) {
    SaveEach(name, quests, [](std::string& text, const auto& quest) {
        AppendEach(text, ':', quest.key);
        AppendParts(text, ';', quest.value);
        EndEntry(text);
    });
}

OrderedMap<int, QuestData> LoadQuestMissionData(SaveKey name) {
    OrderedMap<int, QuestData> quests;
    ForEachEntry(name, [&](std::string_view entry) {
        const TextPieces pair = TextPieces::All(entry, ':');
        // An entry without a colon has no pair[1] and throws. A repeated key is accepted, and its
        // later quest stays.
        quests.Set(pair.As<int>(0), PartsFrom<QuestData>(TextPieces::All(pair[1], ';'), 0));
    });
    return quests;
}

void SaveDailyQuestData(SaveKey name, const UserData& profile) {
    SaveQuests(name, profile.dailyQuestData, profile.dailyQuestClaimedBigReward, profile.dailyQuestNewFeature);
}

void LoadDailyQuestData(SaveKey name, UserData& profile) {
    LoadQuests(name, profile.dailyQuestData, profile.dailyQuestClaimedBigReward, profile.dailyQuestNewFeature);
}

void SaveEventQuestData(SaveKey name, const UserData& profile) {
    SaveQuests(name, profile.eventQuestData, profile.eventQuestClaimedBigReward, profile.eventQuestNewFeature);
}

void LoadEventQuestData(SaveKey name, UserData& profile) {
    LoadQuests(name, profile.eventQuestData, profile.eventQuestClaimedBigReward, profile.eventQuestNewFeature);
}

void SaveDictionaryRecommendInfo(SaveKey name, const UserData::PackIndexes& kinds) {
    SaveEach(name, kinds, [](std::string& text, const auto& kind) {
        // The marks nest: kind 2 with pack 5 and the indexes 0 and 3 becomes "2:5,0,3,;|".
        AppendEach(text, ':', kind.key);
        for (const auto& [pack, indexes] : kind.value) {
            AppendEach(text, ',', pack);
            for (const int index : indexes) AppendEach(text, ',', index);
            text += ';';
        }
        text += '|';
    });
}

UserData::PackIndexes LoadDictionaryRecommendInfo(SaveKey name) {
    UserData::PackIndexes kinds;
    ForEachEntry(name, [&](std::string_view entry) {
        const TextPieces kind = TextPieces::NotEmpty(entry, ':');
        if (kind.Count() != 2) return;
        auto& packs = kinds.Set(kind.As<RecommendPackType>(0), {});
        for (const std::string_view pack : TextPieces::NotEmpty(kind[1], ';')) {
            const TextPieces numbers = TextPieces::NotEmpty(pack, ',');
            // The first number is the pack and the others are its indexes, so "5,0,3," gives pack
            // 5 with 0 and 3, and "5," gives it an empty list.
            std::vector<int>& indexes = packs.Set(numbers.As<int>(0), {});
            for (std::size_t index = 1; index < numbers.Count(); ++index) indexes.push_back(numbers.As<int>(index));
        }
    });
    return kinds;
}

void SaveLootBoxData(SaveKey name, const UserData::BoxSlots& slots) {
    SaveEach(name, slots, [](std::string& text, const std::optional<LootBoxData>& box) {
        // An empty slot is written out because the loader finds a box's slot only by counting
        // entries. EmptySlot is made a std::string since AppendPiece has no overload for a view.
        if (box)
            AppendEach(text, ';', box->boxId, box->time, box->state, box->canReduceTime);
        else
            AppendEach(text, ';', std::string(EmptySlot));
        EndEntry(text);
    });
}

UserData::BoxSlots LoadLootBoxData(SaveKey name) {
    UserData::BoxSlots slots;
    std::size_t slot = 0;
    ForEachEntry(name, [&](std::string_view entry) {
        if (slot < slots.size() && entry != EmptySlot) slots[slot] = LootBoxFrom(TextPieces::NotEmpty(entry, ';'));
        // Empty slots count too: with "null|4;90;1;True|" slot 0 stays empty and box 4 lands in
        // slot 1. Entries beyond the last slot are ignored.
        ++slot;
    });
    return slots;
}

void SaveLootBoxFreeTimeInfo(SaveKey name, const OrderedMap<int, LootBoxFreeTime>& boxes) {
    SaveEach(name, boxes, [](std::string& text, const auto& box) {
        AppendEach(text, ';', box.key);
        AppendParts(text, ';', box.value);
        EndEntry(text);
    });
}

OrderedMap<int, LootBoxFreeTime> LoadLootBoxFreeTimeInfo(SaveKey name) {
    OrderedMap<int, LootBoxFreeTime> boxes;
    ForEachEntry(name, [&](std::string_view entry) {
        const TextPieces parts = TextPieces::NotEmpty(entry, ';');
        // The three parts are the key and the two that PartsFrom reads from index 1 on.
        if (parts.Count() == 3) boxes.Set(parts.As<int>(0), PartsFrom<LootBoxFreeTime>(parts, 1));
    });
    return boxes;
}

void SaveMiniEventData(SaveKey name, const std::deque<MiniEventStoreData>& weeks) {
    Preferences::Set(name, UserData::MiniEventsToText(weeks));
}

// Each week is known by its place, so a damaged one begins anew there.
std::deque<MiniEventStoreData> LoadMiniEventData(SaveKey name) {
    std::deque<MiniEventStoreData> weeks;
    const std::string text = Stored(name);
    for (const std::string_view entry : TextPieces::NotEmpty(text, '|')) {
        // The week is added before its text is parsed, so a failure leaves a default week here and
        // the later ones keep their places.
        MiniEventStoreData& week = weeks.emplace_back();
        try {
            week = UserData::MiniEventsFromText(entry).front();
        } catch (const Error& error) {
            Log::Warning("a week in \"{}\" is damaged: {}", name, error.what());
        }
    }
    return weeks;
}

}  // namespace game

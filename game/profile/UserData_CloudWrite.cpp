#include <algorithm>

#include "game/hub/ZSystem.hpp"
#include "game/profile/FBEncode.hpp"
#include "game/profile/OtherEventEntries.hpp"
#include "game/profile/ProfileFields.hpp"
#include "game/profile/RecordParts.hpp"

namespace game {
namespace {

using namespace stored;

constexpr std::size_t UsualRecordSize = 8 * 1024;

class CloudWriter {
public:
    explicit CloudWriter(const UserData& written) : profile(written) {}

    template <class Form = Plain>
    void operator()(const auto& field, int key, std::string_view /*name*/, Missing = Kept, Form how = {}) {
        if (key == NoKey || (key == QM_USERDATA_KEY_CURRENT_EVENT_QUEST_DATA_LENGTH && carried.hasQuests)) return;
        Write(key, field, how);
    }

    Bytes Finish() {
        out.addEntries(carried.entries);
        return out.toByteArray();
    }

private:
    // By form.

    void Write(int key, const auto& field, Plain) { Put(key, field); }
    void Write(int key, const auto& number, AsText) { Put(key, std::to_string(number)); }

    void Write(int key, const std::string& text, UnlessEmpty) {
        if (!text.empty()) Put(key, text);
    }

    void Write(int key, const OrderedMap<std::string, int>& map, WideValues) {
        PutEach(key, key + 1, map, [&](const auto& entry) { PutElement(entry.key, std::int64_t{entry.value}); });
    }

    // Single entries.

    void Put(int key, bool value) { out.addBoolean(key, value); }
    void Put(int key, int value) { out.addInt(key, value); }
    void Put(int key, std::int64_t value) { out.addLong(key, value); }
    void Put(int key, float value) { out.addFloat(key, value); }
    void Put(int key, const std::string& text) { out.addString(key, text); }
    void Put(int key, std::span<const int> values) { out.addArrayInt(key, values); }
    void Put(int key, std::span<const std::int64_t> values) { out.addArrayLong(key, values); }
    void Put(int key, std::span<const float> values) { out.addArrayFloat(key, values); }
    void Put(int key, std::span<const std::string> values) { out.addArrayString(key, values); }

    template <class E>
    requires std::is_enum_v<E>
    void Put(int key, E value) { out.addInt(key, static_cast<int>(value)); }

    void Put(int key, const std::optional<std::string>& text) { Write(key, text.value_or(""), UnlessEmpty()); }
    void Put(int key, const std::deque<MiniEventStoreData>&) { Put(key, profile.MiniEventDataToString()); }

    void Put(int key, const std::deque<RegionStoreData>& regions) {
        Write(key, UserData::RegionDataToString(regions), UnlessEmpty());
    }

    void Put(int key, const std::optional<RecommendGunInfo>& offer) {
        if (offer) Put(key, offer->ToStringData());
    }

    // Collections: a count, then one nested record for each element.

    void PutEach(int countKey, int firstKey, const auto& elements, const auto& putElement) {
        const int total = static_cast<int>(std::distance(elements.begin(), elements.end()));
        const int surplus = std::max(total - RoomFrom(firstKey), 0);
        if (surplus > 0) Log::Warning("the cloud record has no room for the {} oldest of key {}", surplus, countKey);

        out.addInt(countKey, total - surplus);
        int key = firstKey;
        for (auto element = std::next(elements.begin(), surplus); element != elements.end(); ++element)
            out.addRecord(key++, [&] { putElement(*element); });
    }

    template <class Key, class T>
    void PutMap(int countKey, int firstKey, const OrderedMap<Key, T>& map) {
        PutEach(countKey, firstKey, map, [&](const auto& entry) { PutElement(entry.key, entry.value); });
    }

    template <class Key, class T>
    void Put(int key, const OrderedMap<Key, T>& map) {
        PutMap(key, key + 1, map);
    }

    template <HasParts Quest>
    void Put(int key, const std::deque<Quest>& quests) {
        PutEach(key, key + 1, quests, [&](const Quest& quest) { PutParts(quest); });
    }

    void Put(int key, const std::optional<OrderedMap<int, QuestData>>& quests) {
        if (quests) return Put(key, *quests);
        out.addInt(key, 0);
    }

    // Guns that nobody has asked for yet are still in the preferences.
    void Put(int key, const std::optional<OrderedMap<int, InfoGun>>& guns) {
        if (guns) return Put(key, *guns);
        Put(key, UserData::StoredOrStartingGuns());
    }

    void Put(int key, const UserData::PackIndexes& kinds) {
        const int packCountKey = PackCountKeyOf(key);
        PutEach(key, key + 1, kinds, [&](const auto& kind) {
            Put(QM_KEY_GENERAL_KEY, kind.key);
            out.addRecord(QM_KEY_GENERAL_VALUE, [&] { PutMap(packCountKey, packCountKey + 2, kind.value); });
        });
    }

    void Put(int key, const UserData::BoxSlots& slots) {
        PutEach(key, key + 1, slots, [&](const std::optional<LootBoxData>& slot) {
            const LootBoxData box = slot.value_or(LootBoxData());
            Put(QM_KEY_LOOTBOX_TYPE, box.boxId);
            Put(QM_KEY_LOOTBOX_TIME_OPEN, box.time);
            Put(QM_KEY_LOOTBOX_STATUS, box.state);
            Put(QM_KEY_LOOTBOX_CAN_REDUCE_TIME, int{box.canReduceTime});
        });
    }

    // A pool's place is its type, so the first ones are those that must fit.
    void Put(int key, const std::deque<ActionPoint>& pools) {
        const int count = std::min(static_cast<int>(pools.size()), MostEnergyPools);
        out.addInt(key, count);
        for (int index = 0; index < count; ++index) {
            const ActionPoint& pool = pools[static_cast<std::size_t>(index)];
            if (pool.typeAP != -1) out.addBinary(QM_USERDATA_KEY_AP_ROOT + index, pool.ToBinary());
        }
    }

    // The inside of a map's element.

    template <class T>
    void PutElement(const auto& key, const T& value) {
        if constexpr (std::same_as<T, InfoGun>) {
            value.encodeTo(out);
        } else {
            Put(QM_KEY_GENERAL_KEY, key);
            if constexpr (HasParts<T>)
                PutParts(value);
            else
                Put(ValueKeyOf<T>, value);
        }
    }

    void PutParts(const auto& record) {
        ListParts(record, [&](const auto& part, int key) { Put(key, part); });
    }

    const UserData& profile;
    const OtherEventEntries carried = OtherEventEntries::ToCarry();
    FBEncode out{UsualRecordSize};
};

}  // namespace

std::vector<std::uint8_t> UserData::ToBinayData() const {
    const BesideProfile beside = BesideProfile::Gather(*ZSystem::instance());
    CloudWriter writer(*this);
    ListProfileFields(*this, beside, writer);
    return writer.Finish();
}

}  // namespace game

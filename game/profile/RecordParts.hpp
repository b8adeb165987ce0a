#pragma once

#include <concepts>
#include <type_traits>

#include "game/profile/QMKeys.hpp"
#include "game/profile/UserData.hpp"

// The stored parts of the profile's small records, for both writers and both readers: `it(part, key)`.
// The cloud record goes by the keys, the saved texts by the order.

namespace game {

/// One of these types, const or not.
template <class T, class... Records>
concept RecordOf = (std::same_as<std::remove_const_t<T>, Records> || ...);

void ListParts(RecordOf<InfoArmor> auto& armor, auto&& it) {
    it(armor.level, QMKeys::QM_KEY_ARMOR_LEVEL);
    it(armor.durability, QMKeys::QM_KEY_ARMOR_DURABILITY);
}

void ListParts(RecordOf<MisssionInfo> auto& mission, auto&& it) {
    it(mission.battleInfoID, QMKeys::QM_KEY_DICMISSION_BATTLE_INFO_ID);
    it(mission.iconID, QMKeys::QM_KEY_DICMISSION_ICON_ID);
    it(mission.idPosition, QMKeys::QM_KEY_DICMISSION_POSITION_ID);
}

void ListParts(RecordOf<QuestData> auto& quest, auto&& it) {
    it(quest.questId, QMKeys::QM_KEY_QUESTMISSION_ID);
    it(quest.questType, QMKeys::QM_KEY_QUESTMISSION_TYPE);
    it(quest.counterObjective, QMKeys::QM_KEY_QUESTMISSION_COUNTER_OBJ);
    it(quest.currCounter, QMKeys::QM_KEY_QUESTMISSION_CURRENT_COUNTER);
    it(quest.oldCounter, QMKeys::QM_KEY_QUESTMISSION_OLD_COUNTER);
    it(quest.idObject, QMKeys::QM_KEY_QUESTMISSION_OBJ_ID);
    it(quest.rewardPaymentMoney, QMKeys::QM_KEY_QUESTMISSION_REWARD_PAYMENT_MONEY);
    it(quest.rewarded, QMKeys::QM_KEY_QUESTMISSION_REWARDED);
    it(quest.oneTimeOffer, QMKeys::QM_KEY_QUESTMISSION_ONCETIME_OFFER);
}

void ListParts(RecordOf<DailyQuestData, EventQuestData> auto& quest, auto&& it) {
    it(quest.questType, QMKeys::QM_KEY_DAILYQUEST_QUEST_TYPE);
    it(quest.descriptionId, QMKeys::QM_KEY_DAILYQUEST_DESC_ID);
    it(quest.objectId, QMKeys::QM_KEY_DAILYQUEST_OBJ_ID);
    it(quest.counterObjective, QMKeys::QM_KEY_DAILYQUEST_COUNTER_OBJ);
    it(quest.curCounter, QMKeys::QM_KEY_DAILYQUEST_CURRENT_COUNTER);
    it(quest.oldCounter, QMKeys::QM_KEY_DAILYQUEST_OLD_COUNTER);
    it(quest.rewardMoney, QMKeys::QM_KEY_DAILYQUEST_MONEY);
    it(quest.rewardGold, QMKeys::QM_KEY_DAILYQUEST_GOLD);
    it(quest.difficulty, QMKeys::QM_KEY_DAILYQUEST_DIFFICULTY);
    it(quest.status, QMKeys::QM_KEY_DAILYQUEST_STATUS);
}

void ListParts(RecordOf<LootBoxFreeTime> auto& free, auto&& it) {
    it(free.count, QMKeys::QM_KEY_LOOTBOX_FREETIME_COUNT);
    it(free.time, QMKeys::QM_KEY_LOOTBOX_FREETIME_TIME);
}

/// Only the cloud record goes by this one: `SkinData` has a text of its own.
void ListParts(RecordOf<SkinData> auto& skins, auto&& it) {
    it(skins.GunID, QMKeys::QM_KEY_GUN_SKIN_GUN_ID);
    it(skins.CurrentIndex, QMKeys::QM_KEY_GUN_SKIN_CURRENT_INDEX);
    it(skins.PartInfo, QMKeys::QM_USERDATA_KEY_GUN_SKIN_DATA_ELEMENT_LENGTH);
}

template <class T>
concept HasParts =
    RecordOf<T, InfoArmor, MisssionInfo, QuestData, DailyQuestData, EventQuestData, LootBoxFreeTime, SkinData>;

// How collections lie in the cloud record.

/// The most elements that begin at `firstKey`: one more would fall on the next collection's count.
constexpr int RoomFrom(int firstKey) { return 1000 - firstKey % 1000; }
inline constexpr int MostEnergyPools = QMKeys::QM_USERDATA_KEY_AP_ROOTEND - QMKeys::QM_USERDATA_KEY_AP_ROOT + 1;

/// Where a map's element holds a value that has no parts.
template <class T>
inline constexpr int ValueKeyOf =
    std::same_as<T, UserData::Deliveries> ? QMKeys::QM_USERDATA_KEY_SUB_UPGRADE_DELIVERY_TIME_LENGTH
                                          : QMKeys::QM_KEY_GENERAL_VALUE;

/// Where one kind of the bought or the ignored packs has its count. Its elements begin two keys on, not one.
constexpr int PackCountKeyOf(int kindCountKey) {
    return kindCountKey == QMKeys::QM_USERDATA_KEY_BOUGHT_RECOMMEND_PACK_LENGTH
               ? QMKeys::QM_USERDATA_KEY_BOUGHT_RECOMMEND_SUBPACK_LENGTH
               : QMKeys::QM_USERDATA_KEY_IGNORED_RECOMMEND_SUBPACK_LENGTH;
}

}  // namespace game

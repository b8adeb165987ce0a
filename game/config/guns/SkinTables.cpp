/*
 * Ties the gun-skin and glove-skin tables to their records and answers look-ups in them. Each
 * `Describe` names the columns, and each `OnDataLoaded` builds the indexes that the `Find` and
 * `FindAll` calls then name. Queries for a whole set of skins pass through `BySkinIndex`. The
 * bonus getters of the gloves share `BonusOf`, and those that take a base number multiply it by
 * the bonus found there.
 */
#include "engine/core/ClassList.hpp"
#include "engine/core/Numbers.hpp"
#include "game/config/LogRecord.hpp"
#include "game/config/guns/ConfigHandSkin.hpp"
#include "game/config/guns/ConfigWeaponSkin.hpp"

namespace game {
namespace {

template <class Skin>
OrderedMap<int, Row<Skin>> BySkinIndex(const Rows<Skin>& skins) {
    // Keyed by the skin's `index` column and not by its place in the table, so gaps between the
    // numbers are allowed. No skins give an empty map.
    OrderedMap<int, Row<Skin>> byIndex;
    for (const Row<Skin> skin : skins) byIndex.Set(skin->index, skin);
    return byIndex;
}

}  // namespace

void WeaponSkinRecord::Describe(ClassList<WeaponSkinRecord>& it) {
    FIELDS(picName, index, indexInShop, nameID, hintID, detailID, numOfPart, inChallengeMode, clipSizeExt,
           criticalRateBonus, headShotRate, flashEffectColor, bulletTrailColor, fireRateBonus, accuracyRateBonus,
           iceBulletRate, freezeTime, headshotCashBonus, buffStarLevel, penetrateBonus, damageBonus);
}

ConfigWeaponSkin::ConfigWeaponSkin() : KConfigDataTable("ConfigWeaponSkin") {}

void ConfigWeaponSkin::OnDataLoaded() { RebuildIndexField("picName"); }

Row<WeaponSkinRecord> ConfigWeaponSkin::GetSkinRecord(std::string_view picName, int index) const {
    // A skin number means something only within one gun, so both values must match. The number is
    // compared first, which spares a text comparison on most rows.
    return FirstWhere([&](const WeaponSkinRecord& skin) { return skin.index == index && skin.picName == picName; });
}

OrderedMap<int, Row<WeaponSkinRecord>> ConfigWeaponSkin::GetSkinRecords(std::string_view picName) const {
    return BySkinIndex(FindAll("picName", picName));
}

void HandSkinRecord::Describe(ClassList<HandSkinRecord>& it) {
    FIELDS(handID, picName, matName, index, indexInShop, nameID, hintID, detailID, numOfPart, inChallengeMode,
           clipSizeExt, criticalRateBonus, headShotRate, flashEffectColor, bulletTrailColor, fireRateBonus,
           accuracyRateBonus, iceBulletRate, freezeTime, headshotCashBonus, buffStarLevel, penetrateBonus, damageBonus);
}

void HandSkinRecord::PrintDebug() const { LogRecord(*this); }

ConfigHandSkin::ConfigHandSkin() : KConfigDataTable("ConfigHandSkin") {}

void ConfigHandSkin::OnDataLoaded() {
    RebuildIndexField("handID");
    RebuildIndexField("picName");
    for (const Row<HandSkinRecord> glove : records) glove->PrintDebug();
}

// Gives one row even where several skins share the `handID`; `GetIDDicSkinRecords` gives them all.
// The bonus getters below read this one row.
Row<HandSkinRecord> ConfigHandSkin::GetIDSkinRecords(int handID) const { return Find("handID", handID); }

Row<HandSkinRecord> ConfigHandSkin::GetConfigByName(std::string_view picName) const { return Find("picName", picName); }

OrderedMap<int, Row<HandSkinRecord>> ConfigHandSkin::GetIDDicSkinRecords(int handID) const {
    return BySkinIndex(FindAll("handID", handID));
}

OrderedMap<int, Row<HandSkinRecord>> ConfigHandSkin::GetSkinRecords(std::string_view picName) const {
    return BySkinIndex(FindAll("picName", picName));
}

// `column` picks the field, and its type becomes the return type. An unknown glove is logged and
// counts as a bonus of 0, so the getters that multiply by it give 0 as well.
template <class Bonus>
Bonus ConfigHandSkin::BonusOf(int handID, Bonus HandSkinRecord::*column) const {
    if (const Row<HandSkinRecord> glove = GetIDSkinRecords(handID)) return (*glove).*column;
    Log::Once("ConfigHandSkin has no glove {}", handID);
    return 0;
}

int ConfigHandSkin::GetClipSize(int handID) const { return BonusOf(handID, &HandSkinRecord::clipSizeExt); }

float ConfigHandSkin::GetDamageBonus(int handID) const { return BonusOf(handID, &HandSkinRecord::damageBonus); }

float ConfigHandSkin::GetFireRateBonus(int handID) const { return BonusOf(handID, &HandSkinRecord::fireRateBonus); }

float ConfigHandSkin::GetIceBulletPercent(int handID) const { return BonusOf(handID, &HandSkinRecord::iceBulletRate); }

int ConfigHandSkin::GetDamage(int handID, int damage) const {
    // The result is the product alone, without the base damage: 200 with a bonus of 0.25 gives 50,
    // not 250.
    return Whole(static_cast<float>(damage) * GetDamageBonus(handID));
}

std::uint8_t ConfigHandSkin::GetCriticalRate(int handID, std::uint8_t criticalRate) const {
    // Multiplied as float and narrowed to 8 bits only at the end, so a fractional bonus still
    // counts: 40 with 0.5 gives 20.
    return Whole<std::uint8_t>(static_cast<float>(criticalRate) * BonusOf(handID, &HandSkinRecord::criticalRateBonus));
}

std::uint16_t ConfigHandSkin::GetFireRate(int handID, std::uint16_t fireRate) const {
    return Whole<std::uint16_t>(static_cast<float>(fireRate) * GetFireRateBonus(handID));
}

}  // namespace game

/*
 * Turns the loadout text of a leaderboard entry into a bot that carries the same things. GetPvPBot
 * splits the text, and the readers check each field against the game's config while they fill the
 * bot. One bad field rejects the whole entry, so a caller gets a complete bot or none.
 */
#include "game/seasons/KRankingData.hpp"

#include <array>

#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigGear.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/seasons/bots/PvPBot.hpp"

namespace game {
namespace {

/// The fields of a loadout text, with ";" between them. A gun or piece of gear is its name or id, ":" and its level.
enum LoadoutField {
    AidKitField,
    GrenadeField,
    FirstGunField,
    SecondGunField,
    FirstGearField,
    // Six pieces of gear follow the guns, at 4 to 9, which makes 10 fields. GearType::Total must
    // not exceed 7, or the loop in GetPvPBot would read past the fields it has checked.
    FieldCount = FirstGearField + 6
};

std::optional<int> CountIn(std::string_view text) {
    const std::optional<int> count = ParseWhole(text);
    return count && *count >= 0 ? count : std::nullopt;
}

bool ReadLevel(const std::string& field, std::string& item, int& level) {
    const std::size_t mark = field.find(':');
    const std::optional<int> read = mark == field.npos ? std::nullopt : CountIn(field.substr(mark + 1));
    // "Name:12" gives "Name" and 12. Without a mark, substr takes the whole field as the item, the
    // level is 0 and the read fails.
    item = field.substr(0, mark);
    level = read.value_or(0);
    return read.has_value();
}

bool ReadGun(const std::string& field, std::string& picName, int& level) {
    return ReadLevel(field, picName, level) && ConfigManager::instance()->configItem()->GetConfigByName(picName);
}

bool ReadGear(const std::string& field, GearType type, PvPBot& bot) {
    std::string item;
    int level = 0;
    if (!ReadLevel(field, item, level)) return false;
    const std::optional<int> id = ParseWhole(item);
    const Row<GearRecord> gear = id ? ConfigManager::instance()->configGear()->GetConfigById(*id) : nullptr;
    // A piece must fit the place it is listed in; a known id of another type is refused.
    if (!gear || gear->gearType != type) return false;
    bot.AddGearInfo(type, {*id, level});
    return true;
}

}  // namespace

std::optional<PvPBot> KRankingData::GetPvPBot(float accuracy, float targetTime, float delayTime,
                                              int percent_avoid_continuerun) const {
    const std::vector<std::string> fields = Split(pvpData, ';');
    // Too few fields are refused before any is indexed; extra ones at the end are ignored.
    if (fields.size() < FieldCount) return std::nullopt;

    const std::optional<int> aidKits = CountIn(fields[AidKitField]), grenades = CountIn(fields[GrenadeField]);
    PvPBot bot = PvPBot::Named(PlayerName, CountryCode);
    bool isSound = aidKits && grenades && ReadGun(fields[FirstGunField], bot.gun01, bot.gun01Lv) &&
                   ReadGun(fields[SecondGunField], bot.gun02, bot.gun02Lv);
    // Place 1 reads field 4 and place 6 reads field 9. The loop stops at the first piece that
    // fails.
    for (int place = 1; isSound && place < static_cast<int>(GearType::Total); ++place)
        isSound =
            ReadGear(fields[static_cast<std::size_t>(FirstGearField + place - 1)], static_cast<GearType>(place), bot);
    if (!isSound) return std::nullopt;

    bot.numAidKits = *aidKits;
    bot.numGrenades = *grenades;
    bot.accuracy = accuracy;
    bot.targetTime = targetTime;
    bot.delayTime = delayTime;
    bot.percent_avoid_continuous_run = percent_avoid_continuerun;
    return bot;
}

}  // namespace game

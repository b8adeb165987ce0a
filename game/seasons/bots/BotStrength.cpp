#include "game/seasons/bots/BotStrength.hpp"

#include <algorithm>

#include "engine/core/Error.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigGear.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/seasons/bots/DrawRule.hpp"

namespace game {
namespace {

constexpr int PlayersRegion = -1;
constexpr int IdsOfTier = 7;

template <class Rule, class... Args>
std::vector<Rule> RulesIn(const Value& list, const Args&... args) {
    std::vector<Rule> rules;
    for (const Value& entry : list.List()) rules.emplace_back(entry, args...);
    return rules;
}

int ValueOf(const PercentValue* rule, int otherwise) { return rule ? rule->value : otherwise; }

/// The picture names of the guns that a rule lets an opponent carry.
std::vector<std::string> GunsFor(const BotGunRule& rule, NewGunType gunType) {
    const Row<ConfigWeapon> guns = ConfigManager::instance()->configItem();
    const int playersRegion = ZSystem::instance()->regionManager().curActiveRegion;
    if (rule.minRegion == PlayersRegion) {
        const std::vector<std::string> ofRegion = guns->GetSpecGunNameByRegion(playersRegion, gunType);
        if (!ofRegion.empty()) return ofRegion;
    }
    const int lowest = rule.minRegion == PlayersRegion ? 1 : rule.minRegion;
    return guns->GetSpecGunNameByRegion(Random::Shared().Below(lowest, playersRegion), gunType);
}

Row<GearRecord> GearOfTier(GearType type, int tier) {
    const Rows<GearRecord> pieces = ConfigManager::instance()->configGear()->GetConfigsByType(type);
    const auto found =
        std::ranges::find_if(pieces, [tier](const Row<GearRecord> piece) { return piece->gearId / IdsOfTier == tier; });
    if (found != pieces.end()) return *found;
    return pieces.empty() ? nullptr : pieces.front();
}

}  // namespace

BotGunRule::BotGunRule(const Value& object)
    : percent(object["percent"].ToInt()), minRegion(object["min_region"].ToInt()) {
    const std::string levels = Replace(object["upgraded"].ToText(), "\"", "");
    const std::vector<std::string> ends = Split(levels, '-');
    const std::optional<int> from = ParseWhole(ends.front()), to = ParseWhole(ends.back());
    if (ends.size() != 2 || !from || !to || *from > *to) Fail("\"{}\" is no range of gun levels", levels);
    upgradedFrom = *from;
    upgradedTo = *to;
}

int BotGunRule::GetLevelUpgrade() const { return Random::Shared().Between(upgradedFrom, upgradedTo); }

BotStrength::BotStrength(const Value& object)
    : gunRules(RulesIn<BotGunRule>(object["gun_rules"])),
      gearRules(RulesIn<PercentValue>(object["gear_rules"], "deltaMinuslevel")),
      aidKitRules(RulesIn<PercentValue>(object["aidkit"], "number")),
      grenadeRules(RulesIn<PercentValue>(object["grenade"], "number")) {}

BotStrength::Gun BotStrength::GetSpecGun(NewGunType gunType) const {
    const BotGunRule* rule = DrawRule(gunRules);
    const std::vector<std::string> candidates = rule ? GunsFor(*rule, gunType) : std::vector<std::string>();
    if (candidates.empty())
        return {std::string(gunType == NewGunType::Riffle ? PvPBot::PlainRifle : PvPBot::PlainShotgun), 1};
    const int chosen = Random::Shared().Below(static_cast<int>(candidates.size()));
    return {candidates[static_cast<std::size_t>(chosen)], rule->GetLevelUpgrade()};
}

OrderedMap<GearType, PvPGearInfo> BotStrength::GetGears(int playerLevelPvP, int gearIdx, int levelReset) const {
    constexpr int LevelsOfGearForEachOfPvP = 2;
    const int expected = Mod(playerLevelPvP, levelReset) * LevelsOfGearForEachOfPvP;
    OrderedMap<GearType, PvPGearInfo> gears;
    for (int place = 1; place < static_cast<int>(GearType::Total); ++place) {
        const auto type = static_cast<GearType>(place);
        const Row<GearRecord> piece = GearOfTier(type, gearIdx);
        const std::int64_t lag = ValueOf(DrawRule(gearRules), 1);
        if (piece) gears.Set(type, {piece->gearId, std::max(1, Add(expected, -lag))});
    }
    return gears;
}

int BotStrength::GetNumOfAidKits() const { return ValueOf(DrawRule(aidKitRules), 0); }

int BotStrength::GetNumOfGrenades() const { return ValueOf(DrawRule(grenadeRules), 0); }

}  // namespace game

#include <functional>

#include "game/battle/player/GunTrainManager.hpp"
#include "game/battle/player/NewGunType.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/config/battle/ConfigChallengeMission.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/map/ConfigRegionMission.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/Region.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/missions/EquipSlots.hpp"
#include "game/missions/RequiredGunClass.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/ControlWeaponStats.hpp"
#include "game/shop/guns/GunPowerCalculator.hpp"

namespace game {
namespace {

constexpr int ReplayCashDivisor = 10;

constexpr std::pair<std::string RegionMissionConfig::*, BattleRequirementType> StatColumns[] = {
    {&RegionMissionConfig::DamageRequired, BattleRequirementType::Pow_Damage},
    {&RegionMissionConfig::ClipsizeRequired, BattleRequirementType::Pow_Clipsize},
    {&RegionMissionConfig::FirerateRequired, BattleRequirementType::Pow_Firerate},
    {&RegionMissionConfig::AccuracyRequired, BattleRequirementType::Pow_Accuracy},
    {&RegionMissionConfig::StabilityRequired, BattleRequirementType::Pow_Stability}};

bool IsNumbered(RegionMissionType type) { return type >= RegionMissionType::Main && type <= RegionMissionType::Farm; }

bool IsOfCampaign(RegionMissionType type) { return IsNumbered(type) || type == RegionMissionType::Trial; }

bool IsRequired(std::string_view cell) { return !cell.empty() && cell != "none"; }

int GunMeantBy(int gunId) { return gunId == Region::EquippedGun ? GunInSlot(FirstSlot) : gunId; }

NewGunType ClassOfGun(int gunId) {
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(gunId);
    return gun ? static_cast<NewGunType>(gun->gunType) : NewGunType::Unknown;
}

/// A gun that is not owned counts with every part at its highest level.
GunPowerCalculator StatsOfGun(int gunId) {
    const Row<InfoGun> owned = Profile().GetInfoGunById(gunId);
    GunPowerCalculator stats(gunId, owned ? std::optional(owned->part_levels) : std::nullopt);
    stats.Calculate();
    return stats;
}

BattleRequirementStatus StatusOfStat(float value, float warning, float restricted, float& shown, const auto& meets) {
    using enum BattleRequirementStatus;
    const bool passesWarning = warning != 0 && meets(value, warning);
    shown = passesWarning || restricted == 0 ? warning : restricted;
    if (passesWarning) return Pass;
    if (restricted == 0) return Warning;
    if (!meets(value, restricted)) return Retricted;
    return warning != 0 ? Warning : Pass;
}

std::vector<EventReward> ParseRewards(std::string_view text) {
    std::vector<EventReward> rewards;
    for (const std::string& part : Split(text, '|')) {
        const std::vector<std::string> pieces = Split(part, ':');
        if (pieces.size() != 2) continue;
        const std::optional<int> kind = ParseWhole(pieces[0]), number = ParseWhole(pieces[1]);
        if (kind && number)
            rewards.push_back({static_cast<LazyEventRewardEnum>(*kind), *number});
        else
            Log::Warning("a mission's reward \"{}\" is not two numbers", part);
    }
    return rewards;
}

}  // namespace

/// None without a trial gun, or without a row for its class.
Row<RegionMissionConfig> Region::TrialRowIn(int regionId) {
    const int gunId = GunTrainManager::GetCurTrialGunId();
    if (gunId == 0) return nullptr;
    const std::string_view served = ClassOfGun(gunId) == NewGunType::ShotGun ? "Trial_Shotgun" : "Trial_Rifle";
    return ConfigManager::instance()->configRegionMission()->GetConfigTrialMission(served, regionId);
}

Row<RegionMissionConfig> Region::RowOf(int missionid, RegionMissionType type) const {
    if (type == RegionMissionType::Trial) return TrialRowIn(RegionId());
    if (missionid < 1 || missionid > GetMaxMission(type))
        Fail("region {} has no {} mission {}", RegionId(), NameOf(type), missionid);
    return ListOf(type)[static_cast<std::size_t>(missionid - 1)];
}

std::string Region::GetMissionDes(int missionid, RegionMissionType type) const {
    const Row<RegionMissionConfig> mission = RowOf(missionid, type);
    if (mission->DesId != 0) return ZUtil::GetString(mission->DesId);
    const Ref<ConfigManager> tables = ConfigManager::instance();
    const Row<BattleConfig> battle = tables->configBattleRegion(type)->GetConfigByID(mission->BattleId);
    const auto objective = battle ? tables->configChallengeMission()->GetConfigByID(battle->ChallengeId) : nullptr;
    return objective ? objective->ToDesString() : "";
}

int Region::GetMissionEnergy(int missionid, RegionMissionType type) const {
    return IsOfCampaign(type) ? RowOf(missionid, type)->Energy : 1;
}

int Region::GetBattleId(int missionid, RegionMissionType type) const {
    return IsOfCampaign(type) ? RowOf(missionid, type)->BattleId : 1;
}

std::string Region::GetCutSceneName(int missionid, RegionMissionType type) const {
    return IsNumbered(type) ? RowOf(missionid, type)->cutSceneName : "";
}

int Region::GetLightMap(int missionid, RegionMissionType type) const {
    return IsNumbered(type) ? RowOf(missionid, type)->lightMapId : 0;
}

std::vector<EventReward> Region::GetRewards(int missionid, RegionMissionType type) const {
    if (!IsOfCampaign(type)) return {};
    if (type == RegionMissionType::Trial)
        return ParseRewards(TrialRowIn(ZSystem::instance()->regionManager().curActiveRegion)->Reward);

    std::vector<EventReward> rewards = ParseRewards(RowOf(missionid, type)->Reward);
    const bool isReplay = type != RegionMissionType::Farm && missionid < GetCurPassedMission(type);
    for (EventReward& reward : rewards)
        if (isReplay && reward.type == LazyEventRewardEnum::CASH) reward.number /= ReplayCashDivisor;
    return rewards;
}

std::vector<NewGunType> Region::GetGunClasses(int missionid, RegionMissionType type) const {
    std::vector<NewGunType> classes;
    for (const std::string& word : Split(RowOf(missionid, type)->GunRequired, '|'))
        if (const RequiredGunClass* named = RequiredGunClass::Named(word)) classes.push_back(named->gunType);
    return classes;
}

std::vector<BattleRequirement> Region::GetRequirement(int missionid, RegionMissionType type, int gunid) const {
    const RegionMissionConfig& mission = *RowOf(missionid, type);
    std::vector<BattleRequirement> requirements = GetGunRequirement(mission.GunRequired, gunid);
    for (const auto& [column, stat] : StatColumns)
        if (IsRequired(mission.*column)) requirements.push_back(GetGunPowRequirement(mission.*column, stat, gunid));
    return requirements;
}

std::vector<BattleRequirement> Region::GetGunRequirement(std::string_view gunrequire, int gunid) {
    const NewGunType held = ClassOfGun(GunMeantBy(gunid));
    std::vector<BattleRequirement> unmet;
    for (const std::string& word : Split(gunrequire, '|')) {
        const RequiredGunClass* wanted = RequiredGunClass::Named(word);
        if (!wanted) continue;
        if (wanted->gunType == held) return {{wanted->requirement, BattleRequirementStatus::Pass}};
        unmet.push_back({.type = wanted->requirement,
                         .status = BattleRequirementStatus::Retricted,
                         .isAlternative = !unmet.empty()});
    }
    return unmet;
}

BattleRequirement Region::GetGunPowRequirement(std::string_view powrequire, BattleRequirementType type, int gunid) {
    using enum BattleRequirementType;
    const std::vector<std::string> pieces = Split(powrequire, '|');
    const auto threshold = [&](std::size_t index) {
        const std::optional<float> number = index < pieces.size() ? ParseReal(pieces[index]) : std::nullopt;
        if (!number) Log::Warning("a mission's requirement \"{}\" is not two numbers", powrequire);
        return number.value_or(0);
    };
    const float restricted = threshold(0), warning = threshold(1);
    const GunPowerCalculator gun = StatsOfGun(GunMeantBy(gunid));

    BattleRequirement entry{type, BattleRequirementStatus::Retricted};
    const auto askAtLeast = [&](int stat) {
        entry.status = GetStatusByBigValueBest(static_cast<float>(stat), warning, restricted, entry.value);
    };
    const auto askAtMost = [&](float stat, float (*asShown)(float)) {
        entry.status = GetStatusByLowValueBest(stat, warning, restricted, entry.value);
        entry.value = asShown(entry.value);
    };
    switch (type) {
    case Pow_Damage: askAtLeast(gun.damage); break;
    case Pow_Clipsize: askAtLeast(gun.mag_size); break;
    case Pow_Stability: askAtLeast(gun.stability); break;
    case Pow_Accuracy: askAtMost(gun.max_radius, ControlWeaponStats::GetAccuracyValue); break;
    case Pow_Firerate: askAtMost(gun.fire_rate, ControlWeaponStats::GetFirerateValue); break;
    case Gun_Riffle:
    case Gun_ShotGun: break;
    }
    return entry;
}

BattleRequirementStatus Region::GetStatusByBigValueBest(float value, float warningvalue, float restrictedvalue,
                                                        float& requirevalue) {
    return StatusOfStat(value, warningvalue, restrictedvalue, requirevalue, std::greater_equal());
}

BattleRequirementStatus Region::GetStatusByLowValueBest(float value, float warningvalue, float restrictedvalue,
                                                        float& requirevalue) {
    return StatusOfStat(value, warningvalue, restrictedvalue, requirevalue, std::less_equal());
}

}  // namespace game

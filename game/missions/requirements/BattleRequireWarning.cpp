#include "game/missions/requirements/BattleRequireWarning.hpp"

#include <algorithm>
#include <functional>
#include <tuple>

#include "engine/core/ClassList.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/missions/EquipSlots.hpp"
#include "game/missions/requirements/BattleRequireItem.hpp"
#include "game/missions/requirements/UpgradeAdvice.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/shop/guns/GunPowerCalculator.hpp"
#include "game/tutorial/TutorialManager.hpp"

namespace game {
namespace {

constexpr float RequirementSpacing = 120;
constexpr float RequirementScale = 1.3f;

bool IsGunClass(const BattleRequirement& requirement) {
    return requirement.type == BattleRequirementType::Gun_Riffle ||
           requirement.type == BattleRequirementType::Gun_ShotGun;
}

bool IsRestricted(const BattleRequirement& requirement) {
    return requirement.status == BattleRequirementStatus::Retricted;
}

bool IsWrongGunClass(const BattleRequirement& requirement) {
    return IsGunClass(requirement) && IsRestricted(requirement);
}

/// The guns of these classes that the shown region or a later one unlocks.
Rows<ItemConfig> GunsFromThisRegionOn(const std::vector<NewGunType>& classes) {
    const int region = ZSystem::instance()->regionManager().curRegion->RegionId();
    Rows<ItemConfig> guns = ConfigManager::instance()->configItem()->GetAllConfig();
    std::erase_if(guns, [&](Row<ItemConfig> gun) {
        return !IsAmong(NewGunType{gun->gunType}, classes) || gun->levelUnlock < region;
    });
    return guns;
}

std::tuple<int, int, int> RankOfGun(Row<ItemConfig> gun) {
    const GunPowerCalculator best = UpgradeAdvice::StatsAtBest(gun->idItem);
    return {gun->levelUnlock, best.damage, best.mag_size};
}

}  // namespace

void BattleRequireWarning::Describe(ClassList<BattleRequireWarning>& it) {
    FIELDS(regionMap, passedText, requiredText, groupPassed, groupPassed_CanUpgrade, groupRestrictGun,
           groupRestrictGun_HaveBetterGun, groupRestrictPower, groupWarningPower, groupWarningPower_HaveBetterGun,
           groupWarningPower_CanUpgrade, groupRestrictGun_HaveBetterGun_Label, groupWarningPower_HaveBetterGun_Label,
           tempRequiredItem, gridRequire);
    METHODS(OnStartClick, OnCancelClick, OnEquipClick, OnUpgradeClick, OnShopClick);
}

// ---- Showing

void BattleRequireWarning::Show() {
    Object().SetOn(true);
    ReadRequirements();
    CheckShowGroup();
    passedText->SetOn(requirements.empty());
    requiredText->SetOn(!requirements.empty());
    ShowRows();
}

void BattleRequireWarning::CheckShowGroup() {
    if (!requirements.empty()) betterGunId = GetBetterGunId();
    if (const Row<ItemConfig> better = ConfigManager::instance()->configItem()->GetConfigByID(betterGunId)) {
        for (const Ref<Label> label : {groupRestrictGun_HaveBetterGun_Label, groupWarningPower_HaveBetterGun_Label})
            label->SetText(ZUtil::GetString("EQUIP") + "\n" + ZUtil::GetString(better->idName));
    }

    const Ref<SceneObject> advice = GroupOfAdvice();
    for (const Ref<SceneObject> group :
         {groupPassed, groupPassed_CanUpgrade, groupRestrictGun, groupRestrictGun_HaveBetterGun, groupRestrictPower,
          groupWarningPower, groupWarningPower_HaveBetterGun, groupWarningPower_CanUpgrade})
        group->SetOn(group == advice);

    if (const Ref<TutorialManager> tutorial = TutorialManager::instance(); tutorial && advice == groupRestrictGun)
        tutorial->OnShowWarningGroupRestrictGun.Raise();
}

Ref<SceneObject> BattleRequireWarning::GroupOfAdvice() const {
    const int gun = GunInSlot(FirstSlot);
    if (requirements.empty()) return CanUpgradeToMax(gun) ? groupPassed_CanUpgrade : groupPassed;

    const bool isRestricted = std::ranges::any_of(requirements, IsRestricted);
    if (std::ranges::none_of(requirements, IsWrongGunClass) && CanUpgradeToPass(gun))
        return isRestricted ? groupRestrictPower : groupWarningPower_CanUpgrade;
    if (betterGunId != NoGun) return isRestricted ? groupRestrictGun_HaveBetterGun : groupWarningPower_HaveBetterGun;
    return isRestricted ? groupRestrictGun : groupWarningPower;
}

void BattleRequireWarning::ShowRows() {
    while (battleRequireItems.size() < requirements.size())
        battleRequireItems.push_back(Scenes::Copy(tempRequiredItem, gridRequire)->Get<BattleRequireItem>());

    const float middle = (static_cast<float>(requirements.size()) - 1) / 2;
    for (std::size_t index = 0; index < battleRequireItems.size(); ++index) {
        SceneObject& row = battleRequireItems[index]->Object();
        row.SetOn(index < requirements.size());
        if (!row.IsOn()) continue;
        row.SetLocalPosition({(static_cast<float>(index) - middle) * RequirementSpacing, 0, 0});
        row.SetLocalScale(RequirementScale);
        battleRequireItems[index]->SetUp(requirements[index], true, {});
    }
}

// ---- What the gun lacks

void BattleRequireWarning::ReadRequirements() {
    requirements = GetRequirements(regionMap->GetCurMissionId(), regionMap->GetCurMissionType());
}

std::vector<BattleRequirement> BattleRequireWarning::GetRequirements(int missionId, RegionMissionType missionType) {
    std::vector<BattleRequirement> all =
        ZSystem::instance()->regionManager().curRegion->GetRequirement(missionId, missionType);
    std::ranges::sort(all, IsMoreUrgent);
    return RemovePassItem(std::move(all));
}

std::vector<BattleRequirement> BattleRequireWarning::RemovePassItem(std::vector<BattleRequirement> list) {
    if (const auto asked = std::ranges::find_if(list, IsGunClass); asked != list.end())
        gunType = asked->type == BattleRequirementType::Gun_Riffle ? NewGunType::Riffle : NewGunType::ShotGun;
    std::erase_if(list, std::mem_fn(&BattleRequirement::IsPassed));
    return list;
}

// ---- What would help

bool BattleRequireWarning::CanUpgradeToMax(int gunid) {
    const Row<InfoGun> gun = Profile().GetInfoGunById(gunid);
    return gun && UpgradeAdvice::HasPartToUpgrade(*gun);
}

bool BattleRequireWarning::CanUpgradeToPass(int gunid) const { return UpgradeAdvice::CanReach(gunid, requirements); }

std::vector<NewGunType> BattleRequireWarning::AcceptedClasses() const {
    const std::vector<NewGunType> named = ZSystem::instance()->regionManager().curRegion->GetGunClasses(
        regionMap->GetCurMissionId(), regionMap->GetCurMissionType());
    return named.empty() ? std::vector{gunType} : named;
}

int BattleRequireWarning::GetBetterGunId() const {
    const Ref<ZSystem> hub = ZSystem::instance();
    Rows<ItemConfig> owned = GunsFromThisRegionOn(AcceptedClasses());
    // The gun in hand is what falls short: advice to equip it would lead round in a circle.
    std::erase_if(owned, [&](Row<ItemConfig> gun) {
        return !hub->CheckHaveGun(gun->idItem) || gun->idItem == GunInSlot(FirstSlot);
    });
    if (owned.empty()) return NoGun;

    std::ranges::stable_sort(owned, std::greater(), RankOfGun);
    for (const Row<ItemConfig> gun : owned) {
        if (hub->regionManager().IsRequirementPassWarning(regionMap->GetCurMissionId(), regionMap->GetCurMissionType(),
                                                          gun->idItem))
            return gun->idItem;
    }
    return owned.front()->idItem;
}

int BattleRequireWarning::GetRecommendGunId() const {
    if (const int owned = GetBetterGunId(); owned != NoGun) return owned;
    Rows<ItemConfig> onSale = GunsFromThisRegionOn({gunType});
    std::erase_if(onSale, [](Row<ItemConfig> gun) { return gun->gunTypeSpecial != 0; });
    if (onSale.empty()) return NoGun;
    return std::ranges::min(onSale, {}, [](Row<ItemConfig> gun) { return gun->levelUnlock; })->idItem;
}

GunPartType BattleRequireWarning::GetBestPartToUpgrade(int gunid) {
    ReadRequirements();
    const Row<InfoGun> gun = Profile().GetInfoGunById(gunid);
    return gun ? UpgradeAdvice::BestOf(UpgradeAdvice::HelpfulUpgrades(*gun, requirements)) : GunPartType::Ammo;
}

// ---- The buttons

void BattleRequireWarning::OnStartClick() { regionMap->StartMissionOk(true); }

void BattleRequireWarning::OnEquipClick() {
    ZSystem::instance()->EquipedItems(FirstSlot, betterGunId);
    regionMap->ChangeMissionId(regionMap->GetCurMissionId(), true);
    Object().SetOn(false);
}

void BattleRequireWarning::OnUpgradeClick() {
    ControlShop::ShowShop(GunInSlot(FirstSlot), false, false);
    ControlShop::instance()->ShowUpgradePart(true, requirements, GunPartType::Total);
}

void BattleRequireWarning::OnShopClick() {
    if (gunType != NewGunType::Riffle && gunType != NewGunType::ShotGun)
        return ControlShop::ShowShop(GunInSlot(FirstSlot), false, false);
    if (const int gun = GetRecommendGunId(); gun != NoGun)
        return ControlShop::ShowShop(gun, true, GetBetterGunId() == NoGun);
    ControlShop::ShowShop();
    ControlShop::instance()->SetGunTab(gunType, false);
}

}  // namespace game

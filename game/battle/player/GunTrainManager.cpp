#include "game/battle/player/GunTrainManager.hpp"

#include <algorithm>

#include "engine/core/At.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/battle/player/NewGunType.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigGunTrainBattle.hpp"
#include "game/config/guns/ConfigUpgradeWeapon.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/map/ConfigRegionMission.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/config/offers/ConfigRecommendPackItem.hpp"
#include "game/hub/OwnedBoosts.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/StartBattleNotification.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/missions/BattleStartCounters.hpp"
#include "game/offers/RecommendPackMng.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

struct LentSkin {
    int gunId = 0;
    int index = 0;
};
Static<std::optional<LentSkin>> lentSkin;

bool OwnsGun(int gunId) { return static_cast<bool>(Profile().GetInfoGunById(gunId)); }

bool WasOffered(int gunId) { return std::ranges::count(Profile().MissionTriggerTrial, gunId) > 0; }

/// The rifles and shotguns that the region after the active one unlocks, cheapest first.
Rows<ItemConfig> GunsOfNextRegion() {
    const RegionManager& regions = ZSystem::instance()->regionManager();
    const int region = std::min(regions.curActiveRegion + 1, regions.MaxRegion());
    Rows<ItemConfig> guns = ConfigManager::instance()->configItem()->GetAllConfig();
    std::erase_if(guns, [region](Row<ItemConfig> gun) {
        const auto gunClass = static_cast<NewGunType>(gun->gunType);
        return gun->levelUnlock != region || (gunClass != NewGunType::Riffle && gunClass != NewGunType::ShotGun);
    });
    std::ranges::stable_sort(guns, {}, [](Row<ItemConfig> gun) { return gun->priceUnlock; });
    return guns;
}

void RecordTrial(int trialId, int gunId) {
    UserData& profile = Profile();
    profile.HaveTrialMissionInDay = 1;
    profile.MissionTrialId = trialId;
    profile.DateTriggerMission = Clock::Local().steps;
    if (!WasOffered(gunId)) profile.MissionTriggerTrial.push_back(gunId);
    ZSystem::instance()->SaveChange();
}

}  // namespace

int GunTrainManager::GetTrialGunPosible() {
    std::vector<int> guns;
    for (const Row<ItemConfig> gun : GunsOfNextRegion()) {
        const bool isOfWorldOps = gun->gunTypeSpecial == 2 || gun->gunTypeSpecial == 3;
        if (!isOfWorldOps) guns.push_back(gun->idItem);
    }
    if (guns.empty()) return NoGun;
    const auto fresh = std::ranges::find_if(guns, [](int gunId) { return !WasOffered(gunId) && !OwnsGun(gunId); });
    if (fresh != guns.end()) return *fresh;

    // The turn goes on after the gun of the last trial, whose id the profile keeps as `GunTrialSkin`.
    const auto last = std::ranges::find(guns, Profile().GunTrialSkin);
    std::rotate(guns.begin(), std::next(last == guns.end() ? guns.begin() : last), guns.end());
    const auto unowned = std::ranges::find_if_not(guns, OwnsGun);
    return unowned == guns.end() ? guns.front() : *unowned;
}

void GunTrainManager::CreateRegionDailyMission(int gunId) {
    Profile().GunTrialSkin = gunId;
    RecordTrial(gunId, gunId);
}

void GunTrainManager::CreateRegionTrialMission(int missionId) {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    const std::string& gunName = tables->configRegionMission()->GetConfigById(missionId)->GunRequired;
    RecordTrial(missionId, tables->configItem()->GetConfigByName(gunName)->idItem);
}

void GunTrainManager::RemoveGunTrialMission() {
    UserData& profile = Profile();
    profile.MissionTrialId = profile.HaveTrialMissionInDay = 0;
    profile.DateTriggerMission = 0;
    ZSystem::instance()->SaveChange();
}

void GunTrainManager::CheckRefreshMissionByNewDay() {
    const UserData& profile = Profile();
    if (profile.HaveTrialMissionInDay != 1) return;
    // A day that lies ahead was set by a clock that was wrong.
    if (Date{profile.DateTriggerMission}.Midnight() != Clock::Local().Midnight()) RemoveGunTrialMission();
}

std::string GunTrainManager::GetCurTrialGunName() {
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(GetCurTrialGunId());
    return gun ? gun->picName : "";
}

int GunTrainManager::GetCurTrialGunId() { return Profile().MissionTrialId; }

bool GunTrainManager::IsGunTrainMission(MisssionInfo mission) {
    const Row<BattleConfig> battle =
        ConfigManager::instance()->configGunTrainBattle()->GetConfigByID(mission.battleInfoID);
    return battle && battle->type == "T";
}

Row<UpgradeWeaponRecord> GunTrainManager::GetCurEquipedGun(int indexEquip, int gunId, int levelGun) {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (const Row<InfoGun> owned = hub->userData->GetInfoGunById(gunId)) return hub->GetGunWithParts(*owned);
    if (hub->userData->equipedItems.Has(indexEquip))
        return ConfigManager::instance()->configUpgradeItem()->GetConfigByIdLevel(gunId, levelGun);
    return hub->GetLentGun(GunInfos::MP5);
}

void GunTrainManager::OnPlayClick() {
    ZSystem& hub = *ZSystem::instance();
    hub.Get<StartBattleNotification>()->ShowMe();
    UseOwnedBoosts(hub, hub.missiontype == MissionType::Sniper ? OwnedBoosts::All : OwnedBoosts::ArmourOnly);
    CountBoostsForMainQuests();
    CountBattleStartForDailyQuests();

    ReStoreUsedSkin();
    if (hub.missiontype != MissionType::Trial || hub.userData->GunTrialSkin <= 0) return;
    const Row<BattleConfig> battle =
        ConfigManager::instance()->configGunTrainBattle()->GetConfigByID(GetCurTrialGunId());
    if (battle && battle->suggestGun == *TrialGunIDOnStarterPack)
        *lentSkin = LentSkin{battle->suggestGun, hub.userData->GunTrialSkin};
}

std::optional<int> GunTrainManager::LentSkinOf(int gunId) {
    const std::optional<LentSkin>& lent = *lentSkin;
    return lent && lent->gunId == gunId ? std::optional(lent->index) : std::nullopt;
}

void GunTrainManager::ReStoreUsedSkin() { lentSkin->reset(); }

void GunTrainManager::GetGunTrialInStarterPack() {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    const Rows<RecommendRecord>& offers = tables->configRecommend_Starter()->records;
    const auto starter =
        std::ranges::find_if(offers, [](Row<RecommendRecord> offer) { return offer->name == "Starter Pack"; });
    const auto starterPosition = starter == offers.end() ? 0 : starter - offers.begin();

    int position = 0;
    for (const Row<RecommendPackRecord> pack : tables->configRecommendPack_Starter()->records) {
        const int packId = position++;
        if (pack->promoType != starterPosition) continue;
        for (const auto item : tables->configRecommendPackItem_Starter()->GetListItemByPackID(packId)) {
            if (item->type != "GUN" && item->type != "SKIN") continue;
            *TrialGunIDOnStarterPack = ZSystem::GetGunID(item->item);
            *TrialSkinIndexOnStarterPack = item->type == "GUN" ? 0 : ZSystem::GetSkinIndex(item->item, item->icon);
            break;
        }
    }
}

bool GunTrainManager::ShouldTrialSkinOnStarterPack() {
    UserData& profile = Profile();
    const Ref<ConfigManager> tables = ConfigManager::instance();
    const Row<ItemConfig> gun = tables->configItem()->GetConfigByID(*TrialGunIDOnStarterPack);
    const SkinData* skins = gun ? profile.gunSkinData.Find(gun->picName) : nullptr;
    if (!profile.TrialAK47 || (skins && skins->IsEnable(*TrialSkinIndexOnStarterPack))) return false;

    const Row<RecommendRecord> offer = tables->configRecommend_Starter()->GetConfigById(profile.curPromo());
    return profile.curPromo() == 0 && RecommendPackMng::TicksLeftOf(offer, profile.lastTimeOpenPromoPack) > 0;
}

bool GunTrainManager::CanTrialNoReload(bool checkSkin) {
    const ZSystem& hub = *ZSystem::instance();
    constexpr BoostItems Boost = BoostItems::NeverReload;
    return hub.GetRemainBoostItemValue(Boost) < 1 && GetCurTrialGunId() == 0 && hub.GetTimeOfTrialBoost(Boost) <= 0 &&
           hub.idBoostSale() != NumberOf(Boost) && !(hub.userData->TrialAK47 && checkSkin);
}

int GunTrainManager::GetTrialMissionPosible() {
    const Rows<ItemConfig> guns = GunsOfNextRegion();
    if (guns.empty()) return -1;
    auto gun = std::ranges::find_if(guns, [](Row<ItemConfig> it) { return !WasOffered(it->idItem); });
    if (gun == guns.end()) gun = guns.begin() + Random::Shared().Below(static_cast<int>(guns.size()));
    const int region = ZSystem::instance()->regionManager().curActiveRegion;
    const auto mission =
        ConfigManager::instance()->configRegionMission()->GetConfigTrialMission((*gun)->picName, region);
    return mission ? mission->Id : -1;
}

std::vector<int> GunTrainManager::GetListGunCanTrial() {
    constexpr std::ptrdiff_t LastForBeginners = 6, StepsAhead = 4;
    const std::vector<int>& byStrength = GunInfos::mapGunIds();
    const std::ptrdiff_t first = std::ranges::find(byStrength, GunInfos::P90) - byStrength.begin();
    const std::ptrdiff_t best = byStrength.rend() - std::find_if(byStrength.rbegin(), byStrength.rend(), OwnsGun) - 1;
    const std::ptrdiff_t last =
        std::min(best < first ? LastForBeginners : best + StepsAhead, std::ssize(byStrength) - 1);

    std::vector<int> guns;
    for (std::ptrdiff_t position = first; position <= last; ++position) {
        const int gunId = At(byStrength, position);
        if (!OwnsGun(gunId) && gunId != GunInfos::Sniper_AWM && gunId != GunInfos::Crossbow_001) guns.push_back(gunId);
    }
    return guns;
}

}  // namespace game

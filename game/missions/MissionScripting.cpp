#include "game/missions/MissionScripting.hpp"

#include <algorithm>

#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"
#include "engine/script/NamedActions.hpp"
#include "engine/script/NamedValues.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/quests/event_screens/EventIconOnMapController.hpp"

namespace game {
namespace {

/// 0 before the campaign has begun. The region manager is not asked, which begins it.
int FarthestRegion(const UserData& profile) {
    int farthest = 0;
    for (const RegionStoreData& progress : profile.regionStoreDatas) farthest = std::max(farthest, progress.region);
    return farthest;
}

void NameCampaignValues() {
    NamedValues::Add("region", [] {
        const Ref<ZSystem> hub = ZSystem::instance();
        return hub ? Value(FarthestRegion(*hub->userData)) : Value();
    });
    NamedValues::Add("specialMission", [] {
        const Ref<ZSystem> hub = ZSystem::instance();
        if (!hub) return Value();
        return Value(RegionManager::GetCurProgress(FarthestRegion(*hub->userData), RegionMissionType::Special));
    });
}

}  // namespace

void NameBoostsForScripts() {
    NamedActions::Add("boost", [](const std::string& name) {
        for (int kind = 0; kind < static_cast<int>(BoostItems::Count); ++kind)
            if (ZSystem::GetBoostName(BoostItems{kind}) == name)
                return ZSystem::instance()->AddBoostItems(BoostItems{kind}, 1, true);
        Fail("\"{}\" is no boost", name);
    });
    NamedValues::Add("boosts", [] {
        const Ref<ZSystem> hub = ZSystem::instance();
        return hub ? Value(static_cast<int>(std::ranges::count(hub->curBoostItemUsed, true))) : Value();
    });
}

void NameProgressForScripts() {
    static constexpr auto NumberIn = [](const std::string& argument) {
        const std::optional<int> number = ParseWhole(argument);
        if (!number || *number < 1) Fail("\"{}\" is no number from 1 up", argument);
        return *number;
    };
    NamedActions::Add("rank", [](const std::string& rank) { ZSystem::instance()->RiseToLevel(NumberIn(rank)); });
    NamedActions::Add("spendEnergy", [](const std::string& points) {
        ZSystem::instance()->DecreaseAP(NumberIn(points), ActionPointType::MAIN);
    });
    NamedActions::Add("region", [](const std::string& next) {
        RegionManager& regions = ZSystem::instance()->regionManager();
        for (int region = regions.curActiveRegion; region < NumberIn(next); ++region) {
            regions.SetRegion(region);
            regions.CheatCleanCurRegion();
        }
    });
    NamedActions::Add("mainMission", [](const std::string& next) {
        ZSystem::instance()->regionManager().curRegion->storeData().curmainmisson = NumberIn(next);
    });
    NamedActions::Add("specialMission", [](const std::string& next) {
        ZSystem::instance()->regionManager().curRegion->storeData().curspecialmission = NumberIn(next);
    });
    NamedActions::Add("gun", [](const std::string& id) {
        ZSystem::instance()->InventoryUpdate(NumberIn(id), DataPlayerDefault::Default_LevelGun);
        ZSystem::instance()->EquipedItems(DataPlayerDefault::Default_SlotEqui1, NumberIn(id));
    });
    NamedActions::Add("emptyPurse", [](const std::string&) {
        ZSystem::instance()->SetGameMoney(0);
        ZSystem::instance()->SetPayMoney(0);
        ZSystem::instance()->SetPvpMedal(0);
    });
    NamedActions::Add("gold",
                      [](const std::string& amount) { ZSystem::instance()->AddPayMoneyInvi(NumberIn(amount)); });
    NamedActions::Add("cash",
                      [](const std::string& amount) { ZSystem::instance()->AddGameMoneyInvi(NumberIn(amount)); });
    NamedActions::Add("medals",
                      [](const std::string& amount) { ZSystem::instance()->AddPvPMedalInvi(NumberIn(amount)); });
    NamedActions::Add("quest", [](const std::string& id) { QuestManager::SetCompletedQuest(NumberIn(id)); });
    NamedActions::Add(
        "tokens", [](const std::string& amount) { ZSystem::instance()->AddLazyEventTokens(NumberIn(amount), true); });
    NamedActions::Add("itemEvent", [](const std::string& announcement) {
        ControlMap2D::instance()->eventIconOnMapController->SetData(announcement);
    });
    NamedActions::Add("sniperMission", [](const std::string& next) { Profile().CurMissionSniper = NumberIn(next); });
    NamedValues::Add("sniperMission", [] {
        const Ref<ZSystem> hub = ZSystem::instance();
        return hub ? Value(hub->userData->CurMissionSniper) : Value();
    });
    NameCampaignValues();
}

}  // namespace game
